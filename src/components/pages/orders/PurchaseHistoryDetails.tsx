/*
 * Shows one ordered item with its address and price summary, and carries out what its buyer or
 * seller may do with it. Order and item arrive whole in the route parameters, so the page loads
 * nothing and does not redraw itself after a change; it closes or calls `getData` instead. The
 * route's title selects the set of actions, and `buttons` gives an action its text and function.
 * Chat, delivery and receipt run inside `busy`, which drives the loading overlay.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import type { Address } from '@/components/organism/addresses/address';
import { Button } from '@/components/organism/Button';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { askBuyer } from '@/components/organism/orders/chats';
import { type ItemAction, itemActions } from '@/components/organism/orders/itemActions';
import { openReview } from '@/components/organism/orders/openReview';
import { addressLine, isCash, type Order, type OrderItem } from '@/components/organism/orders/order';
import {
  changeOrder,
  confirmReceipt,
  deliver,
  isDelivered,
  tellRefused,
} from '@/components/organism/orders/orderActions';
import { SummaryRow } from '@/components/organism/SummaryRow';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';

export type ItemPageParams = {
  /**
   * This is the whole order, while `product` is the single item in it; the component renames them
   * to `order` and `item`.
   */
  item: Order;
  product: OrderItem;
  /** Tells who the user is: the buyer ("Purchase Details") or the seller ("Order details"). */
  title: 'Purchase Details' | 'Order details';
  /** The half of the market. */
  from: string;
  shopType?: string;
  /** Called after a change, so that the page before loads again. */
  getData?: () => void;
};

/** One item of an order, for its buyer or its seller. */
export function PurchaseHistoryDetails({ route }: ScreenProps<'PurchaseHistoryDetails'>) {
  const page = usePage();
  const { item: order, product: item, title, from, getData } = route.params;
  // Price and quantity are shown as text, not multiplied: a price of 5000 and a quantity of 2 read
  // "5000 * 2(qty)". The total below them is that of the whole order.
  const { product, status, price, quantity } = item;
  const t = useText('MarketPlaceHome');
  const { isBusy, busy } = useBusy();
  // Depends on the exact string, so a translated or reworded title would turn the seller's page
  // into the buyer's.
  const isSeller = title === 'Order details';

  // Goes on only if `isDelivered` resolves to something truthy. The page closes on `done` alone;
  // after any other outcome `tellRefused` takes over and the page stays open.
  async function tellDelivered() {
    if (!(await isDelivered(item))) return;
    const end = await deliver({ orderId: order._id, itemId: item._id });
    if (end.is === 'done') page.close();
    else tellRefused(end);
  }
  // Serves answers that come late, for both kinds of calls below. They may concern another item,
  // so the id is compared first, and only a match closes this page.
  const leaveIfOver = ({ itemId }: { itemId?: string }) => {
    if (itemId === item._id) page.close();
  };
  useArrivedLate(deliver, leaveIfOver);
  useArrivedLate(changeOrder, leaveIfOver);

  // Without a text from `confirmReceipt` the page stays open and merely has the page before load
  // again. With one, a cash order shows that text and any other order shows "Status updated". The
  // notice is not awaited, so closing does not wait for it.
  async function receive() {
    const said = await confirmReceipt(order, item);
    if (!said) return getData?.();
    alert('Success', isCash(order) ? said : 'Status updated');
    page.close(2);
  }

  // The status is tested on the press, so a button shown before delivery explains itself instead
  // of opening the form.
  const review = () => {
    if (status === 'delivered') openReview(order, item);
    else alert('', 'Please wait until the order is delivered');
  };

  /** The text of the seller's button. It only does something while the goods are on their way. */
  const delivery = status === 'delivered' ? 'delivered' : status === 'cancelled' ? 'orderCancel' : 'notDelivered';
  // Partial because an action may have no button here, as with `cancel`. For the seller's button,
  // any status besides `delivered` and `cancelled` counts as not delivered: `new` gives the text
  // for `notDelivered`, and a press starts `tellDelivered`.
  const buttons: Partial<Record<ItemAction, { title: string; run: () => unknown }>> = {
    askBuyer: { title: 'Chat', run: () => busy(() => askBuyer(order), 'chat') },
    deliver: { title: t(delivery), run: () => delivery === 'notDelivered' && busy(tellDelivered) },
    review: { title: t('submitReview'), run: review },
    receive: { title: t('iHaveReceived'), run: () => busy(receive) },
  };
  // For the mall the address belongs to the order, otherwise to the item. If it is absent, the
  // whole block is left out. The block's title and `beforePostal` hang on the same test and have
  // to change along with it.
  const address = from === 'mall' ? order.address : item.pickUpAddress;

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.line}>
        <ProductPicture product={product} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {product.title}
          </Text>
          <VariantNote goods={item} />
          <Text style={styles.small}>{product.category}</Text>
          <Text style={styles.small}>{`Product From: ${item.productsFrom}`}</Text>
          {order.paymentMode !== '' && <Text style={styles.small}>{`Payment Mode: ${order.paymentMode}`}</Text>}
        </View>
      </View>
      {address && (
        <AddressBlock
          title={t(from === 'mall' ? 'shippingAddress' : 'pickupAddress')}
          address={address}
          beforePostal={from === 'mall' ? ' ' : '-'}
        />
      )}
      <View style={styles.block}>
        <Text role="heading" style={styles.heading}>
          {t('purchaseSummary')}
        </Text>
        <SummaryRow title={t('priceOfGoods')} value={`${price} * ${quantity}(qty) `} />
        <SummaryRow isTotal title={t('total')} value={grouped(order.totalPrice)} />
      </View>
      {itemActions(order, item, isSeller ? 'seller' : 'buyerDetails').map(action => {
        // Undefined for an action without an entry, for which React draws nothing. The buttons
        // keep the order that `itemActions` gives.
        const button = buttons[action];
        return button && <Button key={action} title={button.title} onPress={() => void button.run()} />;
      })}
      <ModaLoading isVisible={isBusy} desc="Please wait..." />
    </ScrollView>
  );
}

/**
 * `beforePostal` is handed on to `addressLine`: a space for the mall, a hyphen otherwise.
 */
type BlockProps = { title: string; address: Address; beforePostal: string };

/**
 * An empty `fullName` hides the address line, phone and email too, leaving the heading alone.
 */
function AddressBlock({ title, address, beforePostal }: BlockProps) {
  const { fullName, phone, email } = address;
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      {fullName !== '' && (
        <View>
          <Text style={styles.name}>{fullName}</Text>
          <Text style={styles.text}>{addressLine(address, beforePostal)}</Text>
          <Text style={styles.small}>{phone}</Text>
          <Text style={styles.small}>{email}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.m, padding: space.l, paddingBottom: space.xxl },
  line: { flexDirection: 'row', gap: space.m },
  picture: { width: 80, height: 100, borderRadius: radius.s },
  texts: { flex: 1, gap: 2 },
  block: { gap: space.s, paddingTop: space.m, borderTopWidth: 1, borderTopColor: color.line },
  heading: { ...type.heading, color: color.text },
  name: { ...type.body, fontWeight: '700', color: color.text },
  text: { ...type.body, color: color.text },
  small: { ...type.label, color: color.muted },
});
