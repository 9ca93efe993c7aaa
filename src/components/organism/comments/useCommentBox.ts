import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { text as textIn } from '@/api/read';
import { useHeldText } from '@/platform/dialog';
import { store } from '@/store/store';
import { useBusy } from '../useBusy';
import { writeComment } from './addComment';

/**
 * Texts that weren't sent: the box was closed, or the comment came back after that. The box opens with its text the
 * next time.
 */
const unsent = new Map<string, string>();

/** The text of a comment that is being written. `send` returns whether it has arrived; if not, the text comes back. */
export function useCommentBox(postId: string, send: (text: string) => Promise<boolean>, start = '') {
  const [place] = useState(() => `${textIn(store.getState().userData.user.username)} ${postId}`);
  const [text, setText] = useHeldText(place, unsent.get(place) || start);
  const { isBusy, busy } = useBusy();
  const isOpen = useRef(true);
  const close = useEffectEvent(() => {
    isOpen.current = false;
    if (text !== start) unsent.set(place, text);
  });
  useEffect(() => {
    isOpen.current = true;
    return () => close();
  }, []);

  useArrivedLate(writeComment, ({ postId: where, comment }) => {
    if (where !== postId) return;
    unsent.delete(place);
    setText(now => (now.trim() === comment.trim() ? '' : now));
  });

  const write = (change: (text: string) => string) => {
    unsent.delete(place);
    setText(change);
  };
  const submit = () =>
    busy(async () => {
      if (!text.trim()) return;
      write(() => '');
      if (await send(text)) return;
      if (isOpen.current) setText(newer => newer || text);
      else unsent.set(place, unsent.get(place) || text);
    });
  return { text, write, submit, isSending: isBusy };
}
