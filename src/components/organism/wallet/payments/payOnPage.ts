import { forAsker, unlessLeft } from '@/api/asker';
import { openPage, type Params } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { wordOf } from '@/translations/words';
import { type Kind, kinds } from './kinds';
import { close, type Found, findAlone, look, receiptOf, rowsBefore, tellOf } from './lookUp';
import { openPayments, payerNow } from './openPayments';
import { type End, noAnswer, type Order, type Payment } from './order';
import { alone, blockedBy, notSent, notStored } from './pay';
import { words } from './words';

/** The payment whose page is open. */
let shown: Payment | undefined;

async function begin(order: Order, page: Params<'WebViewScreen'>): Promise<End> {
  const seen = await look().catch(unlessLeft);
  if (!seen) return notStored();
  const blocked = await blockedBy(seen, order);
  if (blocked) return blocked;
  const { prepare, isTakenOnce }: Kind = kinds[order.kind];
  const draft: Payment = { order, body: order.body ?? {}, payer: payerNow(), sentAt: Date.now(), isOnPage: true };
  const [before, ready] = await Promise.all([rowsBefore(draft), order.body ? undefined : prepare(order)]);
  if (ready?.is === 'refused') return notSent(ready, order);
  if (isTakenOnce && !before) return notSent(noAnswer(), order);
  const payment = { ...draft, ...(ready && { body: ready.body }), before };
  const isStored = await forAsker(openPayments.keep(payment)).then(() => true, unlessLeft);
  if (!isStored) return notStored();
  shown = payment;
  // biome-ignore lint/plugin: while a payment runs, nothing else changes the page
  openPage('WebViewScreen', page);
  return { is: 'left' };
}

/**
 * Opens the web page that takes the money for an order. The phone remembers the payment before that, and looks it up
 * when the page ends without a word. `left` means that the page is open, or that an earlier payment comes first.
 */
export const payOnPage = (order: Order, page: Params<'WebViewScreen'>): Promise<End> => alone(() => begin(order, page));

async function settle(payment: Payment, isRefused = false): Promise<Found> {
  const { found, reply } = await findAlone(payment, isRefused);
  if (found !== 'paid') return found;
  receiptOf(payment, reply)?.show();
  tellOf(payment, 'paid');
  store.dispatch(refreshBalance(true));
  await close(payment, 'paid');
  return found;
}

/** Takes the payment from its page, which then has no more to say about it. */
function takeShown(): Payment | undefined {
  const payment = shown;
  shown = undefined;
  return payment;
}

async function end(payment: Payment, said: 'paid' | 'refused') {
  // A page whose own line broke may take that for a refusal.
  if (said === 'paid' || (await settle(payment, true)) === 'refused') await close(payment, said);
}

/** The page has said how it went, and tells the user itself. */
export async function endPage(said: 'paid' | 'refused') {
  const payment = takeShown();
  if (payment) await end(payment, said).catch(unlessLeft);
}

/** The user has left the page before it said anything. */
export async function leavePage() {
  const payment = takeShown();
  const found = payment && (await settle(payment).catch(() => undefined));
  if (found && found !== 'paid') toast(wordOf(words, 'noneArrived'), 'long');
}

/** Before a page that failed loads again, which would begin the payment anew. A paid one is over then, and told. */
export async function lookAtPage(): Promise<Found> {
  const payment = shown;
  if (!payment) return 'absent';
  const found = await settle(payment);
  if (found === 'paid' && shown === payment) shown = undefined;
  return found;
}
