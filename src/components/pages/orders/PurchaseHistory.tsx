/*
 * Lists the items a buyer has ordered, page by page, and lets the buyer open one or cancel it
 * where `itemActions` offers that. The rows come from `itemPages`, narrowed to the half of the
 * market that the route names. The list is refreshed by news of changed orders, by visits to the
 * page and by the callback handed to the details page. Cancelling runs inside `busy`, whose flag
 * shows the loading overlay.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/organism/EmptyState';
import { Image } from '@/components/organism/Image';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { itemActions, type Stamp, stampOf } from '@/components/organism/orders/itemActions';
import { cancelItem, cancelQuestion, tellRefused } from '@/components/organism/orders/orderActions';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useNewsInFront } from '@/components/organism/useNewsInFront';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { itemPages, type OrderRow } from './orderPages';
import { words } from './words';

/** The items that the buyer has ordered in one half of the market. */
export function PurchaseHistory({ route }: ScreenProps<'PurchaseHistory'>) {
  const page = usePage();
  const { from } = route.params;
  const t = useText('MarketPlaceHome');
  // One row stands for one item, so an order with three items gives three rows that hold the same
  // order.
  const items = usePagedList(itemPages(from));
  // One flag serves all rows: a cancellation started from any of them shows the same overlay.
  const { isBusy, busy } = useBusy();
  // Used twice: for news of changed orders and, as `getData`, by the details page, so that a
  // change made there can load this list again.
  const reload = () => void items.renew();
  useNewsInFront(orderChanged, reload);
  useOnVisit(() => void items.visit());

  // Ends without a call when the buyer declines the question. After a success it only tells the
  // buyer and does not reload the list itself; that is left to the refresh hooks above. Any
  // outcome other than `done` goes to `tellRefused`.
  async function cancel({ order, item }: OrderRow) {
    if (!(await page.ask(cancelQuestion(order, item)))) return;
    const outcome = await cancelItem(order, item);
    if (outcome.is === 'done') await alert(t('success'), t('orderSuccess'));
    else tellRefused(outcome);
  }
  // Runs for whatever action of the `buyerList` set is not `cancel`, so a further action added to
  // that set would appear as an Info button until it gets a branch of its own.
  const explain = () =>
    alert('Info', 'Once the seller approves your bidding price the order will get placed automatically.', 'Okay');
  // Mind the parameter names: `item` carries the whole order and `product` the ordered item. The
  // title is more than a heading, since the details page tells the buyer from the seller by it.
  const open = ({ order, item }: OrderRow) =>
    openPage('PurchaseHistoryDetails', {
      getData: reload,
      item: order,
      product: item,
      title: 'Purchase Details',
      from,
      shopType: item.shop_account_type,
    });

  return (
    <View style={styles.page}>
      <PagedList
        list={items}
        empty={<EmptyState title={t('noHistory')} image={require('@/resource/icons/error_yellow.png')} />}
        row={row => (
          <View style={styles.row}>
            <ItemRow row={row} onPress={() => open(row)} />
            {row.item.status === 'new' && (
              <View style={styles.actions}>
                {itemActions(row.order, row.item, 'buyerList').map(action =>
                  action === 'cancel' ? (
                    <ActionButton
                      key={action}
                      title={t('cancel')}
                      ink={color.danger}
                      run={() => void busy(() => cancel(row))}
                    />
                  ) : (
                    <ActionButton key={action} title="Info" ink={INFO} run={() => void explain()} />
                  ),
                )}
              </View>
            )}
          </View>
        )}
      />
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

/**
 * Takes an equal share of the row's width through `flex: 1`, so a lone button fills it and two
 * take half each.
 */
const ActionButton = ({ title, ink, run }: { title: string; ink: string; run: () => void }) => (
  <Pressable role="button" onPress={run} style={styles.action}>
    <Text style={[styles.actionText, { color: ink }]}>{title}</Text>
  </Pressable>
);

/**
 * `satisfies` makes the type check fail when a `Stamp` has no entry here, while `as const` keeps
 * each `says` as a literal key that the translator accepts.
 */
const stamps = {
  cancel: { image: require('@/resource/icons/cancel.png'), says: 'cancelled' },
  delivered: { image: require('@/resource/icons/delivered.png'), says: 'delivered' },
  pending: { image: require('@/resource/icons/pending.png'), says: 'pending' },
} as const satisfies Record<Stamp, { image: unknown; says: keyof typeof words }>;

/**
 * Draws the part of a row that opens the details. `stampOf` may give no stamp; then no picture is
 * drawn and the texts take the freed width. "Failed" follows the status of the order, not of the
 * item, so each listed item of a failed order shows it.
 */
function ItemRow({ row: { order, item }, onPress }: { row: OrderRow; onPress: () => void }) {
  const t = useWords(words);
  const { product, price } = item;
  const stamp = stampOf(order, item);
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.line, pressed && styles.pressed]}>
      <ProductPicture product={product} style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {product.title}
        </Text>
        <VariantNote goods={item} />
        <Text numberOfLines={1} style={styles.small}>
          {product.category}
        </Text>
        <Text style={styles.price}>{inRupiah(price)}</Text>
        {order.status === 'failed' && <Text style={styles.failed}>Failed</Text>}
      </View>
      {stamp && (
        <Image
          source={stamps[stamp].image}
          alt={t(stamps[stamp].says)}
          resizeMode="contain"
          style={[styles.stamp, stamp === 'cancel' && styles.tilted]}
        />
      )}
    </Pressable>
  );
}

const INFO = '#1f5fb5';

/**
 * `line` and `actions` are siblings inside `row`, not nested, so pressing an action button does
 * not open the details as well.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  row: { borderBottomWidth: 1, borderBottomColor: color.line },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  pressed: { opacity: 0.65 },
  picture: { width: 70, height: 70 },
  texts: { flex: 1 },
  name: { ...type.body, color: color.text },
  small: { ...type.label, color: color.muted },
  price: { ...type.body, fontWeight: '700', color: color.text },
  failed: { ...type.label, color: color.danger },
  stamp: { width: 64, height: 64 },
  tilted: { transform: [{ rotate: '-40deg' }] },
  actions: { flexDirection: 'row', marginHorizontal: space.m, borderTopWidth: 1, borderTopColor: color.line },
  action: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  actionText: { ...type.body, fontWeight: '600' },
});
