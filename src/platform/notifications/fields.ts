import type { NotificationRequest } from 'expo-notifications';

/** Google's push service carries only texts; a record in a push arrives as JSON. */
function read(value: unknown): unknown {
  if (typeof value !== 'string' || !value.startsWith('{')) return value;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
}

type Fields = Record<string, unknown>;
type Request = Pick<NotificationRequest, 'trigger'> & { content: { data?: Fields | null } };

function found({ content, trigger }: Request): Fields {
  // On an iPhone a push arrives unchanged, with Apple's own part in it.
  if (trigger && 'payload' in trigger && trigger.payload) {
    const { aps, ...fields } = trigger.payload;
    return fields;
  }
  if (content.data && Object.keys(content.data).length > 0) return content.data;
  return (trigger && 'remoteMessage' in trigger && trigger.remoteMessage?.data) || {};
}

/** The fields that a notification was sent with: their place differs with the way it came. */
export const pushFields = (request: Request): Fields =>
  Object.fromEntries(Object.entries(found(request)).map(([name, value]) => [name, read(value)]));
