import { realtimeCalls } from './operations';

const WITHDRAWN_AFTER = 5000;

const tell = (rid: string, username: string, status: boolean) =>
  realtimeCalls.emitTyping(rid, username, status).catch(() => {});

/** Tells the others in a room that the user is typing, and takes it back after five seconds. */
export function watchUserTyping({ rid, username, status }: { rid: string; username: string; status: boolean }) {
  tell(rid, username, status);
  if (status) setTimeout(() => tell(rid, username, false), WITHDRAWN_AFTER);
}
