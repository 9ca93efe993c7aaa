/*
 * Puts together a purchase from one half of the market and takes it to payment. The items in the
 * cart and their ways of delivery decide which goods are sent by courier; those goods, the address
 * and the chosen services then make up one purchase object. The sums on the page are computed from
 * that object, and the same object goes to the payment page. Before that page opens, the address
 * is stored with the service if anything is sent, or the goods are checked for availability if
 * nothing is. Both halves share this one component and differ by the `half` they pass.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { number } from '@/api/read';
import { refusalText, tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { type Address, hasArea } from '@/components/organism/addresses/address';
import { words } from '@/components/organism/addresses/words';
import { Button } from '@/components/organism/Button';
import { type Purchase, sumsOf } from '@/components/organism/checkout/purchase';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { useCartItems } from '@/components/organism/market/cart';
import { chooseDelivery, deliveriesOf, deliveryOf, useDeliveries } from '@/components/organism/market/deliveries';
import { type Half, halves } from '@/components/organism/market/halves';
import { goodsName } from '@/components/organism/market/items';
import { openMarket } from '@/components/organism/market/openMarket';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLookAgain } from '@/components/organism/useLookAgain';
import { sendGoodsTo } from '@/components/organism/wallet/payments/destination';
import { lookUnlessPaying } from '@/components/organism/wallet/payments/pay';
import { isAddressFree, useUnclearItems } from '@/components/organism/wallet/payments/unclearItems';
import { words as paymentWords } from '@/components/organism/wallet/payments/words';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { AddressBox, useShippingAddress } from './AddressBox';
import { areAvailable } from './areAvailable';
import { CourierChoice } from './CourierChoice';
import { CourierUnreachableNotice } from './CourierUnreachableNotice';
import { boughtItems } from './couriers';
import { DeliveryQuestion } from './DeliveryQuestion';
import { GoodsCard } from './GoodsCard';
import { Summary } from './Summary';
import { useCourier } from './useCourier';

export type ConfirmationParams =
  | {
      /** The cart's item that is bought alone; left out, the whole basket is bought. */
      productId?: string;
    }
  | undefined;

/** Whether the address has an area, which the courier needs. If not, the buyer is told. */
function hasPlace(address: Address | undefined): address is Address {
  // The return type narrows the address for callers, so this must stay false for undefined. The
  // two failures have different texts: no address at all, or one that lacks an area.
  const isKnown = address !== undefined && hasArea(address);
  if (!isKnown) alert('', address ? wordOf(words, 'noArea') : 'Please add shipping address');
  return isKnown;
}

/** Stores the delivery address of a purchase with the service, if that is possible now. If not, the buyer is told. */
async function storeAddress(purchase: Purchase): Promise<boolean> {
  // Doing this first lets the compiler treat `purchase.to` as present in the request below. The
  // buyer has already been told by then, so no second notice is needed.
  if (!hasPlace(purchase.to)) return false;
  // Yields either a text to show or false. A courier sum of 0 counts as no service chosen and
  // skips the question about the address. Otherwise an address that isn't free gives its own text,
  // and a free one gives false, so the storing goes on.
  const problem = !sumsOf(purchase).courier
    ? 'Please add courier shipping'
    : !(await isAddressFree({ purchase })) && wordOf(paymentWords, 'otherAddress');
  if (problem) {
    alert('', problem);
    return false;
  }
  // Comes after both checks, so a purchase with a known problem sends no address to the service.
  const outcome = await sendGoodsTo(purchase.to);
  if (outcome.is === 'refused') alert('Error', refusalText(outcome, 'Something went wrong'));
  // An unclear outcome is told apart from a refusal, since the address may or may not have been
  // stored. Neither counts as done, so payment doesn't open.
  if (outcome.is === 'unclear') tellFailure({ is: 'unclear' });
  return outcome.is === 'done';
}

