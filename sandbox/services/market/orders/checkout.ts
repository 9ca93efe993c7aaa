/*
 * Answers the requests of checkout, from quoting couriers to placing the order, and serves the
 * payment pages. An address accepted by `market.setAddress` is kept by user name in
 * `destinations`, and `placingOf` hands it on with the buyer and the order book. Wallet and cash
 * orders go straight to `place`. Orders paid on a page are first worked out with `ordersFor` on
 * GET, and placed only on POST.
 */
import { list, number, record, text } from '../../../../src/api/read.ts';
import { type Call, reply } from '../../../calls.ts';
import { rupiah, speaker } from '../../../pages/layout.ts';
import { endPage, payerOf, paymentPage } from '../../../pages/payment.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { type Address, areaFields } from '../addresses.ts';
import { areaAt } from '../areas.ts';
import { no } from '../cart.ts';
import type { Half } from '../products.ts';
import type { OrderBook } from './OrderBook.ts';
import { CASH, priceOf } from './order.ts';
import { isPlaced, ordersFor, place, quoteOf, soldOut, type Wanted, type Way, ways } from './placing.ts';

/**
 * A missing or unknown value counts as the mall, so callers need no error case.
 */
const halfOf = (value: unknown): Half => (value === 'minimart' ? 'minimart' : 'mall');

/** The order that a payment page's address contains; paying in instalments is a way of its own. */
function pageOrder({ query }: Call): Wanted {
  // Only a key of `ways` gets through; an unknown or missing mode becomes undefined, which is what
  // makes the cast below sound.
  const named = Object.keys(ways).find(way => way === query.paymentMode);
  return {
    half: halfOf(query.productsFrom),
    items: JSON.parse(query.items ?? '[]'),
    way: query.installment_acquirer ? 'instalments' : (named as Way | undefined),
  };
}

/** The steps between the basket and the order: couriers, address, fees, and the order itself. */
export function checkout(sandbox: Sandbox, book: () => OrderBook) {
  const { answer, market, users, route, state } = sandbox;
  /** The delivery address of each cart, by user name. */
  const destinations = state(() => new Map<string, Address>());

  // Items of the cart for which there is no record are dropped, so the callers see fewer items
  // rather than holes.
  const itemsOf = (me: User) =>
    market()
      .cartOf(me)
      .flatMap(item => market().itemRecordOf(item, me) ?? []);

  // Quotes use the destination sent with each item, not the saved address. Items that aren't in
  // the buyer's cart are left out of the answer without an error.
  answer('market.shippingPrice', ({ me, body }) => {
    const inCart = itemsOf(me);
    const items = list(body.items).flatMap(wanted => {
      const { itemId, destination } = record(wanted);
      const item = inCart.find(({ _id }) => _id === itemId);
      return item ? { itemId, price: quoteOf(item, text(destination)) } : [];
    });
    return { success: true, items };
  });

  answer('market.setAddress', ({ me, body }) => {
    const area = areaAt(text(body.receiver_area_code));
    // The address is for the basket the app was showing; if the cart has another id by now,
    // nothing is saved.
    if (text(body.cartId) !== market().cartIdOf(me)) return no('This basket is gone', 'Keranjang ini sudah tidak ada');
    // The area's code alone isn't enough: each of its fields must be repeated exactly as the area
    // list has it.
    if (!area || areaFields.some(name => area[name] !== body[name])) {
      return no('The address isn’t complete', 'Alamatnya belum lengkap');
    }
    // The cart's id only served the check above and isn't part of the address. A later address
    // replaces the earlier one.
    const { cartId, ...address } = body;
    destinations().set(
      me.username,
      Object.fromEntries(Object.entries(address).map(([name, said]) => [name, text(said)])),
    );
    return { success: true };
  });

  // Only the items of the requested half are checked, so a sold-out item in the mall doesn't block
  // a minimart order.
  answer('market.verifyForCheckout', ({ me, body }) => {
    const half = halfOf(body.productsFrom);
    const items = itemsOf(me).filter(({ product }) => product.productsFrom === half);
    return market().missingOf(items).length ? soldOut : { success: true };
  });

  answer('market.adminFees', ({ body }) => {
    const amount = number(body.amount);
    if (amount === undefined || amount < 0) return no('"amount" is missing', '"amount" tidak ada');
    // The answers are totals, not bare fees: with the wallet fee of 1,500 that the orders' test
    // expects, 100,000 becomes 101,500. An amount of 0 is accepted.
    const total = (way: Way) => amount + ways[way].fee(amount);
    return {
      success: true,
      adminFees: {
        walletFees: total('online_wallet'),
        creditCardFees: total('credit card'),
        internetBankingFees: total('internet banking'),
        transferBankingFees: total('transfer banking'),
      },
    };
  });

  // Called anew for each request, so that it reads the present book and the latest address, which
  // is undefined until one was set.
  const placingOf = (buyer: User) => ({ sandbox, book: book(), buyer, address: destinations().get(buyer.username) });

  for (const [name, half] of [
    ['placeOrderForMall', 'mall'],
    ['placeOrderForVariant', 'minimart'],
  ] as const) {
    answer(`market.${name}`, ({ me, body }) =>
      place(placingOf(me), {
        half,
        items: body.items,
        way: body.paymentMode === 'online_wallet' ? 'online_wallet' : undefined,
      }),
    );
  }

  /** The pages for paying by card or bank. Opening one changes nothing. */
  for (const path of ['/v2/order/placeOrder', '/v3/order/placeOrder', '/order/placeOrder']) {
    const buyerOf = (call: Call) => payerOf(call, users, 'marketplaceAccessToken');
    const unknown = () => reply(401, { success: false, message: 'Please sign in again' });

    route('market', 'GET', path, call => {
      const buyer = buyerOf(call);
      if (!buyer) return unknown();
      const wanted = pageOrder(call);
      const t = speaker(call);
      // This comes before `ordersFor`, because the items leave the cart once they are ordered:
      // reopening a paid page must say so instead of checking them against the cart.
      if (isPlaced(placingOf(buyer), wanted)) {
        return endPage(call, t('This order is paid', 'Pesanan ini sudah dibayar'), 'Transaksi Berhasil');
      }
      const orders = ordersFor(placingOf(buyer), wanted);
      // A refusal is an object with `success`, while orders come as an array, which has no such
      // key.
      if ('success' in orders) return endPage(call, t(orders.message.en, orders.message.id), 'Items out of stock');
      const paid = orders.filter(({ paymentMode }) => paymentMode !== CASH);
      const amount = paid.reduce((sum, order) => sum + priceOf(order), 0);
      // Without a tenor this is NaN, which is falsy, and the page then names the payment mode
      // instead of instalments.
      const months = Number(call.query.tenor);
      // Orders paid at the door are neither summed nor listed. Instalments add 5% and round up:
      // 300,000 over 3 months is 315,000 / 3, so 105,000 a month.
      return paymentPage(call, {
        amount,
        order: paid.flatMap(({ items }) => items.map(({ product }) => product.title)).join(', '),
        method: months ? `${months} × ${rupiah(Math.ceil((amount * 1.05) / months))}` : (paid[0]?.paymentMode ?? ''),
        isReal: true,
      });
    });
    route('market', 'POST', path, call => {
      const buyer = buyerOf(call);
      if (!buyer) return unknown();
      const answered = place(placingOf(buyer), pageOrder(call));
      // Compared by identity: `place` has to return the shared `soldOut` object itself for the
      // outcome to be added.
      return { ...answered, ...(answered === soldOut && { outcome: 'Items out of stock' }) };
    });
  }
}
