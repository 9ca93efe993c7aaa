import type { ComponentProps } from 'react';
import { at, text } from '@/api/read';
import { type Address, addressOf, readAddress } from '@/components/organism/addresses/address';
import { type Area, areaLevels } from '@/components/organism/forms/areas';
import type { TextField } from '@/components/organism/TextField';

type Name = Exclude<keyof Address, keyof Area | '_id'>;
type Field = Pick<ComponentProps<typeof TextField>, 'label' | 'autoComplete' | 'keyboardType'>;

export const addressFields = {
  fullName: { label: 'Full name', autoComplete: 'name' },
  address1: { label: 'Address line 1', autoComplete: 'address-line1' },
  address2: { label: 'Address line 2', autoComplete: 'address-line2' },
  postal: { label: 'Postal code', autoComplete: 'postal-code', keyboardType: 'number-pad' },
  city: { label: 'City' },
  region: { label: 'Region' },
  phone: { label: 'Mobile Number', autoComplete: 'tel', keyboardType: 'phone-pad' },
  email: { label: 'Email address', autoComplete: 'email', keyboardType: 'email-address' },
} as const satisfies Record<Name, Field>;

/** A field, or the pickers for province, city and sub-district. */
type Entry = Name | 'area';

export type AddressWay = {
  by: 'market.addAddress' | 'market.addAddressForMall';
  entries: readonly Entry[];
  /** The fields that have another name here. */
  labels: Partial<Record<Name, string>>;
};

/** The two forms for an address. Every field has to be filled in, and is sent. */
export const addressForms = {
  AddAddress: {
    by: 'market.addAddress',
    entries: ['fullName', 'address1', 'address2', 'postal', 'city', 'region', 'phone', 'email'],
    labels: {},
  },
  AddAddressForMall: {
    by: 'market.addAddressForMall',
    entries: ['fullName', 'phone', 'email', 'area', 'address1', 'postal'],
    labels: { address1: 'Address' },
  },
} satisfies Record<string, AddressWay>;

export const keysOf = ({ entries }: AddressWay): (keyof Address)[] =>
  entries.flatMap(entry => (entry === 'area' ? areaLevels.flatMap(({ id, name }) => [id, name]) : [entry]));

type Start = {
  way: AddressWay;
  /** The address to change. */
  data?: unknown;
  /** A place from the geocoder, for a new address. */
  prefill?: unknown;
  user: unknown;
  /** The seller's phone and e-mail, for the place where their goods are fetched. */
  contact?: { phone: string; email: string };
};

/** An address as this form can show it. A form with one line for the street puts both lines into it. */
function fitting({ entries }: AddressWay, address: Address): Address {
  if (entries.includes('address2')) return address;
  return { ...address, address1: [address.address1, address.address2].filter(Boolean).join(', '), address2: '' };
}

/** The address with which the form begins. */
export function addressStart({ way, data, prefill, user, contact }: Start): Address {
  const part = (place: number) => text(at(prefill, 'address_components', place, 'long_name'));
  const fresh = {
    ...contact,
    ...(prefill !== undefined && {
      fullName: text(at(user, 'name')),
      address1: `${part(0)},${part(1)}`,
      address2: part(2),
    }),
  };
  const known = addressOf(data);
  return known ? fitting(way, known) : readAddress(fresh);
}
