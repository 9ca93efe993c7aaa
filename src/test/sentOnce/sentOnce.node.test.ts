import { join } from 'node:path';
import { at, list, text } from '../../api/read.ts';
import { keyFrom, sign } from '../../tracing/signing.ts';
import { memoryOf } from '../badLine/memory.ts';
import { again, lasting, pause, tellCounts, trial } from '../badLine/trial.ts';
import type { Told } from './user.ts';

/** The duration of the trial. On a slow machine it takes longer, until something of each kind has arrived. */
const TIME = lasting(20);
const LONGEST = 3 * TIME;
jest.setTimeout(LONGEST + 120_000);
const KINDS = 8;

const PHONE = '8110000111';
const STRANGER = '8110000222';
const key = keyFrom(new Uint8Array(32).fill(9));

/** Requests that the services answer with faults, besides those of the line. */
const paths = [
  'POST /social/comment',
  'POST /user/addAddress',
  'POST /social/sharePost',
  'POST /product/review',
  'POST /api/v1/groups.rename',
  'POST /insurance/claim',
  'POST /sentrova/v2/test/submitReportDataFromOtherSource',
];
const troubles = ['drop', 'lose', 'twice', { late: 200 }, { late: 1500 }, { status: 502, reply: 'Bad gateway' }];

/** Things that a service can't recognise when the line repeats their request. */
const doubles = ['comment', 'address'];

/** Things of which a new version replaces the one before. */
const replaced = ['review', 'name'];

const kindOf = (text: string) => text.split(' ')[0] ?? '';

/** The kinds of things of which the user has read that one has arrived. */
const arrivedKinds = (news: readonly Told[]) =>
  new Set(news.filter(({ is }) => is === 'done').map(({ text }) => kindOf(text)));

/** The faults with one thing, found by comparing what its user has read with what the services have. */
function faultsOf(news: readonly Told[], there: readonly string[], copies: number): string[] {
  // If the app was killed, the version that was sent last may have arrived or not.
  const last = news.findLast(({ is }) => !/^insisted|^heard|^former/.test(is));
  const known = new Set(news.filter(({ is }) => is === 'done').map(told => told.text));
  const insisted = news.filter(({ is }) => is === 'insisted').length;
  // A user who has read that it arrived can only send another one.
  const most = copies + insisted + known.size + (last?.is === 'done' ? 0 : 1);
  const isThere = there.includes(last?.text ?? '');
  return [
    ...(there.length > most ? ['too often'] : []),
    ...(last?.is === 'done' && !isThere ? ['missing'] : []),
    ...(last && ['refused', 'lost'].includes(last.is) && isThere && !known.has(last.text) ? ['there'] : []),
  ];
}

