export type Beacon = {
  uuid: string;
  major: number;
  minor: number;
  /** Its loudness at this phone, in dBm. */
  rssi: number;
  /** In metres, judged by its loudness. */
  distance: number;
  proximity: string;
};

/** Whether this phone can look for beacons, and be one. */
export type Radio = { looks: boolean; sends: boolean };

const hex = (bytes: readonly number[]) => bytes.map(byte => byte.toString(16).padStart(2, '0')).join('');
const number = ([high = 0, low = 0]: readonly number[]) => high * 256 + low;

/** The distance in free air; walls and pockets make it seem longer. */
const distanceOf = (rssi: number, power: number) => Math.round(10 ** ((power - rssi) / 20) * 100) / 100;

const proximityOf = (distance: number) => (distance < 0.5 ? 'immediate' : distance < 3 ? 'near' : 'far');

/** Reads a beacon's frame: its kind, its id, two numbers, and its loudness at one metre. */
export function readFrame(bytes: readonly number[], rssi: number): Beacon | undefined {
  const power = bytes[22];
  if (bytes[0] !== 2 || bytes[1] !== 21 || power === undefined) return undefined;
  const parts = [
    [2, 6],
    [6, 8],
    [8, 10],
    [10, 12],
    [12, 18],
  ];
  const uuid = parts.map(([from, to]) => hex(bytes.slice(from, to))).join('-');
  // The loudness is a byte below zero; some phones count it from 0 to 255.
  const distance = distanceOf(rssi, power > 127 ? power - 256 : power);
  return {
    uuid,
    major: number(bytes.slice(18)),
    minor: number(bytes.slice(20)),
    rssi,
    distance,
    proximity: proximityOf(distance),
  };
}
