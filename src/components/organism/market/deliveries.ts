import { setDeliveries } from '@/store/marketplace';
import { store, useAppSelector } from '@/store/store';
import { type CartItem, cartItems } from './cart';

/** The user's choices, by the ids of the items. They outlive every reply, which replaces the items themselves. */
type Chosen = Readonly<Record<string, string>>;

const names: Record<string, string> = { cod: 'Cash on delivery', ncs: 'NCS' };
export const deliveryName = (delivery: string) => names[delivery] ?? delivery;

/** The ways in which the seller delivers a product of the minimart. */
export const deliveriesOf = ({ product }: Pick<CartItem, 'product'>) =>
  product.shipping.map(value => ({ value, label: deliveryName(value) }));

/** The way in which an item is delivered: the chosen one, if the seller still offers it. Empty if there is none. */
export function deliveryOf({ _id, product: { shipping } }: Pick<CartItem, '_id' | 'product'>, chosen: Chosen): string {
  const wanted = chosen[_id];
  return wanted !== undefined && shipping.includes(wanted) ? wanted : (shipping[0] ?? '');
}

export const useDeliveries = (): Chosen => useAppSelector(({ marketplace }) => marketplace.deliveries);

/** All items of a product are delivered in the same way. Choices for removed items are forgotten. */
export function chooseDelivery({ product }: Pick<CartItem, 'product'>, delivery: string) {
  const { cart, deliveries } = store.getState().marketplace;
  const ways = cartItems(cart, 'minimart').map(item => [
    item._id,
    item.product._id === product._id ? delivery : deliveryOf(item, deliveries),
  ]);
  store.dispatch(setDeliveries(Object.fromEntries(ways)));
}
