/*
 * Shows the ways to pay for a travel policy with their fees, sums up the purchase and starts the
 * payment. The sum worked out from the purchase drives the rest: the terms are asked for that sum,
 * and the chosen way adds its fee to the total and its type to the order body. A press on the
 * button checks the trip's days first, then either opens a web page or asks for a yes and pays
 * from the wallet. Both paths share one busy flag. After a refusal by the wallet, or on the return
 * from the web page, the prices are asked for again.
 */
import { useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getUrlApi } from '@/api/urls';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { Button } from '@/components/organism/Button';
import { insuredTrips } from '@/components/organism/insurance/trips';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { SummaryRow } from '@/components/organism/SummaryRow';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useOnVisit } from '@/components/organism/useOnVisit';
import type { PaymentOrder } from '@/components/organism/wallet/payments/order';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { pay } from '@/components/organism/wallet/payments/pay';
import { payOnPage } from '@/components/organism/wallet/payments/payOnPage';
import { isSure } from '@/components/organism/waysToPay/isSure';
import { askPayTerms } from '@/components/organism/waysToPay/terms';
import { WaysToPay } from '@/components/organism/waysToPay/WaysToPay';
import { paymentTypeOf, type WayToPay } from '@/components/organism/waysToPay/ways';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { daysAreOver } from './daysAreOver';
import { amountText, askPlans, planForOf } from './plans';
import { atPricesOf, coversPrice, type PolicyPurchase, policyFields, policyQuery, sumOf } from './purchase';
import { hasBegun } from './tripDays';
import { words } from './words';

const INSURER = { accountId: 'travelInsurance', name: 'Prasolo Travel Insurance' };

/** Pays from the wallet, or on a web page. `askAgain` runs when the price may have changed since. */
function usePaying(order: PaymentOrder, askAgain: () => Promise<void>) {
  // True from the opening of the web page until the next visit to this screen, so that other
  // visits don't ask for the prices again.
  const [isOnPage, setOnPage] = useState(false);
  const { isBusy, busy } = useBusy();
  useOnVisit(() => {
    if (!isOnPage) return;
    // Cleared before the request starts, so one stay on the web page leads to one renewal.
    setOnPage(false);
    void busy(askAgain);
  });

  // Only a refusal shows a message and renews the prices. That renewal runs inside `busy`, so the
  // button stays busy until the new total has been asked for. Any other end except 'paid' stops
  // here without a word.
  const payFromWallet = () =>
    busy(async () => {
      const end = await pay(order);
      if (end.is === 'paid') end.show?.();
      if (end.is !== 'refused') return;
      alert('Failed', end.text);
      await askAgain();
    });

  // A refusal shows its text but doesn't ask for prices here, because the visit handler above does
  // so when the user comes back.
  const payThere = (query: string) =>
    busy(async () => {
      const url = `${getUrlApi('market', 'createInsuranceCard')}?${query}`;
      // Set before the page opens: the user may be back on this screen before the promise below
      // has settled, and the visit handler must find the flag by then.
      setOnPage(true);
      const end = await payOnPage(order, { url, title: 'Payment', marketPlace: false, insurance: true });
      if (end.is === 'refused') alert('Failed', end.text);
    });

  return { isBusy, payFromWallet, payThere };
}

