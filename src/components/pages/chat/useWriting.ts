import { useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { DraftCache } from '@/chat/DraftCache';
import { answerText } from '@/chat/messageText';
import { playSound } from '@/chat/playSound';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';

/** Sends a text, as an answer when it has a message to answer. False when the phone couldn't store it. */
async function sendText(rid: string, text: string, answered?: string): Promise<boolean> {
  const { user, chatSound } = store.getState().userData;
  if (chatSound) playSound('msgsent.mp3');
  const words = answered ? answerText(await ChatService.getPermalink({ rid, _id: answered }), text) : text;
  return ChatService.sendMessage(rid, words, user.username ?? '', user.id, answered);
}

type Where = {
  rid: string;
  /** The thread that is written in. */
  thread?: string;
  /** What to begin with, in place of what was typed before. */
  preText?: string;
};

/** The text that is being written for a room or a thread. What isn't sent waits there until the user comes back. */
export function useWriting({ rid, thread, preText }: Where) {
  const place = thread ?? rid;
  const [text, setText] = useState(() => preText || DraftCache.getcacheText(place));

  const write = (next: string) => {
    setText(next);
    DraftCache.cacheText(place, next);
  };

  /** Empties the field and sends what was in it; false when that was nothing. */
  const send = (answered = thread): boolean => {
    const message = text.trim();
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

  return { text, write, send };
}
