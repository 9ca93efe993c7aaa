import { emitter } from '@/platform/emitter';

/** An answer has come after one that didn't: the line is back. */
export const lineIsBack = emitter();

let isBroken = false;

export function noteAnswer(hasCome: boolean) {
  const isBack = hasCome && isBroken;
  isBroken = !hasCome;
  if (isBack) lineIsBack.send();
}
