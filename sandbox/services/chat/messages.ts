/*
 * Holds what members do with messages: writing, reading, reacting, pinning, deleting and paging
 * back. An action first looks up the room or message for the person asking, then changes the
 * shared world in place, and last tells the feed, so that the records sent out show the new state.
 * A room's message list and world.messages hold the same messages and must change together, which
 * add and remove see to. The list has to stay in order of time, because read positions and pages
 * are slices of it.
 */
import { idFrom, newId } from '../../ids.ts';
import { topicAt } from '../../pages/partners.ts';
import { partnerOf, roomRecord, subscriptionRecord } from './records.ts';
import {
  emptyRoom,
  firstAfter,
  isOwner,
  type Member,
  type Message,
  messageOf,
  type Person,
  Refusal,
  type Room,
  roomOf,
  type World,
} from './world.ts';

/**
 * `_id` may be chosen by the sender, which lets send recognise a repeat. `tmid` names the thread's
 * message and must belong to the same room.
 */
export type Draft = {
  _id?: string;
  rid: string;
  msg: string;
  tmid?: string;
  attachments?: Record<string, unknown>[];
};

/**
 * The feed gets a function, so the record is built when the feed calls it. Change the member
 * before calling this.
 */
export function tellMember(world: World, room: Room, member: Member, kind: 'inserted' | 'updated' = 'updated') {
  world.feed.toUser(member.user, 'subscriptions-changed', () => [kind, subscriptionRecord(world, room, member)]);
}

export function tellRoomChanged(world: World, room: Room) {
  for (const user of room.members.keys()) {
    world.feed.toUser(user, 'rooms-changed', () => ['updated', roomRecord(world, room)]);
  }
}

/** Sends a changed message to all who see the room. */
function tellMessageChanged(world: World, room: Room, message: Message, changed = world.now()) {
  // The new time is what makes changesSince return the message to someone who missed the live
  // event.
  message._updatedAt = changed;
  world.feed.toRoom(room, '', [message]);
}

/**
 * Pushes into the very array that the room hands out and doesn't sort, so the message must be the
 * newest.
 */
function add(world: World, room: Room, message: Message) {
  room.messages().push(message);
  world.messages.set(message._id, message);
  room.changed = message.ts;
}

/** Adds a system line about an event in the room. */
export function addSystemLine(world: World, room: Room, u: Person, line: Pick<Message, 'msg' | 't' | 'role'>) {
  const ts = world.now();
  const message: Message = { _id: newId(), rid: room._id, ts, _updatedAt: ts, u, ...line };
  add(world, room, message);
  world.feed.toRoom(room, '', [message]);
}

/** Marks the messages that all members have read. */
function settleReads(world: World, room: Room) {
  const messages = room.messages();
  // A member who hasn't read anything yet counts from the moment of joining, so older messages
  // don't wait for newcomers.
  const reads = [...room.members.values()].map(({ read, joined }) => Number(read ?? joined));
  const seen = firstAfter(messages, new Date(Math.min(...reads)));
  const now = world.now();
  // room.seen counts the messages at the start of the list that are already settled. If it is 8
  // and the slowest reader has reached position 12, only positions 8 to 11 are looked at.
  for (const message of messages.slice(room.seen, seen)) {
    if (!message.unread) continue;
    message.unread = undefined;
    tellMessageChanged(world, room, message, now);
  }
  // The slowest read time can lie behind the settled part; the larger value keeps the mark from
  // moving back.
  room.seen = Math.max(room.seen, seen);
}

export function read(world: World, me: Person, rid: string) {
  const { room, member } = roomOf(world, me, rid);
  // Must be worked out before the two changes below, since member.open would be true afterwards.
  // An open room without unread messages sends the member no record, but their read time still
  // moves and may settle messages for the others.
  const news = !member.open || subscriptionRecord(world, room, member).alert;
  member.read = world.now();
  member.open = true;
  if (news) tellMember(world, room, member);
  settleReads(world, room);
}

/** Shows a room again that the member had hidden. */
export function openRoom(world: World, me: Person, rid: string) {
  const { room, member } = roomOf(world, me, rid);
  if (member.open) throw new Refusal('error-room-already-open', 'The room is already open');
  member.open = true;
  tellMember(world, room, member);
}

/** A message as an attachment, for an answer to it. */
export const quoteOf = ({ msg, u, ts, attachments = [] }: Message) => ({
  text: msg,
  author_name: u.username,
  author_icon: `/avatar/${u.username}`,
  ts,
  attachments,
});

