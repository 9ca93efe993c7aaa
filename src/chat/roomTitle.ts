import { at, text } from '@/api/read';
import type { SubscriptionRecord } from '@/database/tables';

/** A group's name for people. It is one of the group's custom fields, which are stored as JSON. */
export function groupName(customFields: unknown): string {
  try {
    return text(at(JSON.parse(text(customFields) || '{}'), 'groupName'));
  } catch {
    return '';
  }
}

type Named = Pick<SubscriptionRecord, 'customFields' | 'name' | 'fname'>;

/** A room's title: a group's own name, or a person's name from `nameOf`. */
export const roomTitle = ({ customFields, name, fname }: Named, nameOf: (userName: string) => string | null) =>
  groupName(customFields) || nameOf(name) || fname || name;
