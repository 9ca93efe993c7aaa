import { at, isRecord, list, text } from '@/api/read';
import { type BoughtItem, boughtItem, feeOf } from '@/components/organism/checkout/purchase';
import type { CartItem } from '@/components/organism/market/cart';

type Service = Record<string, unknown>;

/** What the courier offers for an item; nothing where it doesn't go. */
export type CourierQuote = { itemId: string; services: readonly Service[] };

/** The offers of a reply; nothing when it has none. */
export function quotesIn(reply: unknown): CourierQuote[] | undefined {
  const items = at(reply, 'success') === true ? list(at(reply, 'items')) : [];
  const quotes = items.map(item => ({
    itemId: text(at(item, 'itemId')),
    services: text(at(item, 'price', 'code')) === '200' ? list(at(item, 'price', 'data')).filter(isRecord) : [],
  }));
  return quotes.length ? quotes : undefined;
}

/** The items that no courier brings. */
export const unreachable = (items: readonly CartItem[], quotes: readonly CourierQuote[]): CartItem[] =>
  items.filter(({ _id }) => !quotes.some(({ itemId, services }) => itemId === _id && services.length));

/** Whose goods come together, for one fee. Sellers are told apart by their names. */
export type Seller = { name: string; services: readonly Service[]; service: Service };

export const serviceName = (service: Service) => text(service.Service);

/** Nobody is sent anything unless everything can be. `chosen` holds the names of services by those of sellers. */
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

export const courierFee = (sellers: readonly Seller[]) => sellers.reduce((sum, { service }) => sum + feeOf(service), 0);

/** What is ordered: the first item that a seller sends carries the courier's fee. */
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
