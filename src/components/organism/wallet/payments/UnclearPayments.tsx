import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLookAgain } from '@/components/organism/useLookAgain';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color, radius, space, type } from '@/config/theme';
import { toast } from '@/platform/notices';
import { useWords } from '@/translations/words';
import { sayingOf } from './ending';
import { kindOf } from './kinds';
import { isSamePayment, useOpenPayments } from './openPayments';
import type { Payment } from './order';
import { giveUp, lookUnlessPaying, payAgain } from './pay';
import { underWay } from './underWay';
import { words } from './words';

/** Payments whose end nobody knows yet. They are looked up whenever the user comes to the page. */
export function UnclearPayments() {
  const t = useWords(words);
  const isPaying = underWay.useIsOn();
  const payments = useOpenPayments().filter(({ isPaid, isOnPage, isGivenUp }) => !isPaid && !isOnPage && !isGivenUp);
  const { isBusy, busy } = useBusy();
  /** The payments that the history would tell of by now, and doesn't. */
  const [absent, setAbsent] = useState<readonly Payment[]>([]);

  const look = async () => {
    const seen = await lookUnlessPaying();
    setAbsent(seen.filter(({ found }) => found === 'absent').map(({ payment }) => payment));
    return seen;
  };
  useOnVisit(() => void busy(look));
  useLookAgain(payments.length > 0, look);
  const check = async () => {
    const seen = await look();
    // Otherwise the card looks as if nobody had pressed.
    if (seen.some(({ found }) => found === 'absent' || found === 'unreadable')) toast(t('notKnown'), 'long');
  };

  // What is being paid right now is told by its own page.
  if (isPaying) return null;
  return payments.map(payment => {
    const isAbsent = absent.some(each => isSamePayment(each, payment));
    const { paysAgain, isTakenOnce } = kindOf(payment.order).repeat;
    return (
      <View key={payment.sentAt} style={styles.card}>
        <Icon name="clock-outline" color={color.pending} />
        <View style={styles.texts}>
          <Text style={styles.title}>{sayingOf(payment, 'openPayment')}</Text>
          <Text style={styles.text}>{t(!isAbsent ? 'notKnown' : paysAgain ? 'notThereTwice' : 'notThere')}</Text>
          <View style={styles.buttons}>
            <Button
              isSmall
              look="outlined"
              tint={color.pending}
              title={t('check')}
              busy={isBusy}
              onPress={() => void busy(check)}
            />
            {isAbsent && (
              <>
                {!paysAgain && !isTakenOnce && (
                  <Button
                    isSmall
                    look="outlined"
                    tint={color.pending}
                    title={t('giveUp')}
                    onPress={() => void giveUp(payment)}
                  />
                )}
                <Button
                  isSmall
                  tint={color.pending}
                  title={t(paysAgain ? 'payAgain' : 'sendAgain')}
                  onPress={() => void payAgain(payment)}
                />
              </>
            )}
          </View>
        </View>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: space.m,
    margin: space.m,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.pendingGround,
  },
  texts: { flex: 1, gap: space.xs },
  title: { ...type.body, fontWeight: '600', color: color.text },
  text: { ...type.label, color: color.text },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, marginTop: space.xs },
});
