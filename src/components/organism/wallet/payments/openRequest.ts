import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { at, text } from '@/api/read';
import type { PaymentOrder } from './order';
import { notePaid, wasNotedPaid } from './paidRequests';

type Request = NonNullable<PaymentOrder['request']>;

/** What the service says of a request right now, and whose wallet its asker has; nothing when it can't be asked. */
export async function lookAtRequest({ id, by }: Request): Promise<{ isOpen: boolean; accountId: string } | undefined> {
  const reply = await call('wallet.checkRequest', { query: { username: by } }).catch(unlessLeft);
  const requests = at(reply, 'requests');
  if (!Array.isArray(requests)) return undefined;
  return { isOpen: requests.some(request => at(request, '_id') === id), accountId: text(at(reply, 'ovraId')) };
}

/** Who asked for the money learns that it was paid: until then anybody who has this wallet could pay it again. */
const tellPaid = once<Request>({
  name: 'paidRequest',
  subject: ({ id }) => id,
  repeat: 'sets',
  isFinal: true,
  async send(request) {
    const outcome = await change('wallet.updateRequest', { body: { requestId: request.id, status: 'accept' } });
    // A refusal counts only where it means that the request is over.
    const isOver = outcome.is !== 'refused' || (await lookAtRequest(request))?.isOpen === false;
    return isOver ? outcome : { is: 'unclear' };
  },
});

/** Tells whether nobody can pay a request any more that was paid. The app goes on seeing to it. */
export async function closeRequest(request: Request): Promise<boolean> {
  await notePaid(request.id).catch(() => undefined);
  return (await tellPaid(request)).is !== 'unclear';
}

/** Who has signed out without a line left it unheard: what a list still offers although it was paid is closed now. */
export async function closePaid(offered: readonly Request[]) {
  for (const request of offered) if (await wasNotedPaid(request.id)) void closeRequest(request).catch(() => undefined);
}
