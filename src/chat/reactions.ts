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

/** Reacts to a message, or takes that back. It shows at once; when the server doesn't agree it goes, and the call fails. */
export async function toggleReaction({ id, rid, reactions }: MessageRecord, emoji: string): Promise<void> {
  const { username = '' } = store.getState().userData.user;
  const own = { id, emoji, username };
  const isThere = !isIn(reactions, own);
  const isSo = async () => {
    await loadMissedMessages(rid);
    return isIn((await AppDatabase.active.get('messages', id))?.reactions, own) === isThere;
  };
  await show({ ...own, isThere });
  try {
    await clientCalls.setReaction(emoji, id);
    if (await isSo().catch(() => true)) return;
    // Each copy turns it round, and lines repeat requests by themselves.
    await clientCalls.setReaction(emoji, id);
    await show({ ...own, isThere });
  } catch (error) {
    await show({ ...own, isThere: !isThere });
    // It can have arrived all the same.
    if (!(await isSo().catch(() => false))) throw error;
  }
}
