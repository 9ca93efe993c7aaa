import { AppDatabase } from '@/database/AppDatabase';
import type { MessageReaction } from '@/database/messageShape';
import type { MessageRecord } from '@/database/tables';
import { store } from '@/store/store';
import { loadMissedMessages } from './history';
import { clientCalls } from './operations';

type Own = { id: string; emoji: string; username: string; isThere: boolean };

/** A message's reactions with one's own among them, or without it. */
export function withOwn(reactions: readonly MessageReaction[], { id, emoji, username, isThere }: Own) {
  const known = reactions.find(reaction => reaction.emoji === emoji);
  const others = (known?.usernames ?? []).filter(({ value }) => value !== username);
  const usernames = isThere ? [...others, { value: username }] : others;
  const changed = { _id: `${id}${emoji}`, emoji, usernames };
  const all = known ? reactions.map(reaction => (reaction === known ? changed : reaction)) : [...reactions, changed];
  return all.filter(reaction => reaction.usernames.length > 0);
}

const show = (own: Own) =>
  AppDatabase.active.action(async write => {
    const message = await AppDatabase.active.get('messages', own.id);
    if (!message) return;
    const reactions = withOwn(message.reactions ?? [], own);
    await write.update('messages', { id: own.id }, { reactions, _updatedAt: new Date() });
  });

/** Whether somebody has reacted so, by what this phone knows. */
const isIn = (reactions: readonly MessageReaction[] | null | undefined, { emoji, username }: Omit<Own, 'isThere'>) =>
  (reactions ?? []).some(
    reaction => reaction.emoji === emoji && reaction.usernames.some(({ value }) => value === username),
  );

/** What the user wants of the reactions that are on their way. */
const wanted = new Map<string, boolean>();

/** Has the server turn a reaction round, and tells whether it is there then. It fails when that isn't what the user wants. */
async function turn({ rid, ...own }: Own & { rid: string }): Promise<boolean> {
  const { id, emoji, isThere } = own;
  const isLast = () => wanted.get(`${id} ${emoji}`) === isThere;
  const isSo = async () => {
    await loadMissedMessages(rid);
    return isIn((await AppDatabase.active.get('messages', id))?.reactions, own) === isThere;
  };
  try {
    await clientCalls.setReaction(emoji, id);
    // What the user has changed since is looked at when that has arrived.
    if (!isLast() || (await isSo().catch(() => true)) || !isLast()) return isThere;
    // Each copy turns it round, and lines repeat requests by themselves.
    await clientCalls.setReaction(emoji, id);
    if (isLast()) await show(own);
    return isThere;
  } catch (error) {
    await show({ ...own, isThere: !isThere });
    // It can have arrived all the same.
    if (await isSo().catch(() => false)) return isThere;
    if (isLast()) throw error;
    return !isThere;
  }
}

/**
 * Reacts to a message, or takes that back; of several taps the last one counts. It shows at once; when the server doesn't
 * agree it goes, and the call fails.
 */
export async function toggleReaction({ id, rid, reactions }: MessageRecord, emoji: string): Promise<void> {
  const { username = '' } = store.getState().userData.user;
  const own = { id, emoji, username };
  const key = `${id} ${emoji}`;
  const before = wanted.get(key);
  let isThere = before ?? isIn(reactions, own);
  wanted.set(key, !isThere);
  try {
    await show({ ...own, isThere: !isThere });
    // The tap that is on its way takes this one along.
    if (before !== undefined) return;
    while (wanted.get(key) !== isThere) isThere = await turn({ ...own, rid, isThere: !isThere });
  } finally {
    if (before === undefined) wanted.delete(key);
  }
}
