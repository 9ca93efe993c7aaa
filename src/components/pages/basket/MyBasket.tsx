/*
 * Shows the items of one half of the cart, with recommended products below them and a footer that
 * leads to the checkout. The rows come from the cart's own store through `useCartItems`, while the
 * request for the cart just tells whether loading is under way, done or failed. Each visit asks
 * for the cart and the recommendations again and looks up payments. Changes go from a row through
 * `run` of `useBasketActions`, and the way to the checkout is barred as long as an item is out of
 * stock or short.
 */
import { FlashList } from '@shopify/flash-list';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { tellFailure } from '@/api/tellFailure';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { lackOf } from '@/components/organism/checkout/purchase';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useHasMoved } from '@/components/organism/loading/useHasMoved';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { readCart, useCartItems } from '@/components/organism/market/cart';
import { askRecommended, readProducts } from '@/components/organism/market/catalogue';
import { deliveryOf, useDeliveries } from '@/components/organism/market/deliveries';
import { type Half, halves } from '@/components/organism/market/halves';
import { isOutOfStock, tooFew, totalOf } from '@/components/organism/market/items';
import { ProductStrip } from '@/components/organism/market/ProductStrip';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { useLookAgain } from '@/components/organism/useLookAgain';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { lookUnlessPaying } from '@/components/organism/wallet/payments/pay';
import { useUnclearItems } from '@/components/organism/wallet/payments/unclearItems';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { BasketItemRow } from './BasketItemRow';
import { useBasketActions } from './useBasketActions';

/** One half of the cart: its items, their number, and the way to pay for them. */
export function MyBasket({ route }: { route: { params: { from: Half } } }) {
  const { from } = route.params;
  const t = useText('MarketPlaceHome');
  // The rows are drawn from this list and not from the reply below, whose data is a mere `true`.
  const items = useCartItems(from);
  const deliveries = useDeliveries();
  const unclear = useUnclearItems();
  const { isBusy, run } = useBasketActions(from);
  const cart = useReply(async signal => {
    // With items on the page a failure needs a notice, because the list's failure view takes the
    // place of rows and so can't appear beside them. A request that was aborted is no failure to
    // tell.
    await readCart(signal).catch(error => {
      // An empty page says so itself.
      if (!signal.aborted && items.length > 0) tellFailure({ is: 'unclear' });
      // Thrown on, so that `useReply` learns of the failure too. Swallowed here, it would end in
      // `true` and count as a loaded cart.
      throw error;
    });
    // Marks that the cart has been read; `isFirst` below depends on this being truthy.
    return true;
  });
  // Takes two steps in one reply: the answer to the request is turned into products before it
  // counts as data. Until then, or after a failure without data, the strip gets an empty list.
  const recommended = useReply(async signal => readProducts(await askRecommended(from, signal)));
  // Another page or another phone may have changed the cart.
  useOnVisit(() => {
    // Not awaited: the reloads below don't depend on how the payments stand.
    void lookUnlessPaying();
    // A part that is still loading is left alone, so the first visit doesn't start again what
    // mounting has just started.
    for (const part of [cart, recommended]) if (!part.isLoading) part.reload();
  });
  // The condition holds while at least one item belongs to an order whose end isn't known.
  useLookAgain(unclear.size > 0, lookUnlessPaying);
  // The empty list of dependencies ties the event to mounting, so coming back to a page that
  // stayed mounted doesn't report it again.
  useEffect(() => reportEvent('open_zazeziru_cart'), []);
  // Also decides whether the footer is there at all: at 0, as for an empty cart, there is no
  // button to pay.
  const total = totalOf(items);

  // Checks before leaving, in this order: an item out of stock hides the message about short ones,
  // so the user meets one kind of problem at a time. Short items are told together, one per line:
  // if `lackOf` gives a text for two items out of three, `flatMap` drops the third and the notice
  // has two lines. A single bad item holds back the whole half.
  const pay = () => {
    if (items.some(isOutOfStock)) alert('', 'One of your items is out of stock, please remove it to continue');
    else if (items.some(tooFew)) alert('', items.flatMap(item => lackOf(item) ?? []).join('\n'));
    else openPage(halves[from].checkout);
  };

  // True as well when a retry runs after a failed first load, since there is still no data then.
  // Meanwhile the list is kept empty, even if the store already has items, and shows the waiting
  // sign.
  const isFirst = cart.isLoading && !cart.data;
  // New rows above the recommended products move them too.
  const hasMoved = useHasMoved([...items.map(({ _id }) => _id), 'recommended'], String(isFirst));
  // While things have just moved, the list takes no touches, so a tap can't land on something that
  // slid under the finger. The empty list has three faces, tested in order: waiting, failed, and
  // truly empty. `useLate` near the end is a hook called inside the markup, so that element must
  // not move into a condition such as the footer's.
  return (
    <View style={styles.page}>
      <FlashList
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ pointerEvents: hasMoved ? 'none' : 'auto' }}
        data={isFirst ? [] : items}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => (
          <BasketItemRow
            item={item}
            from={from}
            delivery={deliveryOf(item, deliveries)}
            run={run}
            isUnclear={unclear.has(item._id)}
          />
        )}
        ListEmptyComponent={
          isFirst ? (
            <Waiting />
          ) : cart.hasFailed ? (
            <LoadFailure ground="light" onRetry={cart.reload} />
          ) : (
            <Text style={styles.empty}>Cart is empty.</Text>
          )
        }
        ListFooterComponent={
          // Not before the items: they would push the products down.
          isFirst ? null : (
            <ProductStrip title={t('recommended')} productList={recommended.data ?? []} productsFrom={from} />
          )
        }
      />
      {total > 0 && (
        <View style={styles.footer}>
          <Text style={styles.subtotal}>
            {`${t('subTotal')} (${items.length} ${t(items.length > 1 ? 'items' : 'item')}):`}
            <Text style={styles.total}>{inRupiah(total, 'Rp. ')}</Text>
          </Text>
          <Button title={t('goToPayment')} onPress={pay} />
        </View>
      )}
      {/* Late enough for quick taps on "+" and "-". */}
      <ModaLoading isVisible={useLate(isBusy, 1000)} desc="Loading..." />
    </View>
  );
}

/**
 * `page` fills the screen, which lets the list take the height that the footer leaves.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  empty: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
  footer: {
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.line,
  },
  subtotal: { ...type.body, color: color.text },
  total: { fontWeight: '700', color: color.danger },
});
