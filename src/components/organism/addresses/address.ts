import { isRecord, list, text } from '@/api/read';
import type { Area } from '../forms/areas';

/** Where goods go to, or where they are fetched. It names an area for the courier, or a city and region in words. */
export type Address = Area &
  Record<'_id' | 'fullName' | 'address1' | 'address2' | 'city' | 'region' | 'postal' | 'phone' | 'email', string>;

/** An address as it came, complete whatever is missing. */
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

/** An address from outside; nothing for an empty record, which means that none is chosen. */
export const addressOf = (value: unknown): Address | undefined =>
  isRecord(value) && Object.keys(value).length > 0 ? readAddress(value) : undefined;

export const addressesOf = (value: unknown): Address[] => list(value).flatMap(item => addressOf(item) ?? []);

/** Only then the courier can tell a price. */
export const hasArea = ({ receiver_area_code }: Address) => receiver_area_code !== '';
