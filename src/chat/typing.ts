import { realtimeCalls } from './operations';

const WITHDRAWN_AFTER = 5000;

const tell = (rid: string, username: string, status: boolean) =>
  realtimeCalls.emitTyping(rid, username, status).catch(() => {});

/** When each room is told that the user has stopped. */
const ends = new Map<string, ReturnType<typeof setTimeout>>();

/** Tells the others in a room whether the user is typing. It is taken back five seconds after it was last said. */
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
