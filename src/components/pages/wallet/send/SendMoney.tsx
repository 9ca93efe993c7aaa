import { useState } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { SentrovaTracker } from '@/components/organism/tracing/SentrovaTracker';
import { useIsAnswered } from '@/components/organism/wallet/payments/openPayments';
import type { PaymentEnd, PaymentOrder } from '@/components/organism/wallet/payments/order';
import { pay } from '@/components/organism/wallet/payments/pay';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { useTrait } from '@/config/traits';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { type TextKey, textOf, useText } from '@/translations/useText';
import { endRequest } from '../requests/askMoney';
import {
  hasAmount,
  type MoneyRequest,
  receivedRequests,
  requestOrder,
  requestsIn,
  whyNotPayable,
} from '../requests/moneyRequest';
import { useReceivedRequests } from '../requests/useReceivedRequests';
import { findRecipient, findStranger } from './findRecipient';
import { RecipientForm, type Run } from './RecipientForm';
import type { Recipient } from './recipient';

const say = (key: TextKey<'viewContact'>) => textOf('viewContact', key);

/**
 * Tells the user how a payment ended, and returns whether the form begins anew. An unclear payment is looked after
 * elsewhere.
 */
async function afterPayment(end: PaymentEnd): Promise<boolean> {
  if (end.is === 'paid') await alert(say('success'), say('successMsg'));
  if (end.is === 'refused') await alert(say('error'), end.text || say('errorMsg'));
  return end.is !== 'refused' && end.is !== 'left';
}

async function send(order: PaymentOrder | undefined, problem = say('enterAmount')): Promise<boolean> {
  if (order) return afterPayment(await pay(order));
  await alert(say('error'), problem);
  return false;
}

const firstOfEach = <Item,>(items: readonly Item[], of: (item: Item) => string) =>
  items.filter((item, place) => items.findIndex(other => of(other) === of(item)) === place);

/** The person who has made a request, as a recipient. */
const asker = ({ requestBy: { username, name, phone } }: MoneyRequest): Recipient => ({
  username,
  name,
  number: phone || username,
});

/** The form for sending money to somebody, or paying a request. */
export function SendMoney() {
  const t = useText('viewContact');
  const wakesTracing = useTrait('tracingInTabs');
  const favourites = useAppSelector(state => state.wallet.favourite);
  const { requests = [], reload, isLoading } = useReceivedRequests();
  const isAnswered = useIsAnswered();
  /** The open requests of the chosen recipient. */
  const [asked, setAsked] = useState<MoneyRequest[]>([]);

  const received = firstOfEach(requests, ({ requestBy }) => requestBy.username);
  const strip = {
    people: firstOfEach([...favourites, ...received.map(asker)], ({ username }) => username),
    unread: new Set(received.filter(({ isRead }) => !isRead).map(({ requestBy }) => requestBy.username)),
    hasBank: true,
    isLoading,
  };

  const find = async (recipient: Recipient) => {
    const found = await findRecipient(recipient, {
      name: 'wallet.checkRequest',
      person: reply => requestsIn(reply) && reply,
      title: 'Error',
    });
    reload();
    setAsked(requestsIn(found?.reply) ?? []);
    return found;
  };
  const stranger = async (recipient: Recipient) => {
    setAsked([]);
    return findStranger(recipient);
  };

  const dropAnswered = async () => {
    const open = await receivedRequests().catch(() => undefined);
    if (open) setAsked(all => all.filter(({ _id }) => open.some(each => each._id === _id)));
  };
  const accept = async (request: MoneyRequest, typed: string) => {
    const wanted = hasAmount(request) ? request : { ...request, amount: typed };
    const isOver = await send(requestOrder(wanted, { kind: 'wallet', note: '' }), whyNotPayable(wanted));
    // The request may have been answered on another phone.
    if (!isOver) void dropAnswered();
    return isOver;
  };
  const drop = (id: string) => setAsked(all => all.filter(({ _id }) => _id !== id));
  const decline = async ({ _id: id, requestBy, amount }: MoneyRequest) => {
    const end = await endRequest({ id, status: 'decline', who: requestBy.name, amount });
    tellFailure(end);
    if (end.is === 'done') drop(id);
    if (end.is === 'refused') void dropAnswered();
    return false;
  };
  useArrivedLate(endRequest, ({ id }) => drop(id));
  const cards = (run: Run, typed: string) =>
    asked
      .filter(({ _id }) => !isAnswered(_id))
      .map(request => ({
        id: request._id,
        title: `${inSentence(request.requestBy.name)} has requested Rp.${request.amount}`,
        note: request.note,
        onAccept: () => run(() => accept(request, typed)),
        onDecline: () => run(() => decline(request)),
      }));

  return (
    <>
      {wakesTracing && <SentrovaTracker />}
      <RecipientForm
        units="rupiah"
        hasNote
        buttons={[t('next'), t('send')]}
        strip={strip}
        find={find}
        findStranger={stranger}
        act={({ recipient: { name, number }, accountId, amount, note }) => {
          const sum = rupiahOf(amount);
          return send(sum ? { kind: 'wallet', to: { accountId, name, number }, amount: sum, note } : undefined);
        }}
        cards={cards}
      />
    </>
  );
}
