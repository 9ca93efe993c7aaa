/*
 * Runs whole payments through the real flow, with the network, the PIN pad, the notices, the
 * navigation and the background work replaced. A test puts replies into `service` by the last part
 * of the path, pays, and then compares the returned end with the calls in `asked` and the messages
 * in `told`. Buttons are pressed by queueing their text in `answers`. `beforeEach` renews the
 * replies and drops open payments and unread messages, but the ids of paid requests stay known
 * from test to test, so each test with a request needs an id of its own.
 */
import { type Answer, NoAnswer, request } from '@/api/request';
import { keyValue } from '@/platform/storage';
import { entries } from '@/store/storage';
import { persistor, store } from '@/store/store';
import { savePhoneNumber, saveUserToken } from '@/store/user';
import { readAddress } from '../../addresses/address';
import { askPin } from '../pin/askPin';
import { sendGoodsTo } from './destination';
import type { PaymentEnd, PaymentOrder } from './order';
import { giveUp, lookUnlessPaying, pay, payAgain, preparePayment } from './pay';
import { endPage, leavePage, lookAtPage, payOnPage } from './payOnPage';
import { isUnclear } from './unclearItems';
import { underWay } from './underWay';

// `NoAnswer` stays the real class: `answer` recognises lost calls with `instanceof`, and so can
// the code under test.
jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));
jest.mock('../pin/askPin', () => ({ askPin: jest.fn() }));
// Work that goes on in the background would come between the calls.
jest.mock('@/api/once/later', () => ({ registerRow: jest.fn(), lookAgain: jest.fn() }));
jest.mock('@/navigation/go', () => ({ openPage: jest.fn() }));
const told: string[] = [];
/** The buttons that the user presses when there is a choice. */
const answers: string[] = [];
/** Things that the user does before they read the app's messages. */
const busyWith: Promise<unknown>[] = [];
type Button = { text: string; onPress?: () => void };
jest.mock('@/platform/notices', () => ({
  // Takes an answer from the queue only if there is a real choice, so a message with one button
  // doesn't use up what was meant for a later dialog. With an empty queue nothing is pressed, as
  // if the user had closed the dialog. The promise in `busyWith` holds the alert open until the
  // test lets the user read it.
  alert: async (_title: string, text: string, buttons: Button[] = []) => {
    told.push(text);
    const wanted = buttons.length > 1 && answers.shift();
    buttons.find(button => button.text === wanted)?.onPress?.();
    await busyWith[0];
  },
  pageSeen: async () => busyWith[0],
  toast: (text: string) => told.push(text),
  saying: (_text: string, work: Promise<unknown>) => work,
}));

const lost = new NoAnswer('network');
const ok = { responseCode: '0000' };
const no = { responseCode: '4101', responseMessage: { en: 'Too little', id: 'Saldo kurang' } };
/**
 * The row has the same id, t1, that `sendMoneyInit` hands out below, so a wallet transfer can be
 * recognised by it. Without a type the history is readable but empty, which is something else than
 * a history that can't be read.
 */
const history = (type?: string) => ({ mutasi: type ? [{ transactionId: 't1', type, amount: 5000 }] : [] });

type Reply = object | NoAnswer | { status: number; reply: object };

/** The answer to each call, and the calls that were made, in order. */
let service: Record<string, Reply>;
const asked: [path: string, body: unknown][] = [];
const pathsAsked = () => asked.map(([path]) => path);

/**
 * A path without an entry counts as a lost call. A promise is passed on as it is, so an answer can
 * be late or never come. A top-level `status` marks a reply with its own HTTP status; anything
 * else is sent with 200. The entry is read just once for each call, which matters where a test
 * defines it as a getter that moves on with every read.
 */
function answer(path: string): Answer | Promise<Answer> {
  const found = service[path] ?? lost;
  if (found instanceof NoAnswer) throw found;
  if (found instanceof Promise) return found;
  const { status, reply } = 'status' in found ? found : { status: 200, reply: found };
  return { status, body: JSON.stringify(reply) };
}

beforeEach(async () => {
  for (const entry of ['payments', 'unread']) await entries.remove(entry);
  busyWith.length = 0;
  told.length = 0;
  asked.length = 0;
  service = {
    sendMoneyInit: { ...ok, trackingId: 'k1', transactionId: 't1' },
    sendMoneyPay: ok,
    checkActivities: history(),
    updateRequest: { success: true },
  };
  jest.mocked(askPin).mockResolvedValue('accepted');
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    // Takes the last part of the path without its query, so `/a/checkActivities?b=1` becomes
    // `checkActivities`. The call is noted before it is answered, so lost calls are counted too.
    const path = /\/(\w+)(\?.*)?$/.exec(url)?.[1] ?? '';
    asked.push([path, body && JSON.parse(String(body))]);
    return answer(path);
  });
  // Every timer fires at once, so the pauses of 1, 2 and 4 seconds between looks at the history
  // cost nothing. The real function is kept first, since the replacement would otherwise call
  // itself. `Date.now` and `setImmediate` stay real, and the loops below rely on the latter.
  const wait = globalThis.setTimeout;
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(work => wait(work, 0));
  store.dispatch(savePhoneNumber('+628110000111'));
});
afterEach(() => jest.restoreAllMocks());

const order: PaymentOrder = { kind: 'wallet', to: { accountId: 'w2', name: 'Budi' }, amount: 5000, note: 'Kopi' };

