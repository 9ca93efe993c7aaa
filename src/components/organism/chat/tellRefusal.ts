import { AskerLeft } from '@/api/asker';
import type { Outcome } from '@/api/call';
import { at } from '@/api/read';
import { hasStayed, isNo, Refused } from '@/chat/ChatClient';
import { CallRefused } from '@/chat/RealtimeLine';
import { NotStored } from '@/chat/sending';
import { toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { type Words, wordOf } from '@/translations/words';

const words = {
  notAllowed: { en: 'This isn’t allowed here.', id: 'Tindakan ini tidak diizinkan di sini.' },
} satisfies Words;

/** The reply to an order that the chat server carried out; throws if the server refused it. */
export async function replyOf(
  asked: Record<string, unknown> | Promise<Record<string, unknown>>,
): Promise<Record<string, unknown>> {
  const reply = await asked;
  if (reply.success !== true) throw new Refused(0, reply);
  return reply;
}

/** Whether the chat server itself refused; otherwise no answer came. */
export const isChatRefusal = (error: unknown): error is Refused | CallRefused =>
  isNo(error) || error instanceof CallRefused;

const reasonFor = (error: unknown) => {
  if (error instanceof NotStored) return textOf('app', 'notStored');
  if (!isChatRefusal(error)) return textOf('app', 'noLine');
  const isBlocked = error instanceof Refused && at(error.data, 'errorType') === 'room_is_blocked';
  return isBlocked ? textOf('chatPage', 'roomBlock') : wordOf(words, 'notAllowed');
};

/** Says why something wasn't done in the chat: the phone is full, the server refused, or no answer came. */
export function tellRefusal(error: unknown) {
  if (!(error instanceof AskerLeft)) toast(reasonFor(error), 'long');
}

/** How an order to the chat server ended, with its own words where it said no. */
export async function endOf(order: Promise<unknown>): Promise<Outcome> {
  try {
    return { is: 'done', reply: await order };
  } catch (error) {
    if (error instanceof AskerLeft) throw error;
    if (hasStayed(error)) return { is: 'refused', text: reasonFor(error), reply: undefined, hasStayed: true };
    if (!isChatRefusal(error)) return { is: 'unclear' };
    return { is: 'refused', text: reasonFor(error), reply: error instanceof Refused ? error.data : error.answer };
  }
}
