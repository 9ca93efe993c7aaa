/*
 * Takes a confirmed purchase, fetches the ways to pay with their fees, and starts the payment that
 * the buyer picks. The outer component handles loading, failure and an empty purchase; the inner
 * one shows the sums at once and offers the button when the terms are there. The amount due now
 * steers the rest: at zero the order is placed for cash, otherwise the chosen way leads to the
 * wallet, the instalment page or a bank. Outcomes of payments made here go to `afterOrder`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { type Purchase, sumsOf } from '@/components/organism/checkout/purchase';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { readCart } from '@/components/organism/market/cart';
import { halves } from '@/components/organism/market/halves';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { pay } from '@/components/organism/wallet/payments/pay';
import { grouped, inRupiah } from '@/components/organism/wallet/rupiah';
import { isSure } from '@/components/organism/waysToPay/isSure';
import { askPayTerms, type PayTerms } from '@/components/organism/waysToPay/terms';
import { WaysToPay } from '@/components/organism/waysToPay/WaysToPay';
import { paymentTypeOf, type WayToPay } from '@/components/organism/waysToPay/ways';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { sceneChanged } from '@/platform/secondTaps';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { afterOrder, tellChanges } from './afterOrder';
import { goodsOrder, payByBank } from './payPage';
import { Summary } from './Summary';
import { words } from './words';

export type PaymentParams = {
  /** The confirmed purchase. Without it there is nothing to pay. */
  purchase?: Purchase;
};

/** The ways to pay for an order, with their fees. */
export function PaymentMethod({ route }: ScreenProps<'PaymentMethod' | 'PaymentMethodForMall'>) {
  const { purchase } = route.params;
  const page = usePage();
  const t = useText('app');
  const w = useWords(words);
  // Goods with a total price of 0 count as nothing to pay, just like a missing purchase or an
  // empty list. The later calls to `sumsOf` rely on this check having passed.
  const hasGoods = purchase !== undefined && purchase.items.length > 0 && sumsOf(purchase).goods > 0;

  // No terms doesn't by itself mean failure. The failure text needs `hasFailed` and a finished
  // load as well, so during a retry the purchase shows again with a waiting sign.
  const {
    data: terms,
    isLoading,
    hasFailed,
    reload,
  } = useReply(async signal => {
    if (!hasGoods) return undefined;
    // Terms are asked for the amount due now. If that is 0 and none are found, empty terms take
    // their place below, because the Continue button waits for terms even when the order is paid
    // in cash.
    const { now } = sumsOf(purchase);
    // The cart's result isn't used here, but its reading must be finished before `tellChanges`
    // runs. Both requests start together, so the wait is that of the slower one.
    const [, found] = await Promise.all([readCart(signal), askPayTerms(purchase.half, now)]);
    // The order matters: an aborted load stops before `tellChanges`, so it can't put a notice on a
    // page that has moved on. If changes were told, no terms are returned and the purchase can't
    // be paid.
    if (signal.aborted || (await tellChanges(page, purchase))) return undefined;
    // Cash has no fee and no switch.
    return found ?? (now ? undefined : { ways: [], fees: {} });
  });
  return (
    <View style={styles.page}>
      <ScreenHeader title="Payment Method" left={<HeaderButton label={t('back')} onPress={() => page.close()} />} />
      {!hasGoods ? (
        <Text style={styles.none}>{w('nothingToPay')}</Text>
      ) : !terms && hasFailed && !isLoading ? (
        <LoadFailure ground="light" text={w('noTerms')} onRetry={reload} />
      ) : (
        <Payment purchase={purchase} terms={terms} />
      )}
    </View>
  );
}

