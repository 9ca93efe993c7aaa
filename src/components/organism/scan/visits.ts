import { change } from '@/api/call';
import { lookNow } from '@/api/once/later';
import { once } from '@/api/once/once';
import { isSame } from '@/api/once/same';
import { edition } from '@/config/edition';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { type SignedRequest, signed } from '@/tracing/signed';
import { wordOf } from '@/translations/words';
import type { Scan } from './classifyScan';
import { words } from './words';

type VenueScan = Extract<Scan, { is: 'checkIn' | 'checkOut' }>;
type Visit = VenueScan & { request: SignedRequest };

const visits = {
  checkIn: { path: 'social.checkINQrCode', time: 'entryTime', done: 'Scanned successfully at Check In' },
  checkOut: { path: 'social.checkOUTQrCode', time: 'exitTime', done: 'Scanned successfully at Check Out' },
} as const;

/** Equal requests have equal signatures, so the service ignores a copy. */
const noteVisit = once<Visit>({
  name: 'visit',
  what: ({ is }) => wordOf(words, is),
  subject: ({ request }) => request.signature,
  repeat: 'sets',
  isFinal: true,
  send: ({ is, request }) => change(visits[is].path, { body: request }),
});

/** Makes the signed request that tells a venue of the user. */
function sign({ is, venue }: VenueScan, signal: AbortSignal) {
  const { sentrova, userData } = store.getState();
  const data = {
    ...venue,
    appName: edition().variant,
    deviceToken: sentrova.sentrovaFCMToken,
    [visits[is].time]: new Date().toISOString(),
    phone: userData.phoneNumber,
  };
  return signed('qrCodeData', JSON.stringify(data), signal);
}

/** Tells a venue that the user comes or goes. Returns what went wrong, unless the user has been told already. */
export async function checkInOrOut(scan: VenueScan, signal: AbortSignal): Promise<string | undefined> {
  const { is, venue } = scan;
  const open = await noteVisit.onTheWay();
  // A user who scans the same code again because no answer came has still come only once.
  const same = open.find(other => other.is === is && isSame(other.venue, venue));
  const request = same?.request ?? (await sign(scan, signal));
  if (signal.aborted) return undefined;
  if (request === 'noKey') return wordOf(words, 'noKey');
  if (request === 'failed') return wordOf(words, 'notSigned');
  // A check-in that may still be on its way has to arrive before the check-out.
  if (is === 'checkOut' && open.length > 0) await lookNow();
  const end = await noteVisit({ is, venue, request });
  if (end.is === 'refused') return end.text || wordOf(words, 'visitRefused');
  if (end.is === 'done') toast(visits[is].done);
  return undefined;
}
