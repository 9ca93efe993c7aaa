/*
 * Checks how server records become stored messages, first the pure conversions, then what reaches
 * the database. The tests share the active database and the module's memory of deleted ids: an id
 * once passed to `remove` is dropped from later updates, so a new test needs ids of its own.
 */
import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { buildUrlPreviews, normalizeMessageFields, storeRoomMessages } from './messages';

const row = (id: string) => AppDatabase.active.get('messages', id);

test('reactions, previews and quoted messages get their stored forms', () => {
  const message = normalizeMessageFields({
    _id: 'abc',
    rid: 'r',
    ts: '2026-12-31T10:00:00.000Z',
    reactions: { ':+1:': { usernames: ['ana', 'budi'] } },
    attachments: [{ text: 'quoted', ts: '2026-12-30T10:00:00.000Z', attachments: [{ image_url: '/a.png' }] }],
  });
  // A reaction's `_id` is the message's id with the emoji behind it. Quoted attachments are
  // converted by the same function at each depth, hence the empty `fields` inside too.
  expect(message).toMatchObject({
    ts: new Date('2026-12-31T10:00:00.000Z'),
    reactions: [{ _id: 'abc:+1:', emoji: ':+1:', usernames: [{ value: 'ana' }, { value: 'budi' }] }],
    attachments: [{ text: 'quoted', fields: [], attachments: [{ image_url: '/a.png', fields: [] }] }],
    urls: [],
    unread: false,
    starred: false,
  });
  // A stored message keeps its reactions when it is stored again.
  expect(normalizeMessageFields({ ...message })?.reactions).toEqual(message?.reactions);
});

test('link previews take the first text that a page offers', () => {
  const previews = buildUrlPreviews([
    { url: 'https://a.example' },
    { url: 'https://b.example', meta: { pageTitle: 'B', oembedAuthorName: 'Budi', ogImage: 'b?x=1&amp;y=2&amp;z=3' } },
    { url: 'https://c.example', meta: { title: 'hidden' }, ignoreParse: true },
    { url: 'https://d.example', meta: { ogTitle: '', twitterTitle: 'D', title: 'd', twitterImage: 'd?x=1&amp;y=2' } },
  ]);
  // Places are counted after filtering, so the second address gets 0 and the fourth 1. An empty
  // `ogTitle` is passed over for the next key. Only `ogImage` has its `&amp;` decoded.
  expect(previews).toEqual([
    { _id: 0, title: 'B', description: 'Budi', image: 'b?x=1&y=2&z=3', url: 'https://b.example' },
    { _id: 1, title: 'D', description: undefined, image: 'd?x=1&amp;y=2', url: 'https://d.example' },
  ]);
});

test('odd records are stored as far as they make sense, and never stop the others', async () => {
  // The first three have no `_id` to store under and are dropped. In `odd`, an unreadable `ts`
  // falls back to the current time, and the call's `rid` replaces the 7.
  await storeRoomMessages({
    rid: 'r',
    update: [
      null,
      'text',
      { msg: 'without an id' },
      { _id: 'bare' },
      { _id: 'odd', rid: 7, msg: 5, ts: 'never', u: 'ana', reactions: 'x', attachments: {}, urls: [null, 3], t: {} },
      { _id: 'odd reactions', reactions: { ':+1:': null, ':heart:': { usernames: 'ana' } } },
      { _id: 'good', msg: 'halo', ts: 1_700_000_000_000, u: { _id: 'a', username: 'ana' } },
    ],
  });
  const stored = await AppDatabase.active.fetch('messages', { where: { rid: 'r' } });
  // Sorted, so that the order of the fetched rows doesn't matter.
  expect(stored.map(({ id }) => id).sort()).toEqual(['bare', 'good', 'odd', 'odd reactions']);
  expect(await row('good')).toMatchObject({ msg: 'halo', ts: new Date(1_700_000_000_000), status: MessageStatus.SENT });
});

test("the server's copy takes the place of a failed message; a deletion stays in its room", async () => {
  await AppDatabase.active.action(write =>
    write.put('messages', [
      { id: 'mine', _id: 'mine', rid: 'r', msg: 'halo', status: MessageStatus.ERROR, tmid: 'thread' },
    ]),
  );
  // This copy has no `tmid`; the stored one must survive the update.
  await storeRoomMessages({ rid: 'r', update: [{ _id: 'mine', msg: 'halo!', ts: '2026-01-01T00:00:00.000Z' }] });
  expect(await row('mine')).toMatchObject({ msg: 'halo!', status: MessageStatus.SENT, tmid: 'thread' });

  // Removal matches room and id together, so a wrong room leaves the row. The empty record reads
  // as an empty id and must not disturb the call.
  await storeRoomMessages({ rid: 'other', remove: [{ _id: 'mine' }, {}] });
  expect(await row('mine')).toBeDefined();
  await storeRoomMessages({ rid: 'r', remove: [{ _id: 'mine' }] });
  expect(await row('mine')).toBeUndefined();
});