// Each row gives the answer to the paying call, the history after it, and the expected end. A
// refusal is believed only with a readable history that lacks the payment: with a row of type D
// the end is `paid`, and with no history it is `unclear`. A lost answer and an empty history give
// `unclear` as well, because the payment may still be on its way. A 502 doesn't count as a
// refusal, even if its body reads like one.
it.each<[string, Reply, Reply, string]>([
  ['paid', ok, lost, 'paid'],
  ['refused, yet an earlier copy was paid', no, history('D'), 'paid'],
  ['refused, and nothing moved', no, history(), 'refused Saldo kurang'],
  ['refused, and the history is silent', no, lost, 'unclear'],
  ['lost, but paid', lost, history('S'), 'paid'],
  ['lost, and failed', lost, history('F'), 'refused Rp 5.000 didn’t reach Budi. Nothing was paid.'],
  ['lost, and not there', lost, history(), 'unclear'],
  ['lost before it seems to have left', new NoAnswer('network', true), history(), 'unclear'],
  ['a failing gateway’s', { status: 502, reply: no }, history(), 'unclear'],
  ['lost, and of a kind that nobody knows', lost, history('X'), 'unclear'],
  ['half a reply', {}, history(), 'unclear'],
  ['half a reply, and a failing history', {}, { status: 500, reply: history('F') }, 'unclear'],
])('an answer that is %s', async (_what, reply, rows, end) => {
  Object.assign(service, { sendMoneyPay: reply, checkActivities: rows });
  const { is, ...more } = await pay(order);
  // Joins all fields of the end, so `{ is: 'refused', text: 'Saldo kurang' }` becomes "refused
  // Saldo kurang". A field that nobody expected, such as `isTold` on a paid end, makes the
  // comparison fail too.
  expect([is, ...Object.values(more)].join(' ')).toBe(end);
  expect(told).toHaveLength(is === 'unclear' ? 1 : 0);
  // However unclear the end is, `pay` itself sends the money once. Sending again is left to
  // `payAgain`.
  expect(pathsAsked().filter(path => path === 'sendMoneyPay')).toHaveLength(1);
});

it('blocks the receiver of an unclear payment, and sends it again under the same ids', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  asked.length = 0;
  // The amount differs, but the receiver is the same, and that alone has to block it. The one call
  // that follows is a new look at the history, in case the first payment has arrived by now.
  expect(await pay({ ...order, amount: 7000 })).toEqual({ is: 'left' });
  expect(pathsAsked()).toEqual(['checkActivities']);

  const [seen] = await lookUnlessPaying();
  if (!seen) throw new Error('The payment is forgotten');
  service.sendMoneyPay = ok;
  asked.length = 0;
  expect(await payAgain(seen.payment)).toEqual({ is: 'paid' });
  // The ids come from the stored body of the first try. A new `sendMoneyInit` would give new ids,
  // and the service would take the second copy for a second payment.
  expect(asked).toContainEqual(['sendMoneyPay', { trackingId: 'k1', transactionId: 't1' }]);
  expect(pathsAsked()).not.toContain('sendMoneyInit');
  expect(told.at(-1)).toBe('Rp 5.000 has reached Budi.');
  expect(await lookUnlessPaying()).toEqual([]);
});

it('sends again only after a look, and believes a refusal once the first copy can’t arrive any more', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  const [seen] = await lookUnlessPaying();
  if (!seen) throw new Error('The payment is forgotten');
  await giveUp(seen.payment);
  // While the history can't be read, nothing may be sent: the first copy could have arrived
  // unseen. The count of `sendMoneyPay` therefore stays at one.
  service.checkActivities = lost;
  expect(await payAgain(seen.payment)).toEqual({ is: 'unclear' });
  expect(pathsAsked().filter(path => path === 'sendMoneyPay')).toHaveLength(1);

  service.checkActivities = history();
  expect(await payAgain(seen.payment)).toEqual({ is: 'unclear' });
  const [again] = await lookUnlessPaying();
  // Sending again takes back that the payment was given up. Otherwise it would be forgotten early
  // although a new copy has just left.
  expect(again?.payment.isGivenUp).toBeUndefined();

  // From here the clock stands still, four minutes ahead. That is longer than a copy can be on its
  // way, so the new refusal now speaks for the first copy as well, and the payment ends with the
  // service's own words.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * 60_000);
  service.sendMoneyPay = no;
  expect(await payAgain(seen.payment)).toEqual({ is: 'left' });
  expect(told.at(-1)).toBe('Saldo kurang');
});

it('pays nothing that the phone couldn’t remember, and one thing at a time', async () => {
  // Writes that are still pending must be done first, or one of them would meet the rejected `set`
  // in place of the payment's own entry.
  await persistor.flush();
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('Full'));
  expect(await pay(order)).toMatchObject({ is: 'refused', text: expect.stringMatching(/couldn’t store/) });
  // The payment was prepared but not sent, because it has to be stored before money can move. If
  // it were sent first, a crash could leave a payment that nobody knows of.
  expect(pathsAsked()).toEqual(['sendMoneyInit']);

  // Another receiver, so that the second and third calls are turned away because a payment is
  // under way, and not because their receiver is blocked.
  const other = { ...order, to: { accountId: 'w3' } };
  const ends = await Promise.all([pay(order), pay(other), preparePayment(other)]);
  expect(ends.map(({ is }) => is)).toEqual(['paid', 'left', 'left']);
});

it('lets the next user pay one thing at a time too, whatever the last one had begun', async () => {
  /** Begins a payment whose answer is still on its way. */
  async function begin(user: string) {
    store.dispatch(saveUserToken(user));
    store.dispatch(savePhoneNumber(user));
    underWay.set(false);
    const reply = Promise.withResolvers<Answer>();
    service.sendMoneyPay = reply.promise;
    asked.length = 0;
    const end = pay(order);
    // Waits until the paying call has left. From then on the payment hangs on its answer, which
    // comes only when the test calls `come`.
    while (!pathsAsked().includes('sendMoneyPay')) await new Promise(setImmediate);
    return { end, come: () => reply.resolve({ status: 200, body: JSON.stringify(ok) }) };
  }
  const [last, next] = [await begin('last'), await begin('next')];
  // The first user's answer arrives after the second user has begun. It must not tell the second
  // user anything as their own, nor end their turn: the payment to w3 on the next lines is still
  // turned away. Only the second user's own answer frees the way.
  last.come();
  expect(await last.end).toEqual({ is: 'left' });
  expect(await pay({ ...order, to: { accountId: 'w3' } })).toEqual({ is: 'left' });
  next.come();
  expect(await next.end).toEqual({ is: 'paid' });
});

