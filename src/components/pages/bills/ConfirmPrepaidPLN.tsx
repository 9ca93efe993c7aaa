/*
 * Offers the tokens from an inquiry as round tiles and pays the chosen one. The details are read
 * from the route's reply once, a press puts one of them into the state, and the button joins that
 * detail with the same reply into a request. From there usePayBill leads to the receipt or reports
 * the refusal. The lines about the customer come from the reply as well and don't depend on the
 * choice.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { list, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { type BillDetail, billOrder, billsIn, requestFor } from '@/components/organism/wallet/payments/bills';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { askPin } from '@/components/organism/wallet/pin/askPin';
import { getParamValue, lineLabel } from '@/components/organism/wallet/receipt';
import { grouped, inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { Band, Fact, Heading, PromoCode } from './BillParts';
import { NothingToPay } from './NothingToPay';
import { usePayBill } from './usePayBill';

/** Lets the user choose a token for electricity, and pays it. */
export function ConfirmPrepaidPLN({ route }: ScreenProps<'ConfirmPrepaidPLN'>) {
  const page = usePage();
  const { data } = route.params;
  const { isBusy, payBill } = usePayBill(page);
  // Undefined until a tile is pressed: no token is chosen in advance, and the large price below
  // gets an empty amount.
  const [chosen, choose] = useState<BillDetail>();
  // Kept in the state because the chosen detail is recognised by identity, not by its contents. A
  // list read anew at each rendering could hold other objects, and then no tile would look chosen.
  const [details] = useState(() => billsIn(data));
  // Without tokens there is nothing to choose. The check follows the last hook, so their order
  // stays the same at each rendering.
  if (!details.length) return <NothingToPay />;

  const buy = async () => {
    // The request needs the whole reply beside the detail, since the reply names the inquiry that
    // is being paid. payBill returns at once; its progress is seen only through isBusy.
    if (chosen) payBill(billOrder('token', requestFor('token', { reply: data, detail: chosen })));
    else if ((await askPin()) === 'accepted') void alert('', 'Please select amount');
  };

  return (
    <FormPage>
      <Heading text="Please Confirm Your Payment" />
      <Band title="Order Details" />
      <View>
        {list(data.additionaldata)
          .map(text)
          .map(line => (
            <Fact key={line} label={lineLabel(line).trim()} value={getParamValue(line).trim()} />
          ))}
      </View>
      <View role="radiogroup" aria-label="HARGA" style={styles.tiles}>
        {details.map(detail => {
          // The key joins the bill's id and its amount, so tokens that share an id but differ in
          // price stay apart. The tile shows the bare grouped amount, while a screen reader gets
          // it in rupiah.
          return (
            <View key={`${text(detail.billid)} ${detail.totalamount}`} style={styles.place}>
              <Pressable
                role="radio"
                aria-label={inRupiah(detail.totalamount)}
                aria-checked={detail === chosen}
                onPress={() => choose(detail)}
                style={[styles.tile, detail === chosen && styles.chosen]}
              >
                <Text style={[styles.amount, detail === chosen && styles.red]} numberOfLines={2}>
                  {grouped(detail.totalamount)}
                </Text>
              </Pressable>
            </View>
          );
        })}
      </View>
      <View>
        <View style={styles.caption}>
          <View style={styles.rule} />
          <Text style={styles.label}>HARGA</Text>
          <View style={styles.rule} />
        </View>
        <Text aria-live="polite" style={styles.price}>
          {inRupiah(chosen?.totalamount ?? '')}
        </Text>
      </View>
      <PromoCode label="Promo Code" redeem="Redeem" />
      <Button title="BAYAR" tint={color.tomato} busy={isBusy} onPress={() => void buy()} />
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}

/**
 * Width and height of a tile. Half of it is the corner radius, 44 for 88, which makes the square a
 * circle.
 */
const SIZE = 88;

/**
 * Three places of 33.3% take 99.9% of a row. A gap between the columns would push the third place
 * onto the next row, so only the rows have one.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.m },
  place: { width: '33.3%', alignItems: 'center' },
  tile: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: color.line,
    borderRadius: SIZE / 2,
  },
  chosen: { borderColor: color.danger },
  amount: { ...type.body, fontWeight: '600', color: color.text, textAlign: 'center' },
  red: { color: color.danger },
  caption: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m },
  rule: { width: 40, height: 1, backgroundColor: color.line },
  label: { ...type.label, color: color.muted },
  price: { fontSize: 30, lineHeight: 40, fontWeight: '700', color: color.danger, textAlign: 'center' },
});
