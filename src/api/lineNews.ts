import { signal } from '@/platform/signal';

/** An answer has come after one that didn't: the line is back. */
export const lineIsBack = signal();

let isBroken = false;

export function noteAnswer(hasCome: boolean) {
  const isBack = hasCome && isBroken;
  isBroken = !hasCome;
  if (isBack) lineIsBack.send();
}
