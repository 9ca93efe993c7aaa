/*
 * Draws one item of the cart with its picture, price, stock note and buttons. It keeps no state of
 * its own: the item, its delivery and the unclear flag come in as props, so a change shows once
 * the parent renders the row again. Taps go out in two ways. The buttons call `run` with the name
 * of an action and the item, while the delivery choice goes straight to `chooseDelivery`. The half
 * of the cart decides between a pick-up address with a choice of shipping and the plain name of
 * the shop.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { Icon } from '@/components/organism/Icon';
import type { CartItem } from '@/components/organism/market/cart';
import { chooseDelivery, deliveriesOf } from '@/components/organism/market/deliveries';
import type { Half } from '@/components/organism/market/halves';
import { isOutOfStock, pickUpText, tooFew } from '@/components/organism/market/items';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { words as marketWords } from '@/components/organism/market/words';
import { Text } from '@/components/organism/Text';
import { words } from '@/components/organism/wallet/payments/words';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { RunAction } from './useBasketActions';

type Props = {
  item: CartItem;
  /**
   * `'minimart'` brings the pick-up address and the shipping choice; with another value the row
   * names the shop and offers no choice.
   */
  from: Half;
  /** The way of delivery; the mall always sends a courier. */
  delivery: string;
  /**
   * Gets the item as it was last drawn, so its quantity can lag behind taps that are still under
   * way. `useBasketActions` makes up for that by counting the pieces already leaving.
   */
  run: RunAction;
  /** Whether the item was ordered, and it isn't known yet if the order arrived. */
  isUnclear: boolean;
};

export function BasketItemRow({ item, from, delivery, run, isUnclear }: Props) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const own = useWords(marketWords);
  const { product, shop, price, quantity } = item;
  // Compared with `undefined` further down and not just tested for truth, so that a 0 would still
  // be told to the user.
  const left = tooFew(item);
  const isGone = isOutOfStock(item);
  // Either a text or `false`. Being out of stock wins over the number left: with `left` at 3 the
  // note is the "left" text for 3, but an item that is gone shows the out-of-stock text whatever
  // `left` holds. On `false` the note falls back to "in stock" and loses its red colour.
  const lack = isGone ? t('outOfStock') : left !== undefined && own('left', { left });
  const isMinimart = from === 'minimart';
  // Builds both "-" and "+", so that they share their look and their lock. An unclear order locks
  // these two, while "delete" and "save for later" stay usable: taking the item out of the cart is
  // how its user can settle such an order.
  const step = (title: '-' | '+', action: 'remove' | 'add') => (
    <Button
      title={title}
      look="quiet"
      isSmall
      disabled={isUnclear}
      onPress={() => run(action, item)}
      style={styles.step}
    />
  );
  // The group carries the product's title as its label, since "-", "+" and "delete" alone wouldn't
  // tell a screen reader's user which item they change.
  return (
    <View role="group" aria-label={product.title} style={styles.row}>
      <View style={styles.goods}>
        <ProductPicture product={product} style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.title}>{product.title}</Text>
          {product.subtitle !== '' && <Text style={styles.note}>{product.subtitle}</Text>}
          <VariantNote goods={item} />
          <Text style={styles.price}>{inRupiah(price)}</Text>
          <Text style={[styles.note, lack && styles.missing]}>{lack || t('inStock')}</Text>
          <Text style={styles.note}>
            {isMinimart ? `${t('pickupAddress')}: ${pickUpText(item)}` : `${t('shippedFrom')} ${shop.name}`}
          </Text>
        </View>
      </View>
      {isUnclear && (
        <View style={styles.unclear}>
          <Icon name="clock-outline" size={20} color={color.pending} />
          <Text style={styles.reason}>{w('orderUnclear')}</Text>
        </View>
      )}
      {isMinimart && (
        <View style={styles.delivery}>
          <Text style={styles.note}>Shipping</Text>
          <View style={styles.choice}>
            <Choice
              label="Shipping"
              placeholder="Select shipping method"
              options={deliveriesOf(item)}
              value={delivery}
              onChoose={chosen => chooseDelivery(item, chosen)}
            />
          </View>
        </View>
      )}
      <View style={styles.buttons}>
        {step('-', 'remove')}
        <Text style={styles.quantity}>{quantity}</Text>
        {step('+', 'add')}
        <Button title={t('delete')} look="outlined" isSmall onPress={() => run('delete', item)} style={styles.word} />
        <Button
          title={t('saveForLater')}
          look="outlined"
          isSmall
          onPress={() => run('saveForLater', item)}
          style={styles.word}
        />
      </View>
    </View>
  );
}

/**
 * `texts` takes the width beside the 90 wide picture, so long titles wrap instead of running out
 * of the row. The minimum width of `quantity` keeps "+" from shifting with small changes in the
 * number's width.
 */
const styles = StyleSheet.create({
  row: {
    gap: space.m,
    padding: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.line,
    backgroundColor: color.surface,
  },
  goods: { flexDirection: 'row', gap: space.m },
  picture: { width: 90, height: 90, borderRadius: radius.s },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  note: { ...type.label, color: color.muted },
  price: { ...type.body, fontWeight: '600', color: color.danger },
  missing: { color: color.danger },
  unclear: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderRadius: radius.s,
    backgroundColor: color.pendingGround,
  },
  reason: { ...type.label, flex: 1, color: color.text },
  delivery: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  choice: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  step: { minWidth: 36 },
  /** All four buttons have to stand side by side. */
  word: { paddingHorizontal: space.s },
  quantity: { ...type.body, minWidth: 24, textAlign: 'center', color: color.text },
});
