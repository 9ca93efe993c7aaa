import { onAppState } from '@/platform/appState';
import { entries } from '@/store/storage';

let emptied: Promise<unknown> | undefined;

/** Forgets the open room of an app that was killed: that room would never notify. */
export function forgetOpenRoom() {
  emptied ??= Promise.all([entries.set('RoomId', ''), entries.set('AppBackground', '')]);
  return emptied;
}

/** Notes that a room is in front: its new messages count as read, those of other rooms are announced. */
export function showRoom(rid: string): () => void {
  // A notification can open the room before the chat has started.
  void forgetOpenRoom();
  void entries.set('RoomId', rid);
  void entries.set('AppBackground', '');
  const stop = onAppState(state => void entries.set('AppBackground', state));
  return () => {
    stop();
    void entries.set('RoomId', '');
  };
}
