/*
 * Puts goods into the cart and, for "buy", goes on to their checkout. A press passes the account
 * check, then the check for merchants and for a price, and only then starts the work under its own
 * busy name. The work first looks for an item of the same goods whose order is unclear, since that
 * one must not be added to again. If adding fails, the page is loaded again.
 */
import { addToCart, itemWith } from '@/components/organism/market/cart';
import { type Half, halves } from '@/components/organism/market/halves';
import type { Product, ProductVariant } from '@/components/organism/market/product';
import { requireAccount } from '@/components/organism/session/requireAccount';
import { useBusy } from '@/components/organism/useBusy';
import { isUnclear } from '@/components/organism/wallet/payments/unclearItems';
import { words as paymentWords } from '@/components/organism/wallet/payments/words';
import { openPage, usePage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert, toast } from '@/platform/notices';
import { sceneChanged } from '@/platform/secondTaps';
import { useAppSelector } from '@/store/store';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from './words';

type Goods = { product: Product; variant?: ProductVariant; half: Half };

/** Opens the checkout with the cart's present item for these goods. */
function checkOut({ product, variant, half }: Goods) {
  // Looked up at the moment of the call, because after an addition the item may not have been
  // there when the button was pressed. Product, variant and half must be the same as in `add`, or
  // another item would be found.
  const item = itemWith({ productId: product._id, variantId: variant?._id ?? '' }, half);
  if (!item) return alert('', wordOf(words, 'notInCart'));
  openPage(halves[half].checkout, { productId: item._id });
}

/** Puts the product on the page into the cart. "Buy" also opens the checkout. */
export function useBuying(goods: Goods, reload: () => void) {
  const { product, variant, half } = goods;
  const page = usePage();
  const hasShop = useAppSelector(({ userData }) => userData.shopToken !== '');
  const { busy, busyWith } = useBusy();

  const add = async (price: number, isBuying: boolean) => {
    const ordered = itemWith({ productId: product._id, variantId: variant?._id ?? '' }, half);
    // The goods are in the cart already and their order is unclear. "Buy" leads to that item's
    // checkout, "add" only explains it, and the cart stays as it is.
    if (ordered && (await isUnclear(ordered._id))) {
      if (isBuying) checkOut(goods);
      else alert('', wordOf(paymentWords, 'orderUnclear'));
      return;
    }
    // A variant with a minimum purchase of 3 goes in as 3 pieces, anything without a minimum as 1.
    const outcome = await addToCart({
      productId: product._id,
      variantId: variant?._id ?? '',
      quantity: variant?.minimum_purchase ?? 1,
      price,
      shopId: product.shopId,
    });
    // Sent whatever the outcome is, so it counts attempts and not additions.
    reportEvent('zazeziru_addto_cart', { category: product.category });
    if (outcome.is === 'done') {
      toast(textOf('MarketPlaceHome', halves[half].added), 'long');
      // The second half of a double tap adds no second piece, however quick the answer was.
      sceneChanged();
      if (isBuying) page.move(() => checkOut(goods));
      return;
    }
    // A refusal is told in its own words, or in general ones if it has none. Other failures show
    // no message here and just load the page again.
    if (outcome.is === 'refused') alert('', outcome.text || textOf('MarketPlaceHome', 'errorMsg'));
    // The price or the stock may have changed.
    reload();
  };

  const press = (what: 'add' | 'buy') =>
    requireAccount(() => {
      // The variant's price counts if one is chosen. Without a price nothing happens, while a
      // price of 0 is let through.
      const { original_price: price } = variant ?? product;
      if (product.sellToMerchant && !hasShop) {
        alert(textOf('MarketPlaceHome', 'note'), textOf('MarketPlaceHome', 'becomeMerchant'));
      } else if (price !== undefined) {
        // The name passed last is what `busyWith` contains while the work runs, and the bar finds
        // its busy button by it.
        void busy(() => add(price, what === 'buy'), what);
      }
    });
  return { press, busyWith };
}
