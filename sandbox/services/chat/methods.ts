/*
 * Maps the method names that apps call to the chat's own functions. Parameters arrive as a list of
 * unknown values, so each method first turns them into text, lists or records and then hands them
 * on with the world and the caller. What a method returns becomes its answer, and a Refusal it
 * throws becomes an error there.
 */
import { at, isRecord, list, record, text } from '../../../src/api/read.ts';
import { addUsers, createGroup, setBlocked } from './groups.ts';
import { history } from './messages.ts';
import { type Person, Refusal, type Room, roomOf, type World } from './world.ts';

export type Method = (world: World, me: Person, params: unknown[]) => unknown;

const pageSize = 50;
const mostFound = 20;

/** People and rooms whose names contain the text; an exact match comes first. */
function spotlight(world: World, me: Person, [wanted, exclude, filter]: unknown[]) {
  const sought = text(wanted).trim().toLowerCase();
  const left = new Set(list(exclude).map(text));
  const fits = (...names: string[]) => names.some(name => name.toLowerCase().includes(sought));
  // The exact match is moved up before the list is cut to twenty, so it can't be lost behind other
  // hits. The sort is stable, and the rest keep their order.
  const isExact = ({ username }: Person) => Number(username === sought);
  const users = world.people
    .all()
    .filter(({ username, name }) => !left.has(username) && fits(username, name))
    .sort((a, b) => isExact(b) - isExact(a))
    .slice(0, mostFound);
  const rooms = [...world.rooms.values()]
    .filter(({ t, name, members }) => t !== 'd' && members.has(me._id) && !left.has(name) && fits(name))
    .slice(0, mostFound);
  // Every name contains the empty text, so an empty search is turned away here. A kind is left out
  // only when the filter says false; if it isn't mentioned, it is searched.
  const asked = (kind: 'users' | 'rooms') => sought !== '' && at(filter, kind) !== false;
  return {
    users: asked('users') ? users : [],
    rooms: asked('rooms') ? rooms.map(({ _id, t, name }) => ({ _id, t, name, fname: name })) : [],
  };
}

/**
 * `u` is filled only if `me` founded the room, as no other person's record is at hand here.
 */
export const newGroupOf = ({ _id, t, name, founder, customFields }: Room, me: Person) => ({
  _id,
  rid: _id,
  t,
  name,
  fname: name,
  u: founder === me._id ? me : undefined,
  customFields,
});

/** The methods that apps call over the realtime line. */
export const methods: Record<string, Method> = {
  'stream-notify-room'(world, me, [event, username, typing]) {
    // An event such as "abc/typing" splits into the room "abc" and the kind "typing". Callers can
    // report typing only under their own user name, and anything but true means they stopped.
    const [rid = '', kind] = text(event).split('/');
    const { room } = roomOf(world, me, rid);
    if (kind !== 'typing' || username !== me.username) throw new Refusal('error-not-allowed', 'Not allowed');
    world.feed.toRoom(room, '/typing', [username, typing === true], me._id);
  },
  spotlight,
  createPrivateGroup(world, me, [name, users, readOnly, customFields, extra]) {
    const room = createGroup(world, me, {
      name: text(name),
      users: list(users).map(text),
      readOnly: readOnly === true,
      broadcast: at(extra, 'broadcast') === true,
      customFields: isRecord(customFields) ? customFields : undefined,
    });
    return newGroupOf(room, me);
  },
  addUsersToRoom(world, me, [wanted]) {
    const { rid, users } = record(wanted);
    addUsers(world, me, text(rid), list(users).map(text));
    return true;
  },
  blockUser(world, me, [wanted]) {
    const { rid, blocked } = record(wanted);
    setBlocked(world, me, text(rid), text(blocked), true);
    return true;
  },
  unblockUser(world, me, [wanted]) {
    const { rid, blocked } = record(wanted);
    setBlocked(world, me, text(rid), text(blocked), false);
    return true;
  },
  loadHistory(world, me, [rid, , count, latest]) {
    // A count that is missing, zero or not a number becomes 50. `latest` counts only if it has
    // already been decoded to a Date; otherwise the page starts at the newest message. The second
    // parameter is skipped.
    const page = { latest: latest instanceof Date ? latest : undefined, count: Number(count) || pageSize };
    return { messages: history(world, me, text(rid), page), unreadNotLoaded: 0 };
  },
};
