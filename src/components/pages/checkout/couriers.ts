import { at, isRecord, list, text } from '@/api/read';
import { type BoughtItem, boughtItem } from '@/components/organism/checkout/purchase';
import type { CartItem } from '@/components/organism/market/cart';

type Service = Record<string, unknown>;

/** The courier's services for an item; none if it doesn't go there. */
export type CourierQuote = { itemId: string; services: readonly Service[] };

/** The offers of a reply; `undefined` if it has none. */
export function quotesIn(reply: unknown): CourierQuote[] | undefined {
  const items = at(reply, 'success') === true ? list(at(reply, 'items')) : [];
  const quotes = items.map(item => ({
    itemId: text(at(item, 'itemId')),
    services: text(at(item, 'price', 'code')) === '200' ? list(at(item, 'price', 'data')).filter(isRecord) : [],
  }));
  return quotes.length ? quotes : undefined;
}

/** The items that the courier can't deliver. */
export const unreachable = (items: readonly CartItem[], quotes: readonly CourierQuote[]): CartItem[] =>
  items.filter(({ _id }) => !quotes.some(({ itemId, services }) => itemId === _id && services.length));

/** A seller, whose goods come together for one fee. Sellers are told apart by their names. */
type Seller = { name: string; services: readonly Service[]; service: Service };

export const serviceName = (service: Service) => text(service.Service);

/**
 * The sellers, with their courier's services. Empty if any item can't be delivered. `chosen` has the names of the
 * chosen services, by the sellers' names.
 */
export function sellersOf(
  items: readonly CartItem[],
  quotes: readonly CourierQuote[],
  chosen: Readonly<Record<string, string>>,
): Seller[] {
  if (unreachable(items, quotes).length) return [];
  const sellers = new Map<string, Seller>();
  for (const { itemId, services } of quotes) {
    const name = items.find(({ _id }) => _id === itemId)?.shop.name;
    const service = services.find(each => serviceName(each) === chosen[name ?? '']) ?? services[0];
    if (name !== undefined && service && !sellers.has(name)) sellers.set(name, { name, services, service });
  }
  return [...sellers.values()];
}

/** The items to order. The first item of each seller carries the courier's fee. */
export function boughtItems(
  items: readonly CartItem[],
  sellers: readonly Seller[],
  isSent: (item: CartItem) => boolean,
): BoughtItem[] {
  const paid = new Set<string>();
  return items.map(item => {
    const { name } = item.shop;
    const seller = isSent(item) && sellers.find(each => each.name === name);
    if (!seller) return boughtItem(item);
    const paysCourier = !paid.has(name);
    paid.add(name);
    return boughtItem(item, { service: seller.service, paysCourier });
  });
}
