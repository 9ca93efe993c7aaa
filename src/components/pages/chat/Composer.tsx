import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { text as textIn } from '@/api/read';
import type { Field } from '@/components/organism/GrowingField';
import { color } from '@/config/theme';
import { replyCancel } from '@/store/chat';
import { store, useAppSelector } from '@/store/store';
import { InputBar } from './InputBar';
import { MentionItem } from './MentionItem';
import { type Callable, calledName, callIn, suggestions } from './mentions';
import { ReplyPreview } from './ReplyPreview';
import { useMembers } from './useMembers';
import { useTypingNotice } from './useTypingNotice';
import { useWriting, useWritten } from './useWriting';

/** The message that is being answered in this room, by its id. Leaving the room ends the answer. */
function useReplyIn(rid: string) {
  const answered = useAppSelector(({ messages: { replyMessage } }) =>
    replyMessage.rid === rid ? textIn(replyMessage._id) : '',
  );
  const endReply = () => {
    if (store.getState().messages.replyMessage.rid === rid) store.dispatch(replyCancel());
  };
  const end = useEffectEvent(endReply);
  useEffect(() => {
    // The store still has the answer that was begun when the app was closed.
    end();
    return () => end();
  }, []);
  return { answered, endReply };
}

type Props = {
  field: RefObject<Field | null>;
  rid: string;
  /** In a group, people can be mentioned with "@". */
  isGroup: boolean;
  preText?: string;
  addAttachment?: () => void;
};

/** The field for writing into a room, with the suggestions for "@". */
export function Composer({ field, rid, isGroup, preText, addAttachment }: Props) {
  const writing = useWriting({ rid, preText });
  const tellTyping = useTypingNotice(rid);
  const { answered, endReply } = useReplyIn(rid);
  /** The place to which the cursor has to go; after that the field decides again. */
  const [goal, setGoal] = useState<number>();
  const called = useWritten(writing, ({ text, cursor }) => (isGroup ? calledName(text.slice(0, cursor)) : undefined));
  const members = useMembers(rid, called);

  const change = (text: string) => {
    writing.write(text);
    tellTyping(text);
  };

  const call = (who: Callable) => {
    const { text, cursor } = writing.written();
    const next = callIn(text, cursor, who);
    writing.write(next.text, next.cursor);
    setGoal(next.cursor);
    field.current?.focus();
  };

  const press = () => {
    // The keyboard stays open for the next message.
    field.current?.focus();
    tellTyping('');
    if (writing.send(answered || undefined) && answered) endReply();
  };

  return (
    <View style={styles.composer}>
      {called !== undefined && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.suggestions}>
          {suggestions(members, called).map(item => (
            <MentionItem key={item._id} item={item} onPress={call} />
          ))}
        </ScrollView>
      )}
      {answered ? <ReplyPreview id={answered} close={endReply} /> : null}
      <InputBar
        ref={field}
        writing={writing}
        onChangeText={change}
        onSendPressed={press}
        addAttachment={addAttachment}
        selection={goal === undefined ? undefined : { start: goal, end: goal }}
        onSelectionChange={({ nativeEvent: { selection } }) => {
          writing.moveTo(Math.max(selection.start, selection.end));
          setGoal(undefined);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { flexShrink: 1 },
  // On a low screen, the suggestions get the height that the field leaves.
  suggestions: {
    maxHeight: 225,
    flexGrow: 0,
    borderTopWidth: 1,
    borderTopColor: color.line,
    backgroundColor: color.surface,
  },
});
