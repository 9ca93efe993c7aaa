import type { Attachment, Author, ChatMessage, MessageReaction, Named, UrlPreview } from './messageShape';

/**
 * The tables of the local database. The schema, the reading and writing of rows and the types of the records all
 * follow from this one list.
 */

type Kind = 'text' | 'number' | 'flag' | 'date' | 'list' | 'record' | 'json';

export type Column<Value = unknown> = {
  kind: Kind;
  /** The column's name where it differs from the property's. */
  name?: string;
  /** An optional column may be empty; a required one then holds the empty value of its type. */
  optional: boolean;
  /** Never set: it only gives the compiler the property's type. */
  value?: Value;
};

const column =
  <Value>(kind: Kind) =>
  (name?: string): Column<Value> => ({ kind, optional: false, ...(name && { name }) });
const optional = <Value>(from: Column<Value>): Column<Value | null> => ({ ...from, optional: true });

const text = column<string>('text');
const number = column<number>('number');
const flag = column<boolean>('flag');
const date = column<Date | null>('date');

// Stored as JSON. Missing or invalid values are read as null, also in a required column.
const list = <Item>() => column<Item[] | null>('list')();
const record = <Value>(name?: string) => column<Value | null>('record')(name);
const json = column<unknown>('json');

type Columns = Record<string, Column>;

/** Each index is a list of columns. `topic` is a column: observers of one of its values hear only of its rows. */
const table = <C extends Columns>(
  columns: C,
  { indexes = [], topic }: { indexes?: string[][]; topic?: string } = {},
) => ({
  columns,
  indexes,
  topic,
});

