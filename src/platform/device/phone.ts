import type { Beacon } from '@/platform/beacons/beacon';
import type { Contact } from '@/platform/contacts/contact';
import type { Finding } from '@/platform/fingerprint/finding';
import type { NotificationChannel } from '@/platform/notifications/notification';
import type { LibraryImage } from '@/platform/photoLibrary/item';
import { kept } from './kept';
import { photoLibrary } from './photoLibrary';

/** A photo or video in the phone's library. */
export type GalleryPicture = LibraryImage & { type: string };

export type PhonePlace = { latitude: number; longitude: number; delay?: number };

/** The user's answers to an app's questions; `blocked`: they aren't asked any more. */
export type PermissionAnswers = Record<string, 'granted' | 'denied' | 'blocked'>;

const person = (givenName: string, familyName: string, number: string): Contact => ({
  givenName,
  familyName,
  phoneNumbers: [{ label: 'mobile', number }],
});

const phoneBook = [
  person('Budi', 'Santoso', '0811 0000 222'),
  person('Dewi', '', '0811 0000 333'),
  person('Siti', 'Aminah', '0811 0000 111'),
  person('Agus', 'Wijaya', '+62 812-5555-0101'),
  person('Rina', 'Kusuma', '0813 5555 0102'),
  person('Yusuf', 'Hidayat', '(0815) 5555 0103'),
];

/** The simulated phone, with all that is on it and around it. */
export const phone = {
  contacts: kept<Contact[]>('contacts', phoneBook),
  beacons: kept<Beacon[]>('beacons', []),
  bluetooth: kept<'on' | 'off'>('bluetooth', 'on'),
  fingerprint: kept<Finding>('fingerprint', 'none'),
  position: kept<PhonePlace>('position', { latitude: -6.2088, longitude: 106.8456 }),
  permissions: kept<PermissionAnswers>('permissions', {}),
  gallery: kept<GalleryPicture[]>('gallery', photoLibrary),
  channels: kept<Record<string, NotificationChannel>>('channels', {}),
  /** Open pages that can't be captured. */
  hiddenPages: new Set<symbol>(),
};
