import { Bubble } from './Bubble';
import { DaySeparator } from './DaySeparator';
import { looks } from './looks';
import { type Message, type MessageTarget, type Reader, type SaidMessage, shownMessage } from './message';
import { waysOf } from './messageMenu';
import type { MessageRow } from './messageRows';
import { RoomEvent } from './RoomEvent';
import type { Speech } from './useSpeech';

/** The place of a list of messages: a room of two people, a group, the pinned messages, or a thread. */
export type MessagePlace = 'room' | 'group' | 'pins' | 'thread';

export type MessageActions<Of extends Message> = {
  open: (target: MessageTarget) => void;
  /** Opens the menu of a message that is held down. */
  onMenu?: (message: Of) => void;
  /** Opens the menu for a mouse, a key or a screen reader. */
  onOptions: (message: Of, said: SaidMessage) => void;
  /** Called when a message that couldn't be sent is pressed. */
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
 * A message, with the date above it if it is the day's first. Thousands of these pass by while somebody scrolls, so the
 * list computes once what all of them need.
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
