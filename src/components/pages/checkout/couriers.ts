import { at, isRecord, list, text } from '@/api/read';
import { type BoughtLine, boughtLine, feeOf } from '@/components/organism/checkout/purchase';
import type { CartLine } from '@/components/organism/market/cart';

type Service = Record<string, unknown>;

/** What the courier offers for a line; nothing where it doesn't go. */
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

/** The lines that no courier brings. */
export const unreachable = (lines: readonly CartLine[], quotes: readonly CourierQuote[]): CartLine[] =>
  lines.filter(({ _id }) => !quotes.some(({ itemId, services }) => itemId === _id && services.length));

/** Whose goods come together, for one fee. Sellers are told apart by their names. */
export type Seller = { name: string; services: readonly Service[]; service: Service };

export const serviceName = (service: Service) => text(service.Service);

/** Nobody is sent anything unless everything can be. `chosen` holds the names of services by those of sellers. */
export function sellersOf(
  lines: readonly CartLine[],
  quotes: readonly CourierQuote[],
  chosen: Readonly<Record<string, string>>,
): Seller[] {
  if (unreachable(lines, quotes).length) return [];
  const sellers = new Map<string, Seller>();
  for (const { itemId, services } of quotes) {
    const name = lines.find(({ _id }) => _id === itemId)?.shop.name;
    const service = services.find(each => serviceName(each) === chosen[name ?? '']) ?? services[0];
    if (name !== undefined && service && !sellers.has(name)) sellers.set(name, { name, services, service });
  }
  return [...sellers.values()];
}

export const courierFee = (sellers: readonly Seller[]) => sellers.reduce((sum, { service }) => sum + feeOf(service), 0);

/** What is ordered: the first line that a seller sends carries the courier's fee. */
export function boughtLines(
  lines: readonly CartLine[],
  sellers: readonly Seller[],
  isSent: (line: CartLine) => boolean,
): BoughtLine[] {
  const paid = new Set<string>();
  return lines.map(line => {
    const { name } = line.shop;
    const seller = isSent(line) && sellers.find(each => each.name === name);
    if (!seller) return boughtLine(line);
    const paysCourier = !paid.has(name);
    paid.add(name);
    return boughtLine(line, { service: seller.service, paysCourier });
  });
}
