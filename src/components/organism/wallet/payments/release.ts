/*
 * Asks the service about the item of a payment order before anything is paid, and sorts the reply
 * into three results: no answer, a refusal with the service's message, or a body that is ready for
 * the paying request.
 */
import { unlessLeft } from '@/api/asker';
import { call, messageOf } from '@/api/call';
import { at, text } from '@/api/read';
import type { Prepared } from './kinds';
import { type PaymentOrder, unanswered } from './order';

/** The service gives the release an id, which the paying request then carries. */
export async function prepareRelease({ item }: PaymentOrder): Promise<Prepared> {
  const reply = await call('market.remitInquiry', { body: item }).catch(unlessLeft);
  if (reply === undefined) return unanswered();
  const inquiryId = text(at(reply, 'inquiry', 'inquiry', 'idToken'));
  // An answer counts only if `success` is exactly `true` and an id came with it. A success without
  // an id is a refusal too, since the paying request would have nothing to carry.
  if (at(reply, 'success') !== true || !inquiryId) return { is: 'refused', text: messageOf(reply) };
  // The id is spread in last, so it replaces a field of the same name in the item.
  return { is: 'ready', body: { ...item, inquiryId } };
}
