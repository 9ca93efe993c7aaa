import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { number } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { words } from '@/components/organism/addresses/words';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { boughtItem, changesIn, sumsOf } from '@/components/organism/checkout/purchase';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { type CartItem, readCart, useCartItems } from '@/components/organism/market/cart';
import { chooseDelivery, deliveriesOf, deliveryOf, useDeliveries } from '@/components/organism/market/deliveries';
import { type Half, halves } from '@/components/organism/market/halves';
import { goodsName } from '@/components/organism/market/items';
import { openMarket } from '@/components/organism/market/openMarket';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLate } from '@/components/organism/useLate';
import { useLookAgain } from '@/components/organism/useLookAgain';
import { sendGoodsTo } from '@/components/organism/wallet/payments/destination';
import { lookUnlessPaying, notSent } from '@/components/organism/wallet/payments/pay';
import { isAddressFree, useUnclearItems } from '@/components/organism/wallet/payments/unclearItems';
import { words as paymentWords } from '@/components/organism/wallet/payments/words';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords, wordOf } from '@/translations/words';
import { AddressBox, useShippingAddress } from './AddressBox';
import { areAvailable } from './areAvailable';
import { CourierUnreachableNotice } from './CourierUnreachableNotice';
import { boughtItems, type CourierQuote, courierFee, quotesIn, sellersOf, serviceName, unreachable } from './couriers';
import { DeliveryQuestion } from './DeliveryQuestion';
import { GoodsCard } from './GoodsCard';
import { Summary } from './Summary';

export type ConfirmationParams =
  | {
      /** The cart's item that is bought alone; left out, the whole basket is bought. */
      productId?: string;
    }
  | undefined;

const NO_QUOTE = 'Something went wrong...please try again';

/** Whether the cart has changed, perhaps by another phone. Then the buyer is told the differences. */
async function hasChanged(half: Half, items: readonly CartItem[], signal: AbortSignal): Promise<boolean> {
  const isRead = await readCart(signal).then(() => true, unlessLeft);
  const purchase = { half, isSingle: false, items: items.map(item => boughtItem(item)) };
  const changes = isRead ? changesIn(purchase) : [];
  if (changes.length === 0) return false;
  // If an earlier order has taken the items, the buyer is told that instead.
  const end = await notSent({ is: 'refused', text: changes.join('\n') }, { purchase });
  if (end.is === 'refused') alert('', end.text);
  return true;
}

/** Asks the courier's prices for these items of the cart to this area. */
async function askQuotes(half: Half, items: readonly CartItem[], destination: string, signal: AbortSignal) {
  if (!items.length || !destination) return [];
  const body = { items: items.map(({ _id: itemId }) => ({ itemId, destination })), pricesFor: half };
  const reply = await call('market.shippingPrice', { body, signal }).catch(() => undefined);
  const quotes = quotesIn(reply);
  const isWhole = items.every(({ _id }) => quotes?.some(({ itemId }) => itemId === _id));
  // Items that have left the cart get no price. The page then asks again with the present cart.
  if (reply !== undefined && !isWhole && (await hasChanged(half, items, signal))) return undefined;
  if (!quotes && !signal.aborted) alert(NO_QUOTE);
  return quotes;
}

const nothing: readonly CourierQuote[] = [];

