import { AskerLeft } from './asker';
import type { Outcome } from './outcome.ts';

type Steps<Attempt, Found> = {
  /** What is remembered of an attempt, such as what was there before it. */
  begin: () => Attempt | Promise<Attempt>;
  send: (attempt: Attempt) => Promise<Outcome>;
  /** Looks whether the attempt has arrived; it fails when nobody can tell. */
  find: (attempt: Attempt) => Promise<Found | undefined>;
};

/**
 * Has a service do each thing once. An attempt that got no answer may have arrived: it is looked for then, and again
 * before it is sent anew.
 */
export function onlyOnce<Attempt>() {
  const unanswered = new Map<string, Attempt>();
  return async <Found>(
    what: string,
    { begin, send, find }: Steps<Attempt, Found>,
  ): Promise<Outcome | { is: 'found'; found: Found }> => {
    const end = <End>(how: End) => {
      unanswered.delete(what);
      return how;
    };
    try {
      const former = unanswered.get(what);
      const arrived = former && (await find(former));
      if (arrived) return end({ is: 'found', found: arrived });
      const attempt = former ?? (await begin());
      unanswered.set(what, attempt);
      const outcome = await send(attempt);
      if (outcome.is !== 'unclear') return end(outcome);
      const found = await find(attempt);
      return found ? end({ is: 'found', found }) : outcome;
    } catch (error) {
      if (error instanceof AskerLeft) throw error;
      return { is: 'unclear' };
    }
  };
}