it('knows what was unclear when its payer signed out, for them alone', async () => {
  service.sendMoneyPay = lost;
  expect(await pay(order)).toEqual({ is: 'unclear' });
  await entries.clear();
  store.dispatch(savePhoneNumber('+628110000222'));
  service.sendMoneyPay = ok;
  // The second user gets ids of their own. Bodies that are equal count as the same payment, so
  // with k1 and t1 again the two couldn't be told apart.
  service.sendMoneyInit = { ...ok, trackingId: 'k2', transactionId: 't2' };
  expect(await pay(order)).toEqual({ is: 'paid' });
  store.dispatch(savePhoneNumber('+628110000111'));
  // The first user is back and their unclear payment blocks the receiver again, though
  // `entries.clear` ran in between. The two sends counted below are one from each user; this third
  // try adds none.
  expect(await pay(order)).toEqual({ is: 'left' });
  expect(told.at(-1)).toMatch(/^It isn't known yet whether Rp 5\.000 reached Budi/);
  expect(pathsAsked().filter(path => path === 'sendMoneyPay')).toHaveLength(2);
});

it('remembers what became of a payment until its user has read it', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  service.checkActivities = history('D');
  const read = Promise.withResolvers<void>();
  busyWith.push(read.promise);
  await lookUnlessPaying();
  expect(told.at(-1)).toBe('Rp 5.000 has reached Budi.');
  // The message is stored before it is shown and stays stored while the alert is open. Should the
  // app be closed at this point, the next start can still tell it.
  expect(await entries.get('unread')).toContain('Rp 5.000 has reached Budi.');
  read.resolve();
  while (await entries.get('unread')) await new Promise(setImmediate);
});

it('forgets a payment only once its end is stored', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  service.checkActivities = history('D');
  await persistor.flush();
  // Storing the end fails once. The payment must then stay among the open ones, so that the second
  // look can find its end again. Were it dropped first, a failed write would lose both the payment
  // and its news. The message comes once over both looks.
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('Full'));
  await lookUnlessPaying();
  expect(await entries.get('payments')).not.toBeNull();
  await lookUnlessPaying();
  expect(await entries.get('payments')).toBeNull();
  expect(told.filter(text => text.includes('has reached'))).toHaveLength(1);
});

it('knows somebody by another of their addresses', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  service.sendMoneyPay = ok;
  // The account id is a different one; the name, the amount and the note are the same. A check by
  // id alone would let this payment through beside the unclear one.
  expect(await pay({ ...order, to: { accountId: 'budi@kavela.test', name: 'Budi' } })).toEqual({ is: 'left' });
});

it('doesn’t bring back what ended while its dialog stood open', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  const [seen] = await lookUnlessPaying();
  if (!seen) throw new Error('The payment is forgotten');
  service.checkActivities = history('D');
  await lookUnlessPaying();
  // `seen` is the state from before the end, as an open dialog would hold it. `giveUp` changes a
  // payment that is still kept and adds none, so the old copy can't come back through it.
  await giveUp(seen.payment);
  expect(await lookUnlessPaying()).toEqual([]);
});

/** The messages of an app that starts with what another one has stored. */
async function toldAfter(stored: Record<string, string | null>): Promise<string[]> {
  const before = told.length;
  const news: string[] = [];
  await jest.isolateModulesAsync(async () => {
    const storage: typeof import('@/store/storage') = require('@/store/storage');
    const { store: restarted, persistor: kept }: typeof import('@/store/store') = require('@/store/store');
    const { unread }: typeof import('@/api/unread') = require('@/api/unread');
    const flow: typeof import('./pay') = require('./pay');
    const net: typeof import('@/api/request') = require('@/api/request');
    jest.mocked(net.request).mockImplementation(async ({ url }) => answer(/\/(\w+)(\?.*)?$/.exec(url)?.[1] ?? ''));
    await kept.ready;
    restarted.dispatch(savePhoneNumber('+628110000111'));
    for (const [name, text] of Object.entries(stored)) {
      if (text === null) await storage.entries.remove(name);
      else await storage.entries.set(name, text);
    }
    news.push(...(await unread.take()).map(({ text }) => text));
    await flow.lookUnlessPaying();
  });
  return [...news, ...told.slice(before)];
}

// Pays once and keeps a picture of the storage after each write. Every picture is a moment at
// which the app could have been closed. Each is then given to a fresh start, which has to tell the
// end exactly once: not twice because both entries speak of it, and not at all missing because
// neither does.
it.each<[string, Reply, PaymentOrder, Reply]>([
  ['paid transfer', ok, order, history('D')],
  ['paid request', ok, { ...order, request: { id: 'closed', by: '62811', amount: 5000 } }, history('D')],
  ['refused transfer', no, order, history('F')],
])('tells of a %s once, whenever the app is closed', async (_what, reply, wanted, after) => {
  const getRequests = { ovraId: 'w2', requests: [{ _id: 'closed', amount: 5000 }] };
  Object.assign(service, { sendMoneyPay: reply, getRequests });
  const stored: Record<string, string | null>[] = [];
  const { set, remove } = entries;
  const note = async () => {
    const [payments, unread] = [await entries.get('payments'), await entries.get('unread')];
    // With both entries gone there is nothing left to tell, so that moment isn't tried.
    if (payments !== null || unread !== null) stored.push({ payments, unread });
  };
  jest.spyOn(entries, 'set').mockImplementation((name, text) => set(name, text).then(note));
  jest.spyOn(entries, 'remove').mockImplementation(name => remove(name).then(note));
  await pay(wanted);
  jest.mocked(entries.set).mockRestore();
  jest.mocked(entries.remove).mockRestore();
  // The history changes only after the payment, so `pay` itself has met an empty one and the row
  // is seen by the restarted app.
  service.checkActivities = after;
  const heard: string[][] = [];
  for (const each of stored) heard.push(await toldAfter(each));
  // Guards the comparison below, which would also hold for an empty list.
  expect(heard.length).toBeGreaterThan(2);
  expect(heard).toEqual(heard.map(() => [expect.stringMatching(/^Rp 5\.000 (has reached|didn’t reach) Budi/)]));
});

