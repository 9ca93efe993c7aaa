import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { at } from '@/api/read';
import { selectAddress, setShippingAddress } from '@/store/marketplace';
import { store } from '@/store/store';
import { type Address, addressesOf, readAddress } from './address';

/** The two lists that a user has, with what is chosen of each. */
export const addressKinds = {
  /** Where the buyer's goods go. */
  shipping: { list: 'address', chosen: 'shippingAddress', choose: setShippingAddress },
  /** Where a seller's goods are fetched. */
  pickUp: { list: 'pickUpAddress', chosen: 'selectedAddress', choose: selectAddress },
} as const;
export type AddressKind = keyof typeof addressKinds;

export async function loadAddresses(kind: AddressKind, signal?: AbortSignal): Promise<Address[]> {
  const reply = await call('market.getShopDetail', { signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no addresses');
  return addressesOf(at(reply, 'user', addressKinds[kind].list));
}

/** Every choice of this address takes its new form; without one it is chosen no more. */
function updateChoices(id: string, address?: Address) {
  for (const { chosen, choose } of Object.values(addressKinds)) {
    const choice = store.getState().marketplace[chosen];
    if (choice._id === id) store.dispatch(choose(address ?? {}));
  }
}

type Saved = {
  kind: AddressKind;
  by: 'market.addAddress' | 'market.addAddressForMall';
  /** The address that is changed, if it isn't a new one. */
  id?: string;
  /** All that it is from now on. */
  body: Partial<Address>;
};

const saveOnce = onlyOnce<readonly string[]>();

/** Saves an address, once, whatever becomes of the answer. */
export async function saveAddress({ kind, by, id, body }: Saved) {
  const said = { ...body, pickUpAddress: kind === 'pickUp' };
  const isIt = (address: Address) => Object.entries(body).every(([name, value]) => at(address, name) === value);
  const outcome = await saveOnce(JSON.stringify([id, said]), {
    begin: async () => (id ? [] : (await loadAddresses(kind)).map(({ _id }) => _id)),
    send: () =>
      id ? change('market.updateAddress', { body: { addressId: id, ...said } }) : change(by, { body: said }),
    find: async before =>
      (await loadAddresses(kind)).find(
        address => (id ? address._id === id : !before.includes(address._id)) && isIt(address),
      ),
  });
  const isSaved = outcome.is === 'done' || outcome.is === 'found';
  if (isSaved && id) updateChoices(id, readAddress({ ...body, _id: id }));
  return outcome.is === 'found' ? { is: 'done' as const, reply: undefined } : outcome;
}

/** Removes an address; an answer that got lost is made up for by a look into the list. */
export async function removeAddress(kind: AddressKind, id: string) {
  const outcome = await change('market.removeAddress', { body: { addressId: id, pickUpAddress: kind === 'pickUp' } });
  const left = outcome.is === 'done' ? [] : await loadAddresses(kind).catch(unlessLeft);
  const isGone = left?.every(({ _id }) => _id !== id) ?? false;
  if (isGone) updateChoices(id);
  return isGone ? { is: 'done' as const, reply: undefined } : outcome;
}
