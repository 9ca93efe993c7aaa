import { MessageStatus } from '@/database/messageShape';
import type { MessageRecord } from '@/database/tables';

type Told = Pick<MessageRecord, 'ts' | 'u' | 't'>;

export type MessageRow<Message extends Told = MessageRecord> = {
  message: Message;
  /** The first message of a day that is shown. */
  startsDay: boolean;
  /** The first of several that one person wrote in a row. */
  startsGroup: boolean;
};

/** Messages of one person further apart than this don't belong together. */
const PAUSE = 5 * 60_000;

const isPending = ({ status }: Pick<MessageRecord, 'status'>) => status === MessageStatus.TEMP;

/** The server dates a message when it comes in: what is still on its way will stand below what is there. */
export const pendingFirst = <Message extends Pick<MessageRecord, 'status'>>(newestFirst: readonly Message[]) => [
  ...newestFirst.filter(isPending),
  ...newestFirst.filter(message => !isPending(message)),
];

/** A room from top to bottom; the messages come newest first. */
export function messageRows<Message extends Told>(messages: readonly Message[]): MessageRow<Message>[] {
  return messages
    .map((message, index) => {
      const before = messages[index + 1];
      const startsDay = message.ts?.toDateString() !== before?.ts?.toDateString();
      const isApart = Number(message.ts) - Number(before?.ts) > PAUSE;
      const startsGroup = startsDay || isApart || Boolean(before?.t) || message.u?._id !== before?.u?._id;
      return { message, startsDay, startsGroup };
    })
    .reverse();
}
