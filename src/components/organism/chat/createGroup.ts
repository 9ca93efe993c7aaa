import type { Outcome } from '@/api/call';
import { once } from '@/api/once/once';
import { isSame, isTyped } from '@/api/once/same';
import { at, isRecord, text } from '@/api/read';
import { listIn } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { CallRefused, NotSent } from '@/chat/RealtimeLine';
import { AppDatabase } from '@/database/AppDatabase';
import { createChannelFailure, createChannelRequest, createChannelSuccess } from '@/store/chat';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { changePeople } from './groupPeople';

/** A private group, by whatever screen it is wanted. */
export type GroupRequest = {
  name: string;
  /** Whom it begins with, besides its founder. */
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
  /** The user has been told, and will be when it is known. */
  | { is: 'unclear' };

/** `form` tells the page that it was filled in on from others. */
export type Wanted = { form: string; request: GroupRequest };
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

/** The server can say no in its answer, too. */
async function send({ request }: Wanted): Promise<Outcome> {
  try {
    const reply = await ChatService.createChannel(request);
    if (readGroup(reply).rid) return { is: 'done', reply };
    const reason = text(at(reply, 'reason'));
    return reason ? { is: 'refused', text: reason, reply } : { is: 'unclear' };
  } catch (error) {
    if (error instanceof NotSent) return { is: 'refused', text: textOf('app', 'noLine'), reply: undefined };
    if (!(error instanceof CallRefused)) return { is: 'unclear' };
    return { is: 'refused', text: text(at(error.answer, 'reason')), reply: error.answer };
  }
}

/** Gives a group the name and the people that were wanted last. */
async function correct({ rid, groupName, others }: Found, { request: { name, users } }: Wanted): Promise<Outcome> {
  const missing = users.filter(user => !others.some(({ username }) => username === user));
  const people = [
    ...missing.map(username => ({ username, isIn: true })),
    ...others
      .filter(({ username }) => !users.includes(username))
      .map(({ _id: id, username }) => ({ id, username, isIn: false })),
  ];
  try {
    if (!isTyped(groupName, name)) await ChatService.renameGroup({ roomId: rid, name });
    if (people.length > 0) await changePeople(rid, people);
  } catch {}
  // The group itself tells what has become of it.
  return { is: 'unclear' };
}

export const makeGroup = once<Wanted, Found>({
  name: 'group',
  what: ({ request }) => wordOf(words, 'own', { name: inSentence(request.name) }),
  subject: () => '',
  isAgain: (wanted, former) => wanted.form === former.form,
  looksLike: (wanted, other) => isSame(wanted.request, other.request),
  isForm: true,
  repeat: 'adds',
  send,
  idIn: reply => readGroup(reply).rid,
  /** The groups that the user has founded since. */
  async look(_wanted, { before }) {
    const [, rooms] = await ChatService.getRooms();
    const own = rooms
      .filter(isRecord)
      .filter(room => at(room, 'u', '_id') === me() && !before.includes(text(room._id)))
      .map(readGroup);
    return Promise.all(own.map(async group => ({ ...group, id: group.rid, others: await othersIn(group.rid) })));
  },
  says: ({ groupName, others }, { request: { name, users } }) =>
    isTyped(groupName, name) &&
    others.length === users.length &&
    others.every(({ username }) => users.includes(username)),
  correct,
});

/** Makes a group once, however often it is tried, and tells its caller what became of it. */
export async function createGroup(request: GroupRequest, form: string): Promise<Made> {
  store.dispatch(createChannelRequest(request));
  const groups = await AppDatabase.active.fetch('subscriptions', { where: { t: 'p' } });
  const end = await makeGroup({ form, request }, { before: groups.map(({ rid }) => rid) });
  if (end.is === 'done') {
    const group = end.found ?? readGroup(end.reply);
    store.dispatch(createChannelSuccess(group));
    return { is: 'done', group };
  }
  const made: Made = end.is === 'refused' ? { is: 'refused', reason: end.text } : { is: 'unclear' };
  store.dispatch(createChannelFailure(made));
  return made;
}

/** The group that a page was making when it or the app ended. Offers belong to their product's page. */
export const unfinishedGroup = async () =>
  (await makeGroup.open()).findLast(({ request }) => !request.customFields.makeOffer);

/** The form that a group belongs to: its page's own, unless it is the unfinished one, perhaps with other words. */
export async function formFor(request: GroupRequest, form: string): Promise<string> {
  const former = await unfinishedGroup();
  if (!former || former.form === form) return form;
  return isSame(former.request, request) || (await makeGroup.askIfReplaced(former)) ? former.form : form;
}
