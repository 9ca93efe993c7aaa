// One phone, whose user sends all kinds of things at the same time, corrects them while they are being sent, and
// presses again until they have read how each has ended. Now and then somebody else has the phone.

import type { Attempt } from '@/api/once/attempts';
import { pause, reading, standIn } from '../badLine/asPhone.ts';

const { SIGN_INS = '[]', POST: postId = '', REVIEWED = '{}', ROOM: rid = '' } = process.env;

const user = new URL('./user.ts', import.meta.url);
standIn('@/platform/notices', user);
standIn('@/platform/hiddenPage', user);

const { asking, key, phone, remember, remembered } = await import('./user.ts');
const { begin, finishWithin, lookNow } = await import('@/api/once/later');
const { attempts, LONGEST_WAY } = await import('@/api/once/attempts');
const { isSame } = await import('@/api/once/same');
const { call } = await import('@/api/call');
const { at, list, text } = await import('@/api/read');
const { savingOf } = await import('@/components/organism/addresses/addressBook');
const { createGroup } = await import('@/components/organism/chat/createGroup');
const { renameRoom } = await import('@/components/organism/chat/chatChanges');
const { sendReview } = await import('@/components/organism/orders/sendReview');
const { sharePost } = await import('@/components/organism/posts/sharePost');
const { writeComment } = await import('@/components/organism/comments/addComment');
const { talks } = await import('@/components/organism/comments/talks');
const { fileClaim } = await import('@/components/pages/insurance/fileClaim');
const { fileReport } = await import('@/components/pages/testReport/filedTests');
const { ChatService } = await import('@/chat/ChatService');
const { fileAt } = await import('@/platform/address');
const { outbox } = await import('@/platform/outbox');
const { sentRows } = await import('@/sentRows');
const { storeKey } = await import('@/store/sentrova');
const { login, logout, onClear } = await import('@/store/session');
const { entries } = await import('@/store/storage');
const { store } = await import('@/store/store');
const { clearData, saveAllToken, savePhoneNumber, saveUser, saveUserToken } = await import('@/store/user');

/** Things of which the user has read that they have arrived: they aren't sent again. */
const ended = new Set<string>();
const isEnd = (is: string) => is === 'done';
function learn(text: string, is: string) {
  if (phone.isLent) return;
  remember({ text, is });
  if (isEnd(is)) ended.add(text);
}

const meanings = { done: /has arrived\.$/, former: /has arrived late/, lost: /didn’t arrive/ };
/** Messages name these only by their kind. */
const unnamed = ['address', 'claim', 'review', 'report'];
const isAbout = (words: string, text: string) => {
  const [kind = ''] = text.split(' ');
  return words.includes(text) || (unnamed.includes(kind) && words.includes(kind));
};

/** The app forgets an attempt once its user has read a message about it. Which attempt that was shows only then. */
function settle(attempts: readonly Attempt[]) {
  for (const { said, is: state } of attempts) {
    const [text = ''] = /\w+ \d+ v\d+/.exec(JSON.stringify(said)) ?? [];
    for (const [is, words] of Object.entries(meanings)) {
      const message = [...phone.read].find(read => words.test(read) && isAbout(read, text));
      if (!message || (is === 'former') !== (state === 'former')) continue;
      phone.read.delete(message);
      learn(text, is);
    }
  }
}
const { drop, keep } = attempts;
attempts.drop = async (...gone) => {
  settle(gone.filter(({ is }) => is !== 'unwanted'));
  return drop(...gone);
};
// Attempts that can be taken back are kept for a while.
attempts.keep = async (...news) => {
  const settled = news.filter(({ is, said, instead }) => is === 'former' && isSame(said, instead));
  settle(settled.map(attempt => ({ ...attempt, is: 'open' })));
  return keep(...news);
};
for (const { text, is } of remembered()) if (isEnd(is)) ended.add(text);

const [own, again, stranger] = JSON.parse(SIGN_INS);
const receipt = { kept: 'draft.claim-receipt', type: 'application/pdf', name: 'KWITANSI.PDF' };

type SignIn = Record<'number' | 'userToken' | 'username' | 'kavelaAccessToken' | 'marketplaceAccessToken', string>;

async function signIn({ number, userToken, username, ...tokens }: SignIn) {
  await entries.remove('quorinToken');
  phone.isLent = number === stranger.number;
  store.dispatch(login());
  store.dispatch(saveUserToken(userToken));
  store.dispatch(savePhoneNumber(number));
  store.dispatch(saveUser({ username }));
  store.dispatch(saveAllToken(tokens));
  store.dispatch(storeKey(key));
  void ChatService.connect({ loginToken: { username: userToken } });
  await outbox.take(fileAt(URL.createObjectURL(new Blob(['%PDF-1.4']))), receipt.kept);
  void lookNow();
}