export const tables = {
  /** The rooms that the user belongs to; the key is the room's id. */
  subscriptions: table(
    {
      _id: text(),
      f: optional(flag()),
      t: text(),
      ts: optional(date()),
      ls: optional(date()),
      name: text(),
      fname: optional(text()),
      rid: text(),
      open: optional(flag()),
      alert: optional(flag()),
      roles: optional(list<Named>()),
      unread: optional(number()),
      userMentions: optional(number()),
      roomUpdatedAt: optional(date()),
      ro: optional(flag()),
      lastOpen: optional(date()),
      lastMessage: optional(record<ChatMessage>()),
      description: optional(text()),
      announcement: optional(text()),
      topic: optional(text()),
      blocked: optional(flag()),
      blocker: optional(flag()),
      reactWhenReadOnly: optional(flag()),
      archived: optional(flag()),
      joinCodeRequired: optional(flag()),
      /** JSON text; its readers parse it. */
      customFields: optional(text()),
      notifications: optional(flag()),
      muted: optional(list<Named>()),
      broadcast: optional(flag()),
      roomImg: optional(text()),
      roomType: optional(text()),
      // The part of the room's history that is stored without a gap. Reading the room doesn't change it.
      historyFrom: optional(date()),
      caughtUpTo: optional(date()),
    },
    { indexes: [['t'], ['name'], ['rid']] },
  ),
  attachment: table({
    description: optional(text()),
    image_size: optional(number()),
    image_type: optional(text()),
    image_url: optional(text()),
    audio_size: optional(number()),
    audio_type: optional(text()),
    audio_url: optional(text()),
    video_size: optional(number()),
    video_type: optional(text()),
    video_url: optional(text()),
    title: optional(text()),
    title_link: optional(text()),
    type: optional(text()),
    author_icon: optional(text()),
    author_name: optional(text()),
    author_link: optional(text()),
    text: text(),
    color: optional(text()),
    ts: optional(date()),
    attachment: optional(text('attachments')),
  }),
  /** The key is the message's id, which the sender's phone chose. */
  messages: table(
    {
      _id: text(),
      msg: optional(text()),
      t: optional(text()),
      rid: text(),
      ts: date(),
      u: record<Author>(),
      alias: text(),
      parseUrls: json(),
      groupable: optional(flag()),
      avatar: optional(text()),
      attachments: optional(list<Attachment>()),
      urls: optional(list<UrlPreview>()),
      _updatedAt: date(),
      status: optional(number()),
      pinned: optional(flag()),
      unread: optional(flag()),
      starred: optional(flag()),
      editedBy: optional(record<Author>('edited_by')),
      reactions: optional(list<MessageReaction>()),
      role: optional(text()),
      tmid: optional(text()),
    },
    // The order in which a page of a room is read.
    { indexes: [['rid', 'ts', 'id']], topic: 'rid' },
  ),
  mentions: table({
    _id: text(),
    username: text(),
    name: optional(text()),
    avatarVersion: optional(number()),
  }),
  customEmojis: table({
    name: optional(text()),
    aliases: optional(list<string>()),
    extension: text(),
    _updatedAt: date('_updated_at'),
  }),
  frequentlyUsedEmoji: table({
    content: optional(text()),
    extension: optional(text()),
    isCustom: flag(),
    count: number(),
  }),
  /** The key is the file's local path. */
  uploads: table(
    {
      path: optional(text()),
      rid: text(),
      name: optional(text()),
      description: optional(text()),
      size: number(),
      type: optional(text()),
      store: optional(text()),
      progress: number(),
      error: flag(),
      /** The time of the server's newest message before the file was sent; empty when the file can't have arrived. */
      sentAfter: optional(date()),
    },
    { indexes: [['rid']], topic: 'rid' },
  ),
  permissions: table({
    roles: list<string>(),
    _updatedAt: optional(date('_updated_at')),
  }),
  contacts: table({
    name: text('given_name'),
    userName: text('user_name'),
    number: text(),
    label: text(),
    isQxNumber: flag('is_qx'),
  }),
  stream_posts: table({
    username: text(),
    user: record<Record<string, unknown>>(),
    post_data: list<unknown>(),
    caption: text(),
    createdAt: text(),
    updatedAt: text(),
    postId: text(),
    reactions: json(),
    showComments: flag(),
    customFields: json(),
  }),
  sentrova: table({
    uuid: text(),
    proximity: text(),
    time: date(),
    distance: number(),
    rssi: number(),
    minor: number(),
    major: number(),
  }),
  sentrova_sessions: table({
    startedAt: text(),
    endAt: text(),
  }),
  sentrova_notify: table({
    totalHealthCount: optional(number()),
    bluetoothId: optional(text()),
    isNotified: optional(flag()),
    timeStamp: optional(text()),
    notifiedAt: optional(text()),
  }),
  notification_box: table({
    bluetoothId: optional(text()),
    notified_at: optional(text()),
  }),
};

export type TableName = keyof typeof tables;
export const tableNames = Object.keys(tables) as TableName[];

type ColumnsOf<Name extends TableName> = (typeof tables)[Name]['columns'];
type ValueOf<C> = C extends Column<infer Value> ? Value : never;

/** A row as the rest of the app sees it. */
export type RecordOf<Name extends TableName> = { id: string } & {
  [Property in keyof ColumnsOf<Name>]: ValueOf<ColumnsOf<Name>[Property]>;
};

export type SubscriptionRecord = RecordOf<'subscriptions'>;
export type MessageRecord = RecordOf<'messages'>;
export type UploadRecord = RecordOf<'uploads'>;
export type PermissionRecord = RecordOf<'permissions'>;
export type MentionRecord = RecordOf<'mentions'>;
export type FrequentlyUsedEmojiRecord = RecordOf<'frequentlyUsedEmoji'>;
export type ContactRecord = RecordOf<'contacts'>;
export type SentrovaSightingRecord = RecordOf<'sentrova'>;
export type SentrovaSessionRecord = RecordOf<'sentrova_sessions'>;
export type SentrovaNotifyRecord = RecordOf<'sentrova_notify'>;
export type NotificationBoxRecord = RecordOf<'notification_box'>;
