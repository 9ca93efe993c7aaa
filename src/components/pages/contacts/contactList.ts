import type { ContactRecord } from '@/database/tables';

/** A contact, or the heading between those who use the app and those who could be invited. */
export type ContactRow = ContactRecord | 'invite';

const byName = (one: ContactRecord, other: ContactRecord) => one.name.localeCompare(other.name);

/** The phone book as it is shown: friends first, then the heading, then the others; a search keeps the heading. */
export function contactList(contacts: readonly ContactRecord[], search = ''): ContactRow[] {
  const wanted = search.toLocaleLowerCase();
  const found = contacts.filter(({ name }) => name.toLocaleLowerCase().includes(wanted)).sort(byName);
  return [
    ...found.filter(({ isQxNumber }) => isQxNumber),
    'invite' as const,
    ...found.filter(({ isQxNumber }) => !isQxNumber),
  ];
}
