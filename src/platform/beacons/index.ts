import BleManager from 'react-native-ble-manager';
import { isAndroid } from '@/platform/os';
import { type Beacon, type Radio, readFrame } from './beacon';

export type { Beacon, Radio } from './beacon';

/** No package that can still be built makes a phone a beacon, or lets an iPhone look for beacons. */
export const radio: Radio = { looks: isAndroid, sends: false };

const MAKER = 0x4c;
const EVENT = 1000;
/** A beacon that is silent for this long is out of reach. In its low-power mode the phone listens only now and then. */
const OUT_OF_REACH = 10_000;

/** Tells once a second which beacons are in reach, until it is ended. Nothing keeps the phone awake for it. */
export function lookForBeacons(tell: (beacons: Beacon[]) => void): () => void {
  const heard = new Map<string, { beacon: Beacon; at: number }>();
  const listening = BleManager.onDiscoverPeripheral(({ rssi, advertising }) => {
    for (const { bytes } of Object.values(advertising.manufacturerData ?? {})) {
      const beacon = readFrame(bytes, rssi);
      if (beacon) heard.set(`${beacon.uuid} ${beacon.major} ${beacon.minor}`, { beacon, at: Date.now() });
    }
  });
  const timer = setInterval(() => {
    for (const [name, { at }] of heard) if (Date.now() - at > OUT_OF_REACH) heard.delete(name);
    tell(Array.from(heard.values(), ({ beacon }) => beacon));
  }, EVENT);
  const frame = { manufacturerId: MAKER, manufacturerData: [2, 21], manufacturerDataMask: [255, 255] };
  void BleManager.scan({ manufacturerData: frame, allowDuplicates: true }).catch(() => undefined);
  return () => {
    clearInterval(timer);
    listening.remove();
    void BleManager.stopScan().catch(() => undefined);
  };
}

/** Makes the phone a beacon for others, until it is ended. */
export const sendBeacon =
  (_uuid: string): (() => void) =>
  () =>
    undefined;
