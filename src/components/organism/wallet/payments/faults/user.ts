import { appendFileSync } from 'node:fs';
import { checkPin } from '../../pin/pinCalls.ts';

/** Who holds the phone: reads what the app says, and types the PIN. */

export type Told = { amount: number; is: string; text?: string };

/** Written at once, so that it outlives a killed app as a memory does. */
export const remember = (told: Told) =>
  appendFileSync(`${process.env.DATABASES}/told.jsonl`, `${JSON.stringify(told)}\n`);

const meanings = { 'has reached': 'paid', 'didn’t reach': 'refused', "isn't known": 'unclear' };

type Button = { onPress?: () => void };

/** Asked whether to go on, the user does. */
export function alert(_title: string, text: string, buttons: Button[] = []) {
  buttons.at(-1)?.onPress?.();
  const amount = Number(/Rp ([\d.]+)/.exec(text)?.[1]?.replaceAll('.', ''));
  const meaning = Object.entries(meanings).find(([words]) => text.includes(words))?.[1];
  remember({ amount, is: meaning ?? 'said', text });
}

export const toast = (text: string) => remember({ amount: 0, is: 'said', text });

export async function askPin() {
  if (Math.random() < 0.02) return 'closed';
  while (await checkPin('1234')) {}
  return 'accepted';
}
