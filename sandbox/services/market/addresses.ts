/*
 * Keeps each user's delivery and pick-up addresses and answers the requests to add, change and
 * remove them. The book hangs on the user object: addressesOf builds it on first use and then
 * hands out the same one, so the handlers change it in place. New and changed addresses pass
 * through read, which returns either a record or an error text; the handlers tell them apart by
 * typeof. An address has one of two forms, with area fields or with city and region.
 */
import { text } from '../../../src/api/read.ts';
import { firstShops } from '../../firstShops.ts';
import { idFrom, newId } from '../../ids.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { type Area, areaAt, areaCalled, areaTree } from './areas.ts';
import { pickUpOf } from './firstProducts.ts';

/** An address for delivery or pick-up. The courier's form names areas, the free form a city. */
export type Address = Record<string, string>;

type Kind = 'address' | 'pickUpAddress';
export type AddressBook = Record<Kind, Address[]>;

/**
 * Anything but a real true, even the text "true", means a delivery address.
 */
const kindOf = (body: Record<string, unknown>): Kind => (body.pickUpAddress === true ? 'pickUpAddress' : 'address');

/**
 * read demands every field in the list of the chosen form, so a field added here becomes
 * compulsory in both.
 */
const both = ['fullName', 'address1', 'postal', 'phone', 'email'];
const free = [...both, 'address2', 'city', 'region'];
export const areaFields = [
  'provId',
  'provinsi',
  'kotaId',
  'kota',
  'receiver_area_code',
  'kecamatan',
] satisfies (keyof Area)[];

/** Homes of the first people: street, house, sub-district, city, postal code. */
const homes: Record<string, [address1: string, kecamatan: string, kota: string, postal: string][]> = {
  Siti: [
    ['Jl. Kemang Timur No. 12', 'Mampang Prapatan', 'Kota Administrasi Jakarta Selatan', '12730'],
    ['Jl. Raya Wamena No. 7, rumah Bu Naomi', 'Wamena', 'Kabupaten Jayawijaya', '99511'],
  ],
  Budi: [['Jl. Kebon Sirih No. 40', 'Menteng', 'Kota Administrasi Jakarta Pusat', '10340']],
};

function firstBook(user: User): AddressBook {
  const { profile, phone, username } = user;
  const shop = firstShops.get(profile.name);
  const who = { fullName: profile.name, phone, email: profile.emails[0]?.address ?? '' };
  const known = homes[profile.firstName] ?? [];
  const office = {
    ...who,
    _id: idFrom('address', username, 'office'),
    address1: 'Gedung Cahaya Lt. 3',
    address2: 'Jl. Sudirman Kav. 21',
    city: 'Jakarta',
    region: 'Jakarta',
    postal: '12920',
  };
  // areaCalled adds the six area fields to a home; if it finds no such sub-district in that city,
  // the spread adds nothing.
  return {
    address: [
      ...known.map(([address1, kecamatan, kota, postal]) => ({
        ...who,
        _id: idFrom('address', username, address1),
        address1,
        postal,
        ...areaCalled(kecamatan, kota),
      })),
      ...(profile.firstName === 'Siti' ? [office] : []),
    ],
    // The address where the shop's goods are picked up.
    pickUpAddress: shop ? [{ ...who, ...pickUpOf(user, shop.place) }] : [],
  };
}

export function addressesOf(user: User): AddressBook {
  user.addresses ??= firstBook(user);
  return user.addresses;
}

const no = (message: string) => ({ success: false, message });

/** Reads an address in either form; returns an error text if it isn't valid. */
function read(body: Record<string, unknown>): Address | string {
  // The presence of provId picks the form, whatever its value: an empty one still means the area
  // form, and is then refused as missing.
  const names = 'provId' in body ? [...both, ...areaFields] : free;
  // Copies the form's own fields and drops the rest, so an _id in the body can't replace the one
  // that the handlers set.
  const address = Object.fromEntries(names.map(name => [name, text(body[name])]));
  const missing = names.find(name => !address[name]?.trim());
  if (missing) return `"${missing}" is missing`;
  if (!('provId' in body)) return address;
  const area = areaAt(text(body.receiver_area_code));
  // The sub-district's code decides, and all six fields have to equal that area's: a known code
  // with another city's name is refused.
  const fits = area && areaFields.every(name => area[name] === address[name]);
  return fits ? address : 'Province, city and sub-district don’t belong together';
}

/** All users' addresses, and the areas that the courier knows. */
export function addresses({ answer }: Sandbox) {
  answer('market.getSubDistricts', () => ({ success: true, data: areaTree }));

  for (const name of ['market.addAddress', 'market.addAddressForMall'] as const) {
    answer(name, ({ me, body }) => {
      const address = read(body);
      if (typeof address === 'string') return no(address);
      addressesOf(me)[kindOf(body)].push({ _id: newId(), ...address });
      return { success: true };
    });
  }

  /** A change replaces the whole address: missing fields are removed. */
  answer('market.updateAddress', ({ me, body }) => {
    const list = addressesOf(me)[kindOf(body)];
    const place = list.findIndex(({ _id }) => _id === text(body.addressId));
    const address = read(body);
    if (place < 0) return no('This address is no longer there');
    if (typeof address === 'string') return no(address);
    // Keeps the id and the place in the list, so a change doesn't reorder the addresses.
    list[place] = { _id: text(body.addressId), ...address };
    return { success: true };
  });

  answer('market.removeAddress', ({ me, body }) => {
    const book = addressesOf(me);
    const kind = kindOf(body);
    // filter makes a new list: an equal length means that the id wasn't found, and otherwise the
    // new list has to be put back into the book.
    const left = book[kind].filter(({ _id }) => _id !== text(body.addressId));
    if (left.length === book[kind].length) return no('This address is no longer there');
    book[kind] = left;
    return { success: true };
  });
}
