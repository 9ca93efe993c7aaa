import { useEffect, useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { PAGE } from '@/chat/history';
import { useBusy } from '@/components/organism/useBusy';
import type { MessageRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useAppSelector } from '@/store/store';

type Room = { rid: string; t: string; historyFrom?: Date | null };

/** The newest messages of a room, newest first, and the way to older ones: those stored here, then the server's. */
export function useMessages({ rid, t, historyFrom }: Room) {
  const [limit, setLimit] = useState(PAGE);
  const found = useLiveQuery('messages', { where: { rid }, newest: 'ts', limit });
  // While a longer list is being read, the one before stays.
  const [shown, show] = useState<MessageRecord[]>();
  if (found && found !== shown) show(found);
  const messages = found ?? shown;
  const { busy } = useBusy();
  const isConnected = useAppSelector(({ server }) => server.connected);

  const oldest = messages?.at(-1)?.ts;
  const loadOlder = () => {
    if (!messages) return;
    // Doubled, so that the way through a long history isn't read again at every step.
    if (messages.length >= limit) setLimit(limit * 2);
    const isWhole = historyFrom?.getTime() === 0;
    const isStored = messages.length >= limit && historyFrom && oldest && historyFrom < oldest;
    if (isWhole || isStored) return;
    void busy(() => ChatService.loadMessagesForRoom({ rid, t, ...(oldest && { latest: oldest }) }));
  };

  const count = messages?.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a short list asks by itself; a long one when it is scrolled
  useEffect(() => {
    if (isConnected && count !== undefined && count < PAGE) loadOlder();
  }, [isConnected, count]);

  return { messages, loadOlder };
}
