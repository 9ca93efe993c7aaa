import { AskerLeft, forAsker, unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { activitiesOf } from '../activities';
import { askPin } from '../pin/askPin';
import { inRupiah } from '../rupiah';
import { type Kind, kinds, type Prepared } from './kinds';
import { isSame, notePaid, openPayments, payerNow } from './openPayments';
import { type End, nameOf, type Order, type Payment, type Refused } from './order';
import { underWay } from './underWay';
import { words } from './words';

const kindOf = ({ order }: Payment): Kind => kinds[order.kind];

const say = (what: 'unclear' | 'arrived' | 'notArrived', { order: { amount, to } }: Payment) =>
  wordOf(words, what, { amount: inRupiah(amount), who: nameOf(to) });
const tell = (text: string) => alert('', text, [{ text: 'OK' }], { cancelable: false });
const refused = (text: string): Refused => ({ is: 'refused', text });

/** `absent`: the history can be read, and the payment isn't in it. */
export type Found = 'paid' | 'refused' | 'absent' | 'unreadable';

async function lookUp(payment: Payment): Promise<Found> {
  const { history, isRow } = kindOf(payment);
  const rows = await activitiesOf(history).catch(unlessLeft);
  if (!rows) return 'unreadable';
  const type = rows.find(row => isRow(row, payment))?.type;
  return type === 'F' ? 'refused' : type === 'D' || type === 'S' ? 'paid' : 'absent';
}

/** How long after each other the history is looked at, while the user waits. */
const pauses = [0, 1000, 2000, 4000];
const LONGEST_WAIT = 15_000;

/** A refusal alone proves nothing: an earlier copy of the request may have been paid. */
async function find(payment: Payment, isRefused: boolean): Promise<Found> {
  const since = Date.now();
  let found: Found = 'unreadable';
  for (const time of pauses) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    found = await lookUp(payment);
    if (found === 'absent' && isRefused) return 'refused';
    if (found === 'paid' || found === 'refused' || Date.now() - since > LONGEST_WAIT) break;
  }
  return found;
}

/** Who asked for the money learns that it was paid. Tells whether that request needs no more care. */
async function closeRequest({ order: { request } }: Payment): Promise<boolean> {
  if (!request) return true;
  notePaid(request.id);
  const { is } = await change('wallet.updateRequest', { body: { requestId: request.id, status: 'accept' } });
  return is !== 'unclear';
}

/** What can't be stored now is found out again when the wallet opens the next time. */
const forget = (payment: Payment, isClosed: boolean) =>
  (isClosed ? openPayments.drop(payment) : openPayments.keep({ ...payment, isPaid: true })).catch(() => undefined);

let forgotten: Promise<unknown> = Promise.resolve();

/** The page tells the user first: if the app is killed before that, the next start has to do it. */
function forgetOnceTold(payment: Payment, isClosed: boolean) {
  forgotten = new Promise(resolve => setTimeout(resolve)).then(() => forget(payment, isClosed));
}

/** From here on money may move. The phone has to know of it first. */
async function send(payment: Payment): Promise<End> {
  const isStored = await forAsker(openPayments.keep(payment)).then(() => true, unlessLeft);
  if (!isStored) return notStored();
  const { paidBy, versions, judge, refusalOf } = kindOf(payment);
  const outcome = await change(paidBy, { body: payment.body, versions, judge });
  const found = outcome.is === 'done' ? 'paid' : await find(payment, outcome.is === 'refused');
  store.dispatch(refreshBalance(true));
  if (found === 'paid') {
    forgetOnceTold(payment, await closeRequest(payment));
    return { is: 'paid' };
  }
  if (found === 'refused') {
    forgetOnceTold(payment, true);
    return refused(outcome.is === 'refused' ? refusalOf(outcome.reply) : say('notArrived', payment));
  }
  tell(say('unclear', payment));
  return { is: 'unclear' };
}

const DAY = 24 * 60 * 60 * 1000;

/** No request is on its way for so long: what isn't in the history by then never was paid. */
const lateOr = (found: Found, { sentAt }: Payment) =>
  found === 'absent' && Date.now() - sentAt > DAY ? 'refused' : found;

type Seen = { payment: Payment; found: Found };

