import { phone } from '@/platform/device/phone';
import { sentIds } from '@/platform/device/radio';
import { isIOS } from '@/platform/os';
import type { Beacon, Radio } from './beacon';

export type { Beacon, Radio } from './beacon';

export const radio: Radio = { looks: true, sends: true };

const EVENT = 1000;
/** An iPhone tells an app only of the beacons that it names. */
const NAMED = '386d2569-8892-43d8-b229-252f35637368';

/** Around the simulated phone are the beacons that `device.beacons` names. */
export function lookForBeacons(tell: (beacons: Beacon[]) => void): () => void {
  const timer = setInterval(() => {
    if (phone.bluetooth.get() !== 'on') return;
    tell(phone.beacons.get().filter(({ uuid }) => !isIOS || uuid.toLowerCase() === NAMED));
  }, EVENT);
  return () => clearInterval(timer);
}

export function sendBeacon(uuid: string): () => void {
  const sent = { uuid };
  sentIds.add(sent);
  return () => void sentIds.delete(sent);
}
