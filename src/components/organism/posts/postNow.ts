import { ask, type ReadAnswer, type ReadEndpoint } from '@/api/call';
import { at } from '@/api/read';

/** The endpoint that shows a post, and the field of its reply. */
export type ShownBy = readonly [name: ReadEndpoint, field: string];

/**
 * The statuses with which a refusal is about what was asked for. With any other it is about something else, such as the
 * user's session.
 */
const plain = [200, 404, 410];

/** Whether a service says that the post, or the person, doesn't exist. */
export const saysGone = ({ status, reply }: ReadAnswer) => at(reply, 'success') === false && plain.includes(status);

/** A post as its service has it now, or "gone"; throws if the reply tells neither. */
export async function postNow([name, field]: ShownBy, postId: string, signal?: AbortSignal): Promise<unknown> {
  const answer = await ask(name, { query: { postId }, signal });
  const { reply } = answer;
  if (at(reply, 'success') === true) return at(reply, field, 'isRemoved') === true ? 'gone' : at(reply, field);
  if (saysGone(answer)) return 'gone';
  throw new Error('The reply tells of no post');
}
