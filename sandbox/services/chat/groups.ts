/*
 * Carries out what people do with rooms: create groups, add and remove members, change names,
 * pictures and owners, leave, delete and block. The checks on a request come before the first
 * change, so a refusal leaves the room as it was. After that the room is altered in memory and the
 * members concerned hear of it through the feed, in many cases with a system line in the chat.
 * Leaving, removal and deletion also reach the discussions below a group.
 */
import { newId } from '../../ids.ts';
import { addSystemLine, newMember, tellMember, tellRoomChanged } from './messages.ts';
import { roomRecord, subscriptionRecord } from './records.ts';
import {
  emptyRoom,
  isOwner,
  type Member,
  type Message,
  type Person,
  personOf,
  Refusal,
  type Room,
  type RoomType,
  roomOf,
  type World,
} from './world.ts';

type NewGroup = {
  name: string;
  /** User names besides the founder's. */
  users: string[];
  readOnly: boolean;
  broadcast: boolean;
  customFields?: Record<string, unknown>;
};

/**
 * All or nothing: one unknown user name throws before the caller has added anybody.
 */
function findPeople(world: World, usernames: string[]): Person[] {
  return usernames.map(username => {
    const person = world.people.byUsername(username);
    if (!person) throw new Refusal('error-invalid-user', `There is no user ${username}`);
    return person;
  });
}

function welcome(world: World, room: Room, member: Member) {
  room.members.set(member.user, member);
  tellMember(world, room, member, 'inserted');
  world.feed.toUser(member.user, 'rooms-changed', () => ['inserted', roomRecord(world, room)]);
}

/** Adds people, each with a system line, so that a new group appears in their lists before anybody writes. */
function addPeople(world: World, me: Person, room: Room, people: Person[]) {
  for (const { _id, username } of people) {
    // Skipping members keeps their roles and read times, and adds no second system line. It also
    // covers a name that is given twice, since `welcome` stores the member at once.
    if (room.members.has(_id)) continue;
    welcome(world, room, newMember(_id, world.now()));
    addSystemLine(world, room, me, { t: 'au', msg: username });
  }
  tellRoomChanged(world, room);
}

/** Whether a room is a discussion of another one. */
const isBelow = (room: Room, parent: Room) => room.customFields?.parent_roomId === parent._id;

export function createGroup(world: World, me: Person, wanted: NewGroup): Room {
  const { name, users, readOnly, broadcast, customFields } = wanted;
  if (!name.trim()) throw new Refusal('error-invalid-room-name', 'The group needs a name');
  const parent = customFields?.parent_roomId;
  // The result isn't needed: the call is here to refuse a discussion under a room that the founder
  // has no access to.
  if (typeof parent === 'string') roomOf(world, me, parent);
  const others = findPeople(world, users).filter(({ _id }) => _id !== me._id);
  const made = world.now();
  const messages: Message[] = [];
  const room: Room = {
    ...emptyRoom(newId(), 'p', name, made),
    founder: me._id,
    changed: made,
    members: new Map(),
    customFields,
    readOnly,
    broadcast,
    messages: () => messages,
  };
  world.rooms.set(room._id, room);
  welcome(world, room, newMember(me._id, made, { roles: ['owner'], read: made }));
  addPeople(world, me, room, others);
  return room;
}

/** The room, if this person may manage it. */
function ownRoomOf(world: World, me: Person, rid: string, refusal: Refusal): Room {
  const { room, member } = roomOf(world, me, rid);
  // The caller supplies the refusal, because editing a room is refused with a different error code
  // than the other actions.
  if (!isOwner(member)) throw refusal;
  return room;
}

const notAllowed = () => new Refusal('error-not-allowed', 'Not allowed');
const editingNotAllowed = () => new Refusal('error-action-not-allowed', 'Editing room is not allowed');

export function addUsers(world: World, me: Person, rid: string, usernames: string[]) {
  const room = ownRoomOf(world, me, rid, notAllowed());
  if (room.t === 'd') throw notAllowed();
  addPeople(world, me, room, findPeople(world, usernames));
}

function memberOf(room: Room, user: string): Member {
  const member = room.members.get(user);
  if (!member) throw new Refusal('error-user-not-in-room', 'User is not in this room');
  return member;
}

/**
 * Has to be asked while the member is still in the room: after `takeOut` the count would miss
 * them. With two owners it is false for both, so either may go.
 */
const isLastOwner = (room: Room, member: Member) =>
  isOwner(member) && [...room.members.values()].filter(isOwner).length === 1;

function takeOut(world: World, room: Room, member: Member) {
  const { _id, rid, t, name } = subscriptionRecord(world, room, member);
  room.members.delete(member.user);
  world.feed.toUser(member.user, 'subscriptions-changed', () => ['removed', { _id, rid, t, name }]);
  world.feed.toUser(member.user, 'rooms-changed', () => ['removed', { _id: rid }]);
}

export function kick(world: World, me: Person, rid: string, user: string) {
  const room = ownRoomOf(world, me, rid, notAllowed());
  const member = memberOf(room, user);
  // Only owners get this far, so a sole owner can only be the person who asks: this stops them
  // from removing themselves.
  if (isLastOwner(room, member)) throw new Refusal('error-you-are-last-owner', 'The last owner has to stay');
  leaveDiscussions(world, room, user);
  takeOut(world, room, member);
  addSystemLine(world, room, me, { t: 'ru', msg: personOf(world, user).username });
  tellRoomChanged(world, room);
}

