import { appTypes } from './actionTypes';
import { type Received, slice } from './slice';

export const emptyCart: Received = { mallItems: [], minimartItems: [], _id: '' };

type Marketplace = {
  /** The cart in the service's last reply. */
  cart: Received;
  cartid: string;
  /**
   * The ids of items that the buyer has put into the cart to buy. A later price rise must not turn them into offers.
   */
  ownLines: readonly string[];
  /** The chosen delivery of minimart items, by their ids. */
  deliveries: Readonly<Record<string, string>>;
  /** The address where a seller's goods are picked up. */
  selectedAddress: Received;
  /** The address that the buyer's goods are sent to. */
  shippingAddress: Received;
  /** The place that the user shops from, in the geocoder's words. */
  userLocation: Received | '';
  userLatitude: number | '';
  userLongitude: number | '';
  userPostalCode: string;
};

const { reducer, set } = slice<Marketplace>({
  cart: emptyCart,
  cartid: '',
  ownLines: [],
  deliveries: {},
  selectedAddress: {},
  shippingAddress: {},
  userLocation: '',
  userLatitude: '',
  userLongitude: '',
  userPostalCode: '',
});
export const marketplaceReducer = reducer;

export const setCart = set(appTypes.SET_CART, 'cart', 'payload');
export const setCartId = set(appTypes.SET_CART_ID, 'cartid', 'payload');
export const setOwnLines = set('SET_OWN_LINES', 'ownLines', 'payload');
export const setDeliveries = set('SET_DELIVERIES', 'deliveries', 'payload');
export const selectAddress = set(appTypes.SELECTED_ADDRESS, 'selectedAddress', 'payload');
export const setShippingAddress = set('SET_SHIPPING_ADDRESS', 'shippingAddress', 'payload');
export const setUserLocation = set(appTypes.SET_USER_LOCATION, 'userLocation', 'payload');
export const setUserLat = set(appTypes.SET_USER_LAT, 'userLatitude', 'payload');
export const setUserLong = set(appTypes.SET_USER_LONG, 'userLongitude', 'payload');
export const setPostalCode = set(appTypes.SET_POSTAL_CODE, 'userPostalCode', 'payload');
