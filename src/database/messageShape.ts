/** The values that the chat tables keep as JSON. */

/** The send state of a stored message. */
export const MessageStatus = {
  /** The server holds the message. */
  SENT: 0,
  /** Written on this phone; its request is under way. */
  TEMP: 1,
  /** The request failed; the user can send the message again. */
  ERROR: 2,
} as const;

export type Named = { value: string };

export type Author = { _id?: string; username?: string; name?: string };

/** An attachment: a file, a quoted message, a shared post or product. Its fields were chosen by the sender. */
export type Attachment = {
  fields: unknown[];
  ts?: Date | string;
  attachments: Attachment[];
  [field: string]: unknown;
};

export type MessageReaction = { _id: string; emoji: string; usernames: Named[] };

export type UrlPreview = { _id: number; title?: string; description?: string; image?: string; url?: string };

/** A message, as the app keeps it; fields that the server didn't send are missing. */
export type ChatMessage = {
  _id: string;
  rid: string;
  msg?: string;
  t?: string;
  ts: Date | string;
  u?: Author;
  tmid?: string;
  alias?: string;
  avatar?: string;
  groupable?: boolean;
  role?: string;
  pinned?: boolean;
  parseUrls?: unknown;
  editedBy?: Author;
  attachments: Attachment[];
  reactions: MessageReaction[];
  urls: UrlPreview[];
  unread: boolean;
  starred: boolean;
  _updatedAt: Date | string;
  status?: number;
};
