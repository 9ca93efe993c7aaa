import { change, messageOf } from '@/api/call';
import { text } from '@/api/read';
import { shared } from '@/api/shared';
import { userKnown } from '@/components/organism/session/userKnown';
import { store } from '@/store/store';
import { type AfterSignUp, afterSignUp, byWallet, type Told } from './walletAnswers';

export type Opened =
  | Exclude<AfterSignUp, { is: 'open' }>
  /** The service has sent a code by e-mail; `text` says where to. */
  | { is: 'codeSent'; text: string }
  | { is: 'codeNotSent' };

/** Pages that ask at the same time share one answer. */
const signUp = shared(async (told: Told): Promise<Opened | undefined> => {
  if (!(await userKnown())) return undefined;
  const { user, phoneNumber } = store.getState().userData;
  const email = text(user.emails?.[0]?.address);
  const body = { name: text(user.name), email, phone: phoneNumber };
  const outcome = await change('wallet.signUp', { body, judge: byWallet });
  if (outcome.is === 'unclear') return undefined;
  const after = afterSignUp(outcome.reply, told);
  if (after.is !== 'open') return after;
  const code = await change('wallet.sendEmailOtp', { body: { email } });
  if (code.is === 'unclear') return undefined;
  return code.is === 'done' ? { is: 'codeSent', text: messageOf(code.reply) } : { is: 'codeNotSent' };
});

/**
 * Opens a wallet for a user who has none, with the user's data in the app. `show` tells them how far that went. Without
 * an answer nothing is shown, and the next page that needs the wallet tries again.
 */
export async function openWallet(told: Told, show: (opened: Opened) => unknown): Promise<void> {
  const opened = await signUp(told);
  if (opened) await show(opened);
}
