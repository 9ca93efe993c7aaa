import { realtimeCalls } from './operations';

const WITHDRAWN_AFTER = 5000;

const tell = (rid: string, username: string, status: boolean) =>
  realtimeCalls.emitTyping(rid, username, status).catch(() => {});

/** For each room: the timer that tells it that the user has stopped typing. */
const ends = new Map<string, ReturnType<typeof setTimeout>>();

/**
 * Tells the others in a room whether the user is typing. Five seconds after the last call it tells them that they have
 * stopped.
 */
export function watchUserTyping({ rid, username, status }: { rid: string; username: string; status: boolean }) {
  clearTimeout(ends.get(rid));
  ends.delete(rid);
  tell(rid, username, status);
  if (status)
    ends.set(
      rid,
      setTimeout(() => watchUserTyping({ rid, username, status: false }), WITHDRAWN_AFTER),
    );
}
