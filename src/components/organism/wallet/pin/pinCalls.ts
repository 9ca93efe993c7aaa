import { byCode, change, type Outcome } from '@/api/call';
import { canStillArrive } from '@/api/once/attempts';
import { waitFor } from '@/api/once/tools';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { incrPinAttempt, pinReset, setPinDoubt } from '@/store/wallet';
import { wordOf } from '@/translations/words';
import { askCustomer } from '../customer';
import { readCustomer } from '../walletAnswers';
import { attemptsAfterRefusal, attemptsAfterRightPin, type PinAttempts } from './pinAttempts';
import { words } from './words';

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

const doubt = () => store.getState().wallet.pinDoubt;
function setDoubt(since: number | '') {
  if (doubt() !== since) store.dispatch(setPinDoubt(since));
}

/** Has the wallet check a PIN and counts the tries. What it hands back is what was wrong; nothing for the right one. */
export async function checkPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.validatePin', { body: { pin }, judge: byCode });
  if (outcome.is === 'done') {
    updateAttempts(attemptsAfterRightPin);
    // Nothing can change it any more.
    if (!canStillArrive({ sentAt: Number(doubt()) })) setDoubt('');
    return undefined;
  }
  const refusal = wordsOf(outcome);
  if (outcome.is === 'refused' && refusal) {
    updateAttempts(attempts => attemptsAfterRefusal(attempts, at(outcome.reply, 'responseCode'), new Date()));
  }
  return refusal ?? unknown;
}

/** Has the wallet send the user another PIN; hands back what was wrong, if anything. */
export async function resetPin(): Promise<string | undefined> {
  const outcome = await change('wallet.resetPin');
  if (outcome.is !== 'refused') setDoubt(outcome.is === 'unclear' ? Date.now() : '');
  if (outcome.is === 'done') return undefined;
  return outcome.is === 'unclear' ? wordOf(words, 'resetUnclear') : (wordsOf(outcome) ?? unknown);
}

const hasPin = () =>
  askCustomer().then(
    reply => readCustomer(reply)?.statusPin === true,
    () => false,
  );

/** Gives a wallet its first PIN; hands back what was wrong, if anything. */
export async function createPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.createPin', { body: { pin } });
  const mayHaveOne = doubt() !== '';
  // Only wallets without a PIN come here, so a PIN that is there now is this one, or one that was sent before.
  const isThere = outcome.is === 'done' || ((outcome.is === 'unclear' || mayHaveOne) && (await waitFor(hasPin)));
  if (isThere && mayHaveOne && outcome.is !== 'done') return wordOf(words, 'inDoubt');
  if (!isThere && outcome.is === 'refused') return outcome.text || unknown;
  setDoubt(isThere ? '' : Date.now());
  return isThere ? undefined : wordOf(words, 'createUnclear');
}

/** `unclear`: either of the two PINs may be the right one now. Nobody tries them out: that costs tries. */
type Changed = { is: 'done' | 'unclear' } | { is: 'refused'; text: string };

/** Has the wallet take another PIN. */
export async function changePin(pin: string, newpin: string): Promise<Changed> {
  const outcome = await change('wallet.updatePin', { body: { pin, newpin, confirmnewpin: newpin } });
  // The PIN was right a moment ago. Perhaps a change without an answer has come after all.
  const isOvertaken = outcome.is === 'refused' && doubt() !== '' && text(at(outcome.reply, 'responseCode')) === '4024';
  if (outcome.is === 'refused' && !isOvertaken) return { is: 'refused', text: wordsOf(outcome) ?? unknown };
  setDoubt(outcome.is === 'done' ? '' : Date.now());
  return { is: outcome.is === 'done' ? 'done' : 'unclear' };
}
