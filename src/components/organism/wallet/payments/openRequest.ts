import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { at, text } from '@/api/read';
import { notePaid } from './openPayments';
import type { Order } from './order';

type Request = NonNullable<Order['request']>;

/** What the service says of a request right now, and whose wallet its asker has; nothing when it can't be asked. */
export async function lookAtRequest({ id, by }: Request): Promise<{ isOpen: boolean; accountId: string } | undefined> {
  const reply = await call('wallet.checkRequest', { query: { username: by } }).catch(unlessLeft);
  const requests = at(reply, 'requests');
  if (!Array.isArray(requests)) return undefined;
  return { isOpen: requests.some(request => at(request, '_id') === id), accountId: text(at(reply, 'ovraId')) };
}

/** Who asked for the money learns that it was paid. Tells whether nobody can pay that request any more. */
export async function closeRequest(request: Request): Promise<boolean> {
  notePaid(request.id);
  const { is } = await change('wallet.updateRequest', { body: { requestId: request.id, status: 'accept' } });
  return is === 'done' || (is === 'refused' && (await lookAtRequest(request))?.isOpen === false);
}
