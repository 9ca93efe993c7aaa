/*
 * Leaves or erases a room by a request that may end unclear. `send` makes the request, `look`
 * finds out from the server's list of rooms what became of it, and a success that shows only later
 * removes the room here.
 */
import { once } from '@/api/once/once';
import { at, list } from '@/api/read';
import { isNo } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { forgetRoom } from '@/chat/rooms';
import { inSentence } from '@/translations/inSentence';
import { wordOf } from '@/translations/words';
import { words } from './words';

type Left = {
  rid: string;
  /** The room's type. */
  t: string;
  isDiscussion: boolean;
  title: string;
  /** Only its last owner has a group erased. */
  by: 'leaveRoom' | 'eraseRoom';
};

/** Leaves a room, or erases it. */
export const leaveRoom = once<Left>({
  name: 'leaving',
  what: ({ by, title }) => wordOf(words, by, { title: inSentence(title) }),
  subject: ({ rid }) => rid,
  repeat: 'sets',
  async send({ by, rid, t, isDiscussion }) {
    try {
      return { is: 'done', reply: await ChatService[by](rid, t, isDiscussion) };
    } catch (error) {
      // Only a clear no from the server is a refusal. After any other error the room may be left
      // already.
      return isNo(error) ? { is: 'refused', text: '', reply: error.data } : { is: 'unclear' };
    }
  },
  async look({ rid }) {
    const [rooms] = await ChatService.getRooms();
    const isThere = list(at(rooms, 'update')).some(room => at(room, 'rid') === rid);
    // A room that is still listed wasn't left, so nothing is found.
    return isThere ? [] : [{ id: rid }];
  },
});
leaveRoom.arrivedLate.listen(({ said }) => void forgetRoom(said.rid));
