import { NoAnswer } from '@/api/request';
import { hasStayed } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { CallRefused } from '@/chat/RealtimeLine';
import { isChatRefusal, replyOf } from './tellRefusal';

export type Member = {
  username: string;
  /** Needed to remove somebody. */
  id?: string;
  /** Whether they are to be in the group. */
  isIn: boolean;
};

async function takeIn(rid: string, users: readonly string[]) {
  const answer = await ChatService.addUsersToRoom(rid, users);
  if (answer !== true) throw new CallRefused(answer);
}

/**
 * Adds people to a group, and removes others. If the server refuses one of them, the others still follow, since that
 * one may be in or out already. The first refusal is thrown at the end.
 */
export async function changePeople(rid: string, people: readonly Member[]): Promise<void> {
  const noes: unknown[] = [];
  let hasBegun = false;
  const isDone = (order: Promise<unknown>) =>
    order.then(
      () => {
        hasBegun = true;
        return true;
      },
      error => {
        // Earlier orders have reached the server, so "nothing was sent" would be wrong.
        if (!isChatRefusal(error)) throw hasBegun && hasStayed(error) ? new NoAnswer('network') : error;
        noes.push(error);
        hasBegun = true;
        return false;
      },
    );
  const come = people.filter(({ isIn }) => isIn).map(({ username }) => username);
  const gone = people.filter(({ isIn }) => !isIn);
  if (gone.length === 0 || come.length > 0) {
    const areIn = await isDone(takeIn(rid, come));
    if (!areIn && come.length > 1) for (const user of come) await isDone(takeIn(rid, [user]));
  }
  for (const { id } of gone) await isDone(replyOf(ChatService.removeMember({ roomId: rid, userId: id })));
  if (noes.length > 0) throw noes[0];
}
