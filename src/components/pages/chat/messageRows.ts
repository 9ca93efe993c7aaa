import { MessageStatus } from '@/database/messageShape';
import type { Message } from './message';

type Told = Pick<Message, 'ts' | 'u' | 't'>;

export type MessageRow<Of extends Told> = {
  message: Of;
  /** The first message of a day that is shown. */
  startsDay: boolean;
  /** The first of several that one person wrote in a row. */
  startsGroup: boolean;
};

/** Messages of one person further apart than this don't belong together. */
const PAUSE = 5 * 60_000;

const isPending = ({ status }: Pick<Message, 'status'>) => status === MessageStatus.TEMP;

/** The server dates a message when it comes in: what is still on its way will stand below what is there. */
export const pendingFirst = <Of extends Pick<Message, 'status'>>(newestFirst: readonly Of[]) => [
  ...newestFirst.filter(isPending),
  ...newestFirst.filter(message => !isPending(message)),
];

function rowOf<Of extends Told>(message: Of, before: Of | undefined): MessageRow<Of> {
  const [time, timeBefore] = [new Date(message.ts ?? 0), new Date(before?.ts ?? 0)];
  const startsDay = !before || time.toDateString() !== timeBefore.toDateString();
  const isApart = Number(time) - Number(timeBefore) > PAUSE;
  const startsGroup = startsDay || isApart || Boolean(before.t) || message.u?._id !== before.u?._id;
  return { message, startsDay, startsGroup };
}

/**
 * Tells how the people of a list call themselves, by their user names. Answers and room events name people by these
 * alone, and not everybody is in the phone book.
 */
export function nameKeeper() {
  let known: ReadonlyMap<string, string> = new Map();
  return (messages: readonly Pick<Message, 'u'>[]): ReadonlyMap<string, string> => {
    const names = new Map<string, string>();
    for (const { u } of messages) if (u?.username && u.name && !names.has(u.username)) names.set(u.username, u.name);
    const isKnown = names.size === known.size && [...names].every(([userName, name]) => known.get(userName) === name);
    if (!isKnown) known = names;
    return known;
  };
}

/**
 * Makes rows of a list's messages, which come newest first: from top to bottom. A message that stands where it stood
 * keeps its row, so that a long list isn't drawn again for a new one.
 */
export function rowMaker<Of extends Told & object>() {
  const made = new WeakMap<Of, { before: Of | undefined; row: MessageRow<Of> }>();
  return (messages: readonly Of[]): MessageRow<Of>[] =>
    messages
      .map((message, place) => {
        const before = messages[place + 1];
        const known = made.get(message);
        if (known && known.before === before) return known.row;
        const row = rowOf(message, before);
        made.set(message, { before, row });
        return row;
      })
      .reverse();
}
