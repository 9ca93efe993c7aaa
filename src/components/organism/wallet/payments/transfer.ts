import { unlessLeft } from '@/api/asker';
import { type CallOptions, call } from '@/api/call';
import { at, text } from '@/api/read';
import { wordOf } from '@/translations/words';
import type { Prepared } from './kinds';
import { lookAtRequest } from './openRequest';
import { type PaymentOrder, type PaymentRefused, receiverName, unanswered } from './order';
import { words } from './words';

type Request = NonNullable<PaymentOrder['request']>;

const refused = (text: string): PaymentRefused => ({ is: 'refused', text });

/**
 * Checks a request before it is paid. The phone that wrote it also wrote the wallet in it, so only the service's
 * present answer counts.
 */
async function problemWith(request: Request, { to }: PaymentOrder): Promise<PaymentRefused | undefined> {
  const now = await lookAtRequest(request);
  if (!now) return unanswered();
  if (!now.isOpen) return refused(wordOf(words, 'requestGone'));
  return now.accountId === to.accountId
    ? undefined
    : refused(wordOf(words, 'strangeWallet', { who: receiverName(to) }));
}

/** Has the service give the transfer the pair of ids by which it is known from now on. */
export async function prepareTransfer(order: PaymentOrder, versions: CallOptions['versions']): Promise<Prepared> {
  const { to, amount, note, request } = order;
  const problem = request && (await problemWith(request, order));
  if (problem) return problem;
  const body = { amount: request?.amount ?? String(amount), receiverAccountId: to.accountId, remarks: note };
  const reply = await call('wallet.paymentInit', { body, versions }).catch(unlessLeft);
  const [trackingId, transactionId] = [at(reply, 'trackingId'), at(reply, 'transactionId')];
  if (text(at(reply, 'responseCode')) === '0000' && text(trackingId) && text(transactionId)) {
    return { is: 'ready', body: { trackingId, transactionId } };
  }
  return reply ? refused(text(at(reply, 'responseMessage', 'id'))) : unanswered();
}
