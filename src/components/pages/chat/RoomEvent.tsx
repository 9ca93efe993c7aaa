import { systemLine } from '@/chat/systemLine';
import { useEventNames } from '@/components/organism/chat/useEventNames';
import { RoomLine } from './DaySeparator';
import type { Message } from './message';

type Props = { message: Message; nameOf: (userName: string) => string | null };

/** Something that happened to the room. */
export function RoomEvent({ message, nameOf }: Props) {
  const eventNameOf = useEventNames(message.rid, message);
  return <RoomLine>{systemLine(message, userName => nameOf(userName) ?? eventNameOf(userName)) ?? ''}</RoomLine>;
}