it('gives up what isn’t in the history after a day', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  // One hour more than `DAY`. A payment that is absent from the history by then counts as refused,
  // and it is told and closed, so the second look finds nothing.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  expect(await lookUnlessPaying()).toMatchObject([{ found: 'refused' }]);
  expect(told.at(-1)).toBe('Rp 5.000 didn’t reach Budi. Nothing was paid.');
  expect(await lookUnlessPaying()).toEqual([]);
});

it('leads to the unclear payment, which can be given up: then it is over as soon as it can’t arrive any more', async () => {
  service.sendMoneyPay = lost;
  await pay(order);
  answers.push('Give up');
  expect(await pay({ ...order, amount: 7000 })).toEqual({ is: 'left' });
  // The dialog goes on after `pay` has returned, so the test waits for the message that giving up
  // leads to.
  while (!told.at(-1)?.startsWith('It won’t be sent again')) await new Promise(setImmediate);
  expect(await pay({ ...order, amount: 7000 })).toEqual({ is: 'left' });
  expect(told.at(-1)).toMatch(/You can pay again in 3 min\.$/);
  service.sendMoneyPay = ok;
  // Given up, the payment is old after the longest way of a copy and not after a day. Four minutes
  // are enough for that: the absent payment becomes refused, its end is told, and the receiver is
  // free for the 7,000.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * 60_000);
  await lookUnlessPaying();
  expect(told.at(-1)).toBe('Rp 5.000 didn’t reach Budi. Nothing was paid.');
  expect(await pay({ ...order, amount: 7000 })).toEqual({ is: 'paid' });
});

/** A request is paid once in an app's life, so each case has its own. */
const askedBy = (id: string) => ({ ovraId: 'w2', name: 'Budi', requests: [{ _id: id, amount: 5000 }] });
const asRequested = (id: string): PaymentOrder => ({ ...order, request: { id, by: '62811', amount: 5000 } });

// The request is checked before anything is prepared. For r2 the list no longer holds it; for r3
// it is open, but the wallet is w9 while the order pays w2. Both stop after `getRequests`. For r1
// the exact order of calls matters: the service hears `updateRequest` after the money was sent,
// not before.
it.each<[string, string, object, string]>([
  ['r1', 'that stands', askedBy('r1'), 'paid'],
  ['r2', 'that was answered elsewhere', { ...askedBy('r2'), requests: [] }, 'refused'],
  ['r3', 'with somebody else’s wallet in it', { ...askedBy('r3'), ovraId: 'w9' }, 'refused'],
])('request %s, %s', async (id, _what, reply, end) => {
  service.getRequests = reply;
  const paid = await pay(asRequested(id));
  expect(paid.is).toBe(end);
  // The payer doesn't wait for this.
  while (end === 'paid' && !pathsAsked().includes('updateRequest')) await new Promise(rest => setTimeout(rest));
  expect(pathsAsked()).toEqual(
    end === 'paid' ? ['getRequests', 'sendMoneyInit', 'sendMoneyPay', 'updateRequest'] : ['getRequests'],
  );
});

// The two cases differ in what stays behind. With r7 the service says that the request is closed,
// so the payment is given up. With r8 nobody answers, which proves nothing, so the payment stays
// as it was. Neither sends the money a second time.
it.each<[string, object, RegExp, true | undefined]>([
  ['r7', { requests: [] }, /no longer open, so nothing was sent again/, true],
  ['r8', lost, /check your connection/, undefined],
])('sends request %s again only while it is open', async (id, now, words, isGivenUp) => {
  Object.assign(service, { getRequests: askedBy(id), sendMoneyPay: lost });
  expect(await pay(asRequested(id))).toEqual({ is: 'unclear' });
  const [seen] = await lookUnlessPaying();
  if (!seen) throw new Error('The payment is forgotten');
  service.getRequests = now instanceof NoAnswer ? now : { ...askedBy(id), ...now };
  expect(await payAgain(seen.payment)).toEqual({ is: 'left' });
  expect(told.at(-1)).toMatch(words);
  expect(pathsAsked().filter(path => path === 'sendMoneyPay')).toHaveLength(1);
  const [left] = await lookUnlessPaying();
  expect(left?.payment.isGivenUp).toBe(isGivenUp);
});

// The service goes on listing the request as open, so the refusal of the second try has to come
// from the phone's own note. The promise of r9 never settles: if `pay` waited for that call, the
// test would hang.
it.each<[string, string, Reply]>([
  ['r4', 'got lost', lost],
  ['r5', 'was turned away', { status: 401, reply: { success: false } }],
  ['r9', 'gets no answer for long', new Promise(() => {})],
])('pays request %s once, also when the word to who asked for it %s', async (id, _what, reply) => {
  Object.assign(service, { getRequests: askedBy(id), updateRequest: reply });
  expect(await pay(asRequested(id))).toEqual({ is: 'paid' });
  // The service still has the request among the open ones.
  expect(await pay(asRequested(id))).toMatchObject({ is: 'refused' });
  expect(pathsAsked().filter(path => path === 'sendMoneyPay')).toHaveLength(1);
  expect(told).toEqual([]);
});

it('calls a request paid when the look before has just found that out', async () => {
  Object.assign(service, { getRequests: askedBy('r6'), sendMoneyPay: lost });
  expect(await pay(asRequested('r6'))).toEqual({ is: 'unclear' });
  service.checkActivities = history('D');
  // The second try looks at the open payment first and finds the row. It ends as `paid` for the
  // page, with `isTold` because the look has already shown the message.
  expect(await pay(asRequested('r6'))).toEqual({ is: 'paid', isTold: true });
  expect(told.at(-1)).toBe('Rp 5.000 has reached Budi.');
});

