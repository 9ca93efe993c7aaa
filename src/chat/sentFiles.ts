import { lookNow } from '@/api/once/later';
import type { Attachment, Author, ChatMessage } from '@/database/messageShape';
import { emitter } from '@/platform/emitter';
import { store } from '@/store/store';

type Shown = { u?: Author | null; attachments?: readonly Attachment[] | null };

export const isOwnFile = ({ u, attachments }: Shown) =>
  u?._id === store.getState().userData.user.id && attachments?.[0]?.type === 'file';

export const ownFilesCame = emitter();

/** Looks whether new messages hold files of the user: one whose answer got lost, or one that the line has repeated. */
export function lookForFiles(messages: readonly ChatMessage[]) {
  if (!messages.some(isOwnFile)) return;
  void lookNow();
  ownFilesCame.send();
}
