import { useContactNames } from '@/chat/ContactNames';
import { roomTitle } from '@/chat/roomTitle';
import type { SubscriptionRecord } from '@/database/tables';
import type { Params } from '@/navigation/go';

type Room = { params: Params<'ChatPage'>; room?: SubscriptionRecord; t: string };

/** What a room is called: a group by its own name, a person as the phone book has them. */
export function useRoomTitle({ params, room, t }: Room): string {
  const nameOf = useContactNames();
  const { ProfileName = '', userName = '' } = params;
  const known = room ? roomTitle(room, nameOf) : ProfileName;
  return t === 'd' ? nameOf(room?.name ?? userName) || nameOf(ProfileName) || ProfileName || known : known;
}