describe('at a shop, whose payments have no id beforehand', () => {
  const body = { qrCodeValue: 'code', amount: '5000' };
  const atShop: PaymentOrder = { ...order, kind: 'merchant', to: { accountId: 'code', name: 'Warung Melati' }, body };
  const row = (transactionId: string) => ({ transactionId, type: 'S', amount: 5000 });
  const rows = (...ids: string[]) => ({ mutasi: ids.map(row) });
  const named = (id: string) => ({ mutasi: [{ ...row('new'), title: { id } }] });

  /** The history before the payment, and after it. */
  const histories = (before: Reply, after: Reply) => {
    const answers = [before, after];
    Object.defineProperty(service, 'checkActivities', { get: () => answers.shift() ?? after, configurable: true });
  };

  // Rows that weren't there before count as the payment's: with `old` before and `old`, `new`
  // after, `new` is left and the end is `paid`. Where the first look got lost, a row without a
  // time may be old or new, so `old` makes the end `unclear`, even after a refusal. With no row at
  // all the refusal stands. A bill or a title that names another shop isn't taken for this
  // payment.
  it.each<[string, Reply, Reply, Reply, string]>([
    ['is a new row', lost, rows('old'), rows('old', 'new'), 'paid'],
    ['isn’t there', lost, rows('old'), rows('old'), 'unclear'],
    ['is only a bill', lost, rows(), { mutasi: [{ ...row('bill'), billPaymentResponse: {} }] }, 'unclear'],
    ['names the shop in its own way', lost, rows(), named('QR WARUNG MELATI 01'), 'paid'],
    ['is another shop’s', lost, rows(), named('Toko Buku Cahaya'), 'unclear'],
    ['can’t be told from older ones', lost, lost, rows('old'), 'unclear'],
    ['was refused', no, lost, rows(), 'refused Saldo kurang'],
    ['was refused, though the line may have brought it twice', no, lost, rows('old'), 'unclear'],
    ['was refused without words', { responseCode: '1' }, rows(), rows(), 'refused something went wrong'],
  ])('what %s', async (_what, reply, before, after, end) => {
    service.paymentQR = reply;
    histories(before, after);
    const { is, ...more } = await pay(atShop);
    expect([is, ...Object.values(more)].join(' ')).toBe(end);
  });

  const looks = () => pathsAsked().filter(path => path === 'checkActivities').length;
  // Gives the background work fifty turns. That a message doesn't come can't be waited for, so it
  // gets ample time to come wrongly.
  const aMoment = async () => {
    for (let turns = 0; turns < 50; turns += 1) await new Promise(setImmediate);
  };

  // After an accepted payment the app looks at the history once more. Without `old`, two paid rows
  // are left in the first case, so the line has brought the payment twice and the user is told.
  // One row in the second case is as it should be.
  it.each([
    [
      'twice',
      'Toko Roti',
      rows('old', 'new', 'copy'),
      [expect.stringMatching(/^Your history shows Rp 5.000 to Toko Roti twice/)],
    ],
    ['once', 'Toko Kue', rows('old', 'new'), []],
  ])('tells who has paid %s', async (_times, name, after, news) => {
    service.paymentQR = ok;
    histories(rows('old'), after);
    expect(await pay({ ...atShop, to: { accountId: 'code', name } })).toEqual({ is: 'paid' });
    while (looks() < 2 || told.length < news.length) await new Promise(setImmediate);
    await aMoment();
    expect(told).toEqual(news);
  });

  it('takes no second payment that its user wanted for a copy, however late the history shows each', async () => {
    const at = (till: string): PaymentOrder => ({
      ...atShop,
      to: { accountId: till, name: 'Kopi Senja' },
      body: { ...body, qrCodeValue: till },
    });
    const slow = Promise.withResolvers<Answer>();
    service.paymentQR = ok;
    histories(rows(), slow.promise);
    expect(await pay(at('till 1'))).toEqual({ is: 'paid' });
    // The look after the first payment must already hang on `slow` before the replies are
    // replaced. Otherwise it would take one of the answers meant for the second payment, and the
    // count of four looks below would no longer fit.
    while (looks() < 2) await new Promise(setImmediate);
    histories(rows(), rows('new', 'second'));
    expect(await pay(at('till 2'))).toEqual({ is: 'paid' });
    // Now the first payment's look sees both rows. One of them belongs to the payment at the
    // second till, so two rows are no sign of a copy here.
    slow.resolve({ status: 200, body: JSON.stringify(rows('new', 'second')) });
    while (looks() < 4) await new Promise(setImmediate);
    await aMoment();
    expect(told).toEqual([]);
  });

  it('asks nothing about another shop that gets as much', async () => {
    service.paymentQR = lost;
    await pay(atShop);
    service.paymentQR = ok;
    told.length = 0;
    const other = {
      ...atShop,
      to: { accountId: 'other', name: 'Toko Buku Cahaya' },
      body: { ...body, qrCodeValue: 'other' },
    };
    expect(await pay(other)).toEqual({ is: 'paid' });
    expect(told).toEqual([]);
  });

  it('pays again only when the user wants to', async () => {
    service.paymentQR = lost;
    await pay(atShop);
    asked.length = 0;
    // `asked` isn't emptied between the rounds, so the counts add up: none after "Cancel", one
    // after "Pay again".
    for (const [button, times] of [
      ['Cancel', 0],
      ['Pay again', 1],
    ] as const) {
      answers.push(button);
      service.paymentQR = ok;
      expect(await pay(atShop)).toEqual({ is: times ? 'paid' : 'left' });
      expect(pathsAsked().filter(path => path === 'paymentQR')).toHaveLength(times);
      expect(told.at(-1)).toMatch(/may be paid twice/);
    }
    // One row is the second payment's. The first one can still arrive, but blocks nothing.
    service.checkActivities = rows('second');
    told.length = 0;
    expect(await lookUnlessPaying()).toEqual([]);
    expect(await pay(atShop)).toEqual({ is: 'paid' });
    // The first payment has been followed by two that were answered, so two rows are set aside for
    // them. With one row it was still absent; the third row, at index 2, is the first that can be
    // its own, and now its arrival is told.
    service.checkActivities = rows('first', 'third', 'second');
    await lookUnlessPaying();
    expect(told).toEqual(['Rp 5.000 has reached Warung Melati.']);
  });

  it('knows each of several open payments, also a row of a type that nobody knows', async () => {
    Object.assign(service, { paymentQR: lost, checkActivities: rows() });
    const other = { ...atShop, amount: 7000, body: { ...body, amount: '7000' } };
    answers.push('Pay again', 'Pay again');
    await pay(atShop);
    await pay(other);
    asked.length = 0;
    service.paymentQR = ok;
    const late = { mutasi: [{ ...row('late'), amount: 7000 }] };
    // The 7,000 shows up from the third read on. It has to be noticed before the shop is paid
    // again, which is why no `paymentQR` may follow.
    const histories = [rows(), rows()];
    Object.defineProperty(service, 'checkActivities', { configurable: true, get: () => histories.shift() ?? late });
    expect(await pay(other)).toEqual({ is: 'left' });
    expect(pathsAsked()).not.toContain('paymentQR');
    expect(told.at(-1)).toBe('Rp 7.000 has reached Warung Melati.');

    const strange = { mutasi: [{ ...row('strange'), type: 'X' }] };
    Object.defineProperty(service, 'checkActivities', { get: () => strange });
    // After 25 hours the 5,000 has a row that may be its own, but of a type that says neither paid
    // nor refused. Such a payment can't stay open for good, so it ends with a message that the app
    // doesn't know.
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
    told.length = 0;
    await lookUnlessPaying();
    expect(told).toEqual([expect.stringMatching(/^The app couldn’t find out whether Rp 5\.000 reached Warung Melati/)]);
    expect(await lookUnlessPaying()).toEqual([]);
  });

  it('can be put away, and is still asked about before the same is paid again', async () => {
    service.paymentQR = lost;
    await pay(atShop);
    const [seen] = await lookUnlessPaying();
    if (!seen) throw new Error('The payment is forgotten');
    await giveUp(seen.payment);
    answers.push('Cancel');
    expect(await pay(atShop)).toEqual({ is: 'left' });
    expect(told.at(-1)).toMatch(/may be paid twice/);
    told.length = 0;
    service.checkActivities = rows();
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * 60_000);
    // Four minutes later the payment that was given up is old and absent. At a shop this is
    // forgotten without a word, since the user has settled it there; only an arrival would be
    // told.
    expect(await lookUnlessPaying()).toEqual([]);
    expect(told).toEqual([]);
  });

  it('takes no refusal for the end of what may still arrive', async () => {
    Object.assign(service, { paymentQR: lost, checkActivities: rows() });
    await pay(atShop);
    service.paymentQR = no;
    answers.push('Pay again');
    // The refusal is the answer to the second payment. The first is still open and may arrive, so
    // the end is `unclear`, and the message joins the service's words with that warning.
    expect(await pay(atShop)).toEqual({ is: 'unclear' });
    expect(told.at(-1)).toMatch(/^Too little\n\nIt isn't known yet/);
    expect(await lookUnlessPaying()).toHaveLength(1);
    service.checkActivities = rows('late');
    service.paymentQR = ok;
    expect(await pay(atShop)).toEqual({ is: 'left' });
    expect(told.at(-1)).toBe('Rp 5.000 has reached Warung Melati.');
    expect(pathsAsked().filter(path => path === 'paymentQR')).toHaveLength(2);
  });

  it('isn’t found in the row of an equal payment that was answered since', async () => {
    Object.assign(service, { paymentQR: lost, checkActivities: lost });
    await pay(atShop);
    service.paymentQR = ok;
    answers.push('Pay again');
    const branch = { ...atShop, to: { accountId: 'branch', name: 'Warung Melati' } };
    expect(await pay({ ...branch, body: { ...body, qrCodeValue: 'branch' } })).toEqual({ is: 'paid' });
    service.checkActivities = rows('new');
    // No history could be read before, and the row has no time, so it may be the first payment's.
    // But one equal payment at the same shop was answered since, and the single row is counted as
    // that one's: one row is not more than one answered, hence `absent`.
    expect(await lookUnlessPaying()).toMatchObject([{ found: 'absent' }]);
  });

  it('pays once when the first payment arrives while the user asks the shop', async () => {
    Object.assign(service, { paymentQR: lost, checkActivities: rows() });
    await pay(atShop);
    asked.length = 0;
    service.paymentQR = ok;
    // The look before the dialog finds nothing, the one after it finds `late`. Without this second
    // look "Pay again" would send money that has already arrived.
    histories(rows(), rows('late'));
    answers.push('Pay again');
    expect(await pay(atShop)).toEqual({ is: 'left' });
    expect(pathsAsked()).not.toContain('paymentQR');
    expect(told.at(-1)).toBe('Rp 5.000 has reached Warung Melati.');
  });
});

