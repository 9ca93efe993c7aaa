/*
 * Starts one sandbox server for all tests here and checks it by what comes back over HTTP and web
 * sockets. Tests sign in through `clientOf` to get the headers of each service, and use control
 * calls to order faults, make users or reset. The server and its data are shared, so a reset
 * before each test brings back the first state. Effects are judged by a second call, for example
 * whether a code can be verified, because a broken line gives no answer to look at.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import WebSocket from 'ws';
import { at, list, record } from '../src/api/read.ts';
import { editions } from '../src/config/editions.ts';
import { mayAsk } from './hostNames.ts';
import { type RunningSandbox, startSandbox } from './sandbox.ts';
import { clientOf, headers } from './testClient.ts';

/**
 * A page of its own takes the place of the default `builtSite`, so the tests don't depend on a
 * built app.
 */
const site = mkdtempSync(join(tmpdir(), 'kavela-site-'));
writeFileSync(join(site, 'index.html'), '<html><head><title>app</title></head><body></body></html>');

/**
 * Set only in `beforeAll`, which is why `clientOf` below gets a function and not the value: at
 * that point there is no sandbox yet.
 */
let sandbox: RunningSandbox;
beforeAll(async () => {
  // Without a port the system picks a free one, so addresses must be built from `sandbox.url`.
  sandbox = await startSandbox({ site });
});
afterAll(() => sandbox.close());

const { ask, control, signIn } = clientOf(() => sandbox);
const { usual, social } = headers;
/**
 * Control calls are not logged, so reading the log doesn't change it.
 */
const log = async () => list((await ask('GET', '/sandbox/log')).reply).map(record);

// Also empties the log, so numbering starts at 1 again in each test.
beforeEach(() => control('reset'));

const balance = async (phone: string) => {
  // Each call signs in anew. Only the token is the wallet's; the other headers are the social
  // ones, and the later key wins.
  const { wallet } = await signIn(phone);
  const { reply } = await ask('POST', '/service/wallet/wallet/checkBalance', undefined, {
    ...social,
    Authorization: wallet.Authorization,
  });
  return record(reply);
};

describe('a call is refused', () => {
  const path = '/service/social/social/settings/notification';

  it.each<[string, (own: Record<string, string>) => Record<string, string>, number]>([
    ['without a token', own => ({ ...own, Authorization: 'Bearer ' }), 401],
    ['with a token that was changed', own => ({ ...own, Authorization: `${own.Authorization}0` }), 401],
    ['from an unknown app', own => ({ ...own, appName: 'undefined' }), 400],
    ['with the versions of another endpoint', own => ({ ...own, iOSAppVersion: '1.0.0' }), 400],
    ['as a form', own => ({ ...own, 'Content-Type': 'text/plain' }), 400],
  ])('%s', async (_how, change, status) => {
    // The untouched headers must succeed first. Otherwise a row could pass because of something
    // other than its one change.
    const { social: own } = await signIn('8110000111');
    expect(await ask('GET', path, undefined, own)).toMatchObject({ status: 200, reply: { success: true } });
    expect(await ask('GET', path, undefined, change(own))).toMatchObject({ status, reply: { success: false } });
  });

  it("with another service's token, in the wallet's own words", async () => {
    // The token is valid, but for another service. The wallet reports this with `responseCode` and
    // a message by language, where the social service above sends `success: false`.
    const { social: own } = await signIn('8110000111');
    const { reply } = await ask(
      'POST',
      '/service/wallet/wallet/customerInquiry',
      {},
      { ...usual, Authorization: own.Authorization },
    );
    expect(reply).toMatchObject({ responseCode: '401', responseMessage: { en: 'Unauthorized' } });
  });

  it('from a page of another site', async () => {
    const answer = await fetch(`${sandbox.url}/sandbox/reset`, {
      method: 'POST',
      headers: { Origin: 'http://evil.example' },
    });
    // The first middleware gives this answer, so the reset itself doesn't run.
    expect(answer.status).toBe(403);
  });

  it('but not from the native app on a phone nearby, nor on its realtime line', () => {
    const host = '192.168.1.7:8080';
    expect(mayAsk({ host }, '/service/wallet/wallet/sendMoneyPay')).toBe(true);
    expect(mayAsk({ host, origin: `http://${host}` }, '/service/chat/websocket')).toBe(true);
  });
});