/** Looks once at every payment that isn't over, and tells the user what has become of it. */
async function lookAtAll(): Promise<Seen[]> {
  await forgotten;
  const seen: Seen[] = [];
  for (const payment of await openPayments.read()) {
    const found = payment.isPaid ? 'paid' : lateOr(await lookUp(payment), payment);
    if (!payment.isPaid) {
      seen.push({ payment, found });
      if (found !== 'paid' && found !== 'refused') continue;
      tell(say(found === 'paid' ? 'arrived' : 'notArrived', payment));
      store.dispatch(refreshBalance(true));
    }
    await forget(payment, found === 'refused' || (await closeRequest(payment)));
  }
  return seen;
}

let looking: Promise<Seen[]> | undefined;

/** Whoever asks while a look is under way shares it, so that everything is told once. */
function look(): Promise<Seen[]> {
  looking ??= lookAtAll().finally(() => {
    looking = undefined;
  });
  return looking;
}

async function afterPin(next: () => Promise<End>): Promise<End> {
  const pin = await askPin();
  return pin === 'accepted' ? next() : { is: pin };
}

/** Sends what may have been lost on its way once more. It tells its end itself. */
async function resend(payment: Payment, found: Found): Promise<End> {
  if (found === 'paid') return { is: 'paid' };
  if (found === 'refused') return { is: 'left' };
  if (found === 'unreadable') {
    tell(say('unclear', payment));
    return { is: 'unclear' };
  }
  const end = await afterPin(() => send({ ...payment, sentAt: Date.now() }));
  if (end.is === 'paid') tell(say('arrived', payment));
  if (end.is !== 'refused') return end;
  tell(end.text || say('notArrived', payment));
  return { is: 'left' };
}

type Blocked = { is: 'left' };

/** Nothing more goes to somebody until it is known what became of the payment before. */
function blockedBy(seen: readonly Seen[], { to }: Order): Blocked | undefined {
  const before = seen.find(({ payment }) => payment.order.to.accountId.trim() === to.accountId.trim());
  if (!before) return undefined;
  // Who sends again because it seemed to have failed has just read otherwise, or reads now that nobody knows.
  if (before.found === 'absent' || before.found === 'unreadable') tell(say('unclear', before.payment));
  return { is: 'left' };
}

const notStored = () => refused(wordOf(words, 'notStored'));

async function start(order: Order): Promise<End> {
  const seen = await look().catch(unlessLeft);
  if (!seen) return notStored();
  const { kind, body } = order;
  const same = body && seen.find(({ payment }) => isSame(payment, { body }));
  if (same) return resend(same.payment, same.found);
  const blocked = blockedBy(seen, order);
  if (blocked) return blocked;
  const payer = payerNow();
  return afterPin(async () => {
    const ready = body ? { is: 'ready' as const, body } : await kinds[kind].prepare(order);
    return ready.is === 'ready' ? send({ order, body: ready.body, payer, sentAt: Date.now() }) : ready;
  });
}

/** One payment at a time in the whole app, whatever its pages do meanwhile. */
async function alone(payment: () => Promise<End>): Promise<End> {
  if (underWay.isOn()) {
    toast(wordOf(words, 'underWay'), 'long');
    return { is: 'left' };
  }
  underWay.set(true);
  try {
    return await payment();
  } catch (error) {
    if (error instanceof AskerLeft) return { is: 'left' };
    throw error;
  } finally {
    underWay.set(false);
  }
}

/**
 * Pays an order: PIN, preparation, payment. Money moves at most once, whatever happens to lines, apps and answers. When
 * nobody knows the end, the user is told so, and nothing more goes to the same receiver until it is known.
 */
export const pay = (order: Order): Promise<End> => alone(() => start(order));

/** For pages that show what the service has prepared before they ask for the PIN; it goes into the order's `body`. */
export async function prepare(order: Order): Promise<Prepared | Blocked> {
  const seen = await look().catch(unlessLeft);
  return seen ? (blockedBy(seen, order) ?? kinds[order.kind].prepare(order)) : notStored();
}

/** For a payment whose end isn't known: the PIN again, then the same payment. */
export const payAgain = ({ order, body }: Payment): Promise<End> => pay({ ...order, body });

/** Whenever the wallet opens: finds out what became of payments whose end wasn't known. */
export const lookAtPayments = async (): Promise<readonly Seen[]> =>
  underWay.isOn() ? [] : ((await look().catch(() => undefined)) ?? []);
