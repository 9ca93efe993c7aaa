import { useState } from 'react';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { boughtItem, changesIn } from '@/components/organism/checkout/purchase';
import { useReply } from '@/components/organism/loading/useReply';
import { type CartItem, readCart } from '@/components/organism/market/cart';
import type { Half } from '@/components/organism/market/halves';
import { useLate } from '@/components/organism/useLate';
import { notSent } from '@/components/organism/wallet/payments/pay';
import { alert } from '@/platform/notices';
import { type CourierQuote, quotesIn, sellersOf, unreachable } from './couriers';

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

/** The courier's offers for these items to an area. For another area or other items, the courier is asked again. */
export function useCourier(half: Half, items: readonly CartItem[], area: string) {
  const subject = JSON.stringify([area, items.map(({ _id, quantity }) => [_id, quantity])]);
  const { data, isLoading, reload } = useReply(signal => askQuotes(half, items, area, signal), subject);
  const quotes = data ?? nothing;
  const [chosen, setChosen] = useState<Readonly<Record<string, string>>>({});
  const [dismissed, setDismissed] = useState<readonly CourierQuote[]>();
  const missing = quotes.length ? unreachable(items, quotes) : [];
  return {
    isLoading,
    reload,
    sellers: sellersOf(items, quotes, chosen),
    choose: (seller: string, service: string) => setChosen({ ...chosen, [seller]: service }),
    /** The items that it can't deliver, and whether the buyer has still to read that. */
    missing,
    tellsMissing: useLate(missing.length > 0 && dismissed !== quotes, 500),
    dismiss: () => setDismissed(quotes),
  };
}
