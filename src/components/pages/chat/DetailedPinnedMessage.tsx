/*
 * Asks the server for a room's pinned messages, brings each into the app's message shape and shows
 * them in the common frame, without a composer. Failure, an empty list, waiting and the messages
 * themselves are kept apart by whether data is undefined, empty or filled.
 */
import { isRecord, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { normalizeMessageFields } from '@/chat/messages';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import type { ChatMessage } from '@/database/messageShape';
import type { ScreenProps } from '@/navigation/go';
import { useWords } from '@/translations/words';
import { MessageFrame } from './MessageFrame';
import { useOpenRoom } from './useOpenRoom';
import { words } from './words';

/** Reads a pinned message. Its links open here even without a description of their page. */
function readPinned(sent: unknown): ChatMessage | undefined {
  const message = normalizeMessageFields(sent);
  if (!message || !isRecord(sent) || message.urls.length > 0) return message;
  const urls = list(sent.urls).filter(isRecord);
  // The index serves as _id, so it is unique only within this message. It counts the entries left
  // after the filter, without gaps.
  return { ...message, urls: urls.map(({ url }, _id) => ({ _id, url: text(url) })) };
}

async function fetchPinned(rid: string): Promise<ChatMessage[] | undefined> {
  const { messages } = await ChatService.getPinnedMessage(rid, 0);
  // An empty array here would make the page say that there are no pins.
  if (!Array.isArray(messages)) return undefined;
  // Messages that can't be read are dropped. The frame wants the newest first: times of 1000 and
  // 2000 give 1000, so the later one moves ahead.
  return messages.flatMap(message => readPinned(message) ?? []).sort((one, other) => Number(other.ts) - Number(one.ts));
}

/** The pinned messages of a room, as they were when the page was opened. */
export function DetailedPinnedMessage({ route }: ScreenProps<'DetailedPinnedMessage'>) {
  const w = useWords(words);
  const { rid } = route.params;
  const { data, hasFailed, reload } = useReply(() => fetchPinned(rid), rid);
  useOpenRoom(rid);
  if (hasFailed && !data) return <LoadFailure ground="light" onRetry={reload} />;
  if (data?.length === 0) return <EmptyNote text={w('noPins')} />;
  return <MessageFrame rid={rid} place="pins" messages={data} />;
}
