import type { Queue } from '@/platform/queue';
import { store } from '@/store/store';
import { text } from './read';
import { NoAnswer } from './request';

/** Whoever asked has signed out meanwhile: the answer is no longer anybody's, and nobody is to be told. */
export class AskerLeft extends NoAnswer {
  constructor() {
    super('aborted');
    this.name = 'AskerLeft';
  }
}

/** For `catch`: without an answer there is nothing to read. What a user had begun still ends when they have left. */
export function unlessLeft(error: unknown): undefined {
  if (error instanceof AskerLeft) throw error;
}

/** Tells sign-ins apart. */
export const asker = () => text(store.getState().userData.userToken);

/** Tells users apart, also after they have signed out and in again. */
export const owner = () => store.getState().userData.phoneNumber;

/** What services call the user. It fails while nobody knows that: then nobody can tell what is theirs. */
export function ownName(): string {
  const name = text(store.getState().userData.user.username);
  if (!name) throw new Error('The user isn’t known yet');
  return name;
}

/** What one user asked for never reaches the next, nor whoever comes before them. */
export async function forAsker<Value>(work: Promise<Value>): Promise<Value> {
  const before = asker();
  const [end] = await Promise.allSettled([work]);
  if (asker() !== before) throw new AskerLeft();
  if (end.status === 'rejected') throw end.reason;
  return end.value;
}

/** Does something when it is its turn, unless its user has left by then. */
export function inTurnOfAsker<Result>(turn: Queue, work: () => Promise<Result>): Promise<Result> {
  const user = asker();
  return turn(async () => {
    if (asker() !== user) throw new AskerLeft();
    return work();
  });
}