/**
 * Matches a link with empty brackets, or a single space in them, and captures the id: "[
 * ](room?msg=abc12) yes" gives "abc12". matchAll works on a copy of the pattern, so this shared
 * constant keeps no position between calls.
 */
const quoteLink = /\[ ?\]\(\S*?\?msg=([^)\s]+)\)/g;

/** The messages that a text links to, as attachments; only those that the writer may read. */
function quotesIn(world: World, me: Person, text: string): Record<string, unknown>[] {
  return [...text.matchAll(quoteLink)].flatMap(([, id = '']) => {
    const message = world.messages.get(id);
    // An unknown id and a message from a room the writer isn't in are both skipped without an
    // error, so the text is still sent, only without that quote.
    if (!message || !world.rooms.get(message.rid)?.members.has(me._id)) return [];
    return quoteOf(message);
  });
}

/** The people whom a text mentions with "@" and their user name; "all" and "here" mean everybody. */
export function mentionsIn(world: World, isMember: (user: string) => boolean, text: string): Message['mentions'] {
  // The "@" must start the text or follow white space, so the one inside an e-mail address isn't a
  // mention.
  const named = [...text.matchAll(/(?:^|\s)@([\w.-]+)/g)].flatMap(([, name = '']) => {
    if (name === 'all' || name === 'here') return { _id: name, username: name };
    const person = world.people.byUsername(name.replace(/[.-]+$/, ''));
    return person && isMember(person._id) ? { _id: person._id, username: person.username } : [];
  });
  return named.length > 0 ? named : undefined;
}

function checkMayWrite(room: Room, member: Member) {
  // A single blocker stops both sides, including the person who set the block.
  if (room.blockers.size > 0) throw new Refusal('room_is_blocked', 'This room is blocked');
  if (room.readOnly && !isOwner(member)) throw new Refusal('error-not-allowed', 'You are not allowed to write here');
}

/**
 * The stored message, if this one was sent before under the same id: it isn't added twice, however often its answer got
 * lost.
 */
function alreadySent(world: World, me: Person, { room, draft }: { room: Room; draft: Draft }): Message | undefined {
  if (!draft._id) return undefined;
  // remove takes a message out of world.messages, so this list is what still knows the id. Without
  // the check, a late repeat would bring a deleted message back.
  if (room.deleted.some(({ _id }) => _id === draft._id)) {
    throw new Refusal('error-message-deleted', 'This message was deleted');
  }
  const known = world.messages.get(draft._id);
  // A repeat must come from the same writer in the same room; otherwise the caller would be handed
  // somebody else's message as their own.
  if (known && (known.rid !== room._id || known.u._id !== me._id)) {
    throw new Refusal('error-invalid-message-id', 'This id belongs to another message');
  }
  return known;
}

export function send(world: World, me: Person, draft: Draft): Message {
  const { room, member } = roomOf(world, me, draft.rid);
  // The result is unused, so the call counts only for what a room does when asked for its
  // messages. It stands ahead of alreadySent, which searches world.messages and not the room's
  // list.
  room.messages();
  const known = alreadySent(world, me, { room, draft });
  // Comes before the check on writing, so a repeat still gets its stored message when the room has
  // been blocked in the meantime.
  if (known) return known;
  checkMayWrite(room, member);
  const attachments = [...(draft.attachments ?? []), ...quotesIn(world, me, draft.msg)];
  if (!draft.msg.trim() && attachments.length === 0) throw new Refusal('error-empty-message', 'The message is empty');
  if (draft.tmid && messageOf(world, me, draft.tmid).room !== room) {
    throw new Refusal('error-invalid-thread', 'The thread belongs to another room');
  }
  // Writing marks the messages above as read.
  read(world, me, room._id);
  const ts = world.now();
  // `unread` is true only when somebody else is in the room, and settleReads clears it later. In a
  // room with oneself it stays undefined.
  const message: Message = {
    _id: draft._id ?? newId(),
    rid: room._id,
    msg: draft.msg,
    ts,
    _updatedAt: ts,
    u: me,
    unread: room.members.size > 1 || undefined,
    tmid: draft.tmid,
    mentions: mentionsIn(world, user => room.members.has(user), draft.msg),
    attachments: attachments.length > 0 ? attachments : undefined,
    urls: linksIn(draft.msg),
  };
  add(world, room, message);
  // Moves the writer's read time up to their own message. It has to happen before deliver, which
  // may send the writer a record containing that time.
  member.read = ts;
  deliver(world, room, message);
  return message;
}

