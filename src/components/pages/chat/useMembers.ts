import { useEffect, useState } from 'react';
import { isRecord, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { useBusy } from '@/components/organism/useBusy';
import type { Callable } from './mentions';

/** In ms: the search waits for a pause between letters. */
const PAUSE = 100;

/** The members of a room. They are fetched when a name is first typed; after a failure the next letter asks again. */
export function useMembers(rid: string, called: string | undefined): readonly Callable[] {
  const [members, setMembers] = useState<Callable[]>();
  const { busy } = useBusy();
  const isWanted = called !== undefined && !members;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each letter is another try, and `busy` always does the same
  useEffect(() => {
    if (!isWanted) return;
    const load = async () => {
      const reply = await ChatService.getMentionRoom(rid).catch(() => undefined);
      if (!Array.isArray(reply?.users)) return;
      const users = reply.users.filter(isRecord);
      setMembers(
        users.map(({ _id, username, name }) => ({ _id: text(_id), username: text(username), name: text(name) })),
      );
    };
    const timer = setTimeout(() => void busy(load), PAUSE);
    return () => clearTimeout(timer);
  }, [rid, isWanted, called]);

  return members ?? [];
}
