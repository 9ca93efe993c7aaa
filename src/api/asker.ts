import type { Queue } from '@/platform/queue';
import { store } from '@/store/store';
import { text } from './read';
import { NoAnswer } from './request';

/** The user who asked has signed out meanwhile: nobody may read the answer, and nobody is told of it. */
export class AskerLeft extends NoAnswer {
  constructor() {
    super('aborted');
    this.name = 'AskerLeft';
  }
}

/** For `catch`, where a missing answer is no trouble: the work goes on, but it still ends when its user has left. */
export function unlessLeft(error: unknown): undefined {
  if (error instanceof AskerLeft) throw error;
}

/** The token of this sign-in: it differs after the next one. */
export const asker = () => text(store.getState().userData.userToken);

/** The user's phone number: the same after they have signed out and in again. */
export const owner = () => store.getState().userData.phoneNumber;

/**
 * The user's name at the services. It fails until the profile was read: before that nothing can be told to be theirs.
 */
export function ownName(): string {
  const name = text(store.getState().userData.user.username);
  if (!name) throw new Error('The user isn’t known yet');
  return name;
}

/**
 * Ends with the work's result, or with `AskerLeft` where its user has signed out meanwhile: the next user never sees
 * it.
 */
export async function forAsker<Value>(work: Promise<Value>): Promise<Value> {
  const before = asker();
  const [end] = await Promise.allSettled([work]);
  if (asker() !== before) throw new AskerLeft();
  if (end.status === 'rejected') throw end.reason;
  return end.value;
}

/** Does the work when its turn comes, unless its user has left by then. */
export function inTurnOfAsker<Result>(turn: Queue, work: () => Promise<Result>): Promise<Result> {
  const user = asker();
  return turn(async () => {
    if (asker() !== user) throw new AskerLeft();
    return work();
  });
}
