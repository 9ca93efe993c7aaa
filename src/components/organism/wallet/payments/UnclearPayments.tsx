/*
 * Shows a card for each open payment that is neither marked `isOnPage` nor given up, with buttons
 * to check it, put it away or send it again. The payments come from `useOpenPayments`, while the
 * results of the last look are kept in `seen`, and each card joins the two by payment. While a
 * payment runs, nothing is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { InPlace } from '@/components/organism/InPlace';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLookAgain } from '@/components/organism/useLookAgain';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color, radius, space, type } from '@/config/theme';
import { toast } from '@/platform/notices';
import { useWords } from '@/translations/words';
import { sayingOf } from './ending';
import { kindOf } from './kinds';
import type { Seen } from './lookAtOpen';
import { isSamePayment, useOpenPayments } from './openPayments';
import type { Payment } from './order';
import { giveUp, lookUnlessPaying, payAgain } from './pay';
import { underWay } from './underWay';
import { words } from './words';

/** Lists the payments whose end isn't known yet. They are looked up whenever the user comes to the page. */
export function UnclearPayments() {
  const t = useWords(words);
  // Acted on only after the last hook below, since React needs the same hooks in every render.
  const isPaying = underWay.useIsOn();
  const open = useOpenPayments().filter(({ isOnPage }) => !isOnPage);
  // Given-up payments get no card but stay in `open`, so looking goes on even when this list is
  // empty.
  const payments = open.filter(({ isGivenUp }) => !isGivenUp);
  const { isBusy, busy } = useBusy();
  // Empty until the first look ends: a card then says `notKnown` and can't send again.
  const [seen, setSeen] = useState<readonly Seen[]>([]);

  // Returns the result as well as storing it, because `check` would still see the `seen` of an
  // earlier render.
  const look = async () => {
    const now = await lookUnlessPaying();
    setSeen(now);
    return now;
  };
  // This look and the check button set `isBusy`; the repeated one below doesn't.
  useOnVisit(() => void busy(look));
  // One that was given up can still arrive, and its payer was promised to hear of it.
  useLookAgain(open.length > 0, look);
  const check = async () => {
    const now = await look();
    // Without this, the card would look as if the button did nothing.
    const isOpen = ({ payment, found }: Seen) => !payment.isGivenUp && found !== 'paid' && found !== 'refused';
    if (now.some(isOpen)) toast(t('notKnown'), 'long');
  };

  // The payment that is running now is shown by its own page.
  if (isPaying) return null;
  const card = (payment: Payment) => {
    const found = seen.find(each => isSamePayment(each.payment, payment))?.found;
    const { paysAgain, isTakenOnce } = kindOf(payment.order).repeat;
    // Sending again needs one of these two results; `undefined`, for a payment that the last look
    // didn't return, isn't enough.
    const isReadable = found === 'absent' || found === 'unsure';
    const said = [
      t(found === 'absent' ? 'notThere' : 'notKnown'),
      ...(isReadable ? [t(paysAgain ? 'askShop' : 'harmless')] : []),
    ];
    // If `paysAgain` is set, the card can be put away whatever was found. Otherwise an `absent`
    // payment with `isTakenOnce` gets only check and `sendAgain`.
    return (
      <View style={styles.card}>
        <Icon name="clock-outline" color={color.pending} />
        <View style={styles.texts}>
          <Text style={styles.title}>{sayingOf(payment, 'openPayment')}</Text>
          <Text style={styles.text}>{said.join(' ')}</Text>
          <View style={styles.buttons}>
            <Button
              isSmall
              look="outlined"
              tint={color.pending}
              title={t('check')}
              busy={isBusy}
              onPress={() => void busy(check)}
            />
            {(paysAgain || (isReadable && !isTakenOnce)) && (
              <Button
                isSmall
                look="outlined"
                tint={color.pending}
                title={t(paysAgain ? 'putAway' : 'giveUp')}
                onPress={() => void giveUp(payment)}
              />
            )}
            {isReadable && (
              <Button
                isSmall
                tint={color.pending}
                title={t(paysAgain ? 'payAgain' : 'sendAgain')}
                onPress={() => void payAgain(payment)}
              />
            )}
          </View>
        </View>
      </View>
    );
  };
  // A payment with `since` keeps its key even if its `sentAt` changes.
  return <InPlace items={payments} keyOf={({ since, sentAt }) => String(since ?? sentAt)} isBusy={isBusy} row={card} />;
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
