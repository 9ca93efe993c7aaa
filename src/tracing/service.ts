import { asker, forAsker } from '@/api/asker';
import { at, list, number, text } from '@/api/read';
import { Scope } from '@/chat/Scope';
import { AppDatabase } from '@/database/AppDatabase';
import { randomMessageId } from '@/database/randomMessageId';
import type { Writer } from '@/database/Writer';
import { type Beacon, lookForBeacons, radio, sendBeacon } from '@/platform/beacons';
import { askForBluetooth, type BluetoothState, bluetoothState, onBluetooth } from '@/platform/bluetooth';
import { alert } from '@/platform/notices';
import { createChannel, pushToken, showNotification } from '@/platform/notifications';
import { isIOS } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import {
  scanningState,
  sentrovaFCMToken,
  sentrovaUser,
  setAlerts,
  setSignalsExchanges,
  switchedOff,
} from '@/store/sentrova';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { type Reported, startEngine, type World } from './engine';
import { hasKey, makeIdentity, sendStanding, signStanding } from './identity';
import { forgetUploads, isBeingSent, uploadContacts, uploadOldSightings } from './uploads';

const WHEN_WOKEN = 2000;
const WHEN_ACTIVATED = 5000;

/**
 * Whether the phone can look for others or be seen. One that can't still takes part: its owner can report and read
 * results.
 */
export const hasRadio = radio.looks || radio.sends;

const tracing = () => store.getState().sentrova;
const takesPart = () => tracing().sentrovaUser && !tracing().isSwitchedOff;

type Own = {
  scope: Scope;
  /** The scope for looking for others and being seen by them. */
  looking?: Scope;
  isListening?: true;
};

let own: Own | undefined;

/** The state of tracing for one sign-in. It ends with the sign-out. */
function ownOf(): Own {
  if (own && !own.scope.ended) return own;
  const who = asker();
  const scope = new Scope();
  scope.own(
    store.subscribe(() => {
      if (asker() !== who) scope.end();
    }),
  );
  scope.own(forgetUploads);
  own = { scope };
  return own;
}

async function register(): Promise<boolean> {
  return (await sendStanding('setId'))?.is === 'done';
}

async function askReported(): Promise<Reported[] | undefined> {
  const outcome = await sendStanding('getIds');
  if (outcome?.is !== 'done') return undefined;
  return list(at(outcome.reply, 'result')).flatMap(entry => {
    const bluetoothId = text(at(entry, 'bluetoothId'));
    const totalHealthCount = number(at(entry, 'totalHealthCount')) ?? 0;
    return bluetoothId ? { bluetoothId, totalHealthCount, updatedAt: text(at(entry, 'updatedAt')) } : [];
  });
}

const channel = 'sentrova-channel';

async function warn() {
  const sound = 'default';
  await createChannel({
    ...{ id: channel, name: 'Alert', description: 'Sentrova user detected' },
    ...{ sound, importance: 'high', vibration: true },
  });
  const message = 'Someone near you having some symptoms of COVID-19';
  await showNotification({ title: 'Alert', message, channel, sound, data: { type: 'sentrova' } });
}

function worldOf(looking: Scope): World {
  const { active } = AppDatabase;
  /**
   * Writes to the tables. A failed write is lost; after the user has left, nothing is written, so that nothing reaches
   * the next one's tables.
   */
  const write = (work: (writer: Writer) => Promise<void>) => {
    if (!looking.ended) void active.action(async writer => looking.ended || work(writer)).catch(() => undefined);
  };
  return {
    now: () => new Date(),
    after: (delay, work) => void looking.after(delay, work),
    newId: () => randomMessageId(17),
    register,
    askReported,
    known: async () => {
      const [notices, sightings] = await Promise.all([
        active.fetch('sentrova_notify').catch(() => []),
        active.fetch('sentrova').catch(() => []),
      ]);
      return {
        sightings: sightings.map(({ id, uuid }) => ({ id, uuid })),
        notices: notices.map(row => ({
          id: row.id,
          bluetoothId: row.bluetoothId ?? '',
          totalHealthCount: row.totalHealthCount ?? 0,
          timeStamp: row.timeStamp ?? '',
          isNotified: row.isNotified ?? false,
          notifiedAt: row.notifiedAt ?? '',
        })),
      };
    },
    writeSightings: rows => write(writer => writer.put('sentrova', rows)),
    writeNotices: rows => write(writer => writer.put('sentrova_notify', rows)),
    writeSession: row => write(writer => writer.put('sentrova_sessions', [row])),
    waiting: { signalsExchanged: () => tracing().signalsExchanged, alerts: () => tracing().alerts, isBeingSent },
    keepWaiting: (name, entries) =>
      store.dispatch(name === 'alerts' ? setAlerts(entries) : setSignalsExchanges(entries)),
    warn: (ids, notified_at) => {
      void warn().catch(() => undefined);
      write(writer =>
        writer.put(
          'notification_box',
          ids.map(bluetoothId => ({ bluetoothId, notified_at })),
        ),
      );
    },
  };
}

