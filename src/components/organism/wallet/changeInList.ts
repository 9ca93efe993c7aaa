import type { Outcome } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';

type Change = {
  /** What happens, in words that no other change has. */
  what: string;
  /** How many such records the list has that will show it; nothing when it can't be read. */
  count: () => Promise<number | undefined>;
  send: () => Promise<Outcome>;
};

/** The fewest records that the list has had since: older ones can go, as answered requests do. */
type Attempt = { fewest: number };

const once = onlyOnce<Attempt>();

/**
 * For changes that the service gives no id, such as asking for money: whether one happened shows in a list. `notSent`: it
 * can be offered again, and what arrives late after all is found then.
 */
export async function changeInList({ what, count, send }: Change): Promise<Outcome['is'] | 'notSent'> {
  /** Nothing was sent yet, or the list doesn't have it. */
  let isAbsent = true;
  const counted = async () => {
    const records = await count();
    if (records === undefined) throw new Error('The list can’t be read');
    return records;
  };
  const end = await once(what, {
    begin: async () => ({ fewest: await counted() }),
    send: () => {
      isAbsent = false;
      return send();
    },
    async find(attempt) {
      const records = await counted();
      const isThere = records > attempt.fewest;
      attempt.fewest = Math.min(attempt.fewest, records);
      isAbsent = !isThere;
      return isThere || undefined;
    },
  });
  if (end.is === 'found') return 'done';
  return end.is === 'unclear' && isAbsent ? 'notSent' : end.is;
}
