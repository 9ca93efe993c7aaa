import { at, text } from '@/api/read';
import type { SubscriptionRecord } from '@/database/tables';

/** A group's custom fields are stored as JSON text; its name for people stands in them. */
export function groupName(customFields: unknown): string {
  try {
    return text(at(JSON.parse(text(customFields) || '{}'), 'groupName'));
  } catch {
    return '';
  }
}

type Named = Pick<SubscriptionRecord, 'customFields' | 'name' | 'fname'>;

/** What a room is called: a group by its own name, a person as `nameOf` knows them. */
export const roomTitle = ({ customFields, name, fname }: Named, nameOf: (userName: string) => string | null) =>
  groupName(customFields) || nameOf(name) || fname || name;
