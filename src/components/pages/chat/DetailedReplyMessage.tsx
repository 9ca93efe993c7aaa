/*
 * Shows a thread from two live queries: the answers by their tmid, and the parent by its own id.
 * The frame wants the newest first, so the parent goes after all answers. Until both queries have
 * a result, messages is undefined and the frame shows that it is waiting.
 */
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { useLiveQuery } from '@/database/useLiveQuery';
import type { ScreenProps } from '@/navigation/go';
import { InputBar } from './InputBar';
import { MessageFrame } from './MessageFrame';
import { pendingFirst } from './messageRows';
import { useOpenRoom } from './useOpenRoom';
import { useWriting } from './useWriting';

/** A message with its answers, and a field to write another one. */
export function DetailedReplyMessage({ route }: ScreenProps<'DetailedReplyMessage'>) {
  const { rid, tmid } = route.params;
  const answers = useLiveQuery('messages', { where: { rid, tmid }, newest: 'ts' });
  const parent = useLiveQuery('messages', { where: { rid, id: tmid } });
  useOpenRoom(rid);
  return (
    <DatabaseGate>
      <MessageFrame
        rid={rid}
        place="thread"
        messages={answers && parent && [...pendingFirst(answers), ...parent]}
        composer={<ThreadComposer rid={rid} thread={tmid} />}
      />
    </DatabaseGate>
  );
}

/**
 * A component of its own, so that useWriting runs only while the frame draws the composer, which
 * it doesn't in a blocked room.
 */
function ThreadComposer(where: { rid: string; thread: string }) {
  const writing = useWriting(where);
  return <InputBar writing={writing} onSendPressed={writing.send} />;
}
