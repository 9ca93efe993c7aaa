import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { ChatService } from '@/chat/ChatService';
import { showRoom } from '@/chat/roomOnScreen';
import { Scope } from '@/chat/Scope';
import { useIsOnLine } from '@/chat/useIsOnLine';
import { AppDatabase } from '@/database/AppDatabase';
import { useAppSelector } from '@/store/store';

/** Listens to a room and marks it as read, while it is in front. */
export function useOpenRoom(rid: string) {
  const isFocused = useIsFocused();
  const isConnected = useAppSelector(({ server }) => server.connected);
  const isOnLine = useIsOnLine();

  useEffect(() => {
    if (!isFocused) return;
    const scope = new Scope();
    scope.own(showRoom(rid));
    void AppDatabase.active
      .get('subscriptions', rid)
      .catch(() => undefined)
      .then(room => {
        if (!scope.ended) scope.own(ChatService.subscribeRoom(rid, room?.lastOpen ?? undefined).stop);
      });
    return () => scope.end();
  }, [rid, isFocused]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: messages from a time without a line are read now
  useEffect(() => {
    if (isConnected && isFocused) void ChatService.readMessages(rid, new Date());
  }, [rid, isConnected, isFocused, isOnLine]);
}