it('buys credit for another number while one purchase is unclear, and tells them apart', async () => {
  const credit = (number: string): PaymentOrder => ({
    ...{ kind: 'credit', to: { accountId: `9900007 ${number}`, name: number }, amount: 26_500, note: '' },
    body: { account_number: number, amount: '26500.00', inquiryId: number },
  });
  // Amount, title and type are the same for both purchases; the number stands only in the receipt,
  // so that line has to tell them apart. With just the other number's row the open purchase is
  // still absent.
  const row = (number: string) => ({
    ...{ transactionId: number, title: { id: 'pulsa' }, type: 'S', amount: 26_500 },
    billPaymentResponse: { receipt: { body: ['STRUK', `NO HP : ${number}`] } },
  });
  const history = (...transactions: object[]) => ({ success: true, transactions });
  Object.assign(service, { utilityPayment: lost, checkActivities: history() });
  expect(await pay(credit('085712345678'))).toEqual({ is: 'unclear' });
  service.utilityPayment = { responsecode: '0000' };
  expect(await pay(credit('085787654321'))).toMatchObject({ is: 'paid' });
  service.checkActivities = history(row('085787654321'));
  expect(await lookUnlessPaying()).toMatchObject([{ found: 'absent' }]);
  service.checkActivities = history(row('085712345678'), row('085787654321'));
  expect(await lookUnlessPaying()).toMatchObject([{ found: 'paid' }]);
  expect(told.at(-1)).toBe('Rp 26.500 has reached 085712345678.');
});

