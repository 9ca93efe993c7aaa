import { list, text } from '@/api/read';
import { readOnce } from '@/platform/storage/readOnce';
import { entries } from '@/store/storage';

// Lists go on offering a request until the service has heard that it was paid. Without a connection that can take until
// after the sign-out, so the phone remembers the latest ones even then.

const REMEMBERED = 100;

/** The ids in memory, for pages that can't wait. */
const known = new Set<string>();

const read = readOnce(async () => {
  const kept: unknown = JSON.parse((await entries.get('paidRequests')) ?? '[]');
  for (const id of list(kept)) known.add(text(id));
});

export async function notePaid(requestId: string): Promise<void> {
  known.add(requestId);
  await read();
  await entries.set('paidRequests', JSON.stringify([...known].slice(-REMEMBERED)));
}

export const isNotedPaid = (requestId = '') => known.has(requestId);

export const wasNotedPaid = (requestId: string) => read().then(() => isNotedPaid(requestId));
