/*
 * Shows one order to its buyer and lets them act on it: confirm receipt, review, track, write to
 * the seller or cancel. The order is loaded by its id, and itemActions decides which buttons an
 * item gets. Confirming and cancelling end the same way, with a message, a call back to the
 * history and the closing of the page. When either fails, the page stays open.
 */
import { StyleSheet, View } from 'react-native';
import { call, messageOf } from '@/api/call';
import { at, record } from '@/api/read';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Waiting } from '@/components/Layout/Waiting';
import type { Address } from '@/components/organism/addresses/address';
import { Button } from '@/components/organism/Button';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { askSeller } from '@/components/organism/orders/chats';
import { type ItemAction, itemActions } from '@/components/organism/orders/itemActions';
import { loadOrder } from '@/components/organism/orders/loadOrder';
import { openReview } from '@/components/organism/orders/openReview';
import {
  addressLine,
  dateText,
  isCash,
  MOMENT_FORM,
  type Order,
  type OrderItem,
  priceLine,
  statusLabel,
} from '@/components/organism/orders/order';
import { cancelOrder, cancelQuestion, confirmReceipt, tellRefused } from '@/components/organism/orders/orderActions';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { SummaryRow } from '@/components/organism/SummaryRow';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useNewsInFront } from '@/components/organism/useNewsInFront';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { StatusChip } from './StatusChip';

/**
 * The history passes a whole order here, but the type asks for no more than the id, so other
 * callers can open the page with just that.
 */
export type OrderPageParams = {
  /** The order. Only its id is used. */
  item: { _id: string };
  title: string;
  /** Called after a change, so that the history loads again. */
  pageLimitDetails?: () => void;
};

/**
 * Said when the call for the tracking fails altogether. If there is a reply, its own message is
 * shown.
 */
const NO_ANSWER = 'Something went wrong...please try again';

/** A whole order, for its buyer. */
export function MallPurchaseHistryItem({ route }: ScreenProps<'MallPurchaseHistryItem'>) {
  const page = usePage();
  const { item, pageLimitDetails } = route.params;
  const t = useText('MarketPlaceHome');
  // The second argument names what is loaded, so the reply belongs to this order's id.
  const { data: order, hasFailed, isLoading, reload } = useReply(signal => loadOrder(item._id, signal), item._id);
  const { isBusy, busy } = useBusy();
  // Does nothing until there is an order. Before that the first load is still under way, or has
  // failed and offers its own retry.
  const renew = () => void (order && reload());
  useNewsInFront(orderChanged, renew);
  useOnVisit(renew);

  // The order of steps matters: the message is awaited first, then the history is told to load
  // again, and the page closes last. Closing first would take the page away from under its
  // message.
  const leave = async (title: string, said: string) => {
    await alert(title, said, 'Okay');
    // Optional, since the page can be opened from places that have no list to renew.
    pageLimitDetails?.();
    page.close();
  };

  // The item here is the one whose button was pressed, not the one from the route.
  async function receive(item: OrderItem) {
    // confirmReceipt gives the text to show on success. Without a text the page stays and loads
    // the order again, so that the buttons fit its present state.
    const said = order && (await confirmReceipt(order, item));
    if (said) await leave('Success', said);
    else reload();
  }

  async function track({ refno }: OrderItem) {
    // A failed call becomes undefined, which keeps it apart from a reply that says no.
    const reply = await call('market.orderTarcking', { body: { refno } }).catch(() => undefined);
    // Three ways out: success true opens the tracking with the reply's detail, no reply gives the
    // general message, and any other reply shows what it says itself.
    if (at(reply, 'success') === true) page.open('OrderTracking', { item: record(at(reply, 'detail')) });
    else if (reply === undefined) alert(NO_ANSWER);
    else alert('Message', messageOf(reply));
  }

  // The order is checked again although the button appears only with one, because the check
  // further down doesn't count inside this function.
  async function cancel() {
    // Nothing is sent unless the buyer says yes to the question, whose words depend on the order.
    if (!order || !(await page.ask(cancelQuestion(order)))) return;
    const outcome = await cancelOrder(order);
    // A reply without a message of its own falls back to the translated text, so the alert is not
    // empty.
    if (outcome.is === 'done') await leave(t('success'), messageOf(outcome.reply) || t('orderSuccess'));
    else tellRefused(outcome);
  }

  // A failure shows only while nothing is loading, so pressing retry brings the waiting view back.
  // Once there is an order it stays on the screen, even if a later load fails.
  if (!order) return hasFailed && !isLoading ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;

  // What the buttons say and do, by action. It is partial: an action of itemActions without an
  // entry here gets no button. It stands below the check above, so order is certain to be there.
  const buttons: Partial<Record<ItemAction, { title: string; run: (item: OrderItem) => unknown }>> = {
    receive: { title: 'Confirm Received', run: item => busy(() => receive(item)) },
    review: {
      title: t('submitReview'),
      // The review gets reload, so that it can have this page load the order again.
      run: item => openReview(order, item, { fromScreen: 'historyDetails', getOrderDetails: reload }),
    },
    track: { title: 'Track', run: item => busy(() => track(item)) },
    askSeller: { title: 'Ask Seller', run: item => busy(() => askSeller(order, item), 'chat') },
  };

  // Amounts of 0 get no row, so an order with free shipping shows no shipping cost. The total is
  // always shown and comes from the order; it is not added up here. The cancel button needs both
  // the order's own mark and a status other than failed or cancelled.
  return (
    <RefreshScroll onRefresh={reload} style={styles.page} contentContainerStyle={styles.content}>
      {order.items.map(item => (
        <ItemCard key={item._id} order={order} item={item}>
          {itemActions(order, item, 'buyer').map((action, place) => {
            const button = buttons[action];
            // Only a receive in first place is filled. With receive and track, the first is filled
            // and the second outlined; if track came first, both would be outlined.
            const look = place === 0 && action === 'receive' ? 'filled' : 'outlined';
            return (
              button && (
                <Button key={action} isSmall look={look} title={button.title} onPress={() => button.run(item)} />
              )
            );
          })}
        </ItemCard>
      ))}
      <StatusCard order={order} />
      <View style={styles.card}>
        <Text role="heading" style={styles.heading}>
          Purchase Summary
        </Text>
        {order.price > 0 && <SummaryRow title="Purchase Summary" value={priceLine(order.price)} />}
        {order.adminFees > 0 && <SummaryRow title={t('administrativeCost')} value={priceLine(order.adminFees)} />}
        {order.totalServicePrice > 0 && <SummaryRow title="Shipping Cost" value={priceLine(order.totalServicePrice)} />}
        <SummaryRow isTotal title="Total" value={priceLine(order.totalPrice)} />
      </View>
      {order.showCancelButton && !['failed', 'cancelled'].includes(order.status) && (
        <Button title={t('cancel')} look="outlined" tint={color.danger} onPress={() => void busy(cancel)} />
      )}
      <ModaLoading isVisible={isBusy} desc="Please wait..." />
    </RefreshScroll>
  );
}

