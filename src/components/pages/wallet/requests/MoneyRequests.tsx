import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { Button } from '@/components/organism/Button';
import { InPlace } from '@/components/organism/InPlace';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useIsAnswered } from '@/components/organism/wallet/payments/openPayments';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { lookUnlessPaying, pay } from '@/components/organism/wallet/payments/pay';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { alert } from '@/platform/notices';
import { textOf, useText } from '@/translations/useText';
import { useFollowing } from '../useFollowing';
import { endRequest, sendRequest } from './askMoney';
import { MoneyRequestRow } from './MoneyRequestRow';
import { type MoneyRequest, ownRequests, receivedRequests, requestOrder, whyNotPayable } from './moneyRequest';
import { RequestDetails } from './RequestDetails';

/** The lists of received and sent requests. */
const lists = {
  received: {
    load: receivedRequests,
    other: 'requestBy',
    row: { heading: 'Received From:', sign: '-', ink: color.danger },
    title: 'Proceed To Accept or Cancel Money Request',
  },
  sent: {
    load: ownRequests,
    other: 'requestTo',
    row: { heading: 'Requested To:', sign: '+', ink: color.success },
    title: 'Proceed To Cancel Your Money Request',
  },
} as const;

/** The requests for money to the user, or from them. A tap opens one, with the buttons to answer it. */
export function MoneyRequests({ of }: { of: keyof typeof lists }) {
  const { load, other, row, title } = lists[of];
  const t = useText('transactionHistory');
  const { themeColor } = useEdition();
  const reply = useReply(async signal => {
    // Payments are looked up first, so that requests that were paid aren't shown.
    await lookUnlessPaying();
    return load(signal);
  }, of);
  const { data, isLoading, hasFailed, reload, edit } = reply;
  useFollowing(reply);
  const isAnswered = useIsAnswered();
  const { isBusy, busy } = useBusy();
  const [request, setRequest] = useState<MoneyRequest>();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  const drop = (id: string) => edit(all => all.filter(({ _id }) => _id !== id));
  const end = (ended: MoneyRequest, status: 'decline' | 'cancel') =>
    void busy(async () => {
      const { _id: id, amount } = ended;
      const cameIn = await ended.cameIn?.();
      const outcome = await endRequest({ id, status, who: ended[other].name, amount, cameIn });
      tellFailure(outcome);
      if (outcome.is === 'done') drop(id);
      // The request may have been answered on another phone.
      if (outcome.is === 'refused') reload();
      else close();
    });
  useArrivedLate(endRequest, ({ id }) => drop(id));
  useArrivedLate(sendRequest, reload);

  const accept = (accepted: MoneyRequest) =>
    void busy(async () => {
      close();
      const order = requestOrder(accepted, { kind: 'request', note: accepted.note });
      if (!order) return alert(textOf('viewContact', 'error'), whyNotPayable(accepted));
      const end = await pay(order);
      if (end.is === 'paid') await alert('Success', 'Money send successfuly');
      if (end.is !== 'refused') return;
      await alert('Error', end.text || 'Something went wrong');
      // The request may have been answered on another phone.
      reload();
    });

  if (!data && hasFailed && !isLoading) return <LoadFailure ground="light" onRetry={reload} />;
  const requests = data?.filter(({ _id }) => !isAnswered(_id)) ?? [];
  const isListed = requests.some(({ _id }) => _id === request?._id);
  return (
    <View>
      <ModaLoading isVisible={!data && isLoading} desc="loading..." />
      <PaymentCover isPaying={isBusy} after={1000} />
      {data && requests.length === 0 && <Text style={styles.none}>{t('noRequest')}</Text>}
      <InPlace
        items={requests}
        keyOf={({ _id }) => _id}
        isLoading={isLoading}
        isBusy={isBusy}
        row={each => (
          <MoneyRequestRow
            request={each}
            other={each[other]}
            {...row}
            onPress={() => {
              setRequest(each);
              setOpen(true);
            }}
          />
        )}
      />
      {request && (
        <BottomSheet isVisible={isOpen && isListed} onDismiss={close} label={title}>
          <RequestDetails title={title} request={request} other={request[other]} onClose={close}>
            {of === 'received' ? (
              <>
                <Button
                  style={styles.action}
                  title="Accept"
                  tint={color.success}
                  busy={isBusy}
                  onPress={() => accept(request)}
                />
                <Button
                  style={styles.action}
                  title="Decline"
                  tint={color.tomato}
                  busy={isBusy}
                  onPress={() => end(request, 'decline')}
                />
              </>
            ) : (
              <Button
                style={styles.action}
                title="Cancel"
                tint={themeColor}
                busy={isBusy}
                onPress={() => end(request, 'cancel')}
              />
            )}
          </RequestDetails>
        </BottomSheet>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  none: { ...type.body, padding: space.l, color: color.muted, textAlign: 'center' },
  action: { flex: 1 },
});
