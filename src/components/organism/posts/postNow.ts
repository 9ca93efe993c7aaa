import { ask, type ReadEndpoint } from '@/api/call';
import { at } from '@/api/read';

/** Who shows a post, and in which field of the reply. */
export type ShownBy = readonly [name: ReadEndpoint, field: string];

/** With any other status a "no" is about something else, such as the user's session. */
const plain = [200, 404, 410];

/** A post as its service has it now, or "gone"; it fails where the reply tells neither. */
export async function postNow([name, field]: ShownBy, postId: string, signal?: AbortSignal): Promise<unknown> {
  const { status, reply } = await ask(name, { query: { postId }, signal });
  const isShown = at(reply, 'success');
  if (isShown === true) return at(reply, field, 'isRemoved') === true ? 'gone' : at(reply, field);
  if (isShown === false && plain.includes(status)) return 'gone';
  throw new Error('The reply tells of no post');
}
