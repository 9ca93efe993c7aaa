import { chatClient } from './currentClient';
import { changeRooms } from './rooms';

/** Marks a room as read, at the server and then here. Without an answer nothing changes, and nothing fails. */
export async function readMessages(rid: string, date: Date): Promise<unknown> {
  try {
    const reply = await (await chatClient()).post('subscriptions.read', { rid });
    const read = { open: true, alert: false, unread: 0, userMentions: 0, ls: date, lastOpen: date };
    await changeRooms(write => write.update('subscriptions', { id: rid }, read));
    return reply;
  } catch {
    return undefined;
  }
}