// Nobody could read the history before, so the row's time decides. One second after the payment is
// within the usual 10 seconds, so the row is its own. An hour earlier is outside that but within a
// day, as a wrong clock could explain, so it is `unsure` and nothing is told. Thirty hours earlier
// is outside both.
it.each<[string, number, string, RegExp | undefined]>([
  ['was paid just now', 1000, 'paid', /^Rp 26\.500 has reached/],
  ['may be an older one', -3_600_000, 'unsure', undefined],
  ['is surely an older one', -30 * 3_600_000, 'absent', undefined],
])(
  'knows credit by its time where nobody could read the history before: a row that %s',
  async (_what, after, found, words) => {
    const body = { account_number: '085712345678', amount: '26500.00', inquiryId: '1' };
    Object.assign(service, { utilityPayment: lost, checkActivities: lost });
    const to = { accountId: '9900007 1', name: '085712345678' };
    expect(await pay({ kind: 'credit', to, amount: 26_500, note: '', body })).toEqual({ is: 'unclear' });
    const date = new Date(Date.now() + after).toISOString();
    const row = { transactionId: 'x', title: { id: 'pulsa' }, type: 'S', amount: 26_500, date };
    service.checkActivities = { success: true, transactions: [row] };
    told.length = 0;
    expect(await lookUnlessPaying()).toMatchObject([{ found }]);
    expect(told).toEqual(words ? [expect.stringMatching(words)] : []);
  },
);

it('knows credit that was sent again also by the time of its first copy', async () => {
  const body = { account_number: '085712345678', amount: '26500.00', inquiryId: '1' };
  const to = { accountId: '9900007 1', name: '085712345678' };
  Object.assign(service, { utilityPayment: lost, checkActivities: lost });
  await pay({ kind: 'credit', to, amount: 26_500, note: '', body });
  const begun = Date.now();
  service.checkActivities = { success: true, transactions: [] };
  const [seen] = await lookUnlessPaying();
  if (!seen) throw new Error('The payment is forgotten');
  jest.spyOn(Date, 'now').mockReturnValue(begun + 60_000);
  await payAgain(seen.payment);
  // The row lies 30 seconds after the first copy and 30 before the second. Counted from the second
  // copy, the window would open 10 seconds before it and miss the row. Counted from `since`, the
  // time of the first copy, it includes the row.
  const date = new Date(begun + 30_000).toISOString();
  const row = { transactionId: 'x', title: { id: 'pulsa' }, type: 'S', amount: 26_500, date };
  service.checkActivities = { success: true, transactions: [row] };
  expect(await lookUnlessPaying()).toMatchObject([{ found: 'paid' }]);
});

describe('on a web page', () => {
  const body = { qrCodeValue: 'page', amount: '5000' };
  const onPage: PaymentOrder = { ...order, kind: 'merchant', to: { accountId: 'page', name: 'Toko Madu' }, body };
  const rows = (...ids: string[]) => ({
    mutasi: ids.map(transactionId => ({ transactionId, type: 'S', amount: 5000 })),
  });
  const open = () => payOnPage(onPage, { url: 'https://pay.example/', title: 'Payment' });

  it('is over when the page says so', async () => {
    await open();
    await endPage('paid');
    service.checkActivities = rows('new');
    expect(await lookUnlessPaying()).toEqual([]);
    expect(told).toEqual([]);
  });

  it('is told by its page alone, also where the wallet looks at the same moment', async () => {
    await open();
    service.checkActivities = rows('new');
    // Both run at once, and the row is there for either. The page's search marks the payment as
    // its own, so the wallet's look leaves it out and no second message appears.
    await Promise.all([endPage('paid'), lookUnlessPaying()]);
    expect(told).toEqual([]);
  });

  it('is looked up again when its user is back, who signed out during the look', async () => {
    store.dispatch(saveUserToken('first'));
    await open();
    // The token changes while the history call is on its way, so the answer comes for a user who
    // is no longer there. The mark that keeps other looks away must then be removed, or the later
    // look would skip this payment and its arrival would never be told.
    jest.mocked(request).mockImplementationOnce(async () => {
      store.dispatch(saveUserToken('second'));
      return answer('checkActivities');
    });
    await leavePage();
    service.checkActivities = rows('new');
    told.length = 0;
    await lookUnlessPaying();
    expect(told).toEqual(['Rp 5.000 has reached Toko Madu.']);
  });

  it('is told when it arrives although its page has reported a refusal', async () => {
    await open();
    asked.length = 0;
    // The word of the page isn't enough to close the payment. The history is asked once, shows
    // nothing, and the payment stays open, so that a late row can still be told.
    await endPage('refused');
    expect(pathsAsked()).toEqual(['checkActivities']);
    service.checkActivities = rows('new');
    await lookUnlessPaying();
    expect(told).toEqual(['Rp 5.000 has reached Toko Madu.']);
  });

  // A page that is open leaves its payment with `left`, and `ended` settles once the page is done.
  // For any other end this gives `false`, which fails the comparisons.
  const endOf = async (end: PaymentEnd) => end.is === 'left' && end.ended;

  it('is over when it is found paid before its page loads again', async () => {
    const end = await open();
    expect(await lookAtPage()).toBe('absent');
    service.checkActivities = rows('new');
    expect(await lookAtPage()).toBe('paid');
    expect(await endOf(end)).toEqual({ is: 'paid', isTold: true });
  });

  it('is looked up when the user has left, and once more later, and keeps nobody from paying anew', async () => {
    const first = await open();
    await leavePage();
    expect(await endOf(first)).toEqual({ is: 'left' });
    expect(told.splice(0)).toEqual([expect.stringMatching(/^No payment has arrived/)]);
    // While no row has come, the wallet's look keeps silent about a payment on a page. It is still
    // stored, and yet the next `payOnPage` opens without asking whether to pay again.
    expect(await lookUnlessPaying()).toEqual([]);
    const second = await open();
    service.checkActivities = rows('new');
    await leavePage();
    expect(await endOf(second)).toEqual({ is: 'paid', isTold: true });
    expect(told).toEqual(['Rp 5.000 has reached Toko Madu.']);
  });
});

