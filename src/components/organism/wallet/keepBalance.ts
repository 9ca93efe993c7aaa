import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { saveLastBalance, saveUserOvraId } from '@/store/user';

/** Keeps what the wallet tells with a balance: the amount, and whose wallet it is. */
export function keepBalance(reply: unknown) {
  store.dispatch(saveUserOvraId(text(at(reply, 'ovraId'))));
  store.dispatch(saveLastBalance(text(at(reply, 'lastBalance')) || '0'));
}
