import { isRecord, list, text } from '@/api/read';
import type { Area } from '../forms/areas';

/**
 * An address to which goods are sent, or from which they are fetched. It has either the courier's area, or a city and
 * region in words.
 */
export type Address = Area &
  Record<'_id' | 'fullName' | 'address1' | 'address2' | 'city' | 'region' | 'postal' | 'phone' | 'email', string>;

/** An address as the service sent it. Missing fields are empty. */
export const readAddress = (value: Record<string, unknown>): Address => ({
  _id: text(value._id),
  fullName: text(value.fullName),
  address1: text(value.address1),
  address2: text(value.address2),
  city: text(value.city),
  region: text(value.region),
  postal: text(value.postal),
  phone: text(value.phone),
  email: text(value.email),
  provId: text(value.provId),
  provinsi: text(value.provinsi),
  kotaId: text(value.kotaId),
  kota: text(value.kota),
  receiver_area_code: text(value.receiver_area_code),
  kecamatan: text(value.kecamatan),
});

/** An address from outside; `undefined` for an empty record, which means that none is chosen. */
export const addressOf = (value: unknown): Address | undefined =>
  isRecord(value) && Object.keys(value).length > 0 ? readAddress(value) : undefined;

export const addressesOf = (value: unknown): Address[] => list(value).flatMap(item => addressOf(item) ?? []);

/** Whether the address has the courier's area. Without it the courier can't name a price. */
export const hasArea = ({ receiver_area_code }: Address) => receiver_area_code !== '';
