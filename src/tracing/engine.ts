import type { Beacon } from '@/platform/beacons';
import { longDate, readLongDate } from '@/platform/days';
import type { Sighting } from '@/store/sentrova';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

const SIGHTING_DELAY = 5 * SECOND;
const ALERT_DELAY = 10 * SECOND;
const POLL_DELAY = 30 * SECOND;
/** The pause between two questions to the service, while somebody is near and nobody is known to be reported. */
const ASK_PAUSE = 5 * SECOND;
const END_PAUSE = 10 * SECOND;
/** From this count on, the stored count follows the service's. */
const COUNTED = 5;
/** The most entries that wait for their upload. */
const MOST_WAITING = 1000;

export type Reported = { bluetoothId: string; totalHealthCount: number; updatedAt: string };

/** A row about a person who was reported at least once. */
export type ReportedRow = {
  id: string;
  bluetoothId: string;
  totalHealthCount: number;
  timeStamp: string;
  isNotified: boolean;
  notifiedAt: string;
};

/** The functions that the engine needs from the app. None of them fails; data that can't be written is lost. */
export type World = {
  now: () => Date;
  /** Runs work later, unless tracing has ended by then. */
  after: (delay: number, work: () => void) => void;
  newId: () => string;
  /** Registers the phone's own id with the service; false when that has failed. */
  register: () => Promise<boolean>;
  /** The people who are reported; undefined without a valid answer. */
  askReported: () => Promise<Reported[] | undefined>;
  known: () => Promise<{ notices: ReportedRow[]; sightings: { id: string; uuid: string }[] }>;
  writeSightings: (rows: (Beacon & { id: string; time: Date })[]) => void;
  writeNotices: (rows: ReportedRow[]) => void;
  writeSession: (row: { id: string; startedAt?: string; endAt: string }) => void;
  /** The entries that wait for their upload, and whether one is being sent just now. */
  waiting: { signalsExchanged: () => Sighting[]; alerts: () => Sighting[]; isBeingSent: (entry: Sighting) => boolean };
  keepWaiting: (list: 'signalsExchanged' | 'alerts', entries: Sighting[]) => void;
  /** Warns the user that somebody near them is reported. */
  warn: (ids: string[], at: string) => void;
};

/** An id in small letters, since phones write the same one in either case. */
const same = (id: string) => id.toLowerCase();
const firstOf = ({ bluetoothIds: [first = ''] }: Sighting) => same(first);

