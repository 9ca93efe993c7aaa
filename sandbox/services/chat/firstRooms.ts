/*
 * Fills a world with its first rooms, members and messages. The written conversations are dated
 * backwards from now, turned into messages from oldest to newest, and stored with their room; the
 * long study group takes its lines from a generator instead. The people have to be in the world
 * beforehand, since names are resolved against them and an unknown one throws.
 */
import { text as textOf } from '../../../src/api/read.ts';
import { idFrom } from '../../ids.ts';
import { carriedBy } from './carried.ts';
import { type Conversation, conversations, type Line, pengajian, type Who } from './conversations.ts';
import { historyLength, pastLine } from './longHistory.ts';
import { linksIn, mentionsIn, newMember, quoteOf } from './messages.ts';
import { emptyRoom, firstAfter, lazily, type Message, type Person, type Room, type World } from './world.ts';

const minute = 60_000;
const hour = 60 * minute;

/**
 * Builds the index of first names once and returns a lookup. If two people share a first name, the
 * later one in the list wins.
 */
function findWho(world: World): (who: string) => Person {
  const people = new Map(world.people.all().map(person => [person.name.split(' ')[0]?.toLowerCase(), person]));
  return who => {
    const person = people.get(who);
    if (!person) throw new Error(`The conversations name ${who}, whom nobody knows`);
    return person;
  };
}

/**
 * Sorting the member ids gives a direct room one id, whoever is listed first. For other rooms the
 * name alone counts, which lets `fieldsOf` work out a parent's id without its members and before
 * that room exists.
 */
const roomId = (t: Conversation['t'], name: string, members: Person[]) =>
  t === 'd' ? idFrom('direct', ...members.map(({ _id }) => _id).sort()) : idFrom('room', name);

const splitLine = (line: string) => {
  const colon = line.indexOf(': ');
  return { who: line.slice(0, colon), text: line.slice(colon + 2) };
};

/** Lines with their times; the last one was written `ago` minutes ago. */
function datedLines({ lines, ago }: Conversation): { line: Line; ts: Date }[] {
  let time = Date.now() - ago * minute;
  const dated: { line: Line; ts: Date }[] = [];
  // Goes from the last line to the first, since only the age of the last is known. A pause moves
  // the clock without leaving a line. With `ago` 240 and three plain lines, the ages from last to
  // first are 240, 243 and 245 minutes, as the steps are 1 + 2 % 3 and 1 + 1 % 3.
  for (const [index, line] of [...lines.entries()].reverse()) {
    if (typeof line === 'number') {
      time -= line * hour;
      continue;
    }
    dated.push({ line: typeof line === 'string' ? { text: line } : line, ts: new Date(time) });
    time -= (1 + (index % 3)) * minute;
  }
  return dated.reverse();
}

function writeLines(world: World, rid: string, conversation: Conversation): Message[] {
  const whoIs = findWho(world);
  const messages: Message[] = [];
  for (const [index, { line, ts }] of datedLines(conversation).entries()) {
    const { who, text } = splitLine(line.text);
    // The answered message is already in `messages`, because lines are handled from oldest to
    // newest.
    const answered = line.answers ? messages[index - line.answers] : undefined;
    const { carries } = line;
    const carried = carries ? carriedBy(world, rid, { carries, caption: text, whoIs }) : undefined;
    const reactions = Object.entries(line.reactions ?? {}).map(([emoji, by]) => [
      emoji,
      { usernames: by.map(name => whoIs(name).username) },
    ]);
    messages.push({
      _id: idFrom(rid, index),
      rid,
      msg: carried
        ? textOf(carried[0]?.productDescription)
        : answered
          ? `[ ](/group/${conversation.name}?msg=${answered._id})  ${text}`
          : text,
      ts,
      _updatedAt: ts,
      u: whoIs(who),
      mentions: mentionsIn(world, () => true, text),
      tmid: answered?._id,
      pinned: line.pinned,
      reactions: reactions.length > 0 ? Object.fromEntries(reactions) : undefined,
      attachments: answered ? [quoteOf(answered)] : carried,
      urls: linksIn(text),
      ...(line.event && { t: line.event, attachments: [{ text: null }] }),
    });
  }
  return messages;
}

