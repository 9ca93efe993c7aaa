import { canStillArrive } from '@/api/once/attempts';
import { AppDatabase } from '@/database/AppDatabase';
import { type Attachment, MessageStatus } from '@/database/messageShape';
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

/** The id of this card's message, if an earlier attempt still counts: it waits in its room, or has just arrived. */
async function earlierId(entry: string): Promise<string | undefined> {
  const [id = '', triedAt] = ((await entries.get(entry)) ?? '').split(' ');
  const message = await AppDatabase.active.get('messages', id);
  const isOver = message?.status === MessageStatus.SENT && !canStillArrive({ sentAt: Number(triedAt) });
  return isOver ? undefined : message?.id;
}

/**
 * Shares a card into a room. It stays the same message in all attempts until the server has answered, even if the app
 * is closed in between. After its user has deleted it, it is a new one. Fails when the card hasn't arrived.
 */
export async function shareCard(rid: string, { id, msg, attachment }: SharedCard): Promise<void> {
  const entry = `card ${id} ${rid}`;
  const _id = (await earlierId(entry)) ?? randomMessageId(17);
  await orNotStored(entries.set(entry, `${_id} ${Date.now()}`));
  const { id: user, username } = store.getState().userData.user;
  try {
    await sendCard({ _id, rid, msg, attachments: [attachment] }, { _id: user, username });
  } catch (error) {
    if (isNo(error)) await entries.remove(entry);
    throw error;
  }
  await entries.remove(entry);
}