/** Notes who is near, asks who is reported, and warns when somebody is both. Each event lists the beacons in reach. */
export async function startEngine(world: World) {
  const { now } = world;
  const { notices: rows, sightings } = await world.known();
  const notices = new Map(rows.map(row => [same(row.bluetoothId), row]));
  const rowOf = new Map(sightings.map(({ id, uuid }) => [same(uuid), id]));

  /** The reported people in the newest valid answer of this run; undefined before the first one. */
  let reported: Map<string, Reported> | undefined;
  let isRegistered = false;
  let isAsking = false;
  let askedAt = 0;
  let near = new Set<string>();
  let lastEvent = now().getTime();
  let session = { id: '', endedAt: 0 };

  const beginSession = () => {
    const [id, moment] = [world.newId(), longDate(now())];
    session = { id, endedAt: 0 };
    world.writeSession({ id, startedAt: moment, endAt: moment });
  };

  const armed = new Set<string>();
  /** Plans a step, unless it is planned already. After it has run, the next event can plan it again. */
  const armOnce = (step: string, delay: number, work: () => unknown) => {
    if (armed.has(step)) return;
    armed.add(step);
    world.after(delay, async () => {
      try {
        await work();
      } finally {
        armed.delete(step);
      }
    });
  };

  const register = async () => {
    if (!isRegistered) isRegistered = await world.register();
  };

  function keep(answer: Reported[]) {
    reported = new Map(answer.map(entry => [same(entry.bluetoothId), entry]));
    const changed: ReportedRow[] = [];
    for (const [id, { bluetoothId, totalHealthCount, updatedAt }] of reported) {
      const row = notices.get(id);
      if (row && (totalHealthCount < COUNTED || totalHealthCount === row.totalHealthCount)) continue;
      const fresh = { id: world.newId(), bluetoothId, timeStamp: updatedAt, isNotified: false, notifiedAt: '' };
      const next = { ...(row ?? fresh), totalHealthCount };
      notices.set(id, next);
      changed.push(next);
    }
    if (changed.length) world.writeNotices(changed);
  }

  async function ask() {
    if (isAsking) return;
    isAsking = true;
    askedAt = now().getTime();
    const answer = await world.askReported();
    isAsking = false;
    if (answer) keep(answer);
  }

  function noteSightings(beacons: readonly Beacon[]) {
    const time = now();
    if (beacons.length) {
      // Two beacons with the same id are one row.
      const byId = new Map(beacons.map(beacon => [same(beacon.uuid), beacon]));
      const written = Array.from(byId, ([uuid, beacon]) => {
        const id = rowOf.get(uuid) ?? world.newId();
        rowOf.set(uuid, id);
        return { ...beacon, id, time };
      });
      world.writeSightings(written);
      const batch = { bluetoothIds: written.map(({ uuid }) => uuid), time: longDate(time) };
      const waiting = world.waiting.signalsExchanged();
      // The upload takes only the first of several batches that begin with the same id.
      const isThere = waiting.some(entry => firstOf(entry) === firstOf(batch) && !world.waiting.isBeingSent(entry));
      if (!isThere) world.keepWaiting('signalsExchanged', [...waiting, batch].slice(-MOST_WAITING));
    }
    if (Math.abs(time.getTime() - session.endedAt) < END_PAUSE) return;
    session.endedAt = time.getTime();
    world.writeSession({ id: session.id, endAt: longDate(time) });
  }

  const isDue = ({ isNotified, notifiedAt }: ReportedRow, moment: number) => {
    const since = moment - readLongDate(notifiedAt);
    // If the clock was set back, the last warning lies in the future: it doesn't count.
    return !isNotified || !(since >= 0 && since < MINUTE);
  };

  function warnOf(beacons: readonly Beacon[]) {
    const ill = [...new Set(beacons.map(({ uuid }) => same(uuid)))].filter(id => reported?.has(id));
    if (!ill.length) return;
    const moment = now();
    const time = longDate(moment);
    const entries = ill.map(id => ({ bluetoothIds: [id], time }));
    world.keepWaiting('alerts', [...world.waiting.alerts(), ...entries].slice(-MOST_WAITING));
    const due = ill.flatMap(id => notices.get(id) ?? []).filter(row => isDue(row, moment.getTime()));
    if (!due.length) return;
    world.warn(
      due.map(({ bluetoothId }) => bluetoothId),
      time,
    );
    const told = due.map(row => ({
      ...row,
      isNotified: true,
      notifiedAt: time,
      timeStamp: reported?.get(same(row.bluetoothId))?.updatedAt || row.timeStamp,
    }));
    for (const row of told) notices.set(same(row.bluetoothId), row);
    world.writeNotices(told);
  }

  beginSession();
  void register();

  return (beacons: readonly Beacon[]) => {
    const moment = now().getTime();
    // The phone was asleep, or its clock was changed: time without looking doesn't count.
    if (Math.abs(moment - lastEvent) > MINUTE) beginSession();
    lastEvent = moment;

    armOnce('sightings', SIGHTING_DELAY, () => noteSightings(beacons));
    armOnce('poll', POLL_DELAY, () => Promise.all([register(), ask()]));
    armOnce('alerts', ALERT_DELAY, () => warnOf(beacons));

    const before = near;
    near = new Set(beacons.map(({ uuid }) => same(uuid)));
    const isNewcomer = [...near].some(id => !before.has(id));
    if (!reported?.size && near.size && (isNewcomer || Math.abs(moment - askedAt) >= ASK_PAUSE)) void ask();
  };
}