test(`everything is there once, as it was said last and as its user was told (${again})`, async () => {
  const { chance, mend, startPhone, ask, signIn, control } = await trial();
  const tokenOf = (headers: Record<string, string>) => text(headers.Authorization).replace('Bearer ', '');
  const signInOf = async (number: string) => {
    const { user, market, social, chat } = await signIn(number);
    const tokens = {
      userToken: tokenOf(chat),
      kavelaAccessToken: tokenOf(social),
      marketplaceAccessToken: tokenOf(market),
    };
    return { number, username: user.username, ...tokens };
  };
  const { user, market, social, chat } = await signIn(PHONE);
  const { reply: orders } = await ask('GET', '/sandbox/orders');
  const bought = list(orders)
    .filter(order => text(at(order, 'user', 'phone')).endsWith(PHONE))
    .flatMap(order => list(at(order, 'items')).map(item => ({ orderId: text(at(order, '_id')), item })))
    .find(({ item }) => at(item, 'status') === 'delivered');
  const { reply: home } = await ask(
    'GET',
    `/service/social/social/user?username=${user.username}&page=1`,
    undefined,
    social,
  );
  const postId = text(at(home, 'user', 'feeds', 0, 'postId'));

  const { reply: login } = await ask('POST', '/service/chat/api/v1/login', { username: tokenOf(chat) });
  const own = { 'X-User-Id': text(at(login, 'userId')), 'X-Auth-Token': text(at(login, 'authToken')) };
  const { reply: rooms } = await ask('GET', '/service/chat/api/v1/rooms.get', undefined, own);
  const founded = list(at(rooms, 'update')).find(
    room => at(room, 't') === 'p' && at(room, 'u', '_id') === own['X-User-Id'],
  );

  const phone = startPhone(join(__dirname, 'writer.ts'), {
    SPEED: '40',
    START: String(Date.now()),
    POST: postId,
    ROOM: text(at(founded, '_id')),
    REVIEWED: JSON.stringify({ orderId: bought?.orderId, productId: at(bought?.item, 'productId') }),
    SIGN_INS: JSON.stringify([await signInOf(PHONE), await signInOf(PHONE), await signInOf(STRANGER)]),
  });
  const { remembered: told } = memoryOf<Told>(phone.folder);

  const start = Date.now();
  const isGoingOn = () => {
    const time = Date.now() - start;
    return time < TIME || (time < LONGEST && arrivedKinds(told()).size < KINDS);
  };
  for (let said = 0; isGoingOn(); ) {
    await pause(100);
    const path = paths[Math.floor(chance() * paths.length)];
    await control('faults', { match: path, do: troubles[Math.floor(chance() * troubles.length)], times: 1 });
    const now = told().length;
    // A slow machine would never get beyond the start otherwise.
    if (chance() > 0.05 || now < said + 20) continue;
    said = now;
    await phone.restart();
  }
  await mend();
  await phone.ask('finish');

  const get = async (path: string, headers: Record<string, string>) =>
    (await ask('GET', `/service/${path}`, undefined, headers)).reply;
  const texts = (found: unknown, ...field: string[]) => list(found).map(each => text(at(each, ...field)));
  /** The rows of all pages of a list. */
  async function all(path: string, read: (reply: unknown) => string[], page = 1): Promise<string[]> {
    const found = read(await get(`${path}&page=${page}&pageLimit=50`, social));
    return found.length ? [...found, ...(await all(path, read, page + 1))] : [];
  }
  const data = JSON.stringify({ address: key.address });
  const signed = { command: 'testKit', data, address: key.address, signature: sign(key, `testKit${data}`) };
  const { reply: reports } = await ask('POST', '/service/social/sentrova/test/getReportData', signed, social);
  const order = await get(`market/order/detail?orderId=${bought?.orderId}`, market);
  const reviews = list(at(order, 'order', 'items')).flatMap(item => texts(at(item, 'product', 'reviews'), 'comment'));
  const there = [
    ...texts(at(await get('market/user/detail', market), 'user', 'address'), 'fullName'),
    ...texts(at(await get('market/insurance/claim/list', market), 'claimInsurances'), 'name'),
    ...texts(at(await get('chat/api/v1/rooms.get', own), 'update'), 'customFields', 'groupName'),
    ...reviews,
    ...texts(at(reports, 'report'), 'testLocation'),
    ...(await all(`social/social/allComments?postId=${postId}`, reply => texts(at(reply, 'comments'), 'comment'))),
    ...(await all(`social/social/user?username=${user.username}`, reply =>
      texts(at(reply, 'user', 'feeds'), 'caption'),
    )),
  ];

  const news = told();
  const { reply: log } = await ask('GET', '/sandbox/log');
  const copies = list(log)
    .filter(request => at(request, 'isCopy') === true)
    .map(request => JSON.stringify(at(request, 'body')));
  const things = new Set(
    news.flatMap(({ text }) => /^\w+ \d+ /.exec(text)?.[0] ?? []).filter(name => !replaced.includes(kindOf(name))),
  );
  const wrong = [...things].flatMap(name => {
    const kind = kindOf(name);
    const own = news.filter(each => each.text.startsWith(name));
    const present = there.filter(each => each.startsWith(name));
    const copied = doubles.includes(kind) ? copies.filter(body => body.includes(name)).length : 0;
    const faults = faultsOf(own, present, copied);
    return faults.length ? [{ name, faults, present, copied, news: own.map(({ text, is }) => `${is} ${text}`) }] : [];
  });
  expect(wrong).toEqual([]);
  // The other person who had the phone in between has read none of the user's news, and sent none of their things.
  const isStrangers = (request: unknown) =>
    paths.includes(`${at(request, 'method')} ${at(request, 'path')}`) &&
    text(at(request, 'headers', 'authorization')).includes(STRANGER);
  expect([...news.filter(({ text }) => text === 'stranger'), ...list(log).filter(isStrangers)]).toEqual([]);

  for (const kind of replaced) {
    const written = news.filter(each => kindOf(each.text) === kind);
    const last = written.findLastIndex(({ is }) => is === 'done');
    // A killed app couldn't report its last version.
    const ends = written.slice(last).map(each => each.text);
    const stands = there.filter(each => each.startsWith(kind));
    // Users who were told that an earlier one has arrived late can look for themselves.
    const isTold = written.slice(last).some(({ is }) => is === 'former');
    const isRight = isTold || stands.some(each => ends.includes(each));
    expect({ ends, stands, isRight }).toEqual({ ends, stands, isRight: true });
  }
  // A kind of which nothing ever arrives is a fault too.
  expect([...arrivedKinds(news)]).toHaveLength(KINDS);
  tellCounts({
    things: things.size,
    unclear: news.filter(({ is }) => is === 'unclear').length,
    copies: copies.length,
  });
});
