/*
 * Lets the buyer settle the bank and the number of months for a card payment, then starts it. The
 * bank determines the plans on offer, and the plan found for the chosen months feeds the marked
 * choice, the monthly amount and the payment alike. The outcome of the payment goes to
 * `afterOrder`, which also gets the page and the purchase.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { type Purchase, sumsOf } from '@/components/organism/checkout/purchase';
import { SummaryRow } from '@/components/organism/SummaryRow';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { grouped, inRupiah } from '@/components/organism/wallet/rupiah';
import { PaymentOptionTile } from '@/components/organism/waysToPay/PaymentOptionTile';
import { instalmentBanks } from '@/components/organism/waysToPay/ways';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { afterOrder } from './afterOrder';
import { payByInstalments } from './payPage';
import { plansOf } from './plans';
import { Summary } from './Summary';

/**
 * The purchase arrives complete from the page with the ways to pay; nothing in it is changed here.
 */
export type InstalmentParams = {
  purchase: Purchase;
  /** The bank that was chosen. */
  selectedItem: string;
};

/** Paying by card in instalments: the bank, and the number of months. */
export function InstallmentPlan({ route }: ScreenProps<'InstallmentPlan'>) {
  const { purchase, selectedItem } = route.params;
  const t = useText('MarketPlaceHome');
  const app = useText('app');
  // The parameter only sets the first value. After that the bank is this page's own state, and the
  // page before isn't told of a change.
  const [bank, setBank] = useState(selectedItem);
  const [tenor, setTenor] = useState('03');
  const { isBusy, busy } = useBusy();
  const page = usePage();
  // The monthly payment below adds 5% once for the whole term, divides by the months and rounds up
  // to whole rupiah. With 100010 to pay over 3 months, 105010.5 / 3 is 35003.5, shown as 35004.
  const { now } = sumsOf(purchase);
  const plans = plansOf(bank);
  // A term that the bank doesn't offer falls back to the bank's first plan, so each bank needs at
  // least one. Use `plan.tenor` rather than `tenor` for display: after a fallback only the former
  // matches what is paid.
  const plan = plans.find(each => each.tenor === tenor) ?? plans[0];

  // The payment is awaited inside `busy`, and so is the handling of its outcome, so the button and
  // the cover stay in the busy state through both.
  const goOn = () => busy(async () => afterOrder(page, purchase, await payByInstalments(purchase, plan)));

  return (
    <View style={styles.page}>
      <ScreenHeader title="Installment Plan" left={<HeaderButton label={app('back')} onPress={() => page.close()} />} />
      <FormPage>
        <Text role="heading" style={styles.heading}>
          {t('selectBank')}
        </Text>
        <View role="radiogroup" style={styles.banks}>
          {instalmentBanks.map(({ name, label, image }) => (
            <PaymentOptionTile
              key={name}
              name={name}
              label={label}
              image={image}
              selectedItem={bank}
              onPress={chosen => {
                // A term picked for one bank isn't carried over to the next. Both states change in
                // the same press, so the new bank starts at three months, or at its first plan if
                // it has no '03'.
                setBank(chosen);
                setTenor('03');
              }}
            />
          ))}
        </View>
        <Text role="heading" style={styles.heading}>
          {t('selectTerms')}
        </Text>
        <Choice
          label={t('selectTerms')}
          options={plans.map(each => ({ value: each.tenor, label: `${each.tenor} months at 5%` }))}
          value={plan.tenor}
          onChoose={setTenor}
        />
        <SummaryRow title={t('monthlyPayment')} value={inRupiah(Math.ceil((now * 1.05) / Number(plan.tenor)))} />
        <Summary rows={[[t('priceOfGoods'), grouped(now)]]} total={inRupiah(now)} />
        <Button title="Continue" busy={isBusy} onPress={() => void goOn()} />
        <PaymentCover isPaying={isBusy} />
      </FormPage>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  heading: { ...type.heading, color: color.text },
  banks: { flexDirection: 'row', gap: space.m },
});