export function addOwner(world: World, me: Person, rid: string, user: string) {
  const room = ownRoomOf(world, me, rid, notAllowed());
  const member = memberOf(room, user);
  if (isOwner(member)) throw new Refusal('error-user-already-owner', 'User is already an owner');
  member.roles = ['owner', ...member.roles];
  tellMember(world, room, member);
  addSystemLine(world, room, me, {
    t: 'subscription-role-added',
    msg: personOf(world, user).username,
    role: 'owner',
  });
  tellRoomChanged(world, room);
}

export function rename(world: World, me: Person, rid: string, name: string): Room {
  const room = ownRoomOf(world, me, rid, editingNotAllowed());
  if (!name.trim()) throw new Refusal('error-invalid-room-name', 'The group needs a name');
  return changeFields(world, me, room, { ...room.customFields, groupName: name });
}

/**
 * Replaces the whole set, so a field that isn't passed is gone; `rename` therefore copies the old
 * ones first. Without `parent_roomId`, a room no longer counts as a discussion.
 */
export const setCustomFields = (world: World, me: Person, rid: string, fields: Record<string, unknown>) =>
  changeFields(world, me, ownRoomOf(world, me, rid, editingNotAllowed()), fields);

/**
 * The name lives in two places, `room.name` and `groupName`, and is brought in line here. Without
 * a new, non-empty `groupName` the room keeps its name, and only the room change is reported.
 * Otherwise each member is told as well, since their subscription carries the name.
 */
function changeFields(world: World, me: Person, room: Room, customFields: Record<string, unknown>): Room {
  const name = customFields.groupName;
  room.customFields = customFields;
  if (typeof name === 'string' && name && name !== room.name) {
    room.name = name;
    for (const member of room.members.values()) tellMember(world, room, member);
    addSystemLine(world, room, me, { t: 'r', msg: name });
  }
  tellRoomChanged(world, room);
  return room;
}

export function setPicture(world: World, me: Person, rid: string): string {
  const room = ownRoomOf(world, me, rid, notAllowed());
  room.changed = world.now();
  // The time gives the address a new form with a later picture, so an app doesn't go on showing
  // the one it has cached.
  room.picture = `/roomavatar/${rid}?T=${room.changed.toISOString()}`;
  tellRoomChanged(world, room);
  return room.picture;
}

/**
 * Removes a user from a group's discussions too. A discussion without an owner gets the member who has been there
 * longest.
 */
function leaveDiscussions(world: World, parent: Room, user: string) {
  for (const room of world.rooms.values()) {
    const member = room.members.get(user);
    if (!member || !isBelow(room, parent)) continue;
    // A map keeps the order of insertion, so the first of the others joined earliest. If there is
    // none, the discussion is erased, which also tells the person who leaves.
    const [heir] = [...room.members.values()].filter(other => other !== member);
    if (!heir) {
      eraseRoom(world, room);
      continue;
    }
    // The heir is named before the old owner goes, so the discussion has an owner throughout.
    if (isLastOwner(room, member)) {
      heir.roles = ['owner'];
      tellMember(world, room, heir);
    }
    takeOut(world, room, member);
  }
}

export function leave(world: World, me: Person, rid: string) {
  const { room, member } = roomOf(world, me, rid);
  if (room.t === 'd') {
    // Nobody can leave a direct room: it is hidden until somebody writes.
    member.open = false;
    tellMember(world, room, member);
    return;
  }
  if (isLastOwner(room, member)) {
    throw new Refusal('error-you-are-last-owner', 'You are the last owner. Please set new owner before leaving.');
  }
  leaveDiscussions(world, room, me._id);
  takeOut(world, room, member);
  addSystemLine(world, room, me, { t: 'ul', msg: me.username });
  tellRoomChanged(world, room);
}

function eraseRoom(world: World, room: Room) {
  for (const member of [...room.members.values()]) takeOut(world, room, member);
  for (const { _id } of room.messages()) world.messages.delete(_id);
  world.rooms.delete(room._id);
}

export function erase(world: World, me: Person, rid: string) {
  const { room, member } = roomOf(world, me, rid);
  if (room.t !== 'd' && !isOwner(member)) throw notAllowed();
  // Works on a copy, as `eraseRoom` deletes from the same map. The discussions go too, even those
  // that this person doesn't own.
  for (const below of [...world.rooms.values()]) if (isBelow(below, room)) eraseRoom(world, below);
  eraseRoom(world, room);
}

/**
 * Records who blocks, not who is blocked, which is clear in a direct room. Both may block each
 * other independently, and lifting one block leaves the other. `other` only serves to check the
 * request.
 */
export function setBlocked(world: World, me: Person, rid: string, other: string, blocked: boolean) {
  const { room } = roomOf(world, me, rid);
  if (room.t !== 'd' || other === me._id || !room.members.has(other)) throw notAllowed();
  if (blocked) room.blockers.add(me._id);
  else room.blockers.delete(me._id);
  for (const member of room.members.values()) tellMember(world, room, member);
}

/** The first word of the REST calls for each type of room. */
export const familyOf: Record<RoomType, string> = { c: 'channels', d: 'im', p: 'groups' };
