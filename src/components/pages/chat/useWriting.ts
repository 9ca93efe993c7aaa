import { useState, useSyncExternalStore } from 'react';
import { ChatService } from '@/chat/ChatService';
import { DraftCache } from '@/chat/DraftCache';
import { answerText } from '@/chat/messageText';
import { playSound } from '@/chat/playSound';
import { emitter } from '@/platform/emitter';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';

/** Sends a text; `answered` is the message that it answers. Returns `false` if the phone couldn't store it. */
async function sendText(rid: string, text: string, answered?: string): Promise<boolean> {
  const { user, chatSound } = store.getState().userData;
  if (chatSound) playSound('msgsent.mp3');
  const words = answered ? answerText(await ChatService.getPermalink({ rid, _id: answered }), text) : text;
  return ChatService.sendMessage(rid, words, user.username ?? '', user.id, answered);
}

type Where = {
  rid: string;
  /** The thread to which the text belongs. */
  thread?: string;
  /** The text to begin with, in place of an earlier draft. */
  preText?: string;
};

type Written = { text: string; cursor: number };

function writingFor({ rid, thread, preText }: Where) {
  const place = thread ?? rid;
  const changed = emitter();
  const start = preText || DraftCache.getcacheText(place);
  let written: Written = { text: start, cursor: start.length };

  const put = (next: Written) => {
    written = next;
    changed.send();
  };
  const moveTo = (cursor: number) => put({ ...written, cursor });

  /** Without a `cursor`, it moves with the end of the text. The field reports its real place a moment later. */
  const write = (text: string, cursor = written.cursor + text.length - written.text.length) => {
    DraftCache.cacheText(place, text);
    put({ text, cursor });
  };

  /** Empties the field and sends its text. Returns `false` if there was none. */
  const send = (answered = thread): boolean => {
    const message = written.text.trim();
    write('');
    if (!message) return false;
    void sendText(rid, message, answered).then(isStored => {
      if (isStored) return;
      const newer = DraftCache.getcacheText(place);
      write(newer ? `${message}\n${newer}` : message);
      toast(textOf('app', 'notStored'), 'long');
    });
    return true;
  };

  return { listen: changed.listen, written: () => written, moveTo, write, send };
}

export type Writing = ReturnType<typeof writingFor>;

/**
 * The text that is being written for a room or a thread. A text that wasn't sent waits there until the user comes back.
 */
export function useWriting(where: Where): Writing {
  const [writing] = useState(() => writingFor(where));
  return writing;
}

/** A value that is computed from the written text. Typing draws the caller anew only when it changes. */
export function useWritten<Told extends string | undefined>(writing: Writing, tell: (written: Written) => Told): Told {
  const read = () => tell(writing.written());
  return useSyncExternalStore(writing.listen, read, read);
}
