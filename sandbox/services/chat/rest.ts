/*
 * Answers the chat's REST calls by name. Each handler gets the world, the person who asks and the
 * call, reads its values from the query, body or form, and leaves the work on rooms and messages
 * to the imported functions. What it returns is the reply as a plain record; a call that can't be
 * done ends with a thrown `Refusal`. Calls that several types of room have in common are written
 * once and copied under each type's word, together with a check of the room's type. Handlers share
 * state only through `world`.
 */
import { isRecord, list, number, record, text } from '../../../src/api/read.ts';
import type { Call } from '../../calls.ts';
import { newId } from '../../ids.ts';
import { attachmentOf, previewOf, readPicture } from './files.ts';
import { addOwner, createGroup, erase, familyOf, kick, leave, rename, setCustomFields, setPicture } from './groups.ts';
import {
  changesSince,
  cleanHistory,
  deleteMessage,
  directRoom,
  history,
  openRoom,
  pin,
  pinned,
  react,
  read,
  send,
} from './messages.ts';
import { newGroupOf } from './methods.ts';
import { permissions } from './permissions.ts';
import { roomRecord, subscriptionRecord } from './records.ts';
import { isOwner, type Person, personOf, Refusal, type Room, roomOf, unreadOf, type World } from './world.ts';

export type Asked = { world: World; me: Person; call: Call };
/**
 * `upload` has to wait for the bytes of its file, so whoever runs a handler must await the answer
 * before using it.
 */
type Answer = Record<string, unknown> | Promise<Record<string, unknown>>;
type RestCall = (asked: Asked) => Answer;

const mostOnPage = 100;

/**
 * `new Date` doesn't throw on a missing or unreadable value but holds NaN, which is why the time
 * is tested before the date goes on.
 */
function dateIn(field: string, value: unknown): Date {
  const date = new Date(text(value));
  if (Number.isNaN(date.getTime())) throw new Refusal('error-invalid-date', `"${field}" must be a valid date`);
  return date;
}

/**
 * Whole numbers from 1 to `mostOnPage`: a count of 250 gives 100, 12.7 gives 12, 0 gives 1, and no
 * count at all gives `usual`.
 */
const countIn = ({ query }: Call, usual: number) =>
  Math.min(mostOnPage, Math.max(1, Math.trunc(number(query.count) ?? usual)));

const ownRooms = ({ world, me }: Asked) => [...world.rooms.values()].filter(({ members }) => members.has(me._id));

/**
 * Goes through `personOf`, so a member whose account is gone still appears, as "Deleted user", and
 * the list stays as long as the room's member map.
 */
const membersOf = (world: World, room: Room) => [...room.members.keys()].map(id => personOf(world, id));

const groupReply = (room: Room) => ({
  group: { _id: room._id, name: room.name, t: room.t, customFields: room.customFields },
});

async function upload({ world, me, call }: Asked) {
  const rid = text(call.params.rid);
  // Only the check matters here, not the result: somebody outside the room is refused before the
  // file is read.
  roomOf(world, me, rid);
  const file = call.form?.get('file');
  // A form gives null for a missing field and a string for a plain one; neither has bytes to
  // store.
  if (!file || typeof file === 'string') throw new Refusal('error-no-file', 'No file uploaded');
  const description = text(call.form?.get('description'));
  const id = newId();
  const stored = {
    rid,
    name: file.name || 'fileMessage',
    type: file.type || 'application/octet-stream',
    bytes: new Uint8Array(await file.arrayBuffer()),
  };
  // The preview comes last in the spread, so its fields win over those of the same name. This is
  // also the last wait: sending and storing follow in one go.
  const attachment = { ...attachmentOf(id, stored, description), ...(await previewOf(stored)) };
  const message = send(world, me, { rid, msg: '', attachments: [attachment] });
  // Stored only after `send` has succeeded, so a refused message leaves no file behind. The key is
  // the id that `attachmentOf` was given.
  world.files.uploads.set(id, stored);
  return { message };
}

