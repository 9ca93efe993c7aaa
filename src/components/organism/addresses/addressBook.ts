import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { at } from '@/api/read';
import { selectAddress, setShippingAddress } from '@/store/marketplace';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { type Address, addressesOf, readAddress } from './address';
import { words } from './words';

/** The user's two lists of addresses, and where the store keeps the chosen address of each. */
export const addressKinds = {
  /** The buyer's delivery addresses. */
  shipping: { list: 'address', chosen: 'shippingAddress', choose: setShippingAddress },
  /** The addresses where a seller's goods are fetched. */
  pickUp: { list: 'pickUpAddress', chosen: 'selectedAddress', choose: selectAddress },
} as const;
type AddressKind = keyof typeof addressKinds;

export async function loadAddresses(kind: AddressKind, signal?: AbortSignal): Promise<Address[]> {
  const reply = await call('market.getShopDetail', { signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no addresses');
  return addressesOf(at(reply, 'user', addressKinds[kind].list));
}

/** Updates the address wherever it is chosen. Without `address` it was removed, and is no longer chosen. */
function updateChoices(id: string, address?: Address) {
  for (const { chosen, choose } of Object.values(addressKinds)) {
    const choice = store.getState().marketplace[chosen];
    if (choice._id === id) store.dispatch(choose(address ?? {}));
  }
}

type Saved = {
  /** Left out for a new address. */
  id?: string;
  kind: AddressKind;
  by: 'market.addAddress' | 'market.addAddressForMall';
  /** All fields of the address from now on. */
  body: Partial<Address>;
};

const asSent = ({ kind, body }: Saved) => ({ ...body, pickUpAddress: kind === 'pickUp' });
type Listed = { id: string; kind: AddressKind; address: Address };
const listed = async ({ kind }: Saved): Promise<Listed[]> =>
  (await loadAddresses(kind)).map(address => ({ id: address._id, kind, address }));
const isIt = ({ address }: Listed, { body }: Saved) =>
  Object.entries(body).every(([name, value]) => isTyped(at(address, name), value));

const update = (id: string, said: Saved) =>
  change('market.updateAddress', { body: { addressId: id, ...asSent(said) } });

type Gone = { kind: AddressKind; id: string };

const sendAway = ({ kind, id }: Gone) =>
  change('market.removeAddress', { body: { addressId: id, pickUpAddress: kind === 'pickUp' } });

export const removeAddress = once<Gone>({
  name: 'removeAddress',
  what: () => wordOf(words, 'removal'),
  subject: ({ id }) => id,
  repeat: 'sets',
  send: sendAway,
  look: async ({ kind, id }) => !(await loadAddresses(kind)).some(({ _id }) => _id === id),
  arrived: ({ id }) => updateChoices(id),
});

export const changeAddress = once<Saved, Listed | undefined>({
  name: 'changeAddress',
  what: () => wordOf(words, 'own'),
  subject: ({ id = '' }) => id,
  repeat: 'sets',
  isOwn: true,
  send: said => update(said.id ?? '', said),
  look: async said => (await listed(said)).find(({ id }) => id === said.id),
  says: (now, said) => now !== undefined && isIt(now, said),
  arrived: ({ id = '', body }) => updateChoices(id, readAddress({ ...body, _id: id })),
});

export const addAddress = once<Saved, Listed>({
  name: 'addAddress',
  what: () => wordOf(words, 'own'),
  subject: ({ kind }) => kind,
  repeat: 'adds',
  send: said => change(said.by, { body: asSent(said) }),
  look: listed,
  says: isIt,
});

/** The change that saves this address: a new one, or one that is there already. */
export const savingOf = ({ id }: Saved) => (id ? changeAddress : addAddress);
