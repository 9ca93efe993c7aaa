import { AskerLeft } from './asker';
import type { Outcome } from './outcome.ts';

type Steps<Attempt, Found> = {
  /** What is remembered of an attempt, such as what was there before it. */
  begin: () => Attempt | Promise<Attempt>;
  send: (attempt: Attempt) => Promise<Outcome>;
  /** Looks whether the attempt has arrived; it fails when nobody can tell. */
  find: (attempt: Attempt) => Promise<Found | undefined>;
};

/** Keeps the attempts that got no answer. */
type Memory<Attempt> = {
  get: (what: string) => Attempt | undefined | Promise<Attempt | undefined>;
  set: (what: string, attempt: Attempt) => unknown;
  delete: (what: string) => unknown;
};

/**
 * Has a service do each thing once. An attempt that got no answer may have arrived: it is looked for then, and again
 * before it is sent anew. It is forgotten with the app, unless its memory lasts longer.
 */
export function onlyOnce<Attempt>(unanswered: Memory<Attempt> = new Map()) {
  return async <Found>(
    what: string,
    { begin, send, find }: Steps<Attempt, Found>,
  ): Promise<Outcome | { is: 'found'; found: Found }> => {
    const end = async <End>(how: End) => {
      await unanswered.delete(what);
      return how;
    };
    try {
      const former = await unanswered.get(what);
      const arrived = former === undefined ? undefined : await find(former);
      if (arrived) return await end({ is: 'found', found: arrived });
      const attempt = former ?? (await begin());
      await unanswered.set(what, attempt);
      const outcome = await send(attempt);
      if (outcome.is !== 'unclear') return await end(outcome);
      const found = await find(attempt);
      return found ? await end({ is: 'found', found }) : outcome;
    } catch (error) {
      if (error instanceof AskerLeft) throw error;
      return { is: 'unclear' };
    }
  };
}
