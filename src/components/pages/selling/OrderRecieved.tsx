import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { messageOf } from '@/api/call';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { EmptyState } from '@/components/organism/EmptyState';
import { Image } from '@/components/organism/Image';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { ProductCard } from '@/components/organism/market/ProductCard';
import { ProductRow } from '@/components/organism/market/ProductRow';
import { VariantLine } from '@/components/organism/market/VariantLine';
import { type LineAction, lineActions, stampOf } from '@/components/organism/orders/lineActions';
import type { Order, OrderLine } from '@/components/organism/orders/order';
import { UPDATED } from '@/components/organism/orders/orderActions';
import { useOrderEvents } from '@/components/organism/orders/orderEvents';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { type Decision, decideOffer, orderNow, receivedPages } from './received';

const warning = require('@/resource/icons/error_yellow.png');

/** What people have bought from the user's shop, and what they would pay for it. */
export function OrderRecieved() {
  const t = useText('MarketPlaceHome');
  const hasShop = useAppSelector(({ userData }) => userData.shopToken !== '');
  return hasShop ? <Received /> : <EmptyState title={t('notMerchant')} image={warning} />;
}

const decisions: Partial<Record<LineAction, { title: string; tint: string; decision: Decision }>> = {
  accept: { title: 'Accept', tint: '#1b7a3d', decision: 'accept' },
  decline: { title: 'Decline', tint: color.danger, decision: 'reject' },
};

function Received() {
  const t = useText('MarketPlaceHome');
  const list = usePagedList(receivedPages);
  const { busyWith, busy } = useBusy();
  const check = () => void list.check();
  useArrivedLate(decideOffer, check);
  useOrderEvents(check);

  /** Whatever was answered, the order itself says what has become of it. */
  const decideNow = async (order: Order, decision: Decision) => {
    const place = list.items.indexOf(order);
    const end = await decideOffer({ orderId: order._id, status: decision, place });
    const now = await orderNow(order._id, place).catch(unlessLeft);
    if (now) list.change(order._id, () => now);
    if (end.is !== 'unclear') {
      // Without a word from its service a decision counts as failed, unless the order itself shows it.
      const success = end.is === 'done' && (end.reply ? messageOf(end.reply) : UPDATED);
      await (success ? alert('Success', success, 'Okay') : alert('Error', 'Something went wrong', 'Okay'));
    }
    check();
  };
  const buttonsOf = (order: Order, line: OrderLine) =>
    lineActions(order, line, 'sellerList').flatMap(action => {
      const button = decisions[action];
      if (!button) return [];
      const run = () => busy(() => decideNow(order, button.decision), order._id);
      return { ...button, isBusy: busyWith.includes(order._id), run };
    });
  const open = (order: Order, line: OrderLine) =>
    openPage('PurchaseHistoryDetails', {
      item: order,
      product: line,
      title: 'Order details',
      getData: check,
      from: line.productsFrom,
    });

  return (
    <PagedList
      list={list}
      onEndReachedThreshold={0.8}
      empty={<EmptyState title={t('noOrder')} image={warning} />}
      row={order => (
        <>
          {order.items.map(line => (
            <ProductCard key={line._id} buttons={buttonsOf(order, line)}>
              <ReceivedLine order={order} line={line} onPress={() => open(order, line)} />
            </ProductCard>
          ))}
        </>
      )}
    />
  );
}

const stamps = {
  cancel: { image: require('@/resource/icons/cancel.png'), says: 'cancelled' },
  delivered: { image: require('@/resource/icons/delivered.png'), says: 'delivered' },
};

function ReceivedLine({ order, line, onPress }: { order: Order; line: OrderLine; onPress: () => void }) {
  const stamp = stampOf(order, line);
  const shown = stamp && stamp !== 'pending' ? stamps[stamp] : undefined;
  return (
    <View>
      <ProductRow product={line.product} look="favourite" price={inRupiah(line.price)} onPress={onPress}>
        <VariantLine goods={line} />
        <Text
          numberOfLines={1}
          style={[styles.buyer, shown && styles.besideStamp]}
        >{`Order given by: ${order.user.name}`}</Text>
        {order.status === 'failed' && <Text style={styles.failed}>Failed</Text>}
      </ProductRow>
      {shown && <Image source={shown.image} alt={shown.says} resizeMode="contain" style={styles.stamp} />}
    </View>
  );
}

const styles = StyleSheet.create({
  buyer: { ...type.label, color: color.muted },
  besideStamp: { marginRight: 64 },
  failed: { ...type.label, color: color.danger },
  stamp: { position: 'absolute', right: space.s, bottom: space.s, width: 70, height: 70, pointerEvents: 'none' },
});
