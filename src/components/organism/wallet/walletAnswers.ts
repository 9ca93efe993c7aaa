import { byCode, type Judge, type ReadAnswer } from '@/api/call';
import { at, isRecord, record, text } from '@/api/read';

/** What the wallet service answers while an account is opened, and the one step that each answer leads to. */

const english = (reply: unknown) => text(at(reply, 'responseMessage', 'en'));
const codeOf = (reply: unknown) => text(at(reply, 'responseCode'));

export type Customer = { statusPin: boolean; type: string };

/** The customer's record, when the inquiry went well. */
export function readCustomer(reply: unknown): Customer | undefined {
  if (codeOf(reply) !== '0000' || english(reply) !== 'SUCCESS') return undefined;
  const customer = record(at(reply, 'customer'));
  return { statusPin: customer.statusPin === true, type: text(customer.type) };
}

type AfterInquiry = { next: 'saveNames' | 'signUp' | 'nothing' } | { next: 'tell'; text: string };

/** A customer with a PIN is ready; anyone else still has to open the wallet. */
export function afterInquiry(reply: unknown): AfterInquiry {
  const said = english(reply);
  if (codeOf(reply) !== '0000') return said ? { next: 'tell', text: said } : { next: 'nothing' };
  const customer = readCustomer(reply);
  if (customer) return { next: customer.statusPin ? 'saveNames' : 'signUp' };
  return { next: at(reply, 'success') && !at(reply, 'ovraId') ? 'signUp' : 'nothing' };
}

/** What the user was told before; each notice comes once, after it the service's own words are shown. */
export type Told = { numberCheck: boolean; signUpcheck: boolean };

export type AfterSignUp =
  | { is: 'notIndonesian' }
  /** The number or the address belongs to another account. */
  | { is: 'mismatch'; what: string; text: string }
  /** The account exists, new or known. */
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

/** Only the wallet itself can say that somebody has no account; a gateway's or a failing service's answer can't. */
const isWalletAnswer = ({ status, reply }: ReadAnswer) => status < 400 && isRecord(at(reply, 'responseMessage'));

/** For the sign-up: nobody is turned away because of an answer that isn't the wallet's own. */
export const byWallet: Judge = (reply, status) =>
  isWalletAnswer({ status, reply }) ? byCode(reply, status) : undefined;

/** `foreign`: numbers from abroad can't have a wallet. */
export type Account = 'there' | 'none' | 'foreign';

/** What the answer to a question about the balance says of the account; nothing when it leaves that open. */
export function accountIn(answer: ReadAnswer): Account | undefined {
  const { reply } = answer;
  if (!isWalletAnswer(answer)) return undefined;
  if (at(reply, 'message', 'en') === 'Invalid Phone No') return 'foreign';
  if (!text(at(reply, 'ovraId'))) return 'none';
  return english(reply) === 'SUCCESS' ? 'there' : undefined;
}

/** Shown in every language: only Indonesian numbers can have a wallet. */
export const notIndonesian = {
  title: 'Maaf! Anda tidak dapat menggunakan dompet.',
  text: 'Untuk menggunakan dompet silakan gunakan nomor telepon indonesia.',
} as const;
