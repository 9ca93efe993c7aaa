/*
 * Opens the market's payment page for a purchase, either for a bank's channel or for an instalment
 * plan. Both ways make a `PaymentOrder` and an address whose query names the cart, the buyer and
 * the items, and hand the two to `payOnPage`.
 */
import { itemsOf, type Purchase, sumsOf } from '@/components/organism/checkout/purchase';
import { halves } from '@/components/organism/market/halves';
import { AREA } from '@/components/organism/wallet/payments/goods';
import type { PaymentOrder } from '@/components/organism/wallet/payments/order';
import { payOnPage } from '@/components/organism/wallet/payments/payOnPage';
import { hosts } from '@/config/hosts';
import { store } from '@/store/store';

type Fields = Record<string, string | number | undefined>;

/**
 * The address of the market's own page, which takes the money in every way but the wallet. The address tells it who the
 * buyer is.
 */
function addressOf(path: string, purchase: Purchase, fields: Fields, area = AREA): string {
  const { marketplace, userData } = store.getState();
  // The order of these keys becomes the order of the query, which payPage.test.ts fixes.
  const all: Fields = {
    cartId: marketplace.cartid,
    access_token: `bearer ${userData.marketplaceAccessToken}`,
    ...fields,
    items: JSON.stringify(itemsOf(purchase)),
    receiver_area_code: area,
  };
  // Only `undefined` leaves a field out. An empty string stays, so a bank without a channel still
  // sends `paymentChannel=`.
  const query = Object.entries(all).flatMap(([name, value]) =>
    value === undefined ? [] : `${name}=${encodeURIComponent(value)}`,
  );
  return `${hosts.marketProduction}${path}?${query.join('&')}`;
}

const open = (order: PaymentOrder, url: string) => payOnPage(order, { url, title: 'Payment', marketPlace: true });

export const goodsOrder = (kind: PaymentOrder['kind'], purchase: Purchase, amount: number): PaymentOrder => ({
  kind,
  to: { accountId: `market ${purchase.half}` },
  amount,
  note: '',
  purchase,
});

/**
 * The amount comes from the caller, whereas `payByInstalments` takes the sum due now from the
 * purchase. `itemId` is sent only for a single purchase.
 */
export const payByBank = (
  purchase: Purchase,
  amount: number,
  paymentMode: string,
  paymentChannel: string | number = '',
) =>
  open(
    goodsOrder('pageOrder', purchase, amount),
    addressOf(halves[purchase.half].payPage, purchase, {
      itemId: purchase.isSingle ? purchase.items[0]?._id : undefined,
      paymentMode: paymentMode.toLowerCase(),
      paymentChannel,
      productsFrom: purchase.half,
    }),
  );

export type InstalmentPlan = { installmentAcquirer: number; tenor: string; promoId: string };

/**
 * The area is wrapped in quotation marks, which are encoded as %22. Tenor and promotion are
 * strings so that their leading zeros survive: six months at Mandiri gives 300, “06” and “006”.
 */
export const payByInstalments = (purchase: Purchase, { installmentAcquirer, promoId, tenor }: InstalmentPlan) =>
  open(
    goodsOrder('pageOrder', purchase, sumsOf(purchase).now),
    addressOf(
      '/order/placeOrder',
      purchase,
      {
        paymentChannel: 15,
        productsFrom: purchase.half,
        installment_acquirer: installmentAcquirer,
        promoId,
        tenor,
      },
      `"${AREA}"`,
    ),
  );
