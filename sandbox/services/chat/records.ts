/*
 * Turns rooms and members into the records that apps receive. One record shows the room as a
 * single member sees it, with name, unread counts and blocking; the other is the same for
 * everybody in the room. Both are worked out afresh from the world at each call and change nothing
 * in it.
 */
import { type Member, type Person, personOf, type Room, unreadOf, type World } from './world.ts';

/** The other person of a direct room; in a room with oneself, that person. */
export function partnerOf(world: World, room: Room, user: string): Person {
  // In a room with oneself there is no other id, so the user's own is taken below.
  const other = [...room.members.keys()].find(id => id !== user);
  return personOf(world, other ?? user);
}

/**
 * "all" and "here" count as a mention of whichever user is asked about. A message without mentions
 * gives false.
 */
const mentions = (user: Person, message: { mentions?: Pick<Person, '_id' | 'username'>[] }) =>
  message.mentions?.some(({ _id, username }) => _id === user._id || username === 'all' || username === 'here') ?? false;

/** A room's record for one member. */
export function subscriptionRecord(world: World, room: Room, member: Member) {
  const me = personOf(world, member.user);
  const direct = room.t === 'd';
  const partner = partnerOf(world, room, member.user);
  // alert, unread and userMentions all come from this one list, so they can't contradict each
  // other.
  const unread = unreadOf(room, member);
  return {
    _id: member._id,
    rid: room._id,
    t: room.t,
    u: me,
    name: direct ? partner.username : room.name,
    fname: direct ? partner.name : room.name,
    ts: member.joined,
    ls: member.read,
    f: member.favourite,
    open: member.open,
    alert: unread.length > 0,
    unread: unread.length,
    userMentions: unread.filter(message => mentions(me, message)).length,
    roles: member.roles,
    blocked: room.blockers.size > 0,
    blocker: room.blockers.has(member.user),
    _updatedAt: member.read ?? member.joined,
  };
}

/** A room's record for all its members. */
export function roomRecord(world: World, room: Room) {
  // In an empty room the count is 0 and lastMessage is undefined.
  const messages = room.messages();
  return {
    _id: room._id,
    t: room.t,
    ...(room.t === 'd'
      ? { usernames: [...room.members.keys()].map(id => personOf(world, id).username) }
      : { name: room.name, fname: room.name }),
    u: personOf(world, room.founder),
    ts: room.made,
    _updatedAt: room.changed,
    usersCount: room.members.size,
    msgs: messages.length,
    lastMessage: messages.at(-1),
    ro: room.readOnly,
    broadcast: room.broadcast,
    description: room.description,
    customFields: room.customFields,
    url: room.picture,
  };
}
