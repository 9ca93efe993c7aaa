import { useEffect, useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { HISTORY_PAGE } from '@/chat/history';
import { useBusy } from '@/components/organism/useBusy';
import type { MessageRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useAppSelector } from '@/store/store';
import { pendingFirst } from './messageRows';

/** In ms: an answer can get lost, so older messages are asked for again after this time. */
const ASK_AGAIN = 5000;

type Room = {
  rid: string;
  t: string;
  /** From this time on the room is stored without a gap; 1970 if all of it is stored. */
  historyFrom?: Date | null;
};

/** The newest messages of a room, newest first. Older ones load as the user comes near them. */
export function useMessages({ rid, t, historyFrom }: Room) {
  const [limit, setLimit] = useState(HISTORY_PAGE);
  const [isNearTop, setNearTop] = useState(false);
  const [answer, setAnswer] = useState<'came' | 'refused'>();
  const isConnected = useAppSelector(({ server }) => server.connected);
  const { busy } = useBusy();
  const found = useLiveQuery('messages', { where: { rid }, newest: 'ts', limit });
  // The present list stays while a longer one is being read.
  const [shown, show] = useState<MessageRecord[]>();
  if (found && found !== shown) show(found);
  const messages = found ?? shown;

  const from = historyFrom?.getTime();
  const oldest = found?.at(-1)?.ts?.getTime() ?? 0;
  const hasMoreHere = found !== undefined && found.length >= limit;
  const isStoredHere = from === 0 || (hasMoreHere && from !== undefined && from < oldest);
  const isMissing = found !== undefined && (isNearTop || found.length < HISTORY_PAGE) && !isStoredHere;

  useEffect(() => {
    // Doubled, so that a long history isn't read again at every step.
    if (isNearTop && hasMoreHere) setLimit(now => now * 2);
  }, [isNearTop, hasMoreHere]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whichever `busy` it is, it does the same
  useEffect(() => {
    if (!isMissing || !isConnected) return;
    const load = () =>
      busy(async () => {
        const came = await ChatService.loadMessagesForRoom({ rid, t });
        if (came) setAnswer(came === 'refused' ? came : 'came');
      }, String(from));
    void load();
    const timer = setInterval(load, ASK_AGAIN);
    return () => clearInterval(timer);
  }, [isMissing, isConnected, rid, t, from]);

  // A room is called empty only once that is known.
  const isKnown = messages?.length || from !== undefined || answer === 'came';
  return {
    messages: isKnown && messages ? pendingFirst(messages) : undefined,
    /** A notification can lead to a room that the user can't read any more. */
    isClosed: !isKnown && answer === 'refused',
    hasOlder: from !== 0,
    setNearTop,
  };
}
