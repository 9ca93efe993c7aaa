import { useContactNames } from '@/chat/ContactNames';
import { roomTitle } from '@/chat/roomTitle';
import type { SubscriptionRecord } from '@/database/tables';
import type { Params } from '@/navigation/go';

type Room = { params: Params<'ChatPage'>; room?: SubscriptionRecord; t: string };

/** The name of a room: a group's own name, or a person's name in the phone book. */
export function useRoomTitle({ params, room, t }: Room): string {
  const nameOf = useContactNames();
  const { ProfileName = '', userName = '' } = params;
  const known = room ? roomTitle(room, nameOf) : ProfileName;
  return t === 'd' ? nameOf(room?.name ?? userName) || nameOf(ProfileName) || ProfileName || known : known;
}
