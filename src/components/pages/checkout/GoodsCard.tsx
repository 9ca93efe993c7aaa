import type { CartItem } from '@/components/organism/market/cart';
import { deliveryName } from '@/components/organism/market/deliveries';
import type { Half } from '@/components/organism/market/halves';
import { variantText } from '@/components/organism/market/items';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { useText } from '@/translations/useText';
import { GoodsRow, goodsPicture, pickUpNote, sellerNote } from './GoodsRow';

type Props = {
  item: CartItem;
  half: Half;
  /** The way in which the minimart delivers it; empty while none is chosen. */
  delivery: string;
  /** One product that is bought at once, without the basket. */
  isSingle: boolean;
};

/** An item that is bought, with the details that its half of the market shows. */
export function GoodsCard({ item, half, delivery, isSingle }: Props) {
  const t = useText('MarketPlaceHome');
  const { product, shop, price, quantity } = item;
  const notes = [
    variantText(item),
    ...(half === 'mall'
      ? [`${quantity}Pcs (${product.weight || 0} kg)`, `${t('shippedFrom')} ${shop.name}`]
      : [
          `Qty: ${quantity}`,
          !isSingle && 'In stock',
          sellerNote(item),
          delivery !== 'ncs' && pickUpNote(item),
          delivery && `${isSingle ? 'Payment Mode:' : 'Shipping:'} ${deliveryName(delivery)}`,
        ]),
  ];
  return (
    <GoodsRow
      picture={<ProductPicture product={product} style={goodsPicture} />}
      title={product.title}
      price={half === 'mall' ? `${inRupiah(price, 'Rp. ')},-` : inRupiah(price)}
      notes={notes}
    />
  );
}