// Paths are logged without `/service/wallet`, the query is decoded (`a%20b` becomes `a b`) and
// header names are in lower case. A refused request is logged too, with its status.
it('logs what the services were asked, as they know it', async () => {
  await ask('POST', '/service/wallet/wallet/validatePin?from=a%20b', { pin: '1' });
  await ask('GET', '/service/social/social/myReport');
  const [first, second] = await log();
  expect(first).toMatchObject({
    n: 1,
    at: expect.stringMatching(/^\d{4}-\d\d-\d\dT/),
    service: 'wallet',
    method: 'POST',
    path: '/wallet/validatePin',
    query: { from: 'a b' },
    headers: { appname: 'novaren', authorization: 'Bearer' },
    body: { pin: '1' },
    status: 401,
  });
  // `since` leaves out entries up to and including the given number, so 1 leaves exactly the
  // second.
  expect((await ask('GET', '/sandbox/log?since=1')).reply).toEqual([second]);
});

describe('faults', () => {
  const pay = '/service/chat/api/v1/createOtp';
  const person = { phone: '+628110000111', userName: '628110000111', version: 'v2' };
  const create = () => ask('POST', pay, person, social);
  /** Whether a code waits to be typed, which is the effect of the call above. */
  const tookEffect = async () => {
    // The faults ordered by `fault` name only createOtp, so this call gets through undisturbed. It
    // does add an entry of its own to the log.
    const verify = await ask('POST', '/service/chat/api/v1/verifyOtp', { ...person, otp: '123456' }, social);
    return at(verify.reply, 'success') === true;
  };
  // `match` takes the path as the service knows it, without `/service/chat`. After `times`
  // matching requests the fault is used up.
  const fault = (trouble: unknown, times = 1) =>
    control('faults', { match: 'POST /api/v1/createOtp', times, do: trouble });

  it('cuts the line before anything happens', async () => {
    await fault('drop');
    // A cut line makes the request itself fail, so there is no status to compare.
    await expect(create()).rejects.toThrow();
    expect(await tookEffect()).toBe(false);
  });

  it('cuts the line after it has happened, as often as wanted', async () => {
    await fault('lose');
    await expect(create()).rejects.toThrow();
    expect(await tookEffect()).toBe(true);
    expect(await create()).toMatchObject({ status: 200 });
    // Three entries: the lost call, which has no status although it took effect, then the
    // verification, then the second call, which the used-up fault no longer touches.
    expect((await log()).map(({ status }) => status)).toEqual([null, 200, 200]);
  });

  it('lets a request come twice, and answers the second', async () => {
    const { wallet } = await signIn('8110000111');
    await control('faults', { match: 'POST /wallet/updatePin', times: 1, do: 'twice' });
    // After a reset this user's PIN is 1234, so the first copy is valid and makes it 5678.
    const pins = { pin: '1234', newpin: '5678', confirmnewpin: '5678' };
    const { reply } = await ask('POST', '/service/wallet/wallet/updatePin', pins, wallet);
    // The PIN was right until the first copy changed it.
    expect(reply).toMatchObject({ responseCode: '4024' });
  });

  it('lets a request arrive when nobody waits for its answer any more', async () => {
    // The caller's line breaks well before the request arrives. Two seconds leave enough time to
    // see that nothing has happened yet.
    await fault({ late: 2000 });
    await expect(create()).rejects.toThrow();
    expect(await tookEffect()).toBe(false);
    // Nothing tells when the late request arrives, so this asks again every 50 ms. If it never
    // came, the test's time limit would end the loop.
    while (!(await tookEffect())) await new Promise(resolve => setTimeout(resolve, 50));

    // A reset must also stop a request that is still on its way. Waiting 100 ms goes past the 50
    // ms after which it would have arrived.
    await fault({ late: 50 });
    await expect(create()).rejects.toThrow();
    await control('reset');
    await new Promise(resolve => setTimeout(resolve, 100));
    expect(await tookEffect()).toBe(false);
  });

  it('answers something else instead', async () => {
    // The reply claims success on purpose: that no code waits afterwards shows that the endpoint
    // was never run.
    await fault({ status: 503, reply: { success: true } });
    expect(await create()).toEqual({ status: 503, reply: { success: true } });
    expect(await tookEffect()).toBe(false);
  });

  it('answers late, and with another status', async () => {
    await fault({ delay: 80, status: 500 });
    const start = Date.now();
    // Only the status is replaced. The reply is still the endpoint's own, and its effect remains.
    expect(await create()).toMatchObject({ status: 500, reply: { success: true } });
    // Slightly less than the 80 ms ordered, because timer and clock need not agree to the
    // millisecond.
    expect(Date.now() - start).toBeGreaterThanOrEqual(75);
    expect(await tookEffect()).toBe(true);
  });

  it('forgets what is still to come', async () => {
    await fault('drop', 5);
    await control('faults', { do: 'nothing' });
    // All five drops were still waiting, so the first call would fail if any were left.
    expect(await create()).toMatchObject({ status: 200 });
  });

  it('stops a whole service with its sockets until it comes up again', async () => {
    const address = `${sandbox.url.replace('http', 'ws')}/service/chat/websocket`;
    const socket = new WebSocket(address);
    await new Promise(resolve => socket.once('open', resolve));
    // Listens before the service is stopped, since the socket may close before the control call is
    // answered.
    const closed = new Promise(resolve => socket.once('close', resolve));
    await control('faults', { match: 'chat', do: 'down' });
    await closed;
    await expect(create()).rejects.toThrow();
    // A new connection must fail as well, not just the open one. The `error` listener turns that
    // failure into a rejection.
    await expect(
      new Promise((resolve, reject) => new WebSocket(address).once('open', resolve).once('error', reject)),
    ).rejects.toThrow();
    await control('faults', { match: 'chat', do: 'up' });
    expect(await create()).toMatchObject({ status: 200 });
  });

  // An unknown trouble, an unknown service and a missing `match`.
  it.each([{ match: 'POST /x', do: 'explode' }, { match: 'nowhere', do: 'down' }, { do: 'drop' }])(
    'says what is wrong with %j',
    async wrong => {
      expect(await control('faults', wrong)).toMatchObject({ status: 400, reply: { message: expect.any(String) } });
    },
  );
});

