/*
 * Shows a seller's received orders as a paged list with one card per item, and lets the seller
 * accept or decline an offer. A press on a button asks for confirmation, sends the decision, reads
 * the same order again and puts the fresh copy into the list before any message appears. The
 * order's `_id` ties these steps together: it names the order in the requests, finds the row to
 * replace and marks the order as busy. News of changed orders and visits to the page also bring
 * the list up to date.
 */
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { messageOf } from '@/api/call';
import { refusalText } from '@/api/tellFailure';
import { EmptyState } from '@/components/organism/EmptyState';
import { Image } from '@/components/organism/Image';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { goodsName } from '@/components/organism/market/items';
import { ProductCard } from '@/components/organism/market/ProductCard';
import { ProductRow } from '@/components/organism/market/ProductRow';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { type ItemAction, itemActions, stampOf } from '@/components/organism/orders/itemActions';
import type { Order, OrderItem } from '@/components/organism/orders/order';
import { UPDATED } from '@/components/organism/orders/orderActions';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useNewsInFront } from '@/components/organism/useNewsInFront';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { type Decision, decideOffer, orderNow, receivedPages } from './received';
import { words } from './words';

const warning = require('@/resource/icons/error_yellow.png');

/** The orders and price offers that the user's shop has received. */
export function OrderRecieved() {
  const t = useText('MarketPlaceHome');
  const hasShop = useAppSelector(({ userData }) => userData.shopToken !== '');
  // The list has a component of its own so that its hooks, and the requests behind them, don't run
  // for a user without a shop.
  return hasShop ? <Received /> : <EmptyState title={t('notMerchant')} image={warning} />;
}

/**
 * Shown when the service gave no better reason, and handed to `refusalText` as its second
 * argument.
 */
const failed = 'Something went wrong';

/**
 * An action without an entry here gets no button. The key is the action's name in the app,
 * `decision` is what the service is sent, and the two can differ: 'decline' goes out as 'reject'.
 * `question` picks the text of the confirmation.
 */
const decisions: Partial<
  Record<ItemAction, { title: string; tint: string; decision: Decision; question: keyof typeof words }>
> = {
  accept: { title: 'Accept', tint: '#1b7a3d', decision: 'accept', question: 'sell' },
  decline: { title: 'Decline', tint: color.danger, decision: 'reject', question: 'turnDown' },
};

function Received() {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const page = usePage();
  const list = usePagedList(receivedPages);
  const { busyWith, busy } = useBusy();
  // Shared by three callers: news of a changed order, a decision that didn't end as 'done', and
  // the details page, which gets it as `getData`.
  const renew = () => void list.renew();
  useNewsInFront(orderChanged, renew);
  useOnVisit(() => void list.visit());

  /** Sends the decision, and then reads the order again: it tells how things are, whatever the answer was. */
  const decideNow = async (order: Order, decision: Decision) => {
    // Found by identity before anything is awaited, so that the decision and the reading
    // afterwards are given the same place.
    const place = list.items.indexOf(order);
    const end = await decideOffer({ orderId: order._id, status: decision, place });
    // Without a fresh order the row stays as it was.
    const now = await orderNow(order._id, place).catch(unlessLeft);
    if (now) list.change(order._id, () => now);
    if (end.is !== 'unclear') {
      // If the service gave no message, the decision counts as failed, unless the order itself shows it.
      const success = end.is === 'done' && (end.reply ? messageOf(end.reply) : UPDATED);
      // Counts only while `success` is empty. A refusal brings its own text, while a 'done' whose
      // reply has no message falls back to `failed`. An 'unclear' end never gets here: it shows no
      // alert, and the list just loads again.
      const why = end.is === 'refused' ? refusalText(end, failed) : failed;
      await (success ? alert('Success', success, 'Okay') : alert('Error', why, 'Okay'));
    }
    // A decision that was made is told to all lists of orders. After any other end, only this list loads again.
    if (end.is !== 'done') renew();
  };
  // The empty array makes `flatMap` leave an action out. If `itemActions` gives 'accept' and one
  // action that `decisions` lacks, the result is a single button.
  const buttonsOf = (order: Order, item: OrderItem) =>
    itemActions(order, item, 'sellerList').flatMap(action => {
      const button = decisions[action];
      if (!button) return [];
      const text = w(button.question, {
        title: inSentence(goodsName(item)),
        buyer: inSentence(order.user.name),
        price: inRupiah(item.price),
      });
      // The question is part of the work given to `busy`, not a step before it. Answering no ends
      // that work without a request.
      const decide = async () => {
        if (await page.ask({ text, yes: w('yes'), no: w('no') })) await decideNow(order, button.decision);
      };
      // The key is the order and not the item, because a decision is sent for the whole order. Of
      // an order with two items, both cards therefore show their buttons as busy.
      const run = () => busy(decide, order._id);
      return { ...button, isBusy: busyWith.includes(order._id), run };
    });
  const open = (order: Order, item: OrderItem) =>
    openPage('PurchaseHistoryDetails', {
      item: order,
      product: item,
      title: 'Order details',
      getData: renew,
      from: item.productsFrom,
    });

  // A row of the list is an order, not a card: an order with three items gives three cards, and
  // one without items gives none.
  return (
    <PagedList
      list={list}
      onEndReachedThreshold={0.8}
      empty={<EmptyState title={t('noOrder')} image={warning} />}
      row={order => (
        <>
          {order.items.map(item => (
            <ProductCard key={item._id} buttons={buttonsOf(order, item)}>
              <ReceivedItem order={order} item={item} onPress={() => open(order, item)} />
            </ProductCard>
          ))}
        </>
      )}
    />
  );
}

/**
 * Keyed by what `stampOf` returns. 'pending' has no picture here and is sorted out before the
 * lookup. `says` is the text for screen readers.
 */
const stamps = {
  cancel: { image: require('@/resource/icons/cancel.png'), says: 'cancelled' },
  delivered: { image: require('@/resource/icons/delivered.png'), says: 'delivered' },
};

/**
 * Handed to `ProductRow` only when a stamp is shown. The stamp lies over the row and is 70 wide,
 * so look at both numbers when changing one.
 */
const BESIDE_STAMP = 66;

/**
 * The stamp is a sibling after the row, not a child of it, so it is drawn on top of the row's
 * lower right corner.
 */
function ReceivedItem({ order, item, onPress }: { order: Order; item: OrderItem; onPress: () => void }) {
  const stamp = stampOf(order, item);
  const shown = stamp && stamp !== 'pending' ? stamps[stamp] : undefined;
  return (
    <View>
      <ProductRow
        product={item.product}
        look="favourite"
        price={inRupiah(item.price)}
        onPress={onPress}
        free={shown && BESIDE_STAMP}
      >
        <VariantNote goods={item} />
        <Text numberOfLines={1} style={styles.buyer}>{`Order given by: ${order.user.name}`}</Text>
        {order.status === 'failed' && <Text style={styles.failed}>Failed</Text>}
      </ProductRow>
      {shown && <Image source={shown.image} alt={shown.says} resizeMode="contain" style={styles.stamp} />}
    </View>
  );
}

/**
 * `pointerEvents: 'none'` lets a press on the stamp reach the row below, which opens the order.
 */
const styles = StyleSheet.create({
  buyer: { ...type.label, color: color.muted },
  failed: { ...type.label, color: color.danger },
  stamp: { position: 'absolute', right: space.s, bottom: space.s, width: 70, height: 70, pointerEvents: 'none' },
});
