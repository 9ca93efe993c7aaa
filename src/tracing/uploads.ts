import { AppDatabase } from '@/database/AppDatabase';
import type { SentrovaSightingRecord } from '@/database/tables';
import { type Sighting, setAlerts, setSignalsExchanges } from '@/store/sentrova';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { makeIdentity } from './identity';
import { sendSigned } from './sendSigned';

type Taken = { alerts: Sighting[]; signalsExchanged: Sighting[] };

const HOUR = 3_600_000;
/** The dashboard counts the people whom the phone has met in seven days. */
const SHOWN = 7 * 24 * HOUR;
/** The name of the entry with the time of the newest uploaded sighting; a sign-out removes it with all others. */
const SENT = 'tracing.sent';

/** Of several batches that begin with the same id, only the first is sent. */
const firstOfEach = (batches: readonly Sighting[]) =>
  batches.filter(
    ({ bluetoothIds: [first] }, place) => batches.findIndex(({ bluetoothIds }) => bluetoothIds[0] === first) === place,
  );

const plain = ({ bluetoothIds, time }: Sighting) => ({ bluetoothIds, time });

let onTheWay: Taken | undefined;
/** Entries that may or may not have arrived. They are sent again unchanged, so that the service recognises them. */
let unclear: Taken | undefined;

export const isBeingSent = (entry: Sighting): boolean =>
  onTheWay !== undefined && [...onTheWay.alerts, ...onTheWay.signalsExchanged].includes(entry);

/** Forgets all uploads, so that the next user starts anew. */
export function forgetUploads() {
  onTheWay = undefined;
  unclear = undefined;
}

function remove({ alerts, signalsExchanged }: Taken) {
  const now = store.getState().sentrova;
  // Only the sent entries are removed: others have come meanwhile.
  store.dispatch(setSignalsExchanges(now.signalsExchanged.filter(entry => !signalsExchanged.includes(entry))));
  store.dispatch(setAlerts(now.alerts.filter(entry => !alerts.includes(entry))));
}

/** Uploads who was near and the warnings; entries that the service has taken no longer wait. */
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

/** Uploads sightings, the newest first. */
export async function sendSightings(rows: readonly SentrovaSightingRecord[]) {
  await makeIdentity();
  return sendSigned('sightings', rows.map(sightingOf));
}

/**
 * Uploads all sightings since the last time, once nobody has been near for an hour. Old ones are then removed from the
 * phone.
 */
export async function uploadOldSightings() {
  const { active } = AppDatabase;
  const now = Date.now();
  const sent = Number.parseInt((await entries.get(SENT)) ?? '0', 10);
  // If the clock was set back since then, that time can't be used.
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
