/*
 * Tests what can be done with a message: its menu, its links, copying, reactions, and the saving
 * of its files. `said` runs raw fields through the same two steps as the app,
 * `normalizeMessageFields` and `shownMessage`, so the menu tests start from server data. The file
 * tests put their own `fetch` in the global place and leave it there, so each one that needs an
 * answer sets it first.
 */
import { AskerLeft } from '@/api/asker';
import { normalizeMessageFields } from '@/chat/messages';
import { withOwn } from '@/chat/reactions';
import { stampedName } from '@/components/organism/savingFiles';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { shownMessage } from './message';
import { copiedText, messageMenu, messageOptions, waysOf } from './messageMenu';
import { keptFile } from './openAttachment';

/**
 * The reader has the same id as the author that `said` fills in, so a message counts as the
 * reader's own unless a test names another author.
 */
const reader = { user: { id: 'me', username: '62811' }, nameOf: () => null };

/**
 * `status` is kept apart from the raw fields and is added only after they are normalized. The
 * error also narrows the type: behind it, `shown` is surely a message that somebody said.
 */
function said({ status = 0, ...message }: { status?: number; [field: string]: unknown }) {
  const known = normalizeMessageFields({
    _id: 'm',
    rid: 'r',
    msg: 'Halo',
    u: { _id: 'me', username: '62811' },
    ...message,
  });
  const shown = known && shownMessage({ ...known, status }, reader);
  if (shown?.is !== 'said') throw new Error('Nobody said this');
  return shown;
}

const other = { u: { _id: 'budi', username: '62812' } };

// The wanted text lists the actions in their order on the menu. Deleting is only for own messages,
// blocking only for another's message in a chat of two, and a message on its way can just be
// copied.
test.each([
  ['an own message', {}, 'p', 'reply copy react delete pin'],
  ['another one’s in a group', other, 'p', 'reply copy react pin'],
  ['another one’s in a chat of two', other, 'd', 'reply copy react block pin'],
  ['one on its way', { status: 1 }, 'd', 'copy'],
  [
    'a picture without words',
    { msg: '', attachments: [{ type: 'file', image_url: '/a' }] },
    'd',
    'reply react delete pin',
  ],
])('%s has its own menu', (_, message, t, wanted) => {
  const asked = { said: said(message), t, isBlocker: false, mayWrite: true };
  expect(
    messageMenu(asked)
      .map(({ does }) => does)
      .join(' '),
  ).toBe(wanted);
  // The options must match the menu one to one, here checked by their number.
  expect(messageOptions(asked)).toHaveLength(wanted.split(' ').length);
  const inBlocked = messageMenu({ ...asked, mayWrite: false });
  expect(inBlocked.map(({ does }) => does)).not.toContain('reply');
});

test('the menu offers all that a finger can press inside a text', () => {
  const [one, two] = ['https://a.id/x', 'https://b.id'];
  const attachments = [{ text: 'Jadi?', author_name: 'budi' }];
  const message = said({ msg: `${one} dan b.id, ${one}`, tmid: 't', attachments, urls: [{ url: one }] });
  expect(waysOf(message)).toEqual([
    { to: 'thread', id: 't' },
    { to: 'page', address: one },
    { to: 'page', address: two },
  ]);
  expect(waysOf(said({ msg: '', attachments: [{ type: 'file', image_url: '/a' }] }))).toEqual([]);
});

test.each([
  [
    'an answer without its link',
    { msg: '[ ](https://a.id/direct/x?msg=1)  Siap', attachments: [{ text: 'Jadi?' }] },
    'Siap',
  ],
  ['a caption', { msg: '', attachments: [{ type: 'file', image_url: '/a', description: 'Kue' }] }, 'Kue'],
])('copied is what is read: %s', (_, message, wanted) => expect(copiedText(said(message))).toBe(wanted));

test('an own reaction joins the others, and takes its emoji along when it was the only one', () => {
  const heart = { _id: 'm:heart:', emoji: ':heart:', usernames: [{ value: 'budi' }] };
  const own = { id: 'm', emoji: ':heart:', username: 'siti' };
  const both = withOwn([heart], { ...own, isThere: true });
  expect(both).toEqual([{ ...heart, usernames: [{ value: 'budi' }, { value: 'siti' }] }]);
  // Adding the same reaction again changes nothing, so it doesn't matter if the server's own
  // report of it comes in as well.
  expect(withOwn(both, { ...own, isThere: true })).toEqual(both);
  expect(withOwn(both, { ...own, isThere: false })).toEqual([heart]);
  const first = withOwn([], { ...own, isThere: true });
  expect(first).toHaveLength(1);
  expect(withOwn(first, { ...own, isThere: false })).toEqual([]);
});

test('documents of the same name lie side by side, and each is fetched once', async () => {
  const asked: string[] = [];
  Object.assign(globalThis, {
    fetch: async (url: string) => {
      asked.push(url);
      return { status: 200, headers: new Headers(), body: null };
    },
  });
  // Only the last part of the title names the file, so a title can't lead into another folder;
  // ".." becomes "_".
  const file = (address: string, title = 'a/b/Iuran.pdf') => keptFile({ address, title }, () => {});
  const folder = '/storage/emulated/0/Download/novaren/Documents';
  expect(await file('https://chat/1')).toBe(`${folder}/Iuran.pdf`);
  expect(await file('https://chat/2')).toBe(`${folder}/Iuran (1).pdf`);
  // The same address gives the first path again. That is why the four calls up to here and the one
  // after them leave only three different addresses in `asked`.
  expect(await file('https://chat/1')).toBe(`${folder}/Iuran.pdf`);
  expect(await file('https://chat/3', '..')).toBe(`${folder}/_`);
  expect(asked).toEqual(['https://chat/1', 'https://chat/2', 'https://chat/3']);
  // Phones allow names of 255 bytes, and need a few for their own endings.
  const long = await file('https://chat/4', `${'报告'.repeat(100)}.pdf`);
  // Each of the 200 characters takes three bytes in UTF-8, so the title has 604 bytes with its
  // ending and must be shortened. The 1 skips the slash behind the folder.
  expect(Buffer.byteLength(long.slice(folder.length + 1))).toBeLessThan(246);
});

test('a document that arrives after the sign-out is not opened', async () => {
  store.dispatch(saveUserToken('siti'));
  // The sign-out happens while the file is being fetched: the request begins with a user and is
  // answered without one. `keptFile` must then reject, although the answer itself is a success.
  const fetch = async () => {
    await Promise.resolve();
    store.dispatch(onClear());
    return { status: 200, headers: new Headers(), body: null };
  };
  Object.assign(globalThis, { fetch });
  await expect(keptFile({ address: 'https://chat/late', title: 'Iuran.pdf' }, () => {})).rejects.toThrow(AskerLeft);
});

test('a saved picture is named by the time in Jakarta', () => {
  // The hours run to twelve without a mark for the half of the day, so 14:05:09 becomes 02:05:09.
  // In the second case 17:30 UTC is already 00:30 of the next day in Jakarta, hence the 3rd and
  // 12:30.
  expect(stampedName('QX', 'jpg', new Date('2021-03-03T14:05:09+07:00'))).toBe('QX-20210303_02:05:09.jpg');
  expect(stampedName('QX', 'jpg', new Date('2021-03-02T17:30:00Z'))).toBe('QX-20210303_12:30:00.jpg');
});