/** The ways to pay for a policy, with the price of each. */
export function InsurancePaymentMethod({ navigation, route }: ScreenProps<'InsurancePaymentMethod'>) {
  const t = useText('MarketPlaceHome');
  const app = useText('app');
  const say = useWords(words);
  const token = useAppSelector(state => state.userData.marketplaceAccessToken);
  // Starts from the route's purchase but lives in state, because `askAgain` may replace it with
  // the same purchase at new prices.
  const [purchase, setPurchase] = useState<PolicyPurchase>(route.params.info);
  const [way, setWay] = useState<WayToPay>();

  const { info, travellingDays } = purchase;
  const planFor = planForOf(info.plan);
  const sum = sumOf(purchase);
  // The sum also goes along as text. `askAgain` counts on a changed text to bring new terms by
  // itself, and reloads by hand only when the text stays the same.
  const terms = useReply(() => askPayTerms('insurance', sum), String(sum));
  // The choice is looked up by name in the latest terms instead of being used as it was pressed. A
  // way that new terms no longer offer thus counts as not chosen, and the button is disabled until
  // another is picked.
  const offered = terms.data?.ways.find(({ name }) => name === way?.name);
  // Fees are listed by the group of a way, not by its name. Without a chosen way, or without a fee
  // for its group, the fee is 0. With a sum of 100 and a fee of 5, the total below reads 105.
  const fee = (offered && terms.data?.fees[offered.group]) ?? 0;
  const payment = { fee, paymentType: paymentTypeOf(offered) };
  const body = policyFields(purchase, payment);
  // Follows the store while the screen is open, so the button is disabled as soon as this body is
  // listed there, even if the entry is made elsewhere.
  const isInsured = useSyncExternalStore(
    insuredTrips.listen,
    () => insuredTrips.has(body),
    () => insuredTrips.has(body),
  );
  const shown = (amount: number) => amountText(amount, planFor);

  /** Prices may have changed, so the new total comes before anything can be pressed. */
  const askAgain = async () => {
    // A failed request becomes undefined, which leaves the purchase at its present prices instead
    // of throwing inside the payment flow.
    const plans = await askPlans(info.plan).catch(() => undefined);
    const now = plans && atPricesOf(plans, purchase);
    if (now) setPurchase(now);
    // If the sum goes from 50 to 60, the new text passed to `useReply` does the work. If it stays
    // at 50, or no new prices came, nothing would change by itself, so the terms are reloaded
    // here.
    if (!now || sumOf(now) === sum) terms.reload();
  };
  // The amount is taken from the body, so the order and the policy data name the same total. For a
  // domestic plan the spread adds nothing, and the order has no `currency` key at all.
  const order: PaymentOrder = {
    kind: 'policy',
    to: INSURER,
    amount: body.totalPrice,
    ...(planFor === 'international' && { currency: 'USD' }),
    note: '',
    body,
  };

  const { isBusy, payFromWallet, payThere } = usePaying(order, askAgain);

  // The days are checked at the press and not while drawing, since the screen may have been open
  // for long. This check comes before the choice of way, so no payment starts for a trip that has
  // begun.
  const onPressContinue = async () => {
    if (hasBegun(info)) return daysAreOver(navigation);
    if (!offered) return;
    const { channel } = offered;
    // Having a channel is what marks a way as paid on the web page. The comparison is with
    // undefined, so a channel of 0 would still count as one.
    if (channel !== undefined) return payThere(policyQuery(purchase, { ...payment, channel, token }));
    const question =
      planFor === 'domestic'
        ? t('payUsingOvra', { amount: body.totalPrice })
        : say('payDollars', { amount: shown(body.totalPrice) });
    // Only the wallet path asks first, as it would otherwise pay straight from this press. A no
    // leaves the screen as it was.
    if (await isSure(question)) await payFromWallet();
  };

  return (
    <View style={styles.page}>
      <ScreenHeader
        title="Payment Method"
        left={<HeaderButton label={app('back')} onPress={() => navigation.goBack()} />}
      />
      {terms.data || !terms.hasFailed ? (
        <ScrollView>
          <View style={styles.content}>
            <Text role="heading" style={styles.heading}>
              Select Payment Method
            </Text>
            <WaysToPay ways={terms.data?.ways ?? []} chosen={offered} onChoose={setWay} price={sum} />
            {terms.data && (
              <View style={styles.summary}>
                <Text role="heading" style={styles.title}>
                  {t('purchaseSummary')}
                </Text>
                <SummaryRow
                  title={`Travel Insurance (${travellingDays} ${travellingDays === 1 ? 'Day' : 'Days'}) - ${info.plan} ${info.travellers}`}
                  value={shown(purchase.price)}
                />
                {!!purchase.protectionAdd?.length && <SummaryRow title="Add On" value={shown(coversPrice(purchase))} />}
                <SummaryRow title="Admin Fee" value={shown(fee)} />
              </View>
            )}
          </View>
        </ScrollView>
      ) : (
        <LoadFailure ground="light" onRetry={terms.reload} />
      )}
      <View style={styles.below}>
        {terms.data && <SummaryRow isTotal title="Total" value={shown(sum + fee)} />}
        {isInsured && <Text style={styles.insured}>{say('isInsured')}</Text>}
        <Button
          title="Purchase Now"
          busy={isBusy}
          disabled={!offered || isInsured}
          onPress={() => void onPressContinue()}
        />
      </View>
      <ModaLoading isVisible={terms.isLoading} desc="Processing..." />
      <PaymentCover isPaying={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center' },
  heading: { ...type.heading, color: color.text, padding: space.l, paddingBottom: 0 },
  summary: { margin: space.l, paddingTop: space.l, borderTopWidth: 1, borderColor: color.line },
  title: { ...type.heading, color: color.text, paddingBottom: space.s },
  below: { gap: space.s, paddingHorizontal: space.l, paddingBottom: space.m },
  insured: { ...type.label, textAlign: 'center', color: color.success },
});
