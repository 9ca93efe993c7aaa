import { unlessLeft } from '@/api/asker';
import { canStillArrive } from '@/api/once/attempts';
import { once } from '@/api/once/once';
import type { SetRow } from '@/api/once/row';
import { at, isRecord, list, record, text } from '@/api/read';
import { listIn } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { changeMessage } from '@/chat/messages';
import { changeRoom, forgetRoom } from '@/chat/rooms';
import { AppDatabase } from '@/database/AppDatabase';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { type Words, wordOf } from '@/translations/words';
import { changePeople, type Member } from './groupPeople';
import { endOf, replyOf } from './tellRefusal';

const words = {
  leaveRoom: { en: 'Your request to leave “{{name}}”', id: 'Permintaan Anda untuk keluar dari “{{name}}”' },
  eraseRoom: { en: 'Your request to delete “{{name}}”', id: 'Permintaan Anda untuk menghapus “{{name}}”' },
  newName: { en: 'The new name “{{name}}”', id: 'Nama baru “{{name}}”' },
  newPicture: { en: 'The new picture of “{{name}}”', id: 'Gambar baru “{{name}}”' },
  members: { en: 'Your change of the group’s members', id: 'Perubahan anggota grup Anda' },
  owner: { en: 'Your request to make {{name}} an admin', id: 'Permintaan Anda agar {{name}} menjadi admin' },
  clean: {
    en: 'Your request to delete all messages of “{{name}}”',
    id: 'Permintaan Anda untuk menghapus semua pesan “{{name}}”',
  },
  block: { en: 'Your request to block {{name}}', id: 'Permintaan Anda untuk memblokir {{name}}' },
  unblock: { en: 'Your request to unblock {{name}}', id: 'Permintaan Anda untuk membuka blokir {{name}}' },
  pin: { en: 'Your request to pin a message', id: 'Permintaan Anda untuk menyematkan pesan' },
  unpin: { en: 'Your request to unpin a message', id: 'Permintaan Anda untuk melepas sematan pesan' },
  deleteMessage: { en: 'Your request to delete a message', id: 'Permintaan Anda untuk menghapus pesan' },
} satisfies Words;

const named = (word: keyof typeof words, name = '') => wordOf(words, word, { name: inSentence(name) });

type ChatChange<Said, State> = Omit<SetRow<Said, State>, 'repeat' | 'send'> & {
  what: (said: Said) => string;
  /** Asks the server for the change. Asking twice has the same result as once. */
  order: (said: Said) => Promise<unknown>;
};

/**
 * A change to a room, or to something in it. If no answer comes, the server is asked how things are, and the user is
 * told.
 */
const chatChange = <Said, State>({ order, ...row }: ChatChange<Said, State>) =>
  once<Said, State>({ ...row, repeat: 'sets', send: said => endOf(order(said)) });

type InRoom = { rid: string };

/** The user's own record of a room; nothing when they aren't in it. */
async function ownRecord({ rid }: InRoom): Promise<unknown> {
  const [own] = await ChatService.getRooms();
  return own.find(room => at(room, 'rid') === rid);
}

type Left = InRoom & {
  /** The room's type. */
  t: string;
  isDiscussion: boolean;
  title: string;
  /** A group is erased only by its last owner. */
  by: 'leaveRoom' | 'eraseRoom';
};

/** Leaves a room, or erases it. */
export const leaveRoom = chatChange({
  name: 'leaving',
  what: ({ by, title }: Left) => named(by, title),
  subject: ({ rid }) => rid,
  order: ({ by, rid, t, isDiscussion }) => ChatService[by](rid, t, isDiscussion),
  look: ownRecord,
  says: room => room === undefined,
});
leaveRoom.arrivedLate.listen(({ said }) => void forgetRoom(said.rid));

type Named = InRoom & {
  /** All fields that the room's members share, with the new name. */
  fields: Record<string, unknown>;
};

/** Renames a group for everybody. */
export const renameRoom = chatChange({
  name: 'roomName',
  what: ({ fields }: Named) => named('newName', text(fields.groupName)),
  subject: ({ rid }) => rid,
  async order({ rid, fields }) {
    const reply = await (fields.type
      ? ChatService.setCustomFields({ roomId: rid, customFields: fields })
      : ChatService.renameGroup({ roomId: rid, name: fields.groupName }));
    return isRecord(at(reply, 'group', 'customFields')) ? reply : replyOf(reply);
  },
  async look({ rid }) {
    const { room } = await ChatService.roomInfo(rid);
    if (!isRecord(room)) throw new Error('The reply has no room');
    return text(at(room, 'customFields', 'groupName'));
  },
  says: (name, { fields }) => name === text(fields.groupName).trim() || name === fields.groupName,
  arrived: ({ rid, fields }) => changeRoom(rid, { customFields: JSON.stringify(fields) }),
});

