import { setDeliveries } from '@/store/marketplace';
import { store, useAppSelector } from '@/store/store';
import { type CartLine, cartLines } from './cart';

/** What the user chose, by the ids of the lines. It outlives every reply, which replaces the lines themselves. */
type Chosen = Readonly<Record<string, string>>;

const names: Record<string, string> = { cod: 'Cash on delivery', ncs: 'NCS' };
export const deliveryName = (delivery: string) => names[delivery] ?? delivery;

/** The ways in which the seller delivers a product of the minimart. */
export const deliveriesOf = ({ product }: Pick<CartLine, 'product'>) =>
  product.shipping.map(value => ({ value, label: deliveryName(value) }));

/** How a line is delivered: as it was chosen, while the seller offers that. Empty where there is no way. */
export function deliveryOf({ _id, product: { shipping } }: Pick<CartLine, '_id' | 'product'>, chosen: Chosen): string {
  const wanted = chosen[_id];
  return wanted !== undefined && shipping.includes(wanted) ? wanted : (shipping[0] ?? '');
}

export const useDeliveries = (): Chosen => useAppSelector(({ marketplace }) => marketplace.deliveries);

/** All lines of a product are delivered in the same way. What was chosen for lines that have gone is forgotten. */
export function chooseDelivery({ product }: Pick<CartLine, 'product'>, delivery: string) {
  const { cart, deliveries } = store.getState().marketplace;
  const ways = cartLines(cart, 'minimart').map(line => [
    line._id,
    line.product._id === product._id ? delivery : deliveryOf(line, deliveries),
  ]);
  store.dispatch(setDeliveries(Object.fromEntries(ways)));
}