/** Marks every message that somebody hasn't read. */
function markUnread(room: Room, messages: Message[], reads: Date[]) {
  // The member who is furthest behind decides: if one has 3 unread and another 1, the last three
  // messages are marked.
  room.seen = firstAfter(messages, new Date(Math.min(...reads.map(Number))));
  for (const message of messages.slice(room.seen)) message.unread = true;
}

function addRoom(world: World, conversation: Conversation) {
  const { t, name = '', members, favourite, unread = {}, below, description } = conversation;
  const people = members.map(findWho(world));
  const rid = roomId(t, name, people);
  const messages = writeLines(world, rid, conversation);
  const made = new Date((messages[0]?.ts.getTime() ?? 0) - hour);
  const last = messages.at(-1)?.ts ?? made;
  // With 2 unread, the third message from the end is the last one read. If the count covers the
  // whole room, `at` finds nothing and the time falls back to `made`, an hour before the first
  // message.
  const readBy = (who: Who) => messages.at(-1 - (unread[who] ?? 0))?.ts ?? made;
  const room: Room = {
    ...emptyRoom(rid, t, name, made),
    founder: people[0]?._id ?? '',
    changed: last,
    description,
    members: new Map(
      members.map((who, index) => {
        const { _id } = findWho(world)(who);
        const roles = t !== 'd' && index === 0 ? ['owner'] : [];
        const more = { _id: idFrom(rid, _id), roles, read: readBy(who), favourite: favourite?.includes(who) ?? false };
        return [_id, newMember(_id, made, more)];
      }),
    ),
    customFields: t === 'd' ? undefined : fieldsOf(name, below),
    messages: () => messages,
  };
  markUnread(room, messages, members.map(readBy));
  for (const message of messages) world.messages.set(message._id, message);
  world.rooms.set(rid, room);
}

const fieldsOf = (groupName: string, below?: string) => ({
  groupName,
  ...(below && { parent_roomId: roomId('p', below, []), type: 'discussion', parent_name: below }),
});

/** The study group, which has written for more than a year. Its messages are made when somebody opens it. */
function addLongRoom(world: World) {
  const members: Who[] = ['yusuf', 'nur', 'bambang', 'rina', 'siti', 'lina', 'putri', 'agus', 'hendra', 'dewi', 'budi'];
  const people = members.map(findWho(world));
  const rid = roomId('p', pengajian, people);
  // One fixed moment for all calls of `lineAt`. The messages are made later, and with a fresh time
  // they might no longer fit the read times set here.
  const now = new Date();
  const lineAt = (index: number) => pastLine(index, members, now);
  const made = new Date(lineAt(0).ts.getTime() - hour);
  const last = lineAt(historyLength - 1).ts;
  // Five lines before the last, so Siti starts with five unread.
  const sitiRead = lineAt(historyLength - 1 - 5).ts;
  const room: Room = {
    ...emptyRoom(rid, 'p', pengajian, made),
    founder: people[0]?._id ?? '',
    changed: last,
    description: 'Tilawah harian, kajian Kamis malam dan kabar jamaah',
    members: new Map(
      people.map(({ _id }, index) => {
        const who = members[index];
        const roles = who === 'siti' || who === 'yusuf' ? ['owner'] : [];
        const read = who === 'siti' ? sitiRead : last;
        return [_id, newMember(_id, made, { _id: idFrom(rid, _id), roles, read })];
      }),
    ),
    customFields: fieldsOf(pengajian),
    messages: lazily(() => {
      const byWho = new Map(members.map((who, index) => [who, people[index]]));
      const messages = Array.from({ length: historyLength }, (_, index): Message => {
        const { who, text, ts } = lineAt(index);
        const u = byWho.get(who);
        if (!u) throw new Error(`${who} is no member`);
        const _id = `${rid.slice(0, 12)}${String(index).padStart(5, '0')}`;
        return { _id, rid, msg: text, ts, _updatedAt: ts, u };
      });
      markUnread(room, messages, [sitiRead]);
      // The messages enter the world's index only now, so a search by id finds none of them until
      // the history has been made.
      for (const message of messages) world.messages.set(message._id, message);
      return messages;
    }),
  };
  world.rooms.set(rid, room);
}

/** All rooms and messages that exist when the sandbox starts. */
export function firstRooms(world: World) {
  for (const conversation of conversations) addRoom(world, conversation);
  addLongRoom(world);
}
