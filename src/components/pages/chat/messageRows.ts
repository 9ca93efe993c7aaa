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

/** A list's messages as they are drawn, and how their people call themselves, by their user names. */
type Rows<Of extends Told> = { rows: MessageRow<Of>[]; names: ReadonlyMap<string, string> };

/**
 * Makes rows of a list's messages, which come newest first: from top to bottom. A message that stands where it stood
 * keeps its row, so that a long list isn't drawn again for a new one. Answers and room events name people by their user
 * names alone, and not everybody is in the phone book: so the names are kept too.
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
