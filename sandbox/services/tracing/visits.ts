import { text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { signedData } from './signedData.ts';

/** Places with a code at the door. */
const venues = { 'masjid-al-hikmah': 'Masjid Al-Hikmah', 'pasar-cihapit': 'Pasar Cihapit' };

/** The text of a venue's code; it reads the same in every edition. */
export const venueCode = (venueId: keyof typeof venues, isCheckIn: boolean) =>
  JSON.stringify({ appName: 'novaren', isCheckIn: String(isCheckIn), venueId, venueName: venues[venueId] });

type Visit = { address: string; venueId: string; entered: string; left?: string };

/** Visits to venues, with their beginning and end. */
export function visits(sandbox: Sandbox) {
  const state = sandbox.state(() => ({ visits: [] as Visit[], signatures: new Set<string>() }));

  const scan = (time: 'entryTime' | 'exitTime', note: (visit: Visit) => void) => (call: Call) => {
    const { address, signature, data } = signedData(call, 'qrCodeData');
    const [venueId, at] = [text(data.venueId), text(data[time])];
    if (!Object.hasOwn(venues, venueId) || Number.isNaN(Date.parse(at))) throw new Refused('No such venue or time');
    // Equal requests have equal signatures, so a copy counts only once.
    if (!state().signatures.has(signature)) note({ address, venueId, entered: at });
    state().signatures.add(signature);
    return { success: true };
  };

  sandbox.answer(
    'social.checkINQrCode',
    scan('entryTime', visit => state().visits.push(visit)),
  );

  sandbox.answer(
    'social.checkOUTQrCode',
    scan('exitTime', ({ address, venueId, entered: at }) => {
      const open = state().visits.findLast(
        visit => visit.address === address && visit.venueId === venueId && !visit.left,
      );
      if (!open) throw new Refused('You have not checked in here');
      open.left = at;
    }),
  );
}
