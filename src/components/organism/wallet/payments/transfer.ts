import { unlessLeft } from '@/api/asker';
import { type CallOptions, call } from '@/api/call';
import { at, list, text } from '@/api/read';
import { wordOf } from '@/translations/words';
import type { Prepared } from './kinds';
import { nameOf, type Order, type Refused } from './order';
import { words } from './words';

type Request = NonNullable<Order['request']>;

const refused = (text: string): Refused => ({ is: 'refused', text });

/** Whose phone wrote a request also wrote the wallet in it. What counts is what the service says at this moment. */
async function problemWith({ id, by }: Request, { to }: Order): Promise<Refused | undefined> {
  const reply = await call('wallet.checkRequest', { query: { username: by } }).catch(unlessLeft);
  const open = at(reply, 'requests');
  if (!Array.isArray(open)) return refused(wordOf(words, 'noLine'));
  if (!list(open).some(request => at(request, '_id') === id)) return refused(wordOf(words, 'requestGone'));
  if (text(at(reply, 'ovraId')) !== to.accountId) return refused(wordOf(words, 'strangeWallet', { who: nameOf(to) }));
  return undefined;
}

/** Gives a transfer the pair of ids that it is known by from now on. */
export async function prepareTransfer(order: Order, versions: CallOptions['versions']): Promise<Prepared> {
  const { to, amount, note, request } = order;
  const problem = request && (await problemWith(request, order));
  if (problem) return problem;
  const body = { amount: request?.amount ?? String(amount), receiverAccountId: to.accountId, remarks: note };
  const reply = await call('wallet.paymentInit', { body, versions }).catch(unlessLeft);
  const [trackingId, transactionId] = [at(reply, 'trackingId'), at(reply, 'transactionId')];
  if (text(at(reply, 'responseCode')) === '0000' && text(trackingId) && text(transactionId)) {
    return { is: 'ready', body: { trackingId, transactionId } };
  }
  return refused(reply ? text(at(reply, 'responseMessage', 'id')) : wordOf(words, 'noLine'));
}