/** The confirmation of a purchase: its delivery, its address, and its price. */
function Confirmation({ half, productId }: { half: Half; productId?: string }) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const isMall = half === 'mall';
  const isSingle = productId !== undefined;
  const items = useCartItems(half).filter(({ _id }) => !isSingle || _id === productId);
  const deliveries = useDeliveries();
  const [isAsking, setAsking] = useState(!isMall && isSingle && items.some(({ product }) => product.shipping.length));
  const wayOf = (item: (typeof items)[number]) => (isMall ? 'ncs' : isAsking ? '' : deliveryOf(item, deliveries));
  const sent = items.filter(item => wayOf(item) === 'ncs');
  const unclear = useUnclearItems();
  useLookAgain(
    items.some(({ _id }) => unclear.has(_id)),
    lookUnlessPaying,
  );

  const address = useShippingAddress();
  const area = address?.receiver_area_code ?? '';
  // For another address or other goods, the courier is asked again.
  const subject = JSON.stringify([area, sent.map(({ _id, quantity }) => [_id, quantity])]);
  const {
    data: quotes = nothing,
    isLoading,
    reload,
  } = useReply(signal => askQuotes(half, sent, area, signal), subject);
  const [chosen, setChosen] = useState<Readonly<Record<string, string>>>({});
  const [dismissed, setDismissed] = useState<readonly CourierQuote[]>();
  const missing = quotes.length ? unreachable(sent, quotes) : [];
  const isUnreachable = useLate(missing.length > 0 && dismissed !== quotes, 500);
  const sellers = sellersOf(sent, quotes, chosen);
  const purchase = {
    half,
    isSingle,
    items: boughtItems(items, sellers, item => sent.includes(item)),
    to: sent.length ? address : undefined,
  };
  const goods = sumsOf(purchase).goods;
  const courier = courierFee(sellers);
  const weight = items.reduce((sum, { product, quantity }) => sum + (number(product.weight) ?? 0) * quantity, 0);

  /** Whether the address has an area, which the courier needs. If not, the buyer is told. */
  function isPlaceKnown(): boolean {
    if (!area) alert('', address ? w('noArea') : 'Please add shipping address');
    return area !== '';
  }
  const quote = () => isPlaceKnown() && reload();

  /**
   * Stores the delivery address with the service. For goods that the buyer fetches, it only checks that they are
   * available.
   */
  async function register(): Promise<boolean> {
    if (!sent.length) return areAvailable(half);
    if (!isPlaceKnown()) return false;
    if (!courier) alert('', 'Please add courier shipping');
    if (!address || !courier) return false;
    if (!(await isAddressFree({ purchase }))) {
      alert('', wordOf(paymentWords, 'otherAddress'));
      return false;
    }
    const outcome = await sendGoodsTo(address);
    if (outcome.is === 'refused') alert('Error', 'Something went wrong');
    if (outcome.is === 'unclear') tellFailure({ is: 'unclear' });
    return outcome.is === 'done';
  }
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const pay = () =>
    void busy(async () => {
      if (await register()) page.open(halves[half].payment, { purchase });
    });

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
          <View style={styles.section}>
            <Text role="heading" style={styles.heading}>
              {t('shippingCourier')}
            </Text>
            <Button title="NCS" look="outlined" busy={isLoading} onPress={quote} />
            {sellers.map(({ name, services, service }) => (
              <View key={name} style={styles.section}>
                <Text style={styles.seller}>{`${t('courierservices')} for ${name}`}</Text>
                <Choice
                  label={`${t('courierservices')} for ${name}`}
                  options={services.map(each => ({
                    value: serviceName(each),
                    label: `${serviceName(each)} ${each.Etd ?? ''}`,
                  }))}
                  value={serviceName(service)}
                  onChoose={service => setChosen({ ...chosen, [name]: service })}
                />
              </View>
            ))}
          </View>
        </>
      )}
      <Summary
        rows={[
          [t('priceOfGoods'), grouped(goods)],
          [t('shippingCost') + (isMall ? ` (${Number(weight.toFixed(2))} kg)` : ''), grouped(courier)],
        ]}
        total={grouped(goods + courier)}
      />
      <Button title={t('goToPayment')} busy={isBusy} disabled={!item} onPress={pay} />
      <Button title={t('backToHome')} look="outlined" onPress={openMarket} />
      <ModaLoading isVisible={isLoading && sent.length > 0 && area !== ''} desc={t('loading')} />
      <CourierUnreachableNotice
        isVisible={isUnreachable}
        productList={missing.map(goodsName)}
        onPress={() => setDismissed(quotes)}
      />
      {item && (
        <DeliveryQuestion
          isVisible={isAsking}
          options={deliveriesOf(item)}
          onChoose={delivery => {
            chooseDelivery(item, delivery);
            setAsking(false);
          }}
        />
      )}
    </FormPage>
  );
}

export const ProductConfirmation = ({ route }: ScreenProps<'ProductConfirmation'>) => (
  <Confirmation half="minimart" productId={route.params?.productId} />
);
export const MallProductConfirmation = ({ route }: ScreenProps<'MallProductConfirmation'>) => (
  <Confirmation half="mall" productId={route.params?.productId} />
);

const styles = StyleSheet.create({
  none: { ...type.body, color: color.muted, textAlign: 'center' },
  section: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  seller: { ...type.label, color: color.muted },
});
