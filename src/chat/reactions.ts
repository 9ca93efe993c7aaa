import { AppDatabase } from '@/database/AppDatabase';
import type { MessageReaction } from '@/database/messageShape';
import type { MessageRecord } from '@/database/tables';
import { store } from '@/store/store';
import { loadMissedMessages } from './history';
import { clientCalls } from './operations';

type Own = { id: string; emoji: string; username: string; isThere: boolean };

/** A message's reactions with the user's own added or removed. */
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

/** Whether this phone knows of that person's reaction. */
const isIn = (reactions: readonly MessageReaction[] | null | undefined, { emoji, username }: Omit<Own, 'isThere'>) =>
  (reactions ?? []).some(
    reaction => reaction.emoji === emoji && reaction.usernames.some(({ value }) => value === username),
  );

/** The user's last choice for each reaction that is being sent. */
const wanted = new Map<string, boolean>();

/**
 * Has the server switch a reaction on or off, and hands back whether it is there then. It fails when that isn't the
 * user's choice.
 */
async function turn({ rid, ...own }: Own & { rid: string }): Promise<boolean> {
  const { id, emoji, isThere } = own;
  const isLast = () => wanted.get(`${id} ${emoji}`) === isThere;
  const isSo = async () => {
    await loadMissedMessages(rid);
    return isIn((await AppDatabase.active.get('messages', id))?.reactions, own) === isThere;
  };
  try {
    await clientCalls.setReaction(emoji, id);
    // If the user has changed their mind since, their new choice is handled once this one has arrived.
    if (!isLast() || (await isSo().catch(() => true)) || !isLast()) return isThere;
    // Each request switches the reaction, and lines can repeat requests.
    await clientCalls.setReaction(emoji, id);
    if (isLast()) await show(own);
    return isThere;
  } catch (error) {
    await show({ ...own, isThere: !isThere });
    // The request may have arrived all the same.
    if (await isSo().catch(() => false)) return isThere;
    if (isLast()) throw error;
    return !isThere;
  }
}

/**
 * Adds or removes the user's reaction; of several taps the last one counts. It shows at once. If the server refuses, it
 * is taken back, and the call fails.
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
    // The earlier tap's call is still running, and will send this choice too.
    if (before !== undefined) return;
    while (wanted.get(key) !== isThere) isThere = await turn({ ...own, rid, isThere: !isThere });
  } finally {
    if (before === undefined) wanted.delete(key);
  }
}
