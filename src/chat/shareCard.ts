import type { Attachment } from '@/database/messageShape';
import { randomMessageId } from '@/database/randomMessageId';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { isNo } from './ChatClient';
import { orNotStored, sendCard } from './sending';

export type SharedCard = {
  /** Identifies the shared thing. */
  id: string;
  msg: string;
  attachment: Attachment;
};

/**
 * Shares a card into a room. It stays the same message in all attempts until the server has answered, even if the app
 * is closed in between. Fails when the card hasn't arrived.
 */
export async function shareCard(rid: string, { id, msg, attachment }: SharedCard): Promise<void> {
  const entry = `card ${id} ${rid}`;
  const _id = (await entries.get(entry)) ?? randomMessageId(17);
  await orNotStored(entries.set(entry, _id));
  const { id: user, username } = store.getState().userData.user;
  try {
    await sendCard({ _id, rid, msg, attachments: [attachment] }, { _id: user, username });
  } catch (error) {
    if (isNo(error)) await entries.remove(entry);
    throw error;
  }
  await entries.remove(entry);
}
