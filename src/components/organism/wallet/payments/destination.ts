import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { store } from '@/store/store';
import type { Address } from '../../addresses/address';

/**
 * Stores the delivery address with the cart. There is only one, and an order is sent to the address that is there when
 * it arrives.
 */
export const sendGoodsTo = once<Address>({
  name: 'destination',
  subject: () => '',
  repeat: 'sets',
  send({ _id, address2, city, region, ...place }) {
    const { cartid: cartId } = store.getState().marketplace;
    return change('market.setAddress', { body: { ...place, cartId } });
  },
});