/** The links of a text. Titles are known only for the sandbox's own pages; others would have to be loaded. */
export function linksIn(text: string): Message['urls'] {
  // A link ends at white space or at one of ) > |, so one inside Markdown brackets doesn't swallow
  // the closing bracket. Without a match the result is undefined, not an empty list.
  const links = text.match(/https?:\/\/[^\s)>|]+/g);
  return links?.map(url => {
    // A path such as /pages/articles/my-topic gives the slug "my-topic". A link of another form
    // gets no match, and the empty list leaves `slug` undefined.
    const [, origin, slug] = /^(http:\/\/[^/]+)\/pages\/\w+\/([\w-]+)/.exec(url) ?? [];
    if (!slug) return { url };
    const { title, text, picture } = topicAt(slug);
    const ogImage = `${origin}/service/files/pictures/${picture}.jpg`;
    return { url, meta: { ogTitle: title, ogDescription: text, ogImage } };
  });
}

function deliver(world: World, room: Room, message: Message) {
  world.feed.toRoom(room, '', [message]);
  for (const member of room.members.values()) {
    // Kept because the next line overwrites it. A new message brings a hidden room back for each
    // member; the writer gets a record only if the room was hidden, the others get a record and a
    // notification.
    const wasOpen = member.open;
    member.open = true;
    if (member.user !== message.u._id) {
      tellMember(world, room, member);
      world.feed.toUser(member.user, 'notification', () => [notificationOf(world, room, member, message)]);
    } else if (!wasOpen) {
      tellMember(world, room, member);
    }
  }
  tellRoomChanged(world, room);
}

function notificationOf(world: World, room: Room, member: Member, { _id, rid, u, msg }: Message) {
  // A direct room goes by the person on the other side, so the title depends on who receives the
  // notification.
  const title = room.t === 'd' ? partnerOf(world, room, member.user).name : room.name;
  return { title, text: msg, payload: { _id, rid, sender: u, type: room.t, name: room.name, message: { msg } } };
}

/**
 * Takes off one colon at either end before adding its own, so "smile" and ":smile:" both become
 * ":smile:".
 */
const shortName = (emoji: string) => `:${emoji.replace(/^:|:$/g, '')}:`;

/** Adds a reaction; the same one a second time removes it. */
export function react(world: World, me: Person, id: string, emoji: string) {
  const { room, message } = messageOf(world, me, id);
  const name = shortName(emoji);
  if (!/^:[\w+-]+:$/.test(name)) throw new Refusal('error-not-allowed', 'Invalid emoji provided.');
  // `others` holds the remaining reactions. When the last user takes theirs back, it replaces the
  // whole set, so no reaction with an empty list of names is left behind.
  const { [name]: reaction, ...others } = message.reactions ?? {};
  const usernames = reaction?.usernames.includes(me.username)
    ? reaction.usernames.filter(username => username !== me.username)
    : [...(reaction?.usernames ?? []), me.username];
  message.reactions = usernames.length > 0 ? { ...message.reactions, [name]: { usernames } } : others;
  tellMessageChanged(world, room, message);
}

export function pin(world: World, me: Person, id: string, pinned: boolean): Message {
  const { room, message } = messageOf(world, me, id);
  // A message that was never pinned counts as unpinned, so asking for the state it already has
  // sends nothing.
  if ((message.pinned ?? false) !== pinned) {
    message.pinned = pinned;
    tellMessageChanged(world, room, message);
  }
  return message;
}

function remove(world: World, room: Room, gone: Message[]) {
  const ids = new Set(gone.map(({ _id }) => _id));
  const messages = room.messages();
  const stays = ({ _id }: Message) => !ids.has(_id);
  const kept = messages.filter(stays);
  // Counts the settled messages that stay: with seen at 5 and two of the first five deleted, it
  // becomes 3. This must run before the array is overwritten below.
  room.seen = messages.slice(0, room.seen).filter(stays).length;
  // Overwrites and shortens the same array instead of replacing it, because the room goes on
  // handing out this one.
  for (const [index, message] of kept.entries()) messages[index] = message;
  messages.length = kept.length;
  room.changed = world.now();
  for (const _id of ids) {
    world.messages.delete(_id);
    // The id is kept with its time for three readers: alreadySent refuses it, deleteMessage
    // accepts a second deletion quietly, and changesSince reports it.
    room.deleted.push({ _id, _deletedAt: room.changed });
    world.feed.toRoom(room, '/deleteMessage', [{ _id }]);
  }
  for (const member of room.members.values()) tellMember(world, room, member);
  tellRoomChanged(world, room);
}

