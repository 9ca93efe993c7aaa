/*
 * Reads the system's phone book and turns its entries into the app's own plain contacts, so that
 * callers never meet the package's types.
 */
import { ContactField, Contact as SystemContact } from 'expo-contacts';
import type { Contact } from './contact';

export type { Contact } from './contact';

/** The phone book; ask for the permission first. */
export async function readContacts(): Promise<Contact[]> {
  const found = await SystemContact.getAllDetails([
    ContactField.GIVEN_NAME,
    ContactField.FAMILY_NAME,
    ContactField.PHONES,
  ]);
  // The system may leave out names, labels and numbers, while `Contact` promises strings.
  return found.map(({ givenName, familyName, phones }) => ({
    givenName: givenName ?? '',
    familyName: familyName ?? '',
    phoneNumbers: phones.map(({ label, number }) => ({ label: label ?? '', number: number ?? '' })),
  }));
}