/** The confirmation of a purchase: its delivery, its address, and its price. */
function Confirmation({ half, productId }: { half: Half; productId?: string }) {
  const t = useText('MarketPlaceHome');
  const isMall = half === 'mall';
  const isSingle = productId !== undefined;
  // Without a productId the whole half is kept. An id that matches nothing leaves an empty list,
  // which shows the empty text and disables the payment button.
  const items = useCartItems(half).filter(({ _id }) => !isSingle || _id === productId);
  const deliveries = useDeliveries();
  // Computed on the first render only. The question is for a single minimart product with at least
  // one way of shipping; the mall and whole baskets skip it.
  const [isAsking, setAsking] = useState(!isMall && isSingle && items.some(({ product }) => product.shipping.length));
  // Mall goods go by courier whatever was chosen before. While the question is open the way is
  // empty, so an earlier choice for the same item has no effect until the buyer answers.
  const wayOf = (item: (typeof items)[number]) => (isMall ? 'ncs' : isAsking ? '' : deliveryOf(item, deliveries));
  const sent = items.filter(item => wayOf(item) === 'ncs');
  const unclear = useUnclearItems();
  // Looks again while at least one of these items is among the unclear ones; unclear items of
  // other purchases don't count here.
  useLookAgain(
    items.some(({ _id }) => unclear.has(_id)),
    lookUnlessPaying,
  );

  const address = useShippingAddress();
  // An empty area stands for no address or one without an area. The loading cover below checks for
  // it, so it doesn't show while there is no area to ask about.
  const area = address?.receiver_area_code ?? '';
  const courier = useCourier(half, sent, area);
  // Rebuilt on each render from the current items, services and address. `sent` holds the same
  // objects as `items`, which is what makes the `includes` test work; copied items would not
  // match. `to` stays undefined when nothing is sent, even if the buyer has an address.
  const purchase = {
    half,
    isSingle,
    items: boughtItems(items, courier.sellers, item => sent.includes(item)),
    to: sent.length ? address : undefined,
  };
  const sums = sumsOf(purchase);
  // A weight that can't be read as a number counts as 0. Three pieces of 0.25 kg and one of 1 kg
  // make 1.75 kg. For display, Number after toFixed(2) removes trailing zeros, so 1.50 becomes
  // 1.5.
  const weight = items.reduce((sum, { product, quantity }) => sum + (number(product.weight) ?? 0) * quantity, 0);

  const { isBusy, busy } = useBusy();
  const page = usePage();
  const pay = () =>
    void busy(async () => {
      // One sent item is enough to take the path through the address. Both paths give a boolean,
      // and on false the page stays open for another try.
      const isReady = await (sent.length ? storeAddress(purchase) : areAvailable(half));
      if (isReady) page.open(halves[half].payment, { purchase });
    });

  // Undefined for an empty cart. The delivery question uses this first item, which is the right
  // one because the question is asked just for a single product.
  const [item] = items;
  return (
    <FormPage>
      {items.map(each => (
        <GoodsCard key={each._id} item={each} half={half} delivery={wayOf(each)} isSingle={isSingle} />
      ))}
      {!item && <Text style={styles.none}>Cart is empty.</Text>}
      {sent.length > 0 && (
        <>
          <AddressBox byCourier />
          <CourierChoice courier={courier} onAsk={() => hasPlace(address) && courier.reload()} />
        </>
      )}
      <Summary
        rows={[
          [t('priceOfGoods'), grouped(sums.goods)],
          [t('shippingCost') + (isMall ? ` (${Number(weight.toFixed(2))} kg)` : ''), grouped(sums.courier)],
        ]}
        total={grouped(sums.goods + sums.courier)}
      />
      <Button title={t('goToPayment')} busy={isBusy} disabled={!item} onPress={pay} />
      <Button title={t('backToHome')} look="outlined" onPress={openMarket} />
      <ModaLoading isVisible={courier.isLoading && sent.length > 0 && area !== ''} desc={t('loading')} />
      <CourierUnreachableNotice
        isVisible={courier.tellsMissing}
        productList={courier.missing.map(goodsName)}
        onPress={courier.dismiss}
      />
      {item && (
        <DeliveryQuestion
          isVisible={isAsking}
          options={deliveriesOf(item)}
          onChoose={delivery => {
            // The choice is kept outside this component. Once `isAsking` is false, `wayOf` reads
            // it from `deliveries`, and the address and courier sections appear if it is 'ncs'.
            chooseDelivery(item, delivery);
            setAsking(false);
          }}
        />
      )}
    </FormPage>
  );
}

/**
 * The page can be opened without parameters, hence the optional access; the whole minimart basket
 * is then bought.
 */
export const ProductConfirmation = ({ route }: ScreenProps<'ProductConfirmation'>) => (
  <Confirmation half="minimart" productId={route.params?.productId} />
);
export const MallProductConfirmation = ({ route }: ScreenProps<'MallProductConfirmation'>) => (
  <Confirmation half="mall" productId={route.params?.productId} />
);

const styles = StyleSheet.create({
  none: { ...type.body, color: color.muted, textAlign: 'center' },
});
