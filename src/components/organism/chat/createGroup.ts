import type { Outcome } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { at, isRecord, text } from '@/api/read';
import { hasStayed, listIn } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { CallRefused } from '@/chat/RealtimeLine';
import { AppDatabase } from '@/database/AppDatabase';
import { createChannelFailure, createChannelRequest, createChannelSuccess } from '@/store/chat';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';

/** The request for a new private group, the same from every screen. */
export type GroupRequest = {
  name: string;
  /** The first members, without the founder. */
  users: string[];
  type: boolean;
  readOnly: boolean;
  broadcast: boolean;
  /** A price offer adds what it is about. */
  customFields: { groupName: string; [more: string]: unknown };
};

export type NewGroup = { rid: string; groupName: string };

type Made =
  | { is: 'done'; group: NewGroup }
  | { is: 'refused'; reason: string }
  /** No answer came. The user was told so, and hears later what became of the group. */
  | { is: 'unclear' };

type Member = { _id: string; username: string };
type Found = NewGroup & { id: string; others: readonly Member[] };

const words = { own: { en: 'Your group “{{name}}”', id: 'Grup Anda “{{name}}”' } };

const readGroup = (reply: unknown): NewGroup => ({
  rid: text(at(reply, 'rid')) || text(at(reply, '_id')),
  groupName: text(at(reply, 'customFields', 'groupName')),
});

const me = () => store.getState().userData.user.id;

async function othersIn(rid: string): Promise<Member[]> {
  const members = listIn(await ChatService.groupMembers(rid), 'members');
  return members
    .map(member => ({ _id: text(at(member, '_id')), username: text(at(member, 'username')) }))
    .filter(isOther);
}
const isOther = ({ _id }: Member) => _id !== me();

/** An answer can carry a refusal too. */
async function send(request: GroupRequest): Promise<Outcome> {
  try {
    const reply = await ChatService.createChannel(request);
    if (readGroup(reply).rid) return { is: 'done', reply };
    const reason = text(at(reply, 'reason'));
    return reason ? { is: 'refused', text: reason, reply } : { is: 'unclear' };
  } catch (error) {
    if (hasStayed(error)) return { is: 'refused', text: textOf('app', 'noLine'), reply: undefined, hasStayed: true };
    if (!(error instanceof CallRefused)) return { is: 'unclear' };
    return { is: 'refused', text: text(at(error.answer, 'reason')), reply: error.answer };
  }
}

export const makeGroup = once<GroupRequest, Found>({
  name: 'group',
  what: ({ name }) => wordOf(words, 'own', { name: inSentence(name) }),
  subject: ({ customFields }) => text(customFields.product),
  repeat: 'adds',
  send,
  /** Finds the groups that the user has founded since. */
  async look(_wanted, { before }) {
    const [, rooms] = await ChatService.getRooms();
    const own = rooms
      .filter(isRecord)
      .filter(room => at(room, 'u', '_id') === me() && !before.includes(text(room._id)))
      .map(readGroup);
    return Promise.all(own.map(async group => ({ ...group, id: group.rid, others: await othersIn(group.rid) })));
  },
  says: ({ groupName, others }, { name, users }) =>
    isTyped(groupName, name) &&
    others.length === users.length &&
    others.every(({ username }) => users.includes(username)),
});

/** Makes a group once, however often it is tried, and tells its caller what became of it. */
export async function createGroup(request: GroupRequest): Promise<Made> {
  store.dispatch(createChannelRequest(request));
  const groups = await AppDatabase.active.fetch('subscriptions', { where: { t: 'p' } });
  const end = await makeGroup(request, { before: groups.map(({ rid }) => rid) });
  if (end.is === 'done') {
    const group = end.found ?? readGroup(end.reply);
    store.dispatch(createChannelSuccess(group));
    return { is: 'done', group };
  }
  const made: Made = end.is === 'refused' ? { is: 'refused', reason: end.text } : { is: 'unclear' };
  store.dispatch(createChannelFailure(made));
  return made;
}
