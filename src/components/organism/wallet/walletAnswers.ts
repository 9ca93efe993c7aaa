import { byCode, type Judge, type ReadAnswer } from '@/api/call';
import { at, isRecord, record, text } from '@/api/read';

/** The wallet service's answers while an account is opened, and the next step for each. */

const english = (reply: unknown) => text(at(reply, 'responseMessage', 'en'));
const codeOf = (reply: unknown) => text(at(reply, 'responseCode'));

export type Customer = { statusPin: boolean; type: string };

/** The customer's record, if the inquiry succeeded. */
export function readCustomer(reply: unknown): Customer | undefined {
  if (codeOf(reply) !== '0000' || english(reply) !== 'SUCCESS') return undefined;
  const customer = record(at(reply, 'customer'));
  return { statusPin: customer.statusPin === true, type: text(customer.type) };
}

type AfterInquiry = { next: 'saveNames' | 'signUp' | 'nothing' } | { next: 'tell'; text: string };

/** The next step after an inquiry: a customer with a PIN is ready, anyone else still has to open the wallet. */
export function afterInquiry(reply: unknown): AfterInquiry {
  const said = english(reply);
  if (codeOf(reply) !== '0000') return said ? { next: 'tell', text: said } : { next: 'nothing' };
  const customer = readCustomer(reply);
  if (customer) return { next: customer.statusPin ? 'saveNames' : 'signUp' };
  return { next: at(reply, 'success') && !at(reply, 'ovraId') ? 'signUp' : 'nothing' };
}

/** The notices that the user has read already. Each comes once; after that the service's own words are shown. */
export type Told = { numberCheck: boolean; signUpcheck: boolean };

export type AfterSignUp =
  | { is: 'notIndonesian' }
  /** The phone number or e-mail address belongs to another account. */
  | { is: 'mismatch'; what: string; text: string }
  /** The account exists, whether it is new or not. */
  | { is: 'open' }
  | { is: 'refused'; text: string };

const mismatches: Record<string, string> = { 2117: 'phone number', 2116: 'email address' };

export function afterSignUp(reply: unknown, { numberCheck, signUpcheck }: Told): AfterSignUp {
  const code = codeOf(reply);
  const what = mismatches[code];
  if (english(reply) === 'Invalid Phone No' && !numberCheck) return { is: 'notIndonesian' };
  if (what && !signUpcheck) {
    const text = `Mismatch phone number/email address please contact Ovra customer care to update ${what}`;
    return { is: 'mismatch', what, text };
  }
  if (code === '2118' || code === '0000') return { is: 'open' };
  return { is: 'refused', text: english(reply) };
}

/** Whether the wallet itself has answered. Only then "no account" counts, not from a gateway or a failing service. */
const isWalletAnswer = ({ status, reply }: ReadAnswer) => status < 400 && isRecord(at(reply, 'responseMessage'));

/** Judges the answer to a sign-up. Only the wallet's own answer can refuse anybody. */
export const byWallet: Judge = (reply, status) =>
  isWalletAnswer({ status, reply }) ? byCode(reply, status) : undefined;

/** `foreign`: numbers from abroad can't have a wallet. */
export type Account = 'there' | 'none' | 'foreign';

/** The state of the account, by an answer to a request for the balance; `undefined` if the answer doesn't tell. */
export function accountIn(answer: ReadAnswer): Account | undefined {
  const { reply } = answer;
  if (!isWalletAnswer(answer)) return undefined;
  if (at(reply, 'message', 'en') === 'Invalid Phone No') return 'foreign';
  if (!text(at(reply, 'ovraId'))) return 'none';
  return english(reply) === 'SUCCESS' ? 'there' : undefined;
}

/** Shown in every language, since only Indonesian numbers can have a wallet. */
export const notIndonesian = {
  title: 'Maaf! Anda tidak dapat menggunakan dompet.',
  text: 'Untuk menggunakan dompet silakan gunakan nomor telepon indonesia.',
} as const;
