import { forAsker, unlessLeft } from '@/api/asker';
import type { Outcome } from '@/api/call';

/** How long after each other the list is looked at when no answer came. */
const pauses = [0, 1000, 3000];

/**
 * For changes that the service gives no id, such as asking for money. Whether one happened shows in a list: `count` tells
 * how many such records stand there, and nothing when it can't be read. Without a reading before it, nothing is sent.
 */
export async function changeInList(
  count: () => Promise<number | undefined>,
  send: () => Promise<Outcome>,
): Promise<Outcome['is'] | 'notSent'> {
  const before = await count().catch(unlessLeft);
  if (before === undefined) return 'notSent';
  const { is } = await send();
  if (is !== 'unclear') return is;
  let after: number | undefined;
  for (const time of pauses) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    after = await count().catch(unlessLeft);
    if (after !== undefined && after > before) return 'done';
  }
  return after === undefined ? 'unclear' : 'notSent';
}
