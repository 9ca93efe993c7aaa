import { forAsker } from '@/api/asker';
import { byCode, change, type Outcome } from '@/api/call';
import { canStillArrive } from '@/api/once/attempts';
import { lookFor } from '@/api/once/looks';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { incrPinAttempt, pinReset, setPinDoubt } from '@/store/wallet';
import { wordOf } from '@/translations/words';
import { askCustomer } from '../customer';
import { readCustomer } from '../walletAnswers';
import { attemptsAfterRefusal, attemptsAfterRightPin, type PinAttempts } from './pinAttempts';
import { words } from './words';

/** Counts from the store's present values: a reply may come long after the page was drawn. */
export function updateAttempts(next: (attempts: PinAttempts) => PinAttempts) {
  const before = store.getState().wallet;
  const after = next(before);
  if (after.pinReset !== before.pinReset) store.dispatch(pinReset(after.pinReset));
  if (after.pinAttempt !== before.pinAttempt) store.dispatch(incrPinAttempt(after.pinAttempt));
}

/** The wallet's own words for a refusal, in Indonesian whatever the app's language; `undefined` without any. */
const wordsOf = (outcome: Outcome) =>
  (outcome.is === 'refused' && text(at(outcome.reply, 'responseMessage', 'id'))) || undefined;
const unknown = 'Something went wrong';
/** The message for the user. Without a connection, it says to check that. */
const problemOf = (outcome: Outcome) =>
  wordsOf(outcome) ?? (outcome.is === 'refused' && outcome.hasStayed ? outcome.text : unknown);

const doubt = () => store.getState().wallet.pinDoubt;
function setDoubt(since: number | '') {
  if (doubt() !== since) store.dispatch(setPinDoubt(since));
}
/** Whether a request without an answer may still set another PIN, or has done so. */
const mayBeOther = () => canStillArrive({ sentAt: Number(doubt()) });

/** Has the wallet check a PIN, and counts the tries. Returns what was wrong; `undefined` for the right PIN. */
export async function checkPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.validatePin', { body: { pin }, judge: byCode });
  if (outcome.is === 'done') {
    updateAttempts(attemptsAfterRightPin);
    if (!mayBeOther()) setDoubt('');
    return undefined;
  }
  const refusal = wordsOf(outcome);
  if (outcome.is === 'refused' && refusal) {
    updateAttempts(attempts => attemptsAfterRefusal(attempts, at(outcome.reply, 'responseCode'), new Date()));
  }
  return problemOf(outcome);
}

/** Has the wallet send the user another PIN. Returns what was wrong, if anything. */
export async function resetPin(): Promise<string | undefined> {
  const outcome = await change('wallet.resetPin');
  if (outcome.is !== 'refused') setDoubt(outcome.is === 'unclear' ? Date.now() : '');
  if (outcome.is === 'done') return undefined;
  return outcome.is === 'unclear' ? wordOf(words, 'resetUnclear') : problemOf(outcome);
}

const hasPin = () =>
  askCustomer().then(
    reply => readCustomer(reply)?.statusPin === true,
    () => false,
  );

/**
 * Whether a new PIN counts now. The line may send a change twice, and the wallet refuses the second copy. One try makes
 * sure: the right PIN costs none, and gives back the one that the copy has cost.
 */
const hasCome = async (pin: string) => (await checkPin(pin)) === undefined;

/** Gives a wallet its first PIN. Returns what was wrong, if anything. */
export async function createPin(pin: string): Promise<string | undefined> {
  const outcome = await change('wallet.createPin', { body: { pin } });
  const isInDoubt = mayBeOther();
  // Only wallets without a PIN come here, so a PIN that is there now is this one, or one that was sent before.
  const look = async () =>
    outcome.is === 'refused' && !isInDoubt ? (await hasPin()) && hasCome(pin) : (await lookFor(hasPin, Boolean))?.now;
  const isThere = outcome.is === 'done' || (await forAsker(look()));
  if (isThere && isInDoubt && outcome.is !== 'done') return wordOf(words, 'inDoubt');
  if (!isThere && outcome.is === 'refused') return outcome.text || unknown;
  setDoubt(isThere ? '' : Date.now());
  return isThere ? undefined : wordOf(words, 'createUnclear');
}

/** `unclear`: either of the two PINs may be the right one now. The app doesn't try them, since that costs tries. */
type Changed = { is: 'done' | 'unclear' } | { is: 'refused'; text: string };

/** Changes the PIN, for a user who has just typed the right one. */
export async function changePin(pin: string, newpin: string): Promise<Changed> {
  const outcome = await change('wallet.updatePin', { body: { pin, newpin, confirmnewpin: newpin } });
  const isOvertaken = outcome.is === 'refused' && text(at(outcome.reply, 'responseCode')) === '4024';
  if (outcome.is === 'refused' && !isOvertaken) return { is: 'refused', text: problemOf(outcome) };
  // The old PIN was right a moment ago, so this change has arrived already, or an earlier one without an answer.
  const isDone = outcome.is === 'done' || (isOvertaken && !mayBeOther() && (await hasCome(newpin)));
  setDoubt(isDone ? '' : Date.now());
  return { is: isDone ? 'done' : 'unclear' };
}
