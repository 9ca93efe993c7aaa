import { StyleSheet, View } from 'react-native';
import { grouped } from '@/components/organism/grouped';
import type { CartLine } from '@/components/organism/market/cart';
import { deliveryName } from '@/components/organism/market/deliveries';
import type { Half } from '@/components/organism/market/halves';
import { pickUpText } from '@/components/organism/market/lines';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { priceText } from '@/components/organism/market/price';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';

type Props = {
  line: CartLine;
  half: Half;
  /** How the minimart brings it; empty while that isn't chosen. */
  delivery: string;
  /** One product alone, past the basket. */
  isSingle: boolean;
};

/** What is bought, as each half of the market tells it. */
export function GoodsCard({ line, half, delivery, isSingle }: Props) {
  const t = useText('MarketPlaceHome');
  const { product, shop, price, quantity } = line;
  const pickUp = delivery !== 'ncs' && pickUpText(line);
  const notes =
    half === 'mall'
      ? [`${quantity}Pcs (${product.weight || 0} kg)`, `${t('shippedFrom')} ${shop.name}`]
      : [
          `Qty: ${quantity}`,
          !isSingle && 'In stock',
          shop.shop_account_type && `Product from : ${shop.shop_account_type}Seller`,
          pickUp && `Pickup address:\n${pickUp}`,
          delivery && `${isSingle ? 'Payment Mode:' : 'Shipping:'} ${deliveryName(delivery)}`,
        ];
  return (
    <View role="group" aria-label={product.title} style={styles.card}>
      <ProductPicture product={product} style={styles.picture} />
      <View style={styles.texts}>
        <Text style={styles.title}>{product.title}</Text>
        <Text style={styles.price}>{half === 'mall' ? `Rp. ${grouped(price)},-` : priceText(price)}</Text>
        {notes.map(
          note =>
            note && (
              <Text key={note} style={styles.note}>
                {note}
              </Text>
            ),
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: space.m },
  picture: { width: 90, height: 90, borderRadius: radius.s },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  price: { ...type.body, fontWeight: '600', color: color.danger },
  note: { ...type.label, color: color.muted },
});