/**
 * Deletes the user's own message; a group's owner may delete all of them. One that is gone already counts as deleted.
 */
export function deleteMessage(world: World, me: Person, rid: string, id: string) {
  const { room, member } = roomOf(world, me, rid);
  if (room.deleted.some(({ _id }) => _id === id)) return;
  const { message } = messageOf(world, me, id);
  // The message was looked up by its id alone, so it could lie in another room, where the
  // ownership checked here would mean nothing.
  if (message.rid !== rid) throw new Refusal('error-message-not-found', 'No such message');
  if (message.u._id !== me._id && !isOwner(member)) {
    throw new Refusal('error-action-not-allowed', 'Deleting is not allowed');
  }
  remove(world, room, [message]);
}

/**
 * Both ends of the period are included. In a direct room either person may do this, and the
 * messages go for both; elsewhere only an owner may. Returns how many were deleted, and with none
 * nobody is told.
 */
export function cleanHistory(world: World, me: Person, rid: string, from: Date, to: Date) {
  const { room, member } = roomOf(world, me, rid);
  if (room.t !== 'd' && !isOwner(member)) throw new Refusal('error-not-allowed', 'Not allowed');
  const gone = room.messages().filter(({ ts }) => ts >= from && ts <= to);
  if (gone.length > 0) remove(world, room, gone);
  return gone.length;
}

/** A page of a room's messages, the newest first. */
export function history(world: World, me: Person, rid: string, { latest, count }: { latest?: Date; count: number }) {
  const messages = roomOf(world, me, rid).room.messages();
  // A message of exactly this moment is on the page before.
  const end = latest ? firstAfter(messages, new Date(latest.getTime() - 1)) : messages.length;
  // Of 120 messages, a count of 50 takes positions 70 to 119. The lower bound of 0 matters because
  // slice reads a negative start from the end: with 30 messages, -20 would drop the ten oldest.
  // slice also copies, so reverse leaves the room's list alone.
  return messages.slice(Math.max(0, end - count), end).reverse();
}

/**
 * Messages are compared by their last change, so new, edited and newly read ones all appear. A
 * change at exactly `since` is included and may reach the caller twice.
 */
export function changesSince(world: World, me: Person, rid: string, since: Date) {
  const { room } = roomOf(world, me, rid);
  return {
    updated: room.messages().filter(({ _updatedAt }) => _updatedAt >= since),
    deleted: room.deleted.filter(({ _deletedAt }) => _deletedAt >= since),
  };
}

/**
 * The order is that of writing, the newest first, not that of pinning. filter makes a new list, so
 * reversing it doesn't touch the room's.
 */
export const pinned = (world: World, me: Person, rid: string) =>
  roomOf(world, me, rid)
    .room.messages()
    .filter(message => message.pinned)
    .reverse();

/** The direct room of two people, made when there is none yet. */
export function directRoom(world: World, me: Person, username: string): Room {
  const other = world.people.byUsername(username);
  if (!other) throw new Refusal('error-invalid-user', 'Invalid user');
  // Sorted so that the id is built from the same values whichever of the two begins.
  const both = [me._id, other._id].sort();
  const _id = idFrom('direct', ...both);
  const known = world.rooms.get(_id);
  const room = known ?? newDirectRoom(world, _id, me, [...new Set(both)]);
  if (!known) world.rooms.set(_id, room);
  const member = room.members.get(me._id);
  // New rooms start hidden for both, so they pass through here as well and are reported as
  // inserted. The other person isn't told until deliver opens the room with a first message.
  if (member && !member.open) {
    member.open = true;
    tellMember(world, room, member, known ? 'updated' : 'inserted');
  }
  return room;
}

function newDirectRoom(world: World, _id: string, me: Person, users: string[]): Room {
  const made = world.now();
  // The room's function below returns this one array each time; add and remove depend on that.
  const messages: Message[] = [];
  return {
    ...emptyRoom(_id, 'd', '', made),
    founder: me._id,
    changed: made,
    members: new Map(users.map(user => [user, newMember(user, made, { open: false })])),
    messages: () => messages,
  };
}

/**
 * `more` is spread last and so overrides the defaults. `read` stays unset, and the joining time
 * stands in for it.
 */
export const newMember = (user: string, joined: Date, more: Partial<Member> = {}): Member => ({
  _id: newId(),
  user,
  joined,
  open: true,
  favourite: false,
  roles: [],
  ...more,
});
