import { at, isRecord, record, text } from '@/api/read';

/** The contents of a user's own code. */
export type ScannedUser = { ovraId: string; username: string; name: string; blueToothId: string };

export type Scan =
  | { is: 'key'; key: Record<string, unknown>; privateKey: Record<string, unknown> }
  | { is: 'checkIn' | 'checkOut'; venue: Record<string, unknown> }
  | { is: 'user'; user: ScannedUser }
  | { is: 'merchant'; code: string }
  /** A code that leads nowhere. The user is told why, and nothing is sent. */
  | { is: 'tooLong' | 'brokenKey' | 'signInFirst' };

/** The most characters that a QR code holds. */
const MOST_LETTERS = 7089;

/** The codes of venues name this edition, in all editions. */
const VENUE_APP = 'novaren';

function parsed(code: string): unknown {
  try {
    return JSON.parse(code);
  } catch {
    return undefined;
  }
}

/** Finds out what a scanned text is. Anybody can hang up a code, so nothing in it is taken for granted. */
export function classifyScan(code: string, isSignedIn: boolean): Scan {
  if (code.length > MOST_LETTERS) return { is: 'tooLong' };
  const said = record(parsed(code));
  const field = (name: string) => (at(said, name) ? text(at(said, name)) : '');

  const key = at(said, 'key');
  if (key) {
    // A key without its secret could sign nothing, and would replace one that can.
    const isWhole =
      isRecord(key) && ['address', 'secret'].every(part => typeof key[part] === 'string' && key[part] !== '');
    // A broken key may still hold somebody's secret, so it goes no further.
    return isWhole ? { is: 'key', key, privateKey: record(at(said, 'privateKey')) } : { is: 'brokenKey' };
  }
  const isCheckIn = at(said, 'isCheckIn');
  if (at(said, 'appName') === VENUE_APP && (isCheckIn === 'true' || isCheckIn === 'false')) {
    return { is: isCheckIn === 'true' ? 'checkIn' : 'checkOut', venue: said };
  }
  const username = field('username');
  if (username) {
    const [ovraId, name, blueToothId] = [field('ovraId'), field('name'), field('blueToothId')];
    return { is: 'user', user: { ovraId, username, name, blueToothId } };
  }
  return isSignedIn ? { is: 'merchant', code } : { is: 'signInFirst' };
}
