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

export type VenueScan = Extract<Scan, { is: 'checkIn' | 'checkOut' }>;
type Visit = VenueScan & { request: SignedRequest };

const visits = {
  checkIn: { path: 'social.checkINQrCode', time: 'entryTime', done: 'Scanned successfully at Check In' },
  checkOut: { path: 'social.checkOUTQrCode', time: 'exitTime', done: 'Scanned successfully at Check Out' },
} as const;

/** Equal requests have equal signatures, so a copy counts for nothing. */
const noteVisit = once<Visit>({
  name: 'visit',
  what: ({ is }) => wordOf(words, is),
  subject: ({ request }) => request.signature,
  repeat: 'sets',
  isFinal: true,
  send: ({ is, request }) => change(visits[is].path, { body: request }),
});

/** The request that tells a venue of the user, from now. */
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

/** Tells a venue that the user comes or goes. Answers what went wrong, unless they have been told. */
export async function checkInOrOut(scan: VenueScan, signal: AbortSignal): Promise<string | undefined> {
  const { is, venue } = scan;
  const open = await noteVisit.onTheWay();
  // Who scans a code once more because no answer came has come only once.
  const same = open.find(other => other.is === is && isSame(other.venue, venue));
  const request = same?.request ?? (await sign(scan, signal));
  if (signal.aborted) return undefined;
  if (request === 'noKey') return wordOf(words, 'noKey');
  if (request === 'failed') return wordOf(words, 'notSigned');
  // Nobody leaves before they have come: a check-in that may still be on its way goes first.
  if (is === 'checkOut' && open.length > 0) await lookNow();
  const end = await noteVisit({ is, venue, request });
  if (end.is === 'refused') return end.text || wordOf(words, 'visitRefused');
  if (end.is === 'done') toast(visits[is].done);
  return undefined;
}
