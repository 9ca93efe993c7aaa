import type { Attachment } from '@/database/messageShape';
import { randomMessageId } from '@/database/randomMessageId';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { isNo } from './ChatClient';
import { orNotStored, sendCard } from './sending';

export type SharedCard = {
  /** Tells what is shared from all else. */
  id: string;
  msg: string;
  attachment: Attachment;
};

/**
 * Shares a card into a room. However often it is tried until the server has answered, it is the same message: its id
 * outlives the app. Fails when the card hasn't arrived.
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
