import { MessageStatus } from '@/database/messageShape';
import type { Message } from './message';

type Told = Pick<Message, 'ts' | 'u' | 't'>;

export type MessageRow<Of extends Told> = {
  message: Of;
  /** The day's first message. */
  startsDay: boolean;
  /** The first of several messages that one person wrote in a row. */
  startsGroup: boolean;
};

/** In ms: after a longer pause, a person's next message begins a new group. */
const PAUSE = 5 * 60_000;

const isPending = ({ status }: Pick<Message, 'status'>) => status === MessageStatus.TEMP;

/** Puts messages that are still on their way below all others: the server dates them when they arrive. */
export const pendingFirst = <Of extends Pick<Message, 'status'>>(newestFirst: readonly Of[]): readonly Of[] =>
  newestFirst.some(isPending)
    ? [...newestFirst.filter(isPending), ...newestFirst.filter(message => !isPending(message))]
    : newestFirst;

function rowOf<Of extends Told>(message: Of, before: Of | undefined): MessageRow<Of> {
  const [time, timeBefore] = [new Date(message.ts ?? 0), new Date(before?.ts ?? 0)];
  const startsDay = !before || time.toDateString() !== timeBefore.toDateString();
  const isApart = Number(time) - Number(timeBefore) > PAUSE;
  const startsGroup = startsDay || isApart || Boolean(before.t) || message.u?._id !== before.u?._id;
  return { message, startsDay, startsGroup };
}

/** The rows to draw, and the names that people have chosen, by their user names. */
type Rows<Of extends Told> = { rows: MessageRow<Of>[]; names: ReadonlyMap<string, string> };

/**
 * Makes the rows of a list, from top to bottom; the messages come newest first. A message whose neighbour is the same
 * keeps its row, so a new message doesn't draw a long list again. Quotes and room events have only user names, and not
 * everybody is in the phone book, so the names are collected too.
 */
export function rowMaker<Of extends Told & object>() {
  const made = new WeakMap<Of, { before: Of | undefined; row: MessageRow<Of> }>();
  let names: ReadonlyMap<string, string> = new Map();
  return (messages: readonly Of[]): Rows<Of> => {
    const rows = messages.map((message, place) => {
      const before = messages[place + 1];
      const known = made.get(message);
      if (known && known.before === before) return known.row;
      const row = rowOf(message, before);
      made.set(message, { before, row });
      const { username, name } = message.u ?? {};
      if (username && name && !names.has(username)) names = new Map([...names, [username, name]]);
      return row;
    });
    return { rows: rows.reverse(), names };
  };
}
