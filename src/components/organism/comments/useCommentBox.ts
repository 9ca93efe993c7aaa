import { useState } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { text as textIn } from '@/api/read';
import { useHeldText } from '@/platform/dialog';
import { store } from '@/store/store';
import { useBusy } from '../useBusy';
import { writeComment } from './addComment';

/** Comments that were begun but not sent, by writer and post. The box opens with its text the next time. */
const unsent = new Map<string, string>();

/**
 * The text of a comment that is being written. `send` returns whether it has arrived; if not, the text comes back.
 * `emoji` is added to a comment that was begun. It is kept only when its writer goes on.
 */
export function useCommentBox(postId: string, send: (text: string) => Promise<boolean>, emoji = '') {
  const [place] = useState(() => `${textIn(store.getState().userData.user.username)} ${postId}`);
  const [text, setText] = useHeldText(place, (unsent.get(place) ?? '') + emoji);
  const { isBusy, busy } = useBusy();

  const write = (change: (text: string) => string) =>
    setText(before => {
      const written = change(before);
      unsent.set(place, written);
      return written;
    });
  useArrivedLate(writeComment, ({ postId: where, comment }) => {
    if (where === postId) write(now => (now.trim() === comment.trim() ? '' : now));
  });

  const submit = () =>
    busy(async () => {
      if (!text.trim()) return;
      write(() => '');
      if (await send(text)) return;
      // The box may be closed by now.
      unsent.set(place, unsent.get(place) || text);
      setText(newer => newer || text);
    });
  return { text, write, submit, isSending: isBusy };
}
