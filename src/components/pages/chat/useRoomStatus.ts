/*
 * Chooses one status text for a room: typing goes before presence, and an empty string means that
 * there is nothing to tell.
 */
import { useMemberNames } from '@/components/organism/chat/useMemberNames';
import { usePresence } from '@/components/organism/chat/usePresence';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';

/** The line under a room's name: who is typing, or that the other person is online. */
export function useRoomStatus({ rid, t, userName }: { rid: string; t: string; userName?: string }): string {
  const text = useText('app');
  const isOnline = usePresence(userName);
  const own = useAppSelector(({ userData }) => userData.user.username);
  const { _rid, username, typing } = useAppSelector(({ room }) => room.userTypingData) ?? {};
  // The typing record may belong to another room or to the user, and then `writer` is empty.
  const writer = typing && _rid === rid && username && username !== own ? username : '';
  const nameOf = useMemberNames(rid, t === 'd' ? '' : writer);
  // A direct chat needs no name; elsewhere the username stands in until a name is found.
  if (writer) return t === 'd' ? text('isTyping') : `${inSentence(nameOf(writer) ?? writer)} ${text('isTyping')}`;
  return t === 'd' && isOnline ? text('online') : '';
}
