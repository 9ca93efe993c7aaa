import { memoryOf } from '@/test/badLine/memory.ts';
import { keyFrom, sign } from '@/tracing/signing.ts';

/** Who holds the phone: reads what the app says, and answers when it asks. */

/** What became of something, as its user was told. */
export type Told = { kind: string; thing: number; text: string; is: string };

export const { remember, remembered } = memoryOf<Told>();

type Button = { text: string; onPress?: () => void };

/** What the user sends just now, by its kind. */
export const asking = new Map<string, Omit<Told, 'is'>>();

/** Asked whether to send something although both can be there then, the user sometimes does. */
export function alert(_title: string, words: string, [wait, send]: readonly Button[] = []) {
  const isWaiting = Math.random() < 0.7;
  const what = [...asking.values()].find(({ kind }) => words.includes(kind));
  if (!isWaiting && what) remember({ ...what, is: 'insisted' });
  (isWaiting ? wait : send)?.onPress?.();
}

/** What the app said helps when a run has failed. */
export function toast(words: string) {
  const what = [...asking.values()].find(({ kind }) => words.includes(kind));
  if (what) remember({ ...what, is: 'read', text: `${what.text}: ${words}` });
}
export const dismiss = () => undefined;

export const key = keyFrom(new Uint8Array(32).fill(9));

/** Signs as the hidden page does. */
export async function askHiddenPage({ call }: { call: string }) {
  const [, text] = JSON.parse(`[${call.slice(call.indexOf('(') + 1, -1)}]`);
  return JSON.stringify(sign(key, text));
}
export const scriptValue = JSON.stringify;