describe('for goods, of which the service takes each item of the cart once', () => {
  const item = (_id: string, more = {}) => ({ _id, productId: _id, quantity: 2, price: 85_000, ...more });
  const purchase = {
    half: 'mall' as const,
    isSingle: false,
    items: [{ ...item('honey'), variantId: '', title: 'Madu Hutan', sending: { service: {}, paysCourier: true } }],
  };
  const goods: PaymentOrder = {
    kind: 'mallOrder',
    to: { accountId: 'market mall' },
    amount: 185_500,
    note: '',
    purchase,
  };
  const cart = (...mallItems: object[]) => ({ success: true, cart: [{ _id: 'c', mallItems }] });
  const orders = (...items: object[]) => ({
    success: true,
    orders: items.map(each => ({ _id: 'o1', status: 'new', items: [each] })),
  });
  const placed = () => pathsAsked().filter(path => path === 'placeOrder').length;

  // Runs after the outer `beforeEach` and leaves each test with one unclear order for the honey.
  // `asked` isn't emptied, so a count of one in `placed` means that no second order was sent.
  beforeEach(async () => {
    Object.assign(service, { getCart: cart(item('honey')), list: orders(), placeOrder: lost });
    expect(await pay(goods)).toEqual({ is: 'unclear' });
    expect(told.splice(0)).toEqual([expect.stringMatching(/^It isn't known yet/)]);
  });

  /** The answers that the second try gets once the PIN is typed. */
  it.each<[string, Record<string, Reply>, string, RegExp[]]>([
    ['the first order has come after all', { getCart: cart(), list: orders(item('honey')) }, 'paid', [/been placed/]],
    ['nobody answers', { getCart: lost }, 'unclear', [/^It isn't known yet/]],
    ['the price has changed', { getCart: cart(item('honey', { price: 90_000 })) }, 'refused .*now costs', []],
    ['somebody has taken the item out', { getCart: cart() }, 'refused .*no longer', [/wasn’t placed/]],
  ])('says nothing wrong of the first order when %s', async (_what, now, end, words) => {
    // The replies change while the PIN is typed, after the first checks and before the order would
    // leave. So the cart and the orders have to be read again at that point. An empty cart alone
    // doesn't tell whether the first order came or somebody took the item out: the list of orders
    // decides, and if it can't be asked, the end stays `unclear`.
    jest.mocked(askPin).mockImplementationOnce(async () => {
      Object.assign(service, now);
      return 'accepted';
    });
    const { is, ...more } = await pay(goods);
    expect([is, ...Object.values(more)].join(' ')).toMatch(new RegExp(`^${end}`));
    expect(told).toEqual(words.map(text => expect.stringMatching(text)));
    expect(placed()).toBe(1);
  });

  it('waits until the address that was chosen before can’t arrive any more', async () => {
    const at = (address1: string) => readAddress({ address1 });
    service.setAddress = lost;
    // The first address got lost and could still reach the service after the second one, and the
    // goods would then go there. So the order is refused for now, although the new address was
    // accepted.
    await sendGoodsTo(at('Jl. Dago 1'));
    service.setAddress = { success: true };
    const end = await pay({ ...goods, purchase: { ...purchase, to: at('Jl. Melati 5') } });
    expect(end).toMatchObject({ is: 'refused', text: expect.stringMatching(/address that you chose before/) });
    expect(placed()).toBe(1);
  });

  it('isn’t ordered while nobody can read which orders there are', async () => {
    Object.assign(service, { getCart: cart(item('honey'), item('tea')), list: lost });
    const other = { ...purchase, items: purchase.items.map(each => ({ ...each, ...item('tea') })) };
    // The tea isn't part of the unclear order, so that doesn't block it. What stops it is the
    // unreadable list: an order whose answer got lost couldn't be told from older ones afterwards.
    expect(await pay({ ...goods, purchase: other })).toMatchObject({ is: 'refused', isUnanswered: true });
    expect(placed()).toBe(1);
  });

  it('orders nothing again, and says nothing against it, once the first order has come', async () => {
    Object.assign(service, { getCart: cart(), list: orders(item('honey')) });
    const end = await payOnPage({ ...goods, kind: 'pageOrder' }, { url: 'https://pay.example/', title: 'Payment' });
    expect(end).toEqual({ is: 'paid', isTold: true });
    expect(told).toEqual(['Your order of Rp 185.500 has been placed.']);
  });

  it('knows of it also where an older version of the app has stored it', async () => {
    const kept = (await entries.get('payments')) ?? '';
    const older = kept.replace('"items":[{"_id":"honey","productId"', '"lines":[{"_id":"honey","productId"');
    // The replacement depends on the order of the fields in the stored text. If it no longer
    // matched, the test would read today's format and prove nothing.
    expect(older).not.toBe(kept);
    await entries.set('payments', older);
    expect(await isUnclear('honey')).toBe(true);
    // Those versions also kept payments that were over.
    await entries.set('payments', older.replace('"body":', '"isPaid":true,"body":'));
    expect(await isUnclear('honey')).toBe(false);
  });

  it('sends the same items again, and tells of one order once however it was paid', async () => {
    // The same goods are now in two open payments, one from the wallet and one from the page. The
    // single order that arrives must end both with one message, so the second look has nothing
    // more to tell.
    await payOnPage({ ...goods, kind: 'pageOrder' }, { url: 'https://pay.example/', title: 'Payment' });
    Object.assign(service, { getCart: cart(), list: orders(item('honey')) });
    await lookUnlessPaying();
    expect(told).toEqual(['Your order of Rp 185.500 has been placed.']);
    expect(await lookUnlessPaying()).toEqual([]);
  });
});
