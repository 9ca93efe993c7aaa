import { unlessLeft } from '@/api/asker';
import { ask, type ReadAnswer } from '@/api/call';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { saveLastBalance, saveUserOvraId } from '@/store/user';
import { flag } from '../session/flag';
import { accountIn } from './walletAnswers';

let newest = 0;

/** The newest answer didn't tell the balance: what is stored is older than that. */
const unread = flag();
export const useIsUnread = unread.useIsOn;

/** Asks for the balance. Whoever asks last hears it: an answer that was overtaken may be older than what is shown. */
export async function askBalance(): Promise<ReadAnswer | undefined> {
  newest += 1;
  const own = newest;
  const answer = await ask('wallet.walletBalance').catch(unlessLeft);
  if (own !== newest) return undefined;
  unread.set(!answer || accountIn(answer) === undefined);
  return answer;
}

/** Keeps what the wallet tells with a balance: the amount, and whose wallet it is. */
export function keepBalance(reply: unknown) {
  store.dispatch(saveUserOvraId(text(at(reply, 'ovraId'))));
  store.dispatch(saveLastBalance(text(at(reply, 'lastBalance')) || '0'));
}
