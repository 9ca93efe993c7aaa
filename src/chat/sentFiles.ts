import { AppDatabase } from '@/database/AppDatabase';
import type { ChatMessage } from '@/database/messageShape';
import type { Writer } from '@/database/Writer';
import { store } from '@/store/store';

/**
 * Takes away the uploads whose files stand in these messages: the server's answer may have got lost. Returns the names
 * under which the files waited.
 */
export async function settleUploads(write: Writer, rid: string, messages: ChatMessage[]): Promise<string[]> {
  const own = store.getState().userData.user.id;
  const files = messages.filter(({ u, attachments: [file] }) => u?._id === own && file?.type === 'file');
  if (files.length === 0) return [];
  const uploads = await AppDatabase.active.fetch('uploads', { where: { rid } });
  const arrived = uploads.flatMap(({ id, name, sentAfter }) =>
    sentAfter && files.some(({ ts, attachments: [file] }) => file?.title === name && Number(ts) > Number(sentAfter))
      ? id
      : [],
  );
  if (arrived.length > 0) await write.remove('uploads', { id: { in: arrived } });
  return arrived;
}