/** Signs the user out as the app does. */
async function signOut() {
  await finishWithin(1000);
  phone.isLent = true;
  for (const leave of [logout, clearData, onClear]) store.dispatch(leave());
  await ChatService.logoutChat();
  await entries.clear();
}

await signIn(own);

/** Asks until there is an answer. */
async function insist<Answer>(ask: () => Promise<Answer | undefined>): Promise<Answer> {
  for (;;) {
    const answer = await ask().catch(() => undefined);
    if (answer) return answer;
    await pause(20);
  }
}
const post = await insist(async () => {
  const query = { username: own.username, page: 1, pageLimit: 12, appName: 'novaren' };
  const feeds = at(await call('social.userDetails', { query }), 'user', 'feeds');
  return list(feeds).find(feed => at(feed, 'post_data', 0, 'type') === 'image');
});
const photo = at(post, 'post_data', 0);
const photos = [{ url: text(at(photo, 'url')), width: 40, height: 40 }];
const base64 = '/9j/AAAA';

type Send = (text: string, form: string) => Promise<{ is: string }>;

const home = { address1: 'Jl. Dago 1', address2: '-', city: 'Bandung', region: 'Jawa Barat', postal: '40132' };
const addressOf = (fullName: string) =>
  ({
    kind: 'shipping',
    by: 'market.addAddress',
    body: { ...home, fullName, phone: '0811', email: 'a@b.id' },
  }) as const;
const report = { fromScreen: 'otherTest', status: 'Positive', sampleDate: new Date(2027, 0, 1) };

const kinds: Record<string, Send> = {
  comment: comment => writeComment({ talk: talks.posts, postId, comment }),
  address: name => savingOf(addressOf(name))(addressOf(name)),
  post: (caption, form) => sharePost(form, { shows: { photos }, caption }),
  review: comment => sendReview({ ...JSON.parse(REVIEWED), stars: 5, comment }),
  claim: name =>
    fileClaim({ number: 'TR-2412-100231', name, handPhoneNumber: '0811', handPhonename: 'Dodi', files: [receipt] }),
  group: name =>
    createGroup({
      name,
      users: ['628110000222'],
      type: true,
      readOnly: false,
      broadcast: false,
      customFields: { groupName: name },
    }),
  name: groupName => renameRoom({ rid, fields: { groupName } }),
  report: testLocation =>
    fileReport(
      { ...report, testLocation, faceImage: { ...photos[0], uri: fileAt('file:///a'), width: 40, height: 40, base64 } },
      { name: 'Siti', dob: '1991-03-05', gender: 'female', cardid: '1' },
    ),
};

let isOver = false;
const signInNow = () => store.getState().userData.userToken;

async function sendAll(kind: string, send: Send) {
  // Users who haven't read how the last one has ended send it again.
  const last = remembered().findLast(told => told.is === 'begun' && told.text.startsWith(`${kind} `))?.text;
  let [thing = 1, version = 0] = (last?.match(/\d+/g) ?? []).map(Number);
  while (!isOver) {
    const said = `${kind} ${thing} v${version}`;
    if (ended.has(said) || phone.content.has(said)) {
      [thing, version] = [thing + 1, 0];
      continue;
    }
    if (phone.isLent) {
      await pause(20);
      continue;
    }
    const before = signInNow();
    asking.set(kind, said);
    remember({ text: said, is: 'begun' });
    const end = await send(said, `${kind} ${thing}`).catch(() => undefined);
    // The app forgets a success once its page has shown it for a while, so its user knows of it by then.
    if (end?.is !== 'done') await reading();
    if (!end || signInNow() !== before) continue;
    learn(said, end.is);
    // A comment with other words is a new comment; other things get a new version.
    const isChanged = !ended.has(said) && Math.random() < 0.5;
    if (isChanged) [thing, version] = kind === 'comment' ? [thing + 1, 0] : [thing, version + 1];
    await pause(Math.random() * 1000);
  }
}

/** Somebody else uses the phone for a while, then its user comes back. */
async function lend() {
  for (let next = again; !isOver; next = next === own ? again : own) {
    await pause(2000 + Math.random() * 6000);
    if (isOver) return;
    await signOut();
    await signIn(stranger);
    await pause(Math.random() * 1000);
    await signOut();
    await signIn(next);
  }
}

void begin(sentRows);
const using = Promise.all([lend(), ...Object.entries(kinds).map(([kind, send]) => sendAll(kind, send))]);

/** Ends the run, once nothing can arrive late any more. */
process.on('message', async () => {
  isOver = true;
  await using;
  for (const end = Date.now() + 1.2 * LONGEST_WAY; Date.now() < end; await pause(200)) await lookNow();
  process.send?.('over');
});