export const changePicture = chatChange({
  name: 'roomPicture',
  what: ({ title }: InRoom & { title: string; base64: string }) => named('newPicture', title),
  subject: ({ rid }) => rid,
  async order({ rid, base64 }) {
    const reply = await replyOf(
      ChatService.uploadGrpImg({
        userId: store.getState().userData.user.id,
        roomId: rid,
        binaryImage: `data:image/png;base64,${base64}`,
      }),
    );
    await changeRoom(rid, { roomImg: text(reply.url) });
  },
});

type Members = InRoom & { people: readonly Member[] };

/** Takes people into a group, and out of it. */
export const setMembers = chatChange({
  name: 'roomMembers',
  what: () => named('members'),
  subject: ({ rid }: Members) => rid,
  order: ({ rid, people }) => changePeople(rid, people),
  look: async ({ rid }) =>
    listIn(await ChatService.groupMembers(rid), 'members').map(member => text(at(member, 'username'))),
  says: (members, { people }) => people.every(({ username, isIn }) => members.includes(username) === isIn),
});

export const makeOwner = chatChange({
  name: 'roomOwner',
  what: ({ name }: InRoom & { userId: string; name: string }) => named('owner', name),
  subject: ({ rid, userId }) => `${rid} ${userId}`,
  order: ({ rid, userId }) => replyOf(ChatService.addOwnerToGroup({ roomId: rid, userId })),
  look: async ({ rid }) => listIn(await ChatService.getMemberRoles(rid), 'roles'),
  says: (roles, { userId }) =>
    roles.some(role => at(role, 'u', '_id') === userId && list(at(role, 'roles')).includes('owner')),
});

/** Empties a room for everybody. Messages written after `latest` stay, even if the order arrives late. */
export const cleanRoom = chatChange({
  name: 'roomCleaned',
  what: ({ title }: InRoom & { title: string; latest: string; oldest: string }) => named('clean', title),
  subject: ({ rid }) => rid,
  order: ({ rid, latest, oldest }) => replyOf(ChatService.cleanHistory({ roomId: rid, latest, oldest })),
  // If this fails, the room is still empty, and this phone learns of it later.
  arrived: ({ rid }) => ChatService.loadMissedMessages(rid).catch(() => {}),
});

/** Blocks or unblocks a person. Whether they have blocked the user too, only the server can tell. */
export const blockUser = chatChange({
  name: 'blocked',
  what: ({ name, isBlocked }: InRoom & { userId: string; name: string; isBlocked: boolean }) =>
    named(isBlocked ? 'block' : 'unblock', name),
  subject: ({ rid }) => rid,
  order: ({ rid, userId, isBlocked }) => ChatService.toggleBlockUser(rid, userId, isBlocked),
  look: async said => record(await ownRecord(said)).blocker === true,
  says: (isBlocked, said) => isBlocked === said.isBlocked,
  arrived: ({ rid, isBlocked }) => changeRoom(rid, { blocker: isBlocked }),
});

type OfMessage = InRoom & { id: string };

async function messageNow({ rid, id }: OfMessage) {
  await ChatService.loadMissedMessages(rid);
  return AppDatabase.active.get('messages', id);
}

export const pinMessage = chatChange({
  name: 'pinned',
  what: ({ isPinned }: OfMessage & { isPinned: boolean }) => named(isPinned ? 'pin' : 'unpin'),
  subject: ({ id }) => id,
  order: ({ id, isPinned }) =>
    replyOf((isPinned ? ChatService.pinnedMessage : ChatService.unPinnedMessage)({ messageId: id })),
  look: async said => (await messageNow(said))?.pinned === true,
  says: (isPinned, said) => isPinned === said.isPinned,
  // Shows the pin at once, without waiting for the server's copy of the message.
  arrived: ({ id, isPinned }) => changeMessage(id, { pinned: isPinned }),
});

export const deleteMessage = chatChange({
  name: 'messageDeleted',
  what: (_said: OfMessage) => named('deleteMessage'),
  subject: ({ id }) => id,
  async order({ id, rid }) {
    const message = await AppDatabase.active.get('messages', id);
    if (message) await ChatService.unsendFile(message);
    await ChatService.deleteMessage({ _id: id, rid });
  },
  look: messageNow,
  says: message => message === undefined,
});

/**
 * Deletes a message that couldn't be sent. Copies of it may still arrive, so it is deleted again until none can arrive
 * any more.
 */
export const takeBackFailed = once<OfMessage>({
  name: 'messageTakenBack',
  subject: ({ id }) => id,
  repeat: 'sets',
  isFinal: true,
  async send({ id, rid }, mark) {
    await ChatService.deleteMessage({ _id: id, rid }).catch(unlessLeft);
    return canStillArrive({ sentAt: Number(mark) }) ? { is: 'unclear' } : { is: 'done', reply: undefined };
  },
});
