// One phone, whose user sends all kinds of things at the same time, corrects them while they are on their way, and
// presses again until the app says what has become of them.

import { pause, standIn } from '../badLine/asPhone.ts';

const { TOKENS = '{}', PHONE = '', POST: postId = '', REVIEWED = '{}', ROOM: rid = '' } = process.env;

const user = new URL('./user.ts', import.meta.url);
standIn('@/platform/notices', user);
standIn('@/platform/hiddenPage', user);

const { asking, key, remember, remembered } = await import('./user.ts');
const { begin, lookNow } = await import('@/api/once/later');
const { LONGEST_WAY } = await import('@/api/once/attempts');
const { call } = await import('@/api/call');
const { at, list, text } = await import('@/api/read');
const { savingOf } = await import('@/components/organism/addresses/addressBook');
const { createGroup, makeGroup } = await import('@/components/organism/chat/createGroup');
const { renameRoom } = await import('@/components/organism/chat/chatChanges');
const { takeFile } = await import('@/components/organism/drafts/files');
const { sendReview } = await import('@/components/organism/orders/sendReview');
const { sharePost } = await import('@/components/organism/posts/sharePost');
const { writeComment } = await import('@/components/organism/comments/addComment');
const { talks } = await import('@/components/organism/comments/talks');
const { fileClaim } = await import('@/components/pages/insurance/fileClaim');
const { fileReport, sendReport } = await import('@/components/pages/testReport/filedTests');
const { ChatService } = await import('@/chat/ChatService');
const { fileAt } = await import('@/platform/address');
const { sentRows } = await import('@/sentRows');
const { storeKey } = await import('@/store/sentrova');
const { login } = await import('@/store/session');
const { store } = await import('@/store/store');
const { saveAllToken, savePhoneNumber, saveUser, saveUserToken } = await import('@/store/user');

const { userToken, username, ...tokens } = JSON.parse(TOKENS);
store.dispatch(login());
store.dispatch(saveUserToken(userToken));
store.dispatch(savePhoneNumber(PHONE));
store.dispatch(saveUser({ username }));
store.dispatch(saveAllToken(tokens));
store.dispatch(storeKey(key));
void ChatService.connect({ loginToken: { username: userToken } });

/** Asks until somebody answers. */
async function insist<Answer>(ask: () => Promise<Answer | undefined>): Promise<Answer> {
  for (;;) {
    const answer = await ask().catch(() => undefined);
    if (answer) return answer;
    await pause(20);
  }
}
const post = await insist(async () => {
  const query = { username, page: 1, pageLimit: 12, appName: 'novaren' };
  const feeds = at(await call('social.userDetails', { query }), 'user', 'feeds');
  return list(feeds).find(feed => at(feed, 'post_data', 0, 'type') === 'image');
});
const photo = at(post, 'post_data', 0);
const photos = [{ url: text(at(photo, 'url')), width: 40, height: 40 }];
const base64 = '/9j/AAAA';
const receipt = await takeFile('claim', {
  uri: fileAt(URL.createObjectURL(new Blob(['%PDF-1.4']))),
  type: 'application/pdf',
  name: 'KWITANSI.PDF',
});

type Send = (text: string, form: string) => Promise<{ is: string }>;

const home = { address1: 'Jl. Dago 1', address2: '-', city: 'Bandung', region: 'Jawa Barat', postal: '40132' };
const addressOf = (fullName: string, form: string) =>
  ({
    form,
    kind: 'shipping',
    by: 'market.addAddress',
    body: { ...home, fullName, phone: '0811', email: 'a@b.id' },
  }) as const;
const report = { fromScreen: 'otherTest', status: 'Positive', sampleDate: new Date(2027, 0, 1) };

const kinds: Record<string, Send> = {
  comment: comment => writeComment({ talk: talks.posts, postId, comment }),
  address: (name, form) => savingOf(addressOf(name, form))(addressOf(name, form)),
  post: (caption, form) => sharePost(form, { shows: { photos }, caption }),
  review: comment => sendReview({ ...JSON.parse(REVIEWED), stars: 5, comment }),
  claim: name =>
    fileClaim({ number: 'TR-2412-100231', name, handPhoneNumber: '0811', handPhonename: 'Dodi', files: [receipt] }),
  group: (name, form) =>
    createGroup(
      {
        name,
        users: ['628110000222'],
        type: true,
        readOnly: false,
        broadcast: false,
        customFields: { groupName: name },
      },
      form,
    ),
  name: groupName => renameRoom({ rid, fields: { groupName } }),
  report: testLocation =>
    fileReport(
      { ...report, testLocation, faceImage: { ...photos[0], uri: fileAt('file:///a'), width: 40, height: 40, base64 } },
      { name: 'Siti', dob: '1991-03-05', gender: 'female', cardid: '1' },
    ),
};

/** What has arrived although its user had read that nobody knows: nobody sends that again. */
const late = new Set<string>();
function arrived(kind: string, said: string) {
  late.add(said);
  remember({ kind, thing: Number(said.split(' ')[1]), text: said, is: 'done' });
}
writeComment.arrivedLate.listen(({ said }) => arrived('comment', said.comment));
sharePost.arrivedLate.listen(({ said }) => arrived('post', said.post.caption ?? ''));
sendReview.arrivedLate.listen(({ said }) => arrived('review', said.comment));
sendReport.arrivedLate.listen(({ said }) => arrived('report', said.testLocation ?? ''));
fileClaim.arrivedLate.listen(({ said }) => arrived('claim', said.name));
renameRoom.arrivedLate.listen(({ said }) => arrived('name', text(said.fields.groupName)));
makeGroup.arrivedLate.listen(({ said }) => arrived('group', said.request.name));
savingOf(addressOf('', '')).arrivedLate.listen(({ said }) => arrived('address', text(said.body.fullName)));

let isOver = false;

async function sendAll(kind: string, send: Send) {
  let thing = Math.max(0, ...remembered().map(told => (told.kind === kind ? told.thing : 0)));
  while (!isOver) {
    thing += 1;
    let version = 0;
    for (let is = ''; is !== 'done' && is !== 'differs'; ) {
      const said = `${kind} ${thing} v${version}`;
      if (late.has(said)) break;
      asking.set(kind, { kind, thing, text: said });
      remember({ kind, thing, text: said, is: 'begun' });
      ({ is } = await send(said, `${kind} ${thing}`));
      remember({ kind, thing, text: said, is });
      if (Math.random() < 0.5) version += 1;
      await pause(Math.random() * 1000);
    }
  }
}

void begin(sentRows);
const sending = Promise.all(Object.entries(kinds).map(([kind, send]) => sendAll(kind, send)));

/** Ends, once nothing can come late any more. */
process.on('message', async () => {
  isOver = true;
  await sending;
  for (const end = Date.now() + 1.2 * LONGEST_WAY; Date.now() < end; await pause(200)) await lookNow();
  process.send?.('over');
});