/** Calls that exist for every type of room, under the type's own word: `groups.history`. */
const familyCalls: Record<'GET' | 'POST', Record<string, RestCall>> = {
  GET: {
    history({ world, me, call }) {
      const { roomId = '', latest } = call.query;
      const page = { latest: latest ? dateIn('latest', latest) : undefined, count: countIn(call, 20) };
      // A method's short form doesn't put its own name in scope, so this calls the imported
      // `history` and not itself. The same goes for `leave` below.
      return { messages: history(world, me, roomId, page) };
    },
    counters({ world, me, call }) {
      const room = world.rooms.get(text(call.query.roomId));
      const member = room?.members.get(me._id);
      // Somebody who isn't a member gets a plain answer here, where `roomOf` would throw.
      if (!room || !member) return { joined: false };
      // `unreadsFrom` is the same moment from which `unreadOf` counts. `msgs` includes system
      // lines and the member's own messages, `unreads` neither.
      return {
        joined: true,
        members: room.members.size,
        unreads: unreadOf(room, member).length,
        unreadsFrom: member.read ?? member.joined,
        msgs: room.messages().length,
        latest: room.changed,
      };
    },
  },
  POST: {
    open({ world, me, call }) {
      openRoom(world, me, text(call.body.roomId));
      return {};
    },
    leave({ world, me, call }) {
      leave(world, me, text(call.body.roomId));
      return {};
    },
    delete({ world, me, call }) {
      erase(world, me, text(call.body.roomId));
      return {};
    },
  },
};

/** Refuses calls that are meant for another type of room. */
const inFamily =
  (family: string, run: RestCall): RestCall =>
  asked => {
    // GET calls carry the room's id in the query, POST calls in the body; if both are there, the
    // query counts.
    const room = asked.world.rooms.get(text(asked.call.query.roomId ?? asked.call.body.roomId));
    // An id that belongs to no room passes, so that the handler itself decides: `counters` then
    // answers `joined: false`.
    if (room && familyOf[room.t] !== family) {
      throw new Refusal('error-room-not-found', 'The required "roomId" does not match any room of this kind');
    }
    return run(asked);
  };

/**
 * Pairs each type's word with each call: the word `groups` and the call `history` give the key
 * `groups.history`, whose handler takes only rooms of that type.
 */
const ofFamilies = (calls: Record<string, RestCall>) =>
  Object.fromEntries(
    Object.values(familyOf).flatMap(family =>
      Object.entries(calls).map(([name, run]) => [`${family}.${name}`, inFamily(family, run)]),
    ),
  );