/** The confirmed purchase shows at once. It can't be paid before its terms have come. */
function Payment({ purchase, terms }: { purchase: Purchase; terms?: PayTerms }) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const { half } = purchase;
  // Undefined until the buyer picks a way. Continue is disabled in that state unless the order is
  // for cash.
  const [way, setWay] = useState<WayToPay>();
  const page = usePage();
  const { isBusy, busy } = useBusy();
  const { goods, courier, inCash, now } = sumsOf(purchase);
  // Nothing due now means that the whole order is paid in cash. The summary then totals `goods`,
  // as `total` would leave that amount out.
  const isCash = !now;
  // Undefined when no way is chosen or its group has no fee, and the fee line is then left out. A
  // fee of 0 still gets its line. With 150000 due and a fee of 1050.4, the total is rounded from
  // 151050.4 to 151050.
  const fee = way && terms?.fees[way.group];
  const choose = (chosen: WayToPay) => {
    setWay(chosen);
    // The line with its fee moves the other ways.
    sceneChanged();
  };
  // A fee is a share of the price, but only whole rupiah can be paid.
  const total = Math.round(now + (fee ?? 0));

  async function payInCash() {
    // A buyer who declines ends up back on the page with nothing ordered.
    if (!(await isSure(t('payUsingCash', { amount: goods })))) return;
    await afterOrder(page, purchase, await pay(goodsOrder('cashOrder', purchase, goods)), {
      paid: 'Order placed successfully',
      refused: text => [text, ''],
    });
  }

  // The buyer confirms the rounded total with the fee, and the order is made for that same number.
  async function payFromWallet() {
    if (!(await isSure(t('payUsingOvra', { amount: total })))) return;
    // The kind of order depends on the half of the market here, whereas cash uses one kind for
    // both.
    const order = goodsOrder(halves[half].order, purchase, total);
    await afterOrder(page, purchase, await pay(order), { paid: 'Payment successful' });
  }

  const goOn = () =>
    busy(async () => {
      // Cash must come first, since no way is chosen for it and the later branches would all pass
      // it by.
      if (isCash) return payInCash();
      if (way?.group === 'wallet') return payFromWallet();
      // Nothing is paid yet at this point. The chosen bank is handed on as the first selection,
      // and the next page starts the payment.
      if (way?.group === 'instalments') return page.open('InstallmentPlan', { purchase, selectedItem: way.name });
      // Takes the ways that are left, which are paid through a bank. The total with its fee is
      // passed along with the payment type and the channel.
      if (way) await afterOrder(page, purchase, await payByBank(purchase, total, paymentTypeOf(way), way.channel));
    });

  // The cash and fee lines are spread in only when they apply. `as const` keeps each of them a
  // pair; without it the compiler would see an array of any length.
  return (
    <FormPage style={styles.form}>
      <Summary
        rows={[
          [t('priceOfGoods'), grouped(goods)],
          [t('shippingCosts'), grouped(courier)],
          ...(inCash && !isCash ? [['Cash on delivery', `−${grouped(inCash)}`] as const] : []),
          ...(fee === undefined ? [] : [[t('administrativeCost'), grouped(fee)] as const]),
        ]}
        total={inRupiah(isCash ? goods : total)}
      />
      {inCash > 0 && !isCash && <Text style={styles.note}>{w('atTheDoor', { amount: inRupiah(inCash) })}</Text>}
      <Text role="heading" style={styles.heading}>
        Select Payment Method
      </Text>
      {isCash ? (
        <Text style={styles.note}>This product is for Cash on delivery</Text>
      ) : (
        <View style={styles.ways}>
          <WaysToPay ways={terms?.ways ?? []} chosen={way} onChoose={choose} price={now} />
        </View>
      )}
      {terms ? (
        <Button title="Continue" busy={isBusy} disabled={!isCash && !way} onPress={() => void goOn()} />
      ) : (
        <Waiting />
      )}
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}

/**
 * The negative margin of `ways` cancels the side padding of `form`. Both use `space.l`, so a
 * change to one needs the same change to the other.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  none: { ...type.heading, padding: space.xl, color: color.text, textAlign: 'center' },
  form: { gap: space.m, paddingHorizontal: space.l },
  heading: { ...type.heading, color: color.text },
  note: { ...type.body, color: color.text },
  /** The ways to pay have margins of their own, and scroll to the screen's edge. */
  ways: { marginHorizontal: -space.l },
});