/**
 * One item with its seller, price and buttons, which come in as children. The price is for this
 * item alone: 3 pieces at 20000 give 60000, without fees or shipping.
 */
function ItemCard({ order, item, children }: { order: Order; item: OrderItem; children: React.ReactNode }) {
  const { status, product, quantity, price, shop, pickUpAddress } = item;
  // Empty for any status but delivered, which leaves the line out. Unlike the history's card, it
  // uses the form MOMENT_FORM.
  const completed = status === 'delivered' ? dateText(item.autoCompleteDate, MOMENT_FORM) : '';
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={styles.small}>Status: </Text>
        <StatusChip status={status} label={statusLabel(status)} />
      </View>
      {completed !== '' && <Text style={styles.small}>{`auto complete at: ${completed}`}</Text>}
      <View style={styles.line}>
        <ProductPicture product={product} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {product.title}
          </Text>
          <VariantNote goods={item} />
          <Text style={styles.small}>{`${quantity} pcs`}</Text>
        </View>
      </View>
      <SummaryRow title="Seller:" value={shop.name} />
      <SummaryRow title="Total Price:" value={priceLine(price * quantity)} />
      {isCash(order) && pickUpAddress && <AddressBox title="Pickup Address" address={pickUpAddress} />}
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

/**
 * What holds for the whole order. The shipping method and address appear only if the order isn't
 * cash; for a cash order the items show their pickup addresses instead.
 */
function StatusCard({ order }: { order: Order }) {
  const { createdAt, paymentMode, address } = order;
  // A date that gives an empty text gets no row, so there is no title without a value.
  const ordered = dateText(createdAt, MOMENT_FORM);
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        Status
      </Text>
      {ordered !== '' && <SummaryRow title="Order Date:" value={ordered} />}
      {!isCash(order) && <SummaryRow title="Shipping Method:" value="NCS" />}
      {paymentMode !== '' && <SummaryRow title="Payment Method:" value={paymentMode} />}
      {!isCash(order) && address && <AddressBox title="Shipping Address" address={address} />}
    </View>
  );
}

/**
 * Used for pickup and shipping alike. Callers check first that there is an address.
 */
function AddressBox({ title, address }: { title: string; address: Address }) {
  return (
    <View style={styles.texts}>
      <Text style={styles.heading}>{title}</Text>
      <View style={styles.box}>
        <Text style={styles.name}>{address.fullName}</Text>
        <Text style={styles.small}>{addressLine(address)}</Text>
      </View>
    </View>
  );
}

/**
 * The buttons wrap, so an item with several actions stays within its card on a narrow screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  content: { gap: space.m, padding: space.m, paddingBottom: space.xxl },
  card: { gap: space.s, padding: space.m, borderRadius: radius.m, backgroundColor: color.surface },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  texts: { flex: 1, gap: space.xs },
  picture: { width: 80, height: 80, borderRadius: radius.s },
  heading: { ...type.body, fontWeight: '700', color: color.text },
  name: { ...type.body, fontWeight: '600', color: color.text },
  small: { ...type.label, color: color.muted },
  box: { padding: space.m, borderWidth: 1, borderColor: color.line, borderRadius: radius.s },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
});
