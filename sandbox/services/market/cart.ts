/*
 * Answers the requests to show, fill and empty a user's cart. Before it touches the cart, add
 * checks the product, the variant, the quantity, the price or offer, and the stock, in that order;
 * remove takes goods out again. The cart itself is kept by market(), and each success returns it
 * whole, so the phone needn't work out the new state.
 */
import { number, text } from '../../../src/api/read.ts';
import type { Call, CallAnswer } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { isExpired, left, pieceOf } from './products.ts';

/** A refusal in both languages. */
export const no = (en: string, id: string) => ({ success: false, message: { en, id } });

/** The cart, which belongs to the user on all their phones. */
export function cart({ answer, market }: Sandbox) {
  // A list with the one cart, or an empty list if there is no cart record.
  const whole = ({ me }: Call) => ({ success: true, cart: [market().cartRecordOf(me)].filter(Boolean) });

  function add(call: Call): CallAnswer {
    const { body, me } = call;
    const product = market().productById(text(body.productId));
    if (!product || product.isRemoved || isExpired(product))
      return no('This product is no longer for sale', 'Produk ini sudah tidak dijual');
    const variantId = text(body.variantId) || undefined;
    // A price that comes as text is the buyer's own offer. It names no variant, so it is for the first one.
    const offer = typeof body.price === 'string' ? Number(body.price) : undefined;
    const piece = offer !== undefined && !variantId ? (product.variants[0] ?? product) : pieceOf(product, variantId);
    if (!piece) return no('Please choose a variant of this product', 'Silakan pilih varian produk ini');
    const quantity = number(body.quantity) ?? 0;
    if (!Number.isSafeInteger(quantity) || quantity < 1)
      return no('How many do you want?', 'Berapa yang Anda inginkan?');
    const price = `Rp ${piece.original_price.toLocaleString('id-ID')}`;
    if (offer === undefined && body.price !== piece.original_price)
      return no(`The price has changed to ${price}`, `Harganya telah berubah menjadi ${price}`);
    // Empty text becomes 0 and words become NaN; both are refused here, as are fractions.
    if (offer !== undefined && !(Number.isSafeInteger(offer) && offer > 0 && product.makeOffer))
      return no('This offer can’t be made', 'Tawaran ini tidak dapat diajukan');
    if (product.sellToMerchant && !me.shop)
      return no('Only merchants can buy this product', 'Hanya merchant yang dapat membeli produk ini');
    const goods = { productId: product._id, ...(variantId && { variantId }), ...(offer !== undefined && { offer }) };
    // Counts what is already in the cart: with 5 in stock and 3 in the cart, 3 more make 6 and are
    // refused.
    const wanted = quantity + (market().itemWith(me, goods)?.quantity ?? 0);
    if (left(piece) < 1) return no('This product is sold out', 'Produk ini sudah habis');
    if (wanted > left(piece)) return no(`Only ${left(piece)} left`, `Hanya tersisa ${left(piece)}`);
    const least = 'minimum_purchase' in piece ? Number(piece.minimum_purchase) : 1;
    // The minimum holds for the total in the cart, and not for offers: with a minimum of 3 and 2
    // in the cart, 1 more is enough.
    if (offer === undefined && wanted < least) return no(`Please take at least ${least}`, `Pembelian minimal ${least}`);
    market().addToCart(me, { ...goods, quantity });
    return whole(call);
  }

  function remove(call: Call): CallAnswer {
    const { body, me } = call;
    const ids = { productId: text(body.productId), variantId: text(body.variantId) || undefined };
    const items = market()
      .cartOf(me)
      .filter(item => item.productId === ids.productId && item.variantId === ids.variantId);
    // Items with an offer come after those that are bought at the shop's price.
    const item = items.at(-1);
    if (!item) return no('This isn’t in your cart', 'Produk ini tidak ada di keranjang Anda');
    const quantity = number(body.quantity) ?? 1;
    if (!Number.isSafeInteger(quantity) || quantity < 1) return no('How many?', 'Berapa?');
    // Changes the item that cartOf handed out, so this relies on that being the stored item and
    // not a copy. Removing as many as there are, or more, drops the item: taking 5 from 2 leaves
    // none.
    if (quantity < item.quantity) item.quantity -= quantity;
    else market().removeItems(me, [item._id]);
    return whole(call);
  }

  answer('market.getCart', whole);
  for (const name of ['createCart', 'addToCart', 'createCartForVariant', 'addToCartForVariant'] as const)
    answer(`market.${name}`, add);
  answer('market.removeFromCart', remove);
  answer('market.removeFromCartForVariant', remove);
}
