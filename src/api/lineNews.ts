import { emitter } from '@/platform/emitter';

/** Sent when an answer comes after a call that got none: the line is back. */
export const lineIsBack = emitter();

let isBroken = false;

export function noteAnswer(hasCome: boolean) {
  const isBack = hasCome && isBroken;
  isBroken = !hasCome;
  if (isBack) lineIsBack.send();
}
