import {
  alarms,
  channels,
  createChannel,
  deleteChannel,
  repeatsFromLaterDay,
  ringsWithFiles,
} from '@/platform/notifications';
import { isAndroid, os } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { editionFile } from '../editionFiles';
import { alarmPlan, type PlannedAlarm } from './alarmPlan';
import { type Prayer, prayers } from './prayers';
import { isFetched, soundOf, type ToneMap } from './tones';

type Request = {
  timings: Readonly<Record<string, unknown>>;
  enabled: readonly string[];
  muteUntil: number | '';
  tones: ToneMap;
  nextDay: boolean;
};

/** The sound of a recitation: the fetched file where alarms can ring with one, else the same sound in the app. */
async function soundFor(key: string): Promise<string | undefined> {
  if (!isAndroid || !isFetched(key)) return soundOf(key, os);
  const name = `${key}.mp3`;
  const file = await editionFile(name).catch(() => undefined);
  return soundOf(key, os, file && !ringsWithFiles ? name : file);
}

/** Prayer channels have numbers for names; the other channels of the app have words. */
const isPrayerChannel = (id: string) => /^\d+$/.test(id);

let newestChannel = 0;

/** A channel keeps its sound for ever, also when it is deleted and made again: so each has a number of its own. */
async function prepareChannel({ name }: Prayer, tone: string) {
  newestChannel = Math.max(newestChannel + 1, Date.now());
  const id = String(newestChannel);
  const sound = await soundFor(tone);
  const description = `Prayer Time ${name}`;
  await createChannel({ id, name, description, sound, importance: 'high', vibration: tone !== 'none' });
  return { channel: id, sound };
}

/** Deletes the channels of earlier runs. One that stays only lengthens a list in the phone's settings. */
const dropChannels = async () => Promise.all((await channels()).filter(isPrayerChannel).map(deleteChannel));

async function setAlarm({ prayer, time, at, repeats }: PlannedAlarm, ring: { channel?: string; sound?: string }) {
  const { name, api } = prayer;
  // On an iPhone a prayer is known by its place in the day.
  const key = isAndroid ? api : String(prayers.findIndex(row => row.api === api));
  await alarms.set({
    id: repeats === 'none' ? `${key} ${at.getTime()}` : isAndroid ? `${key} daily` : key,
    tag: api,
    at,
    repeats,
    title: name,
    message: `Time for ${name} prayer`,
    data: { prayer: name, time, type: 'prayer' },
    ...ring,
  });
}

const words = {
  onTime: { en: 'The azan at its minute', id: 'Azan tepat pada waktunya' },
  why: {
    en: 'Your phone may let the azan ring late. To have it on time, allow alarms for this app on the next page.',
    id: 'Ponsel Anda dapat menunda azan. Agar tepat waktu, izinkan alarm untuk aplikasi ini di halaman berikutnya.',
  },
};

/** Whether alarms may ring at all. Whether they may do so at their minute is asked once: late ones are better than none. */
async function mayRing(): Promise<boolean> {
  if (!(await alarms.allowed())) return false;
  if (!(await entries.get('askedForExactAlarms'))) {
    await askPermission('exactAlarms', { title: wordOf(words, 'onTime'), message: wordOf(words, 'why') });
    await entries.set('askedForExactAlarms', 'yes');
  }
  return true;
}

async function run({ tones, ...wishes }: Request) {
  const now = new Date();
  const oneEach = !isAndroid || !repeatsFromLaterDay;
  const planned = alarmPlan(wishes, now, { repeatsFromLaterDay: !oneEach });
  // The earlier alarms stay for as long as the user thinks about it.
  const allowed = planned.length > 0 && (await mayRing());
  await alarms.removeAll();
  await dropChannels().catch(() => undefined);
  if (!allowed) return;
  for (const prayer of prayers) {
    const own = planned.filter(alarm => alarm.prayer === prayer);
    if (own.length === 0) continue;
    // A prayer whose alarm fails leaves the others theirs.
    await prepareChannel(prayer, tones[prayer.name] ?? 'azan')
      .then(ring => Promise.all(own.map(alarm => setAlarm(alarm, ring))))
      .catch(() => undefined);
  }
}

let running: Promise<void> | undefined;
let waiting: Request | undefined;

async function runAll() {
  while (waiting) {
    const request = waiting;
    waiting = undefined;
    await run(request).catch(() => undefined);
  }
  running = undefined;
}

/**
 * Replaces all azan alarms by those of the given times. Runs follow one another, and one that still waits gives way to
 * a newer one, so that the alarms are always those of the last call. Never fails.
 */
export function scheduleNotification(
  timings: Request['timings'],
  enabled: readonly string[],
  muteUntil: number | '',
  tones: ToneMap,
  nextDay: boolean,
): Promise<void> {
  waiting = { timings, enabled, muteUntil, tones, nextDay };
  running ??= runAll();
  return running;
}

/** Takes away the alarms of a prayer that was switched off, also where no home follows what the user wishes. */
export async function removeAlarms(api: string): Promise<void> {
  // A run that is under way may still set them, and the user may have switched them on again by its end.
  await running;
  if (store.getState().prefrences.prayers.includes(api)) return;
  const own = (await alarms.list()).filter(({ tag }) => tag === api);
  await Promise.all(own.map(({ id }) => alarms.remove(id)));
}
