import { useEffect, useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { PAGE } from '@/chat/history';
import { useBusy } from '@/components/organism/useBusy';
import type { MessageRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useAppSelector } from '@/store/store';

/** However old the page that is asked for, the chat service goes on where the stored history has its first gap. */
const BEGINNING = new Date(0);

type Room = {
  rid: string;
  t: string;
  /** From here on the room is stored without a gap; 1970 when it is stored whole. */
  historyFrom?: Date | null;
};

/** The newest messages of a room, newest first, and older ones as the user comes near them. */
export function useMessages({ rid, t, historyFrom }: Room) {
  const [limit, setLimit] = useState(PAGE);
  const [isNearTop, setNearTop] = useState(false);
  const isConnected = useAppSelector(({ server }) => server.connected);
  const { busy } = useBusy();
  const found = useLiveQuery('messages', { where: { rid }, newest: 'ts', limit });
  // While a longer list is being read, the one before stays.
  const [shown, show] = useState<MessageRecord[]>();
  if (found && found !== shown) show(found);
  const messages = found ?? shown;

  const count = messages?.length ?? 0;
  const wantsOlder = messages && (isNearTop || count < PAGE);
  const from = historyFrom?.getTime();

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again only when something has changed, so never in vain for ever
  useEffect(() => {
    if (!wantsOlder) return;
    // Doubled, so that the way through a long history isn't read again at every step.
    if (count >= limit) setLimit(limit * 2);
    const oldest = messages.at(-1)?.ts;
    const isStoredHere = from === 0 || (count >= limit && from && oldest && from < oldest.getTime());
    if (isStoredHere || !isConnected) return;
    void busy(() => ChatService.loadMessagesForRoom({ rid, t, ...(from && { latest: BEGINNING }) }));
  }, [wantsOlder, count, from, isConnected]);

  return { messages, setNearTop };
}