/** The calls of signed-in apps, by the last part of the path. */
export const restCalls: Record<'GET' | 'POST', Record<string, RestCall>> = {
  GET: {
    ...ofFamilies(familyCalls.GET),
    'subscriptions.get': asked => ({
      update: ownRooms(asked).flatMap(room => {
        // `ownRooms` has checked the membership already, so the empty list below only satisfies
        // the type of `Map.get`. The reply holds all rooms each time, which is why `remove` stays
        // empty.
        const member = room.members.get(asked.me._id);
        return member ? subscriptionRecord(asked.world, room, member) : [];
      }),
      remove: [],
    }),
    'rooms.get': asked => ({ update: ownRooms(asked).map(room => roomRecord(asked.world, room)), remove: [] }),
    'rooms.info': ({ world, me, call }) => ({
      room: roomRecord(world, roomOf(world, me, text(call.query.roomId)).room),
    }),
    'permissions.list': () => ({ permissions }),
    'chat.syncMessages': ({ world, me, call: { query } }) => ({
      result: changesSince(world, me, text(query.roomId), dateIn('lastUpdate', query.lastUpdate)),
    }),
    'chat.getPinnedMessages'({ world, me, call }) {
      const all = pinned(world, me, text(call.query.roomId));
      const offset = Math.max(0, number(call.query.offset) ?? 0);
      // With 45 pinned messages, an offset of 40 and no count, the slice has 5 messages, while
      // `total` stays 45. An offset past the end gives an empty page.
      const messages = all.slice(offset, offset + countIn(call, 40));
      return { messages, count: messages.length, offset, total: all.length };
    },
    'groups.members'({ world, me, call }) {
      const members = membersOf(world, roomOf(world, me, text(call.query.roomId)).room);
      return { members, count: members.length, offset: 0, total: members.length };
    },
    'groups.roles'({ world, me, call }) {
      const { room } = roomOf(world, me, text(call.query.roomId));
      // Members without a role are left out. The `_id` of an entry is that of the subscription;
      // the person is in `u`.
      const roles = [...room.members.values()]
        .filter(member => member.roles.length > 0)
        .map(member => ({ _id: member._id, rid: room._id, u: personOf(world, member.user), roles: member.roles }));
      return { roles };
    },
    usersInRoom: ({ world, me, call }) => ({
      users: membersOf(world, roomOf(world, me, text(call.query.rid)).room).map(user => ({
        ...user,
        avatarVersion: 0,
      })),
    }),
  },
  POST: {
    ...ofFamilies(familyCalls.POST),
    'subscriptions.read'({ world, me, call }) {
      read(world, me, text(call.body.rid));
      return {};
    },
    'chat.sendMessage'({ world, me, call }) {
      const { _id, rid, msg, tmid, attachments } = record(call.body.message);
      // Empty ids become undefined, so that `send` sees them as not given. Attachments that aren't
      // records are dropped without a refusal.
      const message = send(world, me, {
        _id: text(_id) || undefined,
        rid: text(rid),
        msg: text(msg),
        tmid: text(tmid) || undefined,
        attachments: list(attachments).filter(isRecord),
      });
      return { message };
    },
    'chat.delete'({ world, me, call }) {
      const { roomId, msgId } = call.body;
      deleteMessage(world, me, text(roomId), text(msgId));
      return { _id: msgId };
    },
    'chat.react'({ world, me, call }) {
      react(world, me, text(call.body.messageId), text(call.body.emoji));
      return {};
    },
    'chat.pinMessage': ({ world, me, call }) => ({ message: pin(world, me, text(call.body.messageId), true) }),
    'chat.unPinMessage'({ world, me, call }) {
      pin(world, me, text(call.body.messageId), false);
      return {};
    },
    'im.create'({ world, me, call }) {
      const room = directRoom(world, me, text(call.body.username));
      return {
        room: { _id: room._id, rid: room._id, t: room.t, usernames: membersOf(world, room).map(u => u.username) },
      };
    },
    'groups.kick'({ world, me, call }) {
      kick(world, me, text(call.body.roomId), text(call.body.userId));
      return {};
    },
    'groups.addOwner'({ world, me, call }) {
      addOwner(world, me, text(call.body.roomId), text(call.body.userId));
      return {};
    },
    'groups.rename': ({ world, me, call }) =>
      groupReply(rename(world, me, text(call.body.roomId), text(call.body.name))),
    'groups.setCustomFields': ({ world, me, call }) =>
      groupReply(setCustomFields(world, me, text(call.body.roomId), record(call.body.customFields))),
    createDiscussion({ world, me, call: { body } }) {
      // The two switches need a real `true`; the text "true" or the number 1 leaves them off.
      const room = createGroup(world, me, {
        name: text(body.name),
        users: list(body.users).map(text),
        readOnly: body.readOnly === true,
        broadcast: body.broadcast === true,
        customFields: record(body.customFields),
      });
      return { room: newGroupOf(room, me) };
    },
    'rooms.cleanHistory'({ world, me, call: { body } }) {
      // Both dates are read before anything is deleted, so a bad `latest` can't leave the history
      // half cleaned.
      const [from, to] = [dateIn('oldest', body.oldest), dateIn('latest', body.latest)];
      return { count: cleanHistory(world, me, text(body.roomId), from, to) };
    },
    setRoomAvatar({ world, me, call: { body } }) {
      const picture = readPicture(text(body.binaryImage));
      if (!picture) throw new Refusal('error-invalid-image', 'This is no image');
      const rid = text(body.roomId);
      const { member } = roomOf(world, me, rid);
      if (!isOwner(member)) throw new Refusal('error-not-allowed', 'Not allowed');
      // Reached only by owners and with a readable picture. The key is the room, so a new picture
      // takes the place of the earlier one, and it is in the map before `setPicture` runs.
      world.files.portraits.set(rid, picture);
      return { url: setPicture(world, me, rid) };
    },
    'rooms.upload/:rid': upload,
  },
};
