import { change } from '@/api/call';
import { at, text } from '@/api/read';
import { changeInList } from '@/components/organism/wallet/changeInList';
import { askPin } from '@/components/organism/wallet/pin/askPin';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { tell } from '@/components/organism/wallet/tell';
import { store, useAppSelector } from '@/store/store';
import { textOf, useText } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { type MoneyRequest, sentRequests } from '../requests/moneyRequest';
import { tellError } from '../tellError';
import { words } from '../words';
import { findRecipient } from './findRecipient';
import { type Filled, RecipientForm } from './RecipientForm';
import type { Recipient } from './recipient';

const find = (recipient: Recipient) =>
  findRecipient(recipient, {
    name: 'wallet.ovraId',
    more: { query: { walletTransferCheck: false }, versions: ['3.0.0', '1.0.0'] },
    person: reply => at(reply, 'user'),
    title: textOf('viewContact', 'error'),
  });

/** Asks somebody for money, who finds the request in their wallet. */
async function ask({ recipient, accountId, amount, note }: Filled): Promise<boolean> {
  if (!rupiahOf(amount)) {
    await tellError(textOf('viewContact', 'enterAmount'));
    return false;
  }
  const pin = await askPin();
  if (pin !== 'accepted') return pin === 'closed';

  const { ovraId, user, phoneNumber } = store.getState().userData;
  const { username, name, number } = recipient;
  const body = {
    amount,
    requestBy: { ovraId: text(ovraId), username: user.username, name: user.name, phone: phoneNumber },
    requestTo: { ovraId: accountId, username, name, phone: number },
    note,
  };
  const isThis = (request: MoneyRequest) =>
    text(request.amount) === amount && request.note === note && request.requestTo.username === username;
  const end = await changeInList({
    what: JSON.stringify(body),
    count: async () => (await sentRequests())?.filter(isThis).length,
    send: () => change('wallet.requestMoney', { body }),
  });
  if (end === 'done') {
    await tell(textOf('viewContact', 'success'), textOf('viewContact', 'requestSuccessMsg'));
    return true;
  }
  if (end === 'unclear') await tellError(wordOf(words, 'askedMaybe', { who: name }));
  else await tellError(end === 'notSent' ? textOf('app', 'noLine') : undefined);
  return end === 'unclear';
}

/** The form that asks somebody for money. */
export function RequestMoney() {
  const t = useText('viewContact');
  const people = useAppSelector(state => state.wallet.favourite);
  return (
    <RecipientForm
      units="rupiah"
      hasNote
      buttons={[t('next'), t('request')]}
      strip={{ people }}
      find={find}
      act={ask}
    />
  );
}
