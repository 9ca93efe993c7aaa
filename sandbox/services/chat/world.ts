import type { Files } from './files.ts';

export type Person = { _id: string; username: string; name: string };

export type Reactions = Record<string, { usernames: string[] }>;

export type Message = {
  _id: string;
  rid: string;
  msg: string;
  ts: Date;
  _updatedAt: Date;
  u: Person;
  /** Only on system messages: "au" added, "ru" removed, "ul" left, "r" renamed, "subscription-role-added". */
  t?: string;
  role?: string;
  tmid?: string;
  attachments?: Record<string, unknown>[];
  urls?: Record<string, unknown>[];
  mentions?: Pick<Person, '_id' | 'username'>[];
  reactions?: Reactions;
  pinned?: boolean;
  /** Whether somebody in the room hasn't read it yet. */
  unread?: boolean;
};

export type Member = {
  /** The id of the subscription; a person who leaves and returns gets another one. */
  _id: string;
  user: string;
  joined: Date;
  read?: Date;
  /** A closed room is missing in the member's list until somebody writes. */
  open: boolean;
  favourite: boolean;
  roles: string[];
};

export type RoomType = 'd' | 'p' | 'c';

export type Room = {
  _id: string;
  t: RoomType;
  name: string;
  founder: string;
  made: Date;
  changed: Date;
  members: Map<string, Member>;
  /** The people of a direct room who have blocked the other one. */
  blockers: Set<string>;
  customFields?: Record<string, unknown>;
  description?: string;
  readOnly: boolean;
  broadcast: boolean;
  /** Path and query of its own picture. */
  picture?: string;
  /** The messages, oldest first. Long histories are made when they are first read. */
  messages: () => Message[];
  deleted: { _id: string; _deletedAt: Date }[];
  /** The number of messages, from the oldest on, that all members have read. */
  seen: number;
};

/** The initial fields of a room. */
export const emptyRoom = (_id: string, t: RoomType, name: string, made: Date) => ({
  _id,
  t,
  name,
  made,
  blockers: new Set<string>(),
  readOnly: false,
  broadcast: false,
  deleted: [],
  seen: 0,
});

/** Sends news to the open apps of people who may see them. */
export type Feed = {
  toRoom(room: Room, event: '' | '/typing' | '/deleteMessage', args: unknown[], except?: string): void;
  /** The arguments are made only if that user has an open app. */
  toUser(user: string, event: string, args: () => unknown[]): void;
};

export type People = {
  byId(id: string): Person | undefined;
  byUsername(username: string): Person | undefined;
  all(): Person[];
};

export type World = {
  people: People;
  feed: Feed;
  rooms: Map<string, Room>;
  /** All messages that were read or written so far, by id. */
  messages: Map<string, Message>;
  files: Files;
  now: () => Date;
};

/** A refusal, with the error type that apps read. */
export class Refusal extends Error {
  readonly errorType: string;
  readonly status: number;

  constructor(errorType: string, reason: string, status = 400) {
    super(reason);
    this.errorType = errorType;
    this.status = status;
  }

  get full() {
    return `${this.message} [${this.errorType}]`;
  }
}

/**
 * A clock that never shows the same moment twice: so a list that is cut at any moment neither loses nor repeats an
 * event.
 */
export function clock(): () => Date {
  let last = 0;
  return () => {
    last = Math.max(Date.now(), last + 1);
    return new Date(last);
  };
}

export function lazily<Value>(make: () => Value): () => Value {
  let made: { value: Value } | undefined;
  return () => {
    made ??= { value: make() };
    return made.value;
  };
}

export function personOf(world: World, id: string): Person {
  return world.people.byId(id) ?? { _id: id, username: id, name: 'Deleted user' };
}

/** A room that this person is in; for others it doesn't seem to exist. */
export function roomOf(world: World, me: Person, rid: string): { room: Room; member: Member } {
  const room = world.rooms.get(rid);
  const member = room?.members.get(me._id);
  if (!room || !member) throw new Refusal('error-room-not-found', 'The required "roomId" does not match any room');
  return { room, member };
}

/** A message in a room that this person is in. */
export function messageOf(world: World, me: Person, id: string): { room: Room; message: Message } {
  if (!world.messages.has(id)) for (const room of world.rooms.values()) room.messages();
  const message = world.messages.get(id);
  const room = message && world.rooms.get(message.rid);
  if (!message || !room?.members.has(me._id)) throw new Refusal('error-message-not-found', 'No such message');
  return { room, message };
}

export const isOwner = (member: Member | undefined) => member?.roles.includes('owner') ?? false;

/** The index of the first message that came after a moment. */
export function firstAfter(messages: Message[], moment: Date): number {
  let low = 0;
  let high = messages.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    const message = messages[middle];
    if (message && message.ts <= moment) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** A member's unread messages: those of others since the last reading, without system lines. */
export function unreadOf(room: Room, member: Member): Message[] {
  const messages = room.messages();
  return messages
    .slice(firstAfter(messages, member.read ?? member.joined))
    .filter(({ u, t }) => u._id !== member.user && !t);
}
