import { reading } from '@/test/badLine/asPhone.ts';
import { memoryOf } from '@/test/badLine/memory.ts';
import { keyFrom, sign } from '@/tracing/signing.ts';

/** The phone's user, who reads the app's messages if there is time, and answers its questions. */

/** The end of something, as its user has read it. */
export type Told = { text: string; is: string };

export const { remember, remembered } = memoryOf<Told>();

type Button = { text: string; onPress?: () => void };

/** The thing that the user is sending now, by its kind. */
export const asking = new Map<string, string>();
export const phone = { isLent: false, read: new Set<string>(), content: new Set<string>() };
const subjectOf = (words: string) =>
  phone.isLent ? 'stranger' : ([...asking].find(([kind]) => words.includes(kind))?.[1] ?? '');

/** Answers the question whether to send something again although both may arrive: sometimes the user does. */
export async function alert(_title: string, words: string, [wait, send]: readonly Button[] = []) {
  const text = subjectOf(words);
  await reading();
  const isWaiting = Math.random() < 0.7;
  if (!isWaiting) remember({ text, is: 'insisted' });
  // Users who read that the first one has arrived leave it so.
  else if (words.includes('as you first sent it')) phone.content.add(text);
  (isWaiting ? wait : send)?.onPress?.();
}

/** Notes the app's messages, which helps to understand a failed run. */
export function toast(words: string, _length: string, ended?: (wasSeen: boolean) => void) {
  remember({ text: subjectOf(words), is: `heard: ${words}` });
  if (!ended) return;
  void reading().then(() => {
    phone.read.add(words);
    ended(true);
  });
}
export const dismiss = () => undefined;
export const pageSeen = reading;

export const key = keyFrom(new Uint8Array(32).fill(9));

/** Signs as the app's hidden page does. */
export async function askHiddenPage({ call }: { call: string }) {
  const [, text] = JSON.parse(`[${call.slice(call.indexOf('(') + 1, -1)}]`);
  return JSON.stringify(sign(key, text));
}
export const scriptValue = JSON.stringify;
