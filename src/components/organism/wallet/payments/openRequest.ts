import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { at, text } from '@/api/read';
import type { PaymentOrder } from './order';
import { wasNotedPaid } from './paidRequests';

type Request = NonNullable<PaymentOrder['request']>;

/**
 * Whether a request is still open, and the wallet of the person who made it; `undefined` if the service can't be asked.
 */
export async function lookAtRequest({ id, by }: Request): Promise<{ isOpen: boolean; accountId: string } | undefined> {
  const reply = await call('wallet.checkRequest', { query: { username: by } }).catch(unlessLeft);
  const requests = at(reply, 'requests');
  if (!Array.isArray(requests)) return undefined;
  return { isOpen: requests.some(request => at(request, '_id') === id), accountId: text(at(reply, 'ovraId')) };
}

/** Tells the service that a request was paid: until then, anybody who has this wallet could pay it again. */
const tellPaid = once<Request>({
  name: 'paidRequest',
  subject: ({ id }) => id,
  repeat: 'sets',
  isFinal: true,
  async send(request) {
    const outcome = await change('wallet.updateRequest', { body: { requestId: request.id, status: 'accept' } });
    // A refusal counts only if the request is over.
    const isOver = outcome.is !== 'refused' || (await lookAtRequest(request))?.isOpen === false;
    return isOver ? outcome : { is: 'unclear' };
  },
});

/** Closes a request that was paid. Its payer doesn't wait for that: the app goes on trying until the service has heard. */
export const closeRequest = (request: Request) => void tellPaid(request).catch(() => undefined);

/**
 * Closes requests that a list still offers although they were paid: the user had signed out before the service could
 * hear it.
 */
export async function closePaid(offered: readonly Request[]) {
  for (const request of offered) if (await wasNotedPaid(request.id)) closeRequest(request);
}
