/*
 * Words a room's last message: a fixed phrase without one, a system line or the text without
 * attachments, and otherwise what the first attachment calls for.
 */
import { text } from '@/api/read';
import type { SubscriptionRecord } from '@/database/tables';
import { inSentence } from '@/translations/inSentence';
import { cleanQuotedText } from './messageText';
import { systemLine } from './systemLine';

type Names = (userName: string) => string | null;

/** A room's last message in a line, for the room list and for notifications. */
export function lastMessageText({ lastMessage }: Pick<SubscriptionRecord, 'lastMessage'>, nameOf: Names): string {
  if (!lastMessage) return 'No message';
  const [attachment] = lastMessage.attachments;
  if (!attachment) return systemLine(lastMessage, nameOf) ?? text(lastMessage.msg);
  // The attachment's text only decides the case; what shows is the message's own.
  return attachment.text
    ? cleanQuotedText(text(lastMessage.msg))
    : `${inSentence(text(lastMessage.u?.name))} sent an attachment`;
}
