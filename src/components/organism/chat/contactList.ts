import type { Query } from '@/database/query';
import type { ContactRecord } from '@/database/tables';

/** The phone book without the user's own entry. */
export const othersThan = (own = '') => ({ where: { userName: { not: own } } }) satisfies Query<'contacts'>;

/** The people to whom the user can write: contacts who use the app. */
export const friendsOf = (own?: string) =>
  ({ where: { ...othersThan(own).where, isQxNumber: true } }) satisfies Query<'contacts'>;

/** A contact, or the heading between those who use the app and those who could be invited. */
export type ContactRow = ContactRecord | 'invite';

/** A contact's name in lists: some have nothing but a number. */
export const titleOf = ({ name, number }: Pick<ContactRecord, 'name' | 'number'>) => name || number;

export const byTitle = <Contact extends Pick<ContactRecord, 'name' | 'number'>>(contacts: readonly Contact[]) =>
  [...contacts].sort((one, other) => titleOf(one).localeCompare(titleOf(other)));

/** The phone book as it is shown: friends first, then the heading, then the others; a search keeps the heading. */
export function contactList(contacts: readonly ContactRecord[], search = ''): ContactRow[] {
  const wanted = search.toLocaleLowerCase();
  const found = contacts.filter(contact => titleOf(contact).toLocaleLowerCase().includes(wanted));
  return [
    ...found.filter(({ isQxNumber }) => isQxNumber),
    'invite' as const,
    ...found.filter(({ isQxNumber }) => !isQxNumber),
  ];
}
