import { byCode, change, type Outcome } from '@/api/call';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { incrPinAttempt, pinReset } from '@/store/wallet';
import { askCustomer } from '../customer';
import { readCustomer } from '../walletAnswers';
import { attemptsAfterRefusal, attemptsAfterRightPin, type PinAttempts } from './pinAttempts';

/** Counts from what the store says now: a reply may come long after the page was drawn. */
export function updateAttempts(next: (attempts: PinAttempts) => PinAttempts) {
  const before = store.getState().wallet;
  const after = next(before);
  if (after.pinReset !== before.pinReset) store.dispatch(pinReset(after.pinReset));
  if (after.pinAttempt !== before.pinAttempt) store.dispatch(incrPinAttempt(after.pinAttempt));
}

/** The wallet refuses in Indonesian, whatever the app speaks; without its words nobody knows more. */
const wordsOf = (outcome: Outcome) =>
  (outcome.is === 'refused' && text(at(outcome.reply, 'responseMessage', 'id'))) || undefined;
const unknown = 'Something went wrong';

/** Has the wallet check a PIN and counts the tries. What it hands back is what was wrong; nothing for the right one. */
export async function checkPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.validatePin', { body: { pin }, judge: byCode });
  if (outcome.is === 'done') {
    updateAttempts(attemptsAfterRightPin);
    return undefined;
  }
  const refusal = wordsOf(outcome);
  if (outcome.is === 'refused' && refusal) {
    updateAttempts(attempts => attemptsAfterRefusal(attempts, at(outcome.reply, 'responseCode'), new Date()));
  }
  return refusal ?? unknown;
}

/** Has the wallet give the user another PIN; hands back what was wrong, if anything. */
export async function resetPin(): Promise<string | undefined> {
  const outcome = await change('wallet.resetPin');
  return outcome.is === 'done' ? undefined : (wordsOf(outcome) ?? unknown);
}

const hasPin = () =>
  askCustomer().then(
    reply => readCustomer(reply)?.statusPin === true,
    () => false,
  );

/** Gives a wallet its first PIN; hands back what was wrong, if anything. */
export async function createPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.createPin', { body: { pin } });
  // Only wallets without a PIN come here, so a PIN that is there now is this one.
  if (outcome.is === 'done' || (outcome.is === 'unclear' && (await hasPin()))) return undefined;
  return (outcome.is === 'refused' && outcome.text) || unknown;
}

/** `unclear`: either of the two PINs may be the right one now. */
type Changed = { is: 'done' | 'unclear' } | { is: 'refused'; text: string };

/** Has the wallet take another PIN. When the answer got lost, the new one itself shows whether it counts. */
export async function changePin(pin: string, newpin: string): Promise<Changed> {
  const outcome = await change('wallet.updatePin', { body: { pin, newpin, confirmnewpin: newpin } });
  if (outcome.is === 'done') return { is: 'done' };
  if (outcome.is === 'refused') return { is: 'refused', text: wordsOf(outcome) ?? unknown };
  const check = await change('wallet.validatePin', { body: { pin: newpin }, judge: byCode });
  return check.is === 'refused' ? { is: 'refused', text: unknown } : { is: check.is };
}
