import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { store } from '@/store/store';
import type { Address } from '../../addresses/address';

/** Tells the cart where its goods go. It has one address, and an order goes where that says when it arrives. */
export const sendGoodsTo = once<Address>({
  name: 'destination',
  subject: () => '',
  repeat: 'sets',
  send({ _id, address2, city, region, ...place }) {
    const { cartid: cartId } = store.getState().marketplace;
    return change('market.setAddress', { body: { ...place, cartId } });
  },
});
