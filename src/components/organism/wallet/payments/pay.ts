import { AskerLeft, asker, forAsker, owner, unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { canStillArrive, LONGEST_WAY } from '@/api/once/attempts';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { askPin } from '../pin/askPin';
import { closePayment, sayingOf, sentenceOf, tellOf } from './ending';
import { sharesItems } from './goods';
import { kindOf, type Prepared } from './kinds';
import { lookAtOpenPayments, type Seen } from './lookAtOpen';
import { findPayment, type PaymentState, rowsBefore, type Traced } from './lookUp';
import { isSamePayment, openPayments } from './openPayments';
import { lookAtRequest } from './openRequest';
import { type Payment, type PaymentEnd, type PaymentOrder, type PaymentRefused, unanswered } from './order';
import { wasNotedPaid } from './paidRequests';
import type { Repeat } from './repeats';
import { underWay } from './underWay';
import { words } from './words';

export const notStored = (): PaymentRefused => ({ is: 'refused', text: wordOf(words, 'notStored') });

/**
 * Sends a payment. From here on money may move, so it is stored first. `former` was sent before it, and may still
 * arrive.
 */
async function send(payment: Payment, former?: Payment): Promise<PaymentEnd> {
  const { paidBy, versions, judge, refusalOf, repeat } = kindOf(payment.order);
  const replaced = repeat.paysAgain ? undefined : former;
  const isStored = await forAsker(openPayments.keep(payment, replaced)).then(() => true, unlessLeft);
  if (!isStored) return notStored();
  const outcome = await change(paidBy, { body: payment.body, versions, judge });
  // With money, only the service's own refusal counts, not that the phone seems to have sent nothing.
  const refusal = outcome.is === 'refused' && !outcome.hasStayed ? outcome : undefined;
  const open = former && canStillArrive(former) ? former : undefined;
  const traced: Traced =
    outcome.is === 'done'
      ? { found: 'paid', reply: outcome.reply }
      : await findPayment(payment, refusal !== undefined && !open);
  store.dispatch(refreshBalance(true));
  const { found } = traced;
  if (found !== 'paid' && found !== 'refused') {
    // The refused payment isn't on its way any more, but the former one still is.
    if (refusal && open && found === 'absent') await openPayments.keep(open, payment).catch(() => undefined);
    void alert('', [refusal?.text, sentenceOf(payment, found)].filter(Boolean).join('\n\n'));
    return { is: 'unclear' };
  }
  const receipt = await closePayment(payment, traced, 'page');
  if (found === 'paid') return { is: 'paid', ...(receipt && { show: receipt.show }) };
  return { is: 'refused', text: refusal ? refusalOf(refusal.reply) : sentenceOf(payment, found) };
}

async function afterPin({ kind }: PaymentOrder, next: () => Promise<PaymentEnd>): Promise<PaymentEnd> {
  const { hasNoPin } = kindOf({ kind });
  const pin = hasNoPin ? 'accepted' : await askPin();
  return pin === 'accepted' ? next() : { is: pin };
}

/** Asks the user whether to pay again, where only they can know: at a shop, they can ask its owner. */
const wantsTwice = (payment: Payment) =>
  new Promise<boolean>(decide =>
    alert(
      '',
      `${sentenceOf(payment, 'absent')} ${wordOf(words, 'twice')}`,
      [
        { text: textOf('app', 'cancel'), style: 'cancel', onPress: () => decide(false) },
        { text: wordOf(words, 'payAgain'), onPress: () => decide(true) },
      ],
      { cancelable: false },
    ),
  );

async function mayPayTwice(payment: Payment, order: PaymentOrder): Promise<boolean> {
  if (!(await wantsTwice(payment))) return false;
  // The payment can have arrived while they were asking there. Then the look tells them so.
  const seen = await lookAtOpenPayments().catch(unlessLeft);
  return comesBefore(seen ?? [], order)?.found !== 'paid';
}

/** Why a payment for a request can't be sent again: another phone may have paid it meanwhile, or it was taken back. */
async function whyNotAgain(payment: Payment): Promise<PaymentRefused | undefined> {
  const { request } = payment.order;
  const now = request && (await lookAtRequest(request));
  if (!request || now?.isOpen) return undefined;
  if (!now) return { is: 'refused', text: textOf('app', 'noLine') };
  await openPayments.giveUp(payment).catch(() => undefined);
  return { is: 'refused', text: wordOf(words, 'requestOver') };
}

/** Sends a payment again that may have got lost, even one that was given up. It tells the user itself how it ends. */
async function resend({ isGivenUp: _, ...payment }: Payment, found: PaymentState): Promise<PaymentEnd> {
  if (found === 'paid') return { is: 'paid', isTold: true };
  if (found === 'refused') return { is: 'left' };
  if (found === 'unreadable') {
    tellOf(payment, found);
    return { is: 'unclear' };
  }
  const { since = payment.sentAt } = payment;
  const again = () => send({ ...payment, since, sentAt: Date.now() }, payment);
  const end = await afterPin(payment.order, async () => (await whyNotAgain(payment)) ?? again());
  if (end.is === 'paid' && !end.show) tellOf(payment, 'paid');
  if (end.is !== 'refused') return end;
  void alert('', end.text || sentenceOf(payment, 'refused'));
  return { is: 'left' };
}

type Blocked = { is: 'left' } | { is: 'paid'; isTold: true };

/**
 * Blocks payments to the same receiver until it is known how the earlier one ended, unless only the user can know that.
 */
const blocksReceiver: NonNullable<Repeat['blocks']> = ({ order: before }, { to, kind, amount }) =>
  before.to.accountId.trim() === to.accountId.trim() ||
  // People have several addresses, and a row of the history that names them can't tell two equal payments apart.
  (Boolean(to.name) &&
    before.to.name === to.name &&
    before.amount === amount &&
    kindOf(before).paidBy === kindOf({ kind }).paidBy);

/** Says when the receiver of a payment that was given up can be paid something else. */
const freeAgain = ({ sentAt }: Payment) =>
  wordOf(words, 'freeAgain', { minutes: Math.ceil((sentAt + LONGEST_WAY - Date.now()) / 60_000) });

/**
 * Gives a payment up. It isn't sent again, but can still arrive for some minutes. At a shop the user deals with that.
 */
export async function giveUp(payment: Payment): Promise<void> {
  if (!(await openPayments.giveUp(payment).then(() => true, unlessLeft))) return;
  if (kindOf(payment.order).repeat.paysAgain) return void toast(wordOf(words, 'hasPutAway'), 'long');
  if (canStillArrive(payment)) toast(`${wordOf(words, 'givenUp')} ${freeAgain(payment)}`, 'long');
  // The look tells the user how it ended.
  else await lookAtOpenPayments().catch(unlessLeft);
}

/** Tells the user which payment has to end first, and what they can do about it. */
function leadTo(payment: Payment, found: PaymentState) {
  if (payment.isGivenUp && canStillArrive(payment))
    return void alert('', `${sayingOf(payment, 'unclear')} ${freeAgain(payment)}`);
  if (found === 'unreadable') return tellOf(payment, found);
  const said = [sentenceOf(payment, found), found === 'absent' && wordOf(words, 'notThere'), wordOf(words, 'harmless')];
  alert('', said.filter(Boolean).join(' '), [
    { text: 'OK', style: 'cancel' },
    { text: wordOf(words, 'giveUp'), onPress: () => void giveUp(payment) },
    { text: wordOf(words, 'sendAgain'), onPress: () => void payAgain(payment) },
  ]);
}

/** The payment that has to end before its receiver can be paid again. */
function comesBefore(seen: readonly Seen[], order: PaymentOrder): Seen | undefined {
  const { blocks = blocksReceiver } = kindOf(order).repeat;
  const all = seen.filter(({ payment }) => blocks(payment, order));
  // The payment that was just told to have arrived; otherwise the latest one, which can arrive the longest.
  return all.find(({ found }) => found === 'paid') ?? all.at(-1);
}

export async function blockedBy(seen: readonly Seen[], order: PaymentOrder): Promise<Blocked | undefined> {
  if (seen.some(({ payment, found }) => found === 'paid' && sharesItems(payment.order, order)))
    return { is: 'paid', isTold: true };
  const before = comesBefore(seen, order);
  if (!before) return undefined;
  const { payment, found } = before;
  // The user sends again because the payment seemed to have failed, and has just read how it really ended.
  if (found === 'paid' || found === 'refused') return { is: 'left' };
  const { paysAgain } = kindOf(payment.order).repeat;
  if (paysAgain) return (await mayPayTwice(payment, order)) ? undefined : { is: 'left' };
  leadTo(payment, found);
  return { is: 'left' };
}

/**
 * Handles goods that can't be ordered now. Perhaps an earlier order has taken them after all: while that isn't known,
 * the user mustn't read that nothing was paid.
 */
export async function notSent(refused: PaymentRefused, order: Pick<PaymentOrder, 'purchase'>): Promise<PaymentEnd> {
  const seen = order.purchase ? await lookAtOpenPayments().catch(unlessLeft) : [];
  const former = seen?.find(({ payment }) => sharesItems(payment.order, order));
  if (former?.found === 'paid') return { is: 'paid', isTold: true };
  if (former?.found !== 'unreadable' && !(former?.found === 'absent' && refused.isUnanswered)) return refused;
  tellOf(former.payment, former.found);
  return { is: 'unclear' };
}

async function start(order: PaymentOrder): Promise<PaymentEnd> {
  const seen = await lookAtOpenPayments().catch(unlessLeft);
  if (!seen) return notStored();
  const { kind, body, request } = order;
  if (request && (await wasNotedPaid(request.id))) {
    const isTold = seen.some(({ payment }) => payment.order.request?.id === request.id);
    return isTold ? { is: 'paid', isTold } : { is: 'refused', text: wordOf(words, 'requestGone') };
  }
  const { isAgain, isTakenOnce, isNewRow, paysAgain } = kindOf({ kind }).repeat;
  const payment: Payment = { order, body: body ?? {}, payer: owner(), sentAt: 0 };
  const same = seen.find(before => (body ? isSamePayment(before.payment, payment) : isAgain?.(order, before.payment)));
  const sent = isTakenOnce && same?.found === 'absent' ? same.payment : undefined;
  if (same && !sent) return resend(same.payment, same.found);
  const blocked = await blockedBy(seen, order);
  if (blocked) return blocked;
  const former = paysAgain ? comesBefore(seen, order)?.payment : sent;
  // The history is read while the user types the PIN.
  const reading = sent?.before ?? (isNewRow ? rowsBefore(payment).catch(() => undefined) : undefined);
  return afterPin(order, async () => {
    const ready = body ? { is: 'ready' as const, body } : await kindOf(order).prepare(order);
    const before = await reading;
    if (ready.is !== 'ready') return notSent(ready, order);
    if (isTakenOnce && !before) return notSent(unanswered(), order);
    return send({ ...payment, before, body: ready.body, sentAt: Date.now() }, former);
  });
}

/** Whether no other payment runs: there is one at a time in the whole app, whatever its pages do meanwhile. */
function isFree(): boolean {
  if (underWay.isOn()) toast(wordOf(words, 'underWay'), 'long');
  return !underWay.isOn();
}

/** Runs a payment. No other one begins until it has ended. */
export async function runAlone(run: () => Promise<PaymentEnd>): Promise<PaymentEnd> {
  if (!isFree()) return { is: 'left' };
  const user = asker();
  underWay.set(true);
  try {
    return await run();
  } catch (error) {
    if (error instanceof AskerLeft) return { is: 'left' };
    throw error;
  } finally {
    // After a sign-out, the next user may be paying already.
    if (asker() === user) underWay.set(false);
  }
}

/**
 * Pays an order: PIN, preparation, payment. Money moves at most once, whatever happens to the line, the app and the
 * answers. If the end isn't known, the user is told so, and the same receiver can't be paid again until it is.
 */
export const pay = (order: PaymentOrder): Promise<PaymentEnd> => runAlone(() => start(order));

/** Sends a payment again whose end isn't known, after asking for the PIN. It tells the user itself how it ends. */
export async function payAgain(payment: Payment): Promise<PaymentEnd> {
  const { order, body } = payment;
  const { isTakenOnce, paysAgain } = kindOf(order).repeat;
  const end = await pay(isTakenOnce ? order : { ...order, body });
  if (end.is === 'paid') end.show?.();
  if (!isTakenOnce && !paysAgain) return end;
  if (end.is === 'paid' && !end.isTold) tellOf(payment, 'paid');
  if (end.is === 'refused') void alert('', end.text);
  return end;
}

/**
 * Prepares a payment, for pages that show the service's answer before they ask for the PIN. The answer goes into the
 * order's `body`.
 */
export async function preparePayment(order: PaymentOrder): Promise<Prepared | Blocked> {
  // The running payment must not be taken for one that got lost.
  if (!isFree()) return { is: 'left' };
  const seen = await lookAtOpenPayments().catch(unlessLeft);
  return seen ? ((await blockedBy(seen, order)) ?? kindOf(order).prepare(order)) : notStored();
}

/** Finds out what became of payments whose end wasn't known. Called whenever the wallet opens. */
export const lookUnlessPaying = async (): Promise<readonly Seen[]> =>
  underWay.isOn() ? [] : ((await lookAtOpenPayments().catch(() => undefined)) ?? []);
