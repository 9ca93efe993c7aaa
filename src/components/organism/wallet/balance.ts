import { unlessLeft } from '@/api/asker';
import { ask, type ReadAnswer } from '@/api/call';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { saveLastBalance, saveUserOvraId } from '@/store/user';
import { flag } from '../session/flag';
import { accountIn } from './walletAnswers';

let newest = 0;

/** On when the newest answer didn't tell the balance: the stored one is older. */
const unread = flag();
export const { isOn: isUnread, useIsOn: useIsUnread } = unread;

/** Asks for the balance. Only the last call gets an answer: an earlier one may be older than what is shown. */
export async function askBalance(): Promise<ReadAnswer | undefined> {
  newest += 1;
  const own = newest;
  const answer = await ask('wallet.walletBalance').catch(unlessLeft);
  if (own !== newest) return undefined;
  unread.set(!answer || accountIn(answer) === undefined);
  return answer;
}

/** Stores the wallet's answer: the balance, and the wallet's id. */
export function keepBalance(reply: unknown) {
  store.dispatch(saveUserOvraId(text(at(reply, 'ovraId'))));
  store.dispatch(saveLastBalance(text(at(reply, 'lastBalance')) || '0'));
}
