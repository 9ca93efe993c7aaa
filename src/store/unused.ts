/*
 * Registers rows for articles, an old cart and picked users when the module loads. The action
 * makers that `set`, `change` and `replace` return are dropped, so these slices move only when an
 * action of a matching type is dispatched elsewhere.
 */
import { hosts } from '@/config/hosts';
import { userTypes } from './actionTypes';
import { type Received, slice } from './slice';

// Slices that nothing reads any more. Stored trees still hold them.

type Articles = { data?: unknown; isLoadingData?: boolean };

const api = slice<Articles>({});
export const apiReducer = api.reducer;
/**
 * The payload names the request. For another one the same state object is returned, so an end with
 * "ELSE" leaves a running flag true.
 */
const loading = (isLoadingData: boolean) => (state: Articles, what: unknown) =>
  what === userTypes.FETCH_ARTICLE_DETAILS ? { ...state, isLoadingData } : state;
api.set(userTypes.SET_ARTICLE_DETAILS, 'data', 'payload');
api.change(userTypes.API_START, 'payload', loading(true));
api.change(userTypes.API_END, 'payload', loading(false));

type Item = { productId: string; image?: string };
type Picture = { id: string; fields: { metadata: { productId: string }; copies: { small: { name: string } } } };
type Cart = { cartId?: string; accountId: string; cart?: Item[]; token: string; shippingId: string };

const cart = slice<Cart>({ cartId: '', accountId: '', cart: [], token: '', shippingId: '' });
export const cartReducer = cart.reducer;
// An action of this type without a `cart` field stores undefined, hence the optional list and the
// `?.` below.
cart.set(userTypes.SET_CART, 'cart');
cart.set(userTypes.SET_ACCOUNT_ID, 'accountId');
cart.set(userTypes.SET_CART_ID, 'cartId');
cart.set(userTypes.SET_TOKEN, 'token');
cart.set(userTypes.SET_SHIPPING_ID, 'shippingId');
cart.change(userTypes.SET_CART_ITEM_IMG, 'image', (state, { id, fields }: Picture) => {
  const image = `${hosts.imageProduction}/assets/files/Media/${id}/small/${fields.copies.small.name}`;
  // Items of other products stay the same objects.
  const withImage = (item: Item) => (item.productId === fields.metadata.productId ? { ...item, image } : item);
  return { ...state, cart: state.cart?.map(withImage) };
});

type SelectedUsers = { users: Received[]; loading: boolean };

/**
 * Both the initial state and the reset value; the rows build new lists and never change this one.
 */
const nobody: SelectedUsers = { users: [], loading: false };
const selectedUsers = slice(nobody);
export const selectedUsersReducer = selectedUsers.reducer;
selectedUsers.change(userTypes.SELECTED_USERS.ADD_USER, 'user', (state, user: Received) => ({
  ...state,
  users: [...state.users, user],
}));
// Removes by name, so duplicates go together: "budi", "siti", "budi" without "budi" leaves "siti".
selectedUsers.change(userTypes.SELECTED_USERS.REMOVE_USER, 'user', (state, user: Received) => ({
  ...state,
  users: state.users.filter(({ name }) => name !== user.name),
}));
selectedUsers.replace(userTypes.SELECTED_USERS.RESET, nobody);
selectedUsers.set(userTypes.SELECTED_USERS.SET_LOADING, 'loading');
