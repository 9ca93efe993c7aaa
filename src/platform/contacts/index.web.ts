/*
 * Hands out the simulated phone's own list, not a copy: changing it in place would bypass storage.
 */
import { phone } from '@/platform/device/phone';
import type { Contact } from './contact';

export type { Contact } from './contact';

export const readContacts = async (): Promise<Contact[]> => phone.contacts.get();