async function begin(looking: Scope) {
  if (!hasRadio) {
    // Nothing else would keep running here: the next home that opens tries again.
    if (!(await register()) && own?.looking === looking) stop();
    return;
  }
  const { uuidv4 } = tracing();
  if (uuidv4) looking.own(sendBeacon(uuidv4));
  const tell = await startEngine(worldOf(looking));
  if (!looking.ended) looking.own(lookForBeacons((beacons: Beacon[]) => tell(beacons)));
}

function stop() {
  own?.looking?.end();
  if (own) own.looking = undefined;
}

/** Starts looking after a delay. While it runs or is about to start, another call changes nothing. */
function start(delay: number) {
  const mine = ownOf();
  if (mine.looking) return;
  const looking = new Scope();
  mine.looking = looking;
  looking.own(mine.scope.own(() => looking.end()));
  looking.after(delay, () => void begin(looking));
}

function follow(state: BluetoothState) {
  const runs = state === 'on' && takesPart();
  if (tracing().scanning !== (runs && hasRadio)) store.dispatch(scanningState(runs && hasRadio));
  if (runs) start(WHEN_WOKEN);
  else stop();
}

function listen() {
  const mine = ownOf();
  if (!hasRadio || mine.isListening) return;
  mine.isListening = true;
  mine.scope.own(onBluetooth(follow));
}

/** Asks for Bluetooth. On an iPhone the user needs an explanation first; Android asks them itself. */
export async function offerBluetooth() {
  if (!isIOS) return askForBluetooth();
  alert('Sentrova', textOf('newsFeed', 'bluetoothAccess'), [
    { text: 'cancel', style: 'cancel' },
    { text: 'okay', onPress: () => void askForBluetooth() },
  ]);
}

let hasOffered = false;

/** Continues tracing if the user has switched it on. For all others it does nothing. */
export async function resumeTracing() {
  if (!takesPart()) return;
  const { scope } = ownOf();
  listen();
  const state = hasRadio ? await bluetoothState().catch(() => 'other' as const) : 'on';
  if (scope.ended) return;
  if (state === 'off' && !hasOffered) {
    hasOffered = true;
    void offerBluetooth();
  }
  follow(state);
}

async function keepPushToken() {
  if (isIOS) await askPermission('notifications');
  const token = await forAsker(pushToken());
  if (token?.value) store.dispatch(sentrovaFCMToken(token.value));
}

/** Runs each time that a home opens. */
export async function track() {
  if (!hasKey()) void keepPushToken().catch(() => undefined);
  void makeIdentity().catch(() => undefined);
  await resumeTracing();
  if (takesPart()) await uploadOldSightings();
}

/** Uploads waiting entries. While tracing is switched off, they stay on the phone. */
export async function upload() {
  void resumeTracing();
  if (takesPart()) await uploadContacts();
}

/** Switches tracing on. Without a key nothing can be signed, and nothing changes. */
export async function activateTracing(): Promise<boolean> {
  if (!(await makeIdentity()) || !(await signStanding())) return false;
  stop();
  store.dispatch(switchedOff(false));
  store.dispatch(scanningState(hasRadio));
  store.dispatch(sentrovaUser(true));
  listen();
  start(WHEN_ACTIVATED);
  return true;
}

/**
 * Switches tracing off, also for later starts, until the user switches it on again. The phone's Bluetooth stays as it
 * is.
 */
export function switchOff() {
  store.dispatch(switchedOff(true));
  store.dispatch(scanningState(false));
  stop();
}

export async function switchOn() {
  store.dispatch(switchedOff(false));
  listen();
  const state = await bluetoothState();
  if (state === 'off') await askForBluetooth();
  else follow(state);
}
