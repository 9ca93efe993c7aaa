import { onAppState } from '@/platform/appState';
import { entries } from '@/store/storage';

/** Notes something about the open room. If the phone is full, the chat goes on without the note. */
const note = (entry: 'RoomId' | 'AppBackground', value: string): Promise<void> =>
  entries.set(entry, value).catch(() => undefined);

let emptied: Promise<unknown> | undefined;

/** Forgets the open room of an app that was killed: that room would never notify. */
export function forgetOpenRoom() {
  emptied ??= Promise.all([note('RoomId', ''), note('AppBackground', '')]);
  return emptied;
}

/** Notes that a room is in front: its new messages count as read, those of other rooms are announced. */
export function showRoom(rid: string): () => void {
  // A notification can open the room before the chat has started.
  void forgetOpenRoom();
  void note('RoomId', rid);
  void note('AppBackground', '');
  const stop = onAppState(state => void note('AppBackground', state));
  return () => {
    stop();
    void note('RoomId', '');
  };
}
