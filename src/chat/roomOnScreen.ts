import { onAppState } from '@/platform/appState';
import { entries } from '@/store/storage';

let emptied: Promise<unknown> | undefined;

/** An app that was killed leaves behind which room was on its screen, and that room would stay silent. */
export function forgetOpenRoom() {
  emptied ??= Promise.all([entries.set('RoomId', ''), entries.set('AppBackground', '')]);
  return emptied;
}

/** Notes that a room is in front: its messages are taken in and read, those of other rooms are announced. */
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
