import { forAsker, owner, unlessLeft } from '@/api/asker';
import { openPage, type Params } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { closePayment } from './ending';
import { kindOf } from './kinds';
import { findAlone, leaveToPage, lookAtOpenPayments } from './lookAtOpen';
import { type PaymentState, rowsBefore } from './lookUp';
import { openPayments } from './openPayments';
import { type Payment, type PaymentEnd, type PaymentOrder, unanswered } from './order';
import { blockedBy, notSent, notStored, runAlone } from './pay';
import { words } from './words';

/** The payment whose web page is open, and the function that ends it. */
let shown: { payment: Payment; end: (end: PaymentEnd) => void } | undefined;

async function begin(order: PaymentOrder, page: Params<'WebViewScreen'>): Promise<PaymentEnd> {
  const seen = await lookAtOpenPayments().catch(unlessLeft);
  if (!seen) return notStored();
  const blocked = await blockedBy(seen, order);
  if (blocked) return blocked;
  const {
    prepare,
    repeat: { isTakenOnce },
  } = kindOf(order);
  const draft: Payment = { order, body: order.body ?? {}, payer: owner(), sentAt: Date.now(), isOnPage: true };
  const [before, ready] = await Promise.all([rowsBefore(draft), order.body ? undefined : prepare(order)]);
  if (ready?.is === 'refused') return notSent(ready, order);
  if (isTakenOnce && !before) return notSent(unanswered(), order);
  const payment = { ...draft, ...(ready && { body: ready.body }), before };
  const isStored = await forAsker(openPayments.keep(payment)).then(() => true, unlessLeft);
  if (!isStored) return notStored();
  const ended = new Promise<PaymentEnd>(end => {
    shown = { payment, end };
  });
  // biome-ignore lint/plugin: while a payment runs, nothing else changes the page
  openPage('WebViewScreen', page);
  return { is: 'left', ended };
}

/**
 * Opens the web page that takes the money for an order. The phone stores the payment before that, and looks it up if
 * the page closes without a result. `left` means that the page is open, or that an earlier payment has to end first.
 */
export const payOnPage = (order: PaymentOrder, page: Params<'WebViewScreen'>): Promise<PaymentEnd> =>
  runAlone(() => begin(order, page));

async function settle(payment: Payment, isRefused = false): Promise<PaymentState> {
  const traced = await findAlone(payment, isRefused);
  if (traced.found === 'paid') await closePayment(payment, traced, 'word');
  return traced.found;
}

/** Takes the payment from its page, whose later messages don't count any more, and ends it. */
async function endShown(find: (payment: Payment) => Promise<PaymentState | undefined>) {
  const ending = shown;
  shown = undefined;
  const found = ending && (await find(ending.payment).catch(() => undefined));
  ending?.end(found === 'paid' ? { is: 'paid', isTold: true } : { is: 'left' });
}

/** Called when the page has said how the payment ended. The page tells the user itself. */
export const endPage = (said: 'paid' | 'refused') =>
  endShown(async payment => {
    // A page may report a refusal because its own line broke, and the payment can still arrive.
    if (said === 'refused') return settle(payment, true);
    leaveToPage(payment);
    await closePayment(payment, { found: said }, 'page');
    return undefined;
  });

/** Called when the user has left the page before it gave a result. */
export const leavePage = () =>
  endShown(async payment => {
    const found = await settle(payment);
    if (found !== 'paid') toast(wordOf(words, 'noneArrived'), 'long');
    return found;
  });

/**
 * Called before a failed page loads again, since that would begin the payment anew. If it was paid, it is over then,
 * and the user is told.
 */
export async function lookAtPage(): Promise<PaymentState> {
  const looked = shown;
  if (!looked) return 'absent';
  const found = await settle(looked.payment);
  if (found === 'paid' && shown === looked) await endShown(async () => found);
  return found;
}
