/*
 * Draws a system message as one line, naming people as the reader knows them, else by the room's
 * member names. A message for which `systemLine` gives nothing becomes an empty line.
 */
import { personIn, systemLine } from '@/chat/systemLine';
import { useMemberNames } from '@/components/organism/chat/useMemberNames';
import { RoomLine } from './DaySeparator';
import type { Message } from './message';

type Props = { message: Message; nameOf: (userName: string) => string | null };

/** A line about something that happened to the room. */
export function RoomEvent({ message, nameOf }: Props) {
  const eventNameOf = useMemberNames(message.rid, personIn(message));
  return <RoomLine>{systemLine(message, userName => nameOf(userName) ?? eventNameOf(userName)) ?? ''}</RoomLine>;
}
