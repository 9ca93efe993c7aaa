/*
 * Lists a buyer's orders for the part of the market named in the route, with a search by name or
 * by status. The full list stays in place while a search covers it, and the search has a list of
 * its own. Both draw the same cards, and a tap on one opens the whole order. That page gets a
 * function with which it can end the search and load the full list again.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { EmptyState } from '@/components/organism/EmptyState';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { VariantNote } from '@/components/organism/market/VariantNote';
import { DAY_FORM, dateText, MOMENT_FORM, priceLine, statusLabel } from '@/components/organism/orders/order';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { PopupMenu } from '@/components/organism/PopupMenu';
import { Text } from '@/components/organism/Text';
import { useNewsInFront } from '@/components/organism/useNewsInFront';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { type OrderRow, orderPages, type Sought } from './orderPages';
import { StatusChip } from './StatusChip';
import { words } from './words';

/**
 * Each label is both what the menu shows and the itemStatus that is asked for, so rewording one
 * also changes the request.
 */
const filters = ['Cancelled', 'On process', 'On shipping', 'Arrived', 'Delivered', 'Completed'];
/**
 * No search. Both fields empty is what brings the full list back.
 */
const nothing: Sought = { name: '', itemStatus: '' };

/** The buyer's orders in one half of the market: all, or the results of a search. */
export function MallPurchaseHistory({ route }: ScreenProps<'MallPurchaseHistory'>) {
  const { from } = route.params;
  const t = useWords(words);
  // The full list, asked without a search. It lives in the page, so its loaded rows are still
  // there when a search ends.
  const orders = usePagedList(orderPages(from));
  // Name and status are never set together: typing empties itemStatus, and choosing a filter
  // empties the name. After typing "tas" and choosing Arrived, sought is { name: '', itemStatus:
  // 'Arrived' }.
  const [sought, setSought] = useState(nothing);
  const [isChoosing, setChoosing] = useState(false);
  const { name, itemStatus } = sought;
  // This and the next hook act on the full list, even while a search hides it.
  useNewsInFront(orderChanged, () => void orders.renew());
  useOnVisit(() => void orders.visit());
  // Looks at the name as typed, so a single space already counts as a search, though FoundOrders
  // trims it to an empty name.
  const isSeeking = name !== '' || itemStatus !== '';

  // Given to the order's page, which calls it after a change. The search is cleared first, because
  // the renewed list would otherwise stay hidden behind old results.
  const reload = () => {
    setSought(nothing);
    void orders.renew();
  };
  // The order's page uses only the id of item and loads the order itself, so an outdated row does
  // no harm there.
  const open = ({ order }: OrderRow) =>
    openPage('MallPurchaseHistryItem', { item: order, title: 'Purchase Details', pageLimitDetails: reload });

  // One button for two places, beside the typed name and in the status banner. As only one of the
  // two can be set, it is never on the screen twice.
  const clear = (
    <IconButton icon="close" size={18} color={color.muted} label={t('clear')} onPress={() => setSought(nothing)} />
  );
  // The full list is hidden by style instead of being taken out, which keeps it mounted.
  // FoundOrders has the status as its key: another filter starts it anew, while typing keeps the
  // key '' and with it the last results.
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Icon name="magnify" size={22} color={color.muted} />
        <TextInput
          role="searchbox"
          aria-label="Search"
          placeholder="Search"
          placeholderTextColor={color.muted}
          value={name}
          onChangeText={typed => setSought({ name: typed, itemStatus: '' })}
          autoCorrect={false}
          style={styles.input}
        />
        {name !== '' && clear}
        <IconButton icon="filter-outline" color={color.muted} label={t('filter')} onPress={() => setChoosing(true)} />
      </View>
      {itemStatus !== '' && (
        <View style={styles.banner}>
          <Text style={styles.found}>{`Showing results for ${itemStatus} orders`}</Text>
          {clear}
        </View>
      )}
      <View style={[styles.list, isSeeking && styles.hidden]}>
        <OrderRows list={orders} onPress={open} />
      </View>
      {isSeeking && <FoundOrders key={itemStatus} from={from} sought={sought} onPress={open} />}
      <PopupMenu
        label={t('filter')}
        entries={
          isChoosing
            ? filters.map(label => ({ label, does: () => setSought({ name: '', itemStatus: label }) }))
            : undefined
        }
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

/**
 * Shared by the full list and the results, so a tap does the same in both.
 */
type RowsProps = { onPress: (row: OrderRow) => void };

function FoundOrders({ from, sought, onPress }: RowsProps & { from: string; sought: Sought }) {
  // Trimmed, so "tas" and "tas " are one search and a space at the end brings no new one.
  const name = sought.name.trim();
  const list = usePagedList(orderPages(from, { ...sought, name }), name);
  // While the user types on, the last results stay until there are newer ones.
  const [found, setFound] = useState(list.items);
  // Setting state while drawing is allowed here because the condition ends it: once found is the
  // same array as list.items, it is not set again. An effect would do it a drawing too late.
  if (list.loading !== 'first' && list.items !== found) setFound(list.items);
  // Say "ta" found 5 orders. While "tas" loads for the first time, those 5 stay; when its 2
  // arrive, they replace them. The rest of the list, such as its loading state, is always the
  // current one.
  return <OrderRows list={{ ...list, items: list.loading === 'first' ? found : list.items }} onPress={onPress} />;
}

/**
 * Takes the list as usePagedList returns it, so FoundOrders can pass a copy with other items in
 * it.
 */
function OrderRows({ list, onPress }: RowsProps & { list: ReturnType<typeof usePagedList<OrderRow>> }) {
  const t = useText('MarketPlaceHome');
  return (
    <PagedList
      list={list}
      contentContainerStyle={styles.rows}
      empty={<EmptyState title={t('noHistory')} image={require('@/resource/icons/error_yellow.png')} />}
      row={row => <OrderCard row={row} onPress={() => onPress(row)} />}
    />
  );
}

/**
 * A row is one item together with its order. Status, seller and picture are the item's, while the
 * date and the total price are the whole order's.
 */
function OrderCard({ row: { order, item }, onPress }: { row: OrderRow; onPress: () => void }) {
  const { product, status, quantity, shop } = item;
  // Empty unless the item is delivered, and an empty text leaves the line out.
  const completed = status === 'delivered' ? dateText(item.autoCompleteDate, DAY_FORM) : '';
  // The items besides the one shown: an order of 3 says "+2 other product", an order of 1 gives 0
  // and no line.
  const more = order.items.length - 1;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.strong, styles.wide]}>{`Seller: ${shop.name}`}</Text>
        <StatusChip status={status} label={statusLabel(status)} />
      </View>
      <View style={styles.line}>
        <Text style={[styles.small, styles.wide]}>{dateText(order.createdAt, MOMENT_FORM)}</Text>
        {completed !== '' && <Text style={styles.small}>{`auto complete at:${completed}`}</Text>}
      </View>
      <View style={styles.line}>
        <ProductPicture product={product} style={styles.picture} />
        <View style={styles.wide}>
          <Text numberOfLines={1} style={styles.text}>
            {product.title}
          </Text>
          <VariantNote goods={item} />
          <Text style={styles.small}>{`${quantity} pcs`}</Text>
          {more > 0 && <Text style={styles.small}>{`+${more} other product`}</Text>}
        </View>
      </View>
      <View style={[styles.line, styles.total]}>
        <Text style={[styles.small, styles.wide]}>Total Price:</Text>
        <Text style={styles.strong}>{priceLine(order.totalPrice)}</Text>
      </View>
    </Pressable>
  );
}

/**
 * The input needs minWidth 0 to be able to shrink in the row on the web, where it would otherwise
 * push the buttons aside.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: color.surface,
  },
  input: { ...type.body, ...noOutline, flex: 1, minWidth: 0, minHeight: 48, color: color.text },
  banner: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m, backgroundColor: color.surface },
  found: { ...type.label, flex: 1, color: color.muted },
  list: { flex: 1 },
  hidden: { display: 'none' },
  rows: { padding: space.m },
  card: {
    gap: space.s,
    marginBottom: space.m,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  pressed: { opacity: 0.7 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  wide: { flex: 1 },
  strong: { ...type.body, fontWeight: '700', color: color.text },
  text: { ...type.body, color: color.text },
  small: { ...type.label, color: color.muted },
  picture: { width: 80, height: 80, borderRadius: radius.s },
  total: { paddingTop: space.s, borderTopWidth: 1, borderTopColor: color.line },
});
