import type { Outcome } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { at, isRecord, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { CallRefused } from '@/chat/RealtimeLine';
import { AppDatabase } from '@/database/AppDatabase';
import { createChannelFailure, createChannelRequest, createChannelSuccess } from '@/store/chat';
import { entries } from '@/store/storage';
import { type AppDispatch, store } from '@/store/store';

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

type Made = { is: 'done'; group: NewGroup } | { is: 'refused'; reason: string } | { is: 'unclear' };

const ENTRY = 'newGroup';

/** The last request that got no answer, as a text, with the groups that were there before it. It outlives the app. */
type Attempt = { what: string; before: string[] };

async function lastAttempt(): Promise<Attempt | undefined> {
  const kept = await entries.get(ENTRY);
  return kept ? JSON.parse(kept) : undefined;
}

const makeOnce = onlyOnce<string[]>({
  async get(what) {
    const last = await lastAttempt();
    return last?.what === what ? last.before : undefined;
  },
  set: (what, before) => entries.set(ENTRY, JSON.stringify({ what, before } satisfies Attempt)),
  delete: () => entries.remove(ENTRY),
});

const readGroup = (reply: unknown): NewGroup => ({
  rid: text(at(reply, 'rid')) || text(at(reply, '_id')),
  groupName: text(at(reply, 'customFields', 'groupName')),
});

/** The group of one's own with this name that wasn't there before. */
async function findGroup(name: string, before: readonly string[]): Promise<NewGroup | undefined> {
  const [, rooms] = await ChatService.getRooms();
  const own = store.getState().userData.user.id;
  const made = list(at(rooms, 'update'))
    .filter(isRecord)
    .find(
      room => at(room, 'u', '_id') === own && readGroup(room).groupName === name && !before.includes(text(room._id)),
    );
  return made && readGroup(made);
}

/** The server can say no in its answer, too. */
async function send(request: GroupRequest): Promise<Outcome> {
  try {
    const reply = await ChatService.createChannel(request);
    if (readGroup(reply).rid) return { is: 'done', reply };
    const reason = text(at(reply, 'reason'));
    return reason ? { is: 'refused', text: reason, reply } : { is: 'unclear' };
  } catch (error) {
    if (!(error instanceof CallRefused)) return { is: 'unclear' };
    return { is: 'refused', text: text(at(error.answer, 'reason')), reply: error.answer };
  }
}

async function make(request: GroupRequest): Promise<Made> {
  const { groupName } = request.customFields;
  const outcome = await makeOnce(JSON.stringify(request), {
    begin: async () => {
      const groups = await AppDatabase.active.fetch('subscriptions', { where: { t: 'p' } });
      return groups.map(({ rid }) => rid);
    },
    send: () => send(request),
    find: before => findGroup(groupName, before),
  });
  if (outcome.is === 'found') return { is: 'done', group: outcome.found };
  if (outcome.is === 'done') return { is: 'done', group: readGroup(outcome.reply) };
  return outcome.is === 'refused' ? { is: 'refused', reason: outcome.text } : outcome;
}

/** Makes a group once, however often it is tried, and tells its caller what became of it. */
export const createChannel =
  (request: GroupRequest) =>
  async (dispatch: AppDispatch): Promise<Made> => {
    dispatch(createChannelRequest(request));
    const made = await make(request);
    dispatch(made.is === 'done' ? createChannelSuccess(made.group) : createChannelFailure(made));
    return made;
  };

/** The group that was being made when the app or the page ended, unless it is there after all. */
export async function unfinishedGroup(): Promise<GroupRequest | undefined> {
  const last = await lastAttempt();
  if (!last) return undefined;
  const request: GroupRequest = JSON.parse(last.what);
  // Offers belong to their product's page.
  if (request.customFields.makeOffer) return undefined;
  if (!(await findGroup(request.name, last.before).catch(() => undefined))) return request;
  await entries.remove(ENTRY);
}
