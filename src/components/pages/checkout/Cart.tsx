import type { ImageSourcePropType } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { boughtItem } from '@/components/organism/checkout/purchase';
import { Image } from '@/components/organism/Image';
import { cartItems } from '@/components/organism/market/cart';
import { deliveryOf, useDeliveries } from '@/components/organism/market/deliveries';
import { type Half, halves } from '@/components/organism/market/halves';
import { variantText } from '@/components/organism/market/items';
import { openMarket } from '@/components/organism/market/openMarket';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { useBusy } from '@/components/organism/useBusy';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { AddressBox } from './AddressBox';
import { areAvailable } from './areAvailable';
import { GoodsRow, goodsPicture, pickUpNote, sellerNote } from './GoodsRow';
import { Summary } from './Summary';

export type CartParams = {
  /** One product, with the details of the page before. */
  buyNow?: boolean;
  title?: string;
  productImg?: ImageSourcePropType;
  /** The half of the cart that is bought; left out, the item or items of `item`. */
  from?: Half;
  item?: unknown;
  /** The total as it was shown before; it isn't computed here. */
  totalAmount: string | number;
  /** The half of the market where it is paid; left out, it can't be paid from here. */
  checkOut?: Half;
};

/** The cart of the shop edition, with the amount from the page before. */
export function Cart({ route }: ScreenProps<'Cart'>) {
  const { buyNow, title = '', productImg, from, item, totalAmount, checkOut } = route.params;
  const t = useText('MarketPlaceHome');
  const stored = useAppSelector(({ marketplace }) => marketplace.cart);
  const deliveries = useDeliveries();
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const items = from ? cartItems(stored, from) : cartItems({ [halves.mall.items]: [item].flat() }, 'mall');
  const amount = String(totalAmount);

  const goOn = async () => {
    if (from === 'minimart' && !(await areAvailable(from))) return;
    if (!checkOut) return;
    // On that page the courier and its price are chosen.
    if (items.some(item => checkOut === 'mall' || deliveryOf(item, deliveries) === 'ncs')) {
      page.open(halves[checkOut].checkout);
    } else {
      page.open('PaymentMethod', {
        purchase: { half: checkOut, isSingle: false, items: items.map(item => boughtItem(item)) },
      });
    }
  };

  return (
    <FormPage>
      {buyNow ? (
        <GoodsRow
          picture={<Image source={productImg} style={goodsPicture} resizeMode="contain" alt="" />}
          title={title}
          price={amount}
          notes={[
            'Qty: 1',
            ...(checkOut === 'minimart' || from === 'minimart' ? items.slice(0, 1).map(sellerNote) : []),
          ]}
        />
      ) : (
        items.map(item => (
          <GoodsRow
            key={item._id}
            picture={<ProductPicture product={item.product} style={goodsPicture} />}
            title={item.product.title}
            price={inRupiah(item.price)}
            notes={[
              variantText(item),
              'In stock',
              ...(from === 'minimart' ? [sellerNote(item), pickUpNote(item)] : []),
            ]}
          />
        ))
      )}
      {(from === 'mall' || checkOut === 'mall') && <AddressBox byCourier={from === 'mall'} />}
      <Summary
        rows={[
          [t('priceOfGoods'), amount],
          [t('shippingCosts'), '0'],
        ]}
        total={amount}
      />
      <Button title={t('goToPayment')} busy={isBusy} onPress={() => void busy(goOn)} />
      <Button title={t('backToHome')} look="outlined" onPress={openMarket} />
    </FormPage>
  );
}
