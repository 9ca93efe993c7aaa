import { useEffect, useEffectEvent, useRef } from 'react';
import { ChatService } from '@/chat/ChatService';
import { useAppSelector } from '@/store/store';

/** In ms: how often the others hear that somebody is still typing. */
const PACE = 1000;

/** Tells the others in a room that the user is typing. Sending, emptying the field and leaving end that. */
export function useTypingNotice(rid: string) {
  const username = useAppSelector(({ userData }) => userData.user.username) ?? '';
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isTold = useRef(false);

  const tell = (status: boolean) => {
    clearTimeout(waiting.current);
    waiting.current = undefined;
    isTold.current = status;
    ChatService.watchUserTyping({ rid, username, status });
  };

  const leave = useEffectEvent(() => {
    clearTimeout(waiting.current);
    if (isTold.current) tell(false);
  });
  useEffect(() => () => leave(), []);

  return (text: string) => {
    if (!text) tell(false);
    else if (!waiting.current) waiting.current = setTimeout(() => tell(true), PACE);
  };
}
