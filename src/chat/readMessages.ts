import { AppDatabase } from '@/database/AppDatabase';
import { chatClient } from './currentClient';

/** Marks a room read, at the server and then here. Without an answer nothing changes, and nothing fails. */
export async function readMessages(rid: string, date: Date): Promise<unknown> {
  try {
    const reply = await chatClient().post('subscriptions.read', { rid });
    const read = { open: true, alert: false, unread: 0, userMentions: 0, ls: date, lastOpen: date };
    await AppDatabase.active.action(write => write.update('subscriptions', { id: rid }, read));
    return reply;
  } catch {
    return undefined;
  }
}
