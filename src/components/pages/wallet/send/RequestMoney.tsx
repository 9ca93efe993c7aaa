import { at, text } from '@/api/read';
import { askPin } from '@/components/organism/wallet/pin/askPin';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { alert } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { textOf, useText } from '@/translations/useText';
import { sendRequest } from '../requests/askMoney';
import { tellEnd } from '../tellEnd';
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

/** Asks somebody for money. They find the request in their wallet. */
async function ask({ recipient, accountId, amount, note }: Filled): Promise<boolean> {
  if (!rupiahOf(amount)) {
    await alert(textOf('viewContact', 'error'), textOf('viewContact', 'enterAmount'));
    return false;
  }
  const { username, name, number } = recipient;
  const pin = await askPin();
  if (pin !== 'accepted') return pin === 'closed';

  const { ovraId, user, phoneNumber } = store.getState().userData;
  const requestBy = { ovraId: text(ovraId), username: user.username, name: user.name, phone: phoneNumber };
  const requestTo = { ovraId: accountId, username, name, phone: number };
  const end = await sendRequest({ amount, requestBy, requestTo, note });
  return tellEnd(end, [textOf('viewContact', 'success'), textOf('viewContact', 'requestSuccessMsg')]);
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
