import { AppDatabase } from '@/database/AppDatabase';
import type { SentrovaSightingRecord } from '@/database/tables';
import { type Sighting, setAlerts, setSignalsExchanges } from '@/store/sentrova';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { makeIdentity } from './identity';
import { sendSigned } from './sendSigned';

type Taken = { alerts: Sighting[]; signalsExchanged: Sighting[] };

const HOUR = 3_600_000;
/** The dashboard counts whom the phone has met in seven days. */
const SHOWN = 7 * 24 * HOUR;
/** The time of the newest sighting that the service has; the sign-out removes it with all entries. */
const SENT = 'tracing.sent';

/** Of batches that begin with the same id only the first one goes. */
const firstOfEach = (batches: readonly Sighting[]) =>
  batches.filter(
    ({ bluetoothIds: [first] }, place) => batches.findIndex(({ bluetoothIds }) => bluetoothIds[0] === first) === place,
  );

const plain = ({ bluetoothIds, time }: Sighting) => ({ bluetoothIds, time });

let onTheWay: Taken | undefined;
/** Nobody knows whether these arrived. They go again as they were, which the service recognises. */
let unclear: Taken | undefined;

export const isBeingSent = (entry: Sighting): boolean =>
  onTheWay !== undefined && [...onTheWay.alerts, ...onTheWay.signalsExchanged].includes(entry);

/** For the next user. */
export function forgetUploads() {
  onTheWay = undefined;
  unclear = undefined;
}

function remove({ alerts, signalsExchanged }: Taken) {
  const now = store.getState().sentrova;
  // Others have come meanwhile, and the oldest may have gone.
  store.dispatch(setSignalsExchanges(now.signalsExchanged.filter(entry => !signalsExchanged.includes(entry))));
  store.dispatch(setAlerts(now.alerts.filter(entry => !alerts.includes(entry))));
}

/** Sends who was near and who was warned of; what the service has taken no longer waits. */
export async function uploadContacts() {
  if (onTheWay) return;
  const { alerts, signalsExchanged } = store.getState().sentrova;
  const taken = unclear ?? { alerts, signalsExchanged };
  if (!taken.alerts.length && !taken.signalsExchanged.length) return;
  onTheWay = taken;
  try {
    const said = { alerts: taken.alerts.map(plain), signalsExchanged: firstOfEach(taken.signalsExchanged).map(plain) };
    const { is } = await sendSigned('contacts', said);
    unclear = is === 'unclear' ? taken : undefined;
    if (is === 'done') remove(taken);
  } finally {
    if (onTheWay === taken) onTheWay = undefined;
  }
}

const sightingOf = ({ uuid, proximity, time, distance, rssi, minor, major }: SentrovaSightingRecord) => ({
  uuid,
  proximity,
  time,
  distance,
  rssi,
  minor,
  major,
});

/** Sends sightings, the newest first. */
export async function sendSightings(rows: readonly SentrovaSightingRecord[]) {
  await makeIdentity();
  return sendSigned('sightings', rows.map(sightingOf));
}

/** Sends what was seen since the last time, once nobody has been near for an hour. Later on the phone forgets it. */
export async function uploadOldSightings() {
  const { active } = AppDatabase;
  const now = Date.now();
  const sent = Number.parseInt((await entries.get(SENT)) ?? '0', 10);
  // Where the clock was set back since then, that time says nothing.
  const since = new Date(sent > now ? 0 : sent);
  const rows = await active.fetch('sentrova', { where: { time: { after: since } }, newest: 'time' });
  const newest = Number(rows[0]?.time);
  if (now - newest <= HOUR) return;
  if (rows.length) {
    if ((await sendSightings(rows)).is !== 'done') return;
    await entries.set(SENT, String(newest));
  }
  await active.action(writer => writer.remove('sentrova', { time: { before: new Date(now - SHOWN) } }));
}
