import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import type { Half } from '@/components/organism/market/halves';
import { openMarket } from '@/components/organism/market/openMarket';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { AddressBox } from './AddressBox';
import { Summary } from './Summary';

export type CartParams = {
  title: string;
  productImg?: ImageSourcePropType;
  /** As it is shown; nobody has counted it. */
  totalAmount: string;
  checkOut: Half;
};

/** What is ordered of the product that only shows how the shop sells. */
export function Cart({ route }: ScreenProps<'Cart'>) {
  const { title, productImg, totalAmount } = route.params;
  const t = useText('MarketPlaceHome');
  return (
    <FormPage>
      <View style={styles.row}>
        <Image source={productImg} style={styles.picture} resizeMode="contain" alt="" />
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.price}>{totalAmount}</Text>
          <Text style={styles.note}>Qty: 1</Text>
        </View>
      </View>
      <AddressBox byCourier={false} />
      <Summary
        rows={[
          [t('priceOfGoods'), totalAmount],
          [t('shippingCosts'), '0'],
        ]}
        total={totalAmount}
      />
      <Button title={t('goToPayment')} onPress={() => openPage('PaymentMethod', {})} />
      <Button title={t('backToHome')} look="outlined" onPress={openMarket} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  picture: { width: 90, height: 90, borderRadius: radius.s, backgroundColor: color.ground },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  price: { ...type.body, fontWeight: '600', color: color.danger },
  note: { ...type.label, color: color.muted },
});
