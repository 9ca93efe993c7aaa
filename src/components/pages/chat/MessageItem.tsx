import { Bubble } from './Bubble';
import { DaySeparator } from './DaySeparator';
import { looks } from './looks';
import { type Message, type MessageTarget, type Reader, type SaidMessage, shownMessage } from './message';
import { waysOf } from './messageMenu';
import type { MessageRow } from './messageRows';
import { RoomEvent } from './RoomEvent';
import type { Speech } from './useSpeech';

/** Where messages stand: in a room of two or of more, among its pins, or in a thread. */
export type MessagePlace = 'room' | 'group' | 'pins' | 'thread';

/** What a list does for its messages. */
export type MessageActions<Of extends Message> = {
  open: (target: MessageTarget) => void;
  /** Somebody wants to know what can be done with a message. */
  onMenu?: (message: Of) => void;
  /** The same, by a mouse, a key or a screen reader. */
  onOptions: (message: Of, said: SaidMessage) => void;
  /** One that wasn't sent was pressed. */
  onFailed: (message: Of) => void;
  onReact?: (message: Of, emoji: string) => void;
};

export const isRoom = (place: MessagePlace) => place === 'room' || place === 'group';

const lookIn = (place: MessagePlace, isOwn: boolean) => {
  if (place === 'pins') return looks.pinned;
  if (place === 'thread') return looks.inThread;
  if (isOwn) return looks.ofReader;
  return place === 'group' ? looks.inGroup : looks.ofOthers;
};

type Props<Of extends Message> = {
  row: MessageRow<Of>;
  place: MessagePlace;
  reader: Reader;
  speech: Speech;
  actions: MessageActions<Of>;
};

/**
 * A message with the day above it, where a new one begins. Thousands of these pass by while somebody scrolls, so what
 * all of them need to know comes from their list.
 */
export function MessageItem<Of extends Message>({ row, place, reader, speech, actions }: Props<Of>) {
  const { message, startsDay, startsGroup } = row;
  const { open, onMenu, onOptions, onFailed, onReact } = actions;
  const shown = shownMessage(message, reader);
  return (
    <>
      {startsDay && <DaySeparator ts={message.ts} />}
      {shown.is === 'event' ? (
        <RoomEvent message={message} nameOf={reader.nameOf} />
      ) : (
        <Bubble
          said={shown}
          look={lookIn(place, shown.isOwn)}
          label={speech.of(shown)}
          menuLabel={speech.menu}
          isApart={startsGroup}
          open={open}
          onMenu={onMenu && (() => onMenu(message))}
          onOptions={
            onMenu || waysOf(shown, place !== 'thread').length > 0 ? () => onOptions(message, shown) : undefined
          }
          onFailed={() => onFailed(message)}
          onReact={onReact && (emoji => onReact(message, emoji))}
        />
      )}
    </>
  );
}
