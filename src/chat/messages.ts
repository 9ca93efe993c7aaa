import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import {
  type Attachment,
  type Author,
  type ChatMessage,
  type MessageReaction,
  MessageStatus,
  type Named,
  type UrlPreview,
} from '@/database/messageShape';
import type { Where } from '@/database/query';
import type { Fields } from '@/database/rows';
import { lookForFiles } from './sentFiles';

/** Reads a moment in any of the formats that the server uses; undefined for anything else. */
export function readMoment(value: unknown): Date | undefined {
  const date = new Date(value instanceof Date || typeof value === 'number' ? value : text(value) || Number.NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

export const namedField = (value: unknown): Named => ({ value: text(value) });

const optionalText = (value: unknown) => (typeof value === 'string' ? value : undefined);
const optionalFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);

const author = (value: unknown): Author | undefined =>
  isRecord(value)
    ? {
        _id: text(value._id),
        username: text(value.username),
        ...(value.name !== undefined && { name: text(value.name) }),
      }
    : undefined;

const attachments = (value: unknown): Attachment[] =>
  list(value)
    .filter(isRecord)
    .map(attachment => ({
      ...attachment,
      fields: list(attachment.fields),
      ts: readMoment(attachment.ts),
      attachments: attachments(attachment.attachments),
    }));

/** Reads reactions: a list comes from this phone, a record by emoji from the server. */
function reactions(messageId: string, value: unknown): MessageReaction[] {
  const entries = Array.isArray(value)
    ? value.map(reaction => [
        text(at(reaction, 'emoji')),
        list(at(reaction, 'usernames')).map(name => at(name, 'value')),
      ])
    : Object.entries(record(value)).map(([emoji, reaction]) => [emoji, list(at(reaction, 'usernames'))]);
  return entries.map(([emoji, usernames]) => ({
    _id: `${messageId}${emoji}`,
    emoji: text(emoji),
    usernames: list(usernames).map(namedField),
  }));
}

const titles = ['ogTitle', 'twitterTitle', 'title', 'pageTitle', 'oembedTitle'];
const descriptions = ['ogDescription', 'twitterDescription', 'description', 'oembedAuthorName'];

const firstText = (meta: Record<string, unknown>, keys: string[]) => keys.map(key => text(meta[key])).find(Boolean);

export const buildUrlPreviews = (urls: unknown): UrlPreview[] =>
  list(urls)
    .filter(isRecord)
    .filter(({ meta, ignoreParse }) => isRecord(meta) && ignoreParse !== true)
    .map(({ meta, url }, place) => {
      const found = record(meta);
      return {
        _id: place,
        title: firstText(found, titles),
        description: firstText(found, descriptions),
        image: text(found.ogImage).replaceAll('&amp;', '&') || firstText(found, ['twitterImage', 'oembedThumbnailUrl']),
        url: text(url),
      };
    });

/** A server's message, as the app keeps it; undefined for anything else. */
export function normalizeMessageFields(message: unknown): ChatMessage | undefined {
  const _id = text(at(message, '_id'));
  if (!isRecord(message) || !_id) return undefined;
  const now = new Date();
  return {
    _id,
    rid: text(message.rid),
    msg: optionalText(message.msg),
    t: optionalText(message.t),
    ts: readMoment(message.ts) ?? readMoment(message._updatedAt) ?? now,
    u: author(message.u),
    tmid: optionalText(message.tmid),
    alias: optionalText(message.alias),
    avatar: optionalText(message.avatar),
    groupable: optionalFlag(message.groupable),
    role: optionalText(message.role),
    pinned: optionalFlag(message.pinned),
    parseUrls: message.parseUrls,
    editedBy: author(message.editedBy),
    attachments: attachments(message.attachments),
    reactions: reactions(_id, message.reactions),
    urls: buildUrlPreviews(message.urls),
    unread: message.unread === true,
    starred: false,
    _updatedAt: now,
  };
}

function prepareServerMessage(message: unknown): ChatMessage | undefined {
  const normalized = normalizeMessageFields(message);
  if (normalized) normalized.status = MessageStatus.SENT;
  return normalized;
}

type RoomMessages = {
  rid: string;
  /** Messages as the server sent them. */
  update?: readonly unknown[];
  /** Records whose `_id` names a deleted message. */
  remove?: readonly unknown[];
  /** A change of the room's own row, made with the messages unless another answer has changed the row meanwhile. */
  room?: { was: Where<'subscriptions'>; is: Fields<'subscriptions'> };
};

/** The ids of deleted messages: an answer that is older than the deletion may still contain them. */
const deleted = new Set<string>();
export const isDeleted = ({ _id }: Pick<ChatMessage, '_id'>): boolean => deleted.has(_id);

/** Shows a change of one message that the server has confirmed. */
export const changeMessage = (id: string, fields: Fields<'messages'>) =>
  AppDatabase.active.action(write => write.update('messages', { id }, { ...fields, _updatedAt: new Date() }));

/** Stores the changes of one room, all or none. Returns the messages as they are stored. */
export async function storeRoomMessages({ rid, update = [], remove = [], room }: RoomMessages): Promise<ChatMessage[]> {
  const gone = remove.map(message => text(at(message, '_id')));
  for (const id of gone) deleted.add(id);
  const messages = update
    .flatMap(message => prepareServerMessage(message) ?? [])
    .filter(message => !isDeleted(message));
  if (messages.length || gone.length || room) {
    await AppDatabase.active.action(async write => {
      await write.put(
        'messages',
        messages.map(message => ({ ...message, id: message._id, rid })),
      );
      if (gone.length) await write.remove('messages', { rid, id: { in: gone } });
      if (room) await write.update('subscriptions', { id: rid, ...room.was }, room.is);
    });
    lookForFiles(messages);
  }
  return messages;
}