describe('people', () => {
  it('keeps the money and the PIN of each apart, and forgets changes at a reset', async () => {
    const [siti, budi] = [await balance('8110000111'), await balance('8110000222')];
    expect(siti.lastBalance).not.toBe(budi.lastBalance);
    const { wallet } = await signIn('8110000111');
    const tryPin = async (pin: string) =>
      at((await ask('POST', '/service/wallet/wallet/validatePin', { pin }, wallet)).reply, 'responseCode');
    // Two wrong tries give 4024 and leave the wallet open, so the right PIN still works.
    expect([await tryPin('0000'), await tryPin('0000'), await tryPin('1234')]).toEqual(['4024', '4024', '0000']);
    // Three wrong tries in a row lock the wallet: from then on even the right PIN gets 4002.
    for (const _try of [1, 2, 3]) await tryPin('0000');
    expect(await tryPin('1234')).toBe('4002');
    // The same PIN still opens the other wallet, so the lock belongs to one user.
    const other = await signIn('8110000222');
    expect(
      (await ask('POST', '/service/wallet/wallet/validatePin', { pin: '1234' }, other.wallet)).reply,
    ).toMatchObject({ responseCode: '0000' });
    await control('reset');
    // `tryPin` still sends the token from before the reset, so tokens outlive a reset while the
    // lock doesn't.
    expect(await tryPin('1234')).toBe('0000');
  });

  it('takes a new user from the names to a wallet with a PIN', async () => {
    const phone = '8119990000';
    // Signing in with an unknown number creates the user, with an empty last name and a made-up
    // e-mail address.
    const { user, wallet, chat } = await signIn(phone);
    expect(user).toMatchObject({ lastName: '', autoGeneratedEmail: true });
    const order = (path: string, body: unknown) => ask('POST', `/service/wallet/wallet/${path}`, body, wallet);
    const email = 'ani@example.com';
    await order('sendEmailOtp', { email });
    expect((await order('verifyOtp', { email, otp: '9999' })).reply).toMatchObject({ success: false });
    expect((await order('verifyOtp', { email, otp: '1234' })).reply).toMatchObject({ success: true });
    expect((await order('signUp', { name: 'Ani', email, phone: `+62${phone}` })).reply).toMatchObject({
      responseCode: '0000',
    });
    expect((await order('createPin', { pin: '2468' })).reply).toMatchObject({ responseCode: '0000' });
    expect((await order('customerInquiry', {})).reply).toMatchObject({ customer: { statusPin: true, type: 'N' } });
    const names = { firstName: 'Ani', lastName: 'Putri', name: 'Ani Putri', email, version: 'v2' };
    await ask('POST', '/service/chat/api/v1/setName', names, chat);
    // `user` above is the answer to the first sign-in and doesn't change, so the new names need
    // another one.
    expect((await signIn(phone)).user).toMatchObject({
      lastName: 'Putri',
      autoGeneratedEmail: false,
      emails: [{ address: email }],
    });
    expect(await balance(phone)).toMatchObject({ ovraId: expect.any(String) });
  });

  it('makes a user to measure', async () => {
    await control('users', {
      phone: '0811 555-0001',
      lastName: 'Hadi',
      lintroRegistered: true,
      wallet: { balance: 7 },
    });
    // The number was given as `0811 555-0001`: the leading zero, the space and the hyphen don't
    // count.
    const { user } = await signIn('8115550001', 'lintro');
    expect(user).toMatchObject({ lastName: 'Hadi', lintroRegistered: true, ebrixRegistered: false });
    expect(await balance('8115550001')).toMatchObject({ lastBalance: 7 });
  });

  it.each(['ebrix', 'novaren', 'orvane', 'lintro'])('knows Siti as a member of %s', async app => {
    const { user } = await signIn('8110000111', app);
    // Siti belongs to orvane and lintro from the start, but to ebrix only by signing in from it.
    // The reset between the rows takes that membership back.
    expect(user).toMatchObject({ ebrixRegistered: app === 'ebrix', orvaneRegistered: true, lintroRegistered: true });
  });
});

it('has every picture that it sends the homes to', async () => {
  const versions = (android: string, ios: string) => ({ ...usual, androidAppVersion: android, iOSAppVersion: ios });
  const replies = await Promise.all([
    ...Object.values(editions).map(({ variant }) =>
      ask('GET', `/service/social/mosque/videos?appName=${variant}`, undefined, versions('1.0.0', '1.0.0')),
    ),
    ask('GET', '/service/social/hideAndShowKeys', undefined, versions('3.0.0', '1.1.6')),
  ]);
  // The replies are searched as one JSON text, so addresses are found at any depth. The set asks
  // for each picture once.
  const pictures = new Set(JSON.stringify(replies).match(/http[^"]+\.(svg|webp|png)/g));
  const answers = await Promise.all([...pictures].map(async picture => [picture, (await fetch(picture)).status]));
  // Comparing with an empty list makes a failure show the pictures concerned and their statuses.
  expect(answers.filter(([, status]) => status !== 200)).toEqual([]);
  // Without this the test would also pass if no addresses were found at all.
  expect(answers.length).toBeGreaterThan(20);
});
