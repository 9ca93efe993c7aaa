import { lookNow } from '@/api/once/later';
import type { Attachment, Author, ChatMessage } from '@/database/messageShape';
import { store } from '@/store/store';

type Shown = { u?: Author | null; attachments?: readonly Attachment[] | null };

export const isOwnFile = ({ u, attachments }: Shown) =>
  u?._id === store.getState().userData.user.id && attachments?.[0]?.type === 'file';

/** One of them can be a file whose answer got lost. */
export function lookForFiles(messages: readonly ChatMessage[]) {
  if (messages.some(isOwnFile)) void lookNow();
}
