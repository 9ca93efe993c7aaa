import { appTypes } from './actionTypes';
import { type Received, slice } from './slice';

export const emptyCart: Received = { mallItems: [], minimartItems: [], _id: '' };

type Marketplace = {
  /** As the service returned it last. */
  cart: Received;
  cartid: string;
  /** What the buyer has put into it to buy, by the items' ids: a price that rises afterwards makes no offer of them. */
  ownLines: readonly string[];
  /** How items of the minimart are delivered, by their ids, as the user chose. */
  deliveries: Readonly<Record<string, string>>;
  /** Where a seller's goods are picked up. */
  selectedAddress: Received;
  /** Where the buyer's goods go. */
  shippingAddress: Received;
  /** The place that the user shops from, as the geocoder told it. */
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
