import { asker } from '@/api/asker';
import { at, text } from '@/api/read';
import { reading } from '@/test/badLine/asPhone.ts';
import { memoryOf } from '@/test/badLine/memory.ts';
import { checkPin } from '../../pin/pinCalls.ts';
import { clubFee } from '../clubFee.ts';

/** The user of a phone: reads the app's messages, and types the PIN. */

/**
 * `to` is the delivery address of an order. `what` tells the payments apart: a transfer's amount, a bill's customer,
 * the club's fee, a policy's name or number.
 */
export type Told = { what: string; is: string; place?: number; text?: string; to?: string };

export const CLUB = clubFee.to.name ?? '';
export const TRIP = 'Trip';

export const { remember, remembered } = memoryOf<Told>();

const meanings = {
  'has reached': 'paid',
  'didn’t reach': 'refused',
  "isn't known": 'unclear',
  'been placed': 'paid',
  'wasn’t placed': 'refused',
};

/** Zeros before a number may be missing. */
export const customerIn = (words: string) => /[1-9]\d{8,}/.exec(words)?.[0] ?? '';

type Button = { text: string; onPress?: () => void };

/** Messages over the page, which are read first. */
const standing = new Set<Promise<unknown>>();

export async function alert(_title: string, words: string, buttons: readonly Button[] = []) {
  const user = asker();
  const isRead = reading();
  standing.add(isRead);
  await isRead;
  standing.delete(isRead);
  // Messages that were open disappear with the sign-out.
  if (asker() !== user) return new Promise<void>(() => undefined);
  const amount = /Rp ([\d.]+)/.exec(words)?.[1]?.replaceAll('.', '');
  const what = words.includes(CLUB) ? CLUB : customerIn(words) || amount || '';
  const meaning = Object.entries(meanings).find(([part]) => words.includes(part))?.[1];
  remember({ what, is: meaning ?? 'said', text: words });
  // The user goes on when asked, except for the club's fee, whose payments all look the same.
  const pressed = what === CLUB ? buttons[0] : buttons.at(-1);
  if (buttons.length < 3) return pressed?.onPress?.();
  // Several ways to deal with an earlier payment: they stay open until the user chooses one.
  const pressOne = () => buttons[Math.floor(Math.random() * buttons.length)]?.onPress?.();
  setTimeout(() => asker() === user && pressOne(), 200);
}

export const toast = (words: string) => remember({ what: '', is: 'said', text: words });
export const dismiss = () => undefined;

let page = Promise.withResolvers<void>();
export const pageSeen = () => page.promise;
/** Reads the message of the page in front. */
export async function readPage(told?: Told) {
  await reading();
  while (standing.size > 0) await Promise.all(standing);
  if (told) remember(told);
  page.resolve();
  page = Promise.withResolvers();
}

export const saying = <Result>(_words: string, work: Promise<Result>) => work;

/** Receipts open over whatever is open. */
export function openPage(name: string, params: Record<string, unknown> = {}) {
  const customer = at(params.data ?? params.response, 'receipt', 'body', 1);
  remember({ what: text(params.policyNumber) || customerIn(text(customer)), is: 'paid', text: name });
}

export async function askPin() {
  if (Math.random() < 0.02) return 'closed';
  while (await checkPin('1234')) {}
  return 'accepted';
}
