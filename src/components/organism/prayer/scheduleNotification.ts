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
import { flag } from '../session/flag';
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

/** Channels of earlier versions have numbers for names. */
const isPrayerChannel = (id: string) => /^(azan |\d+$)/.test(id);

/**
 * Prepares the channel in which a prayer rings. Android never changes the sound of a channel, and counts deleted ones
 * until an app may have no more. So each sound keeps its own channel: made again, it is the old one, as the user has
 * set it.
 */
async function prepareChannel({ name, api }: Prayer, tone: string) {
  const sound = await soundFor(tone);
  const id = `azan ${api} ${tone} ${sound}`;
  const description = `Prayer Time ${name}`;
  await createChannel({ id, name, description, sound, importance: 'high', vibration: tone !== 'none' });
  return { channel: id, sound };
}

/** Deletes the channels that no alarm uses. If one stays, it only lengthens a list in the phone's settings. */
async function dropChannels() {
  const used = (await alarms.list()).map(({ channel }) => channel);
  const unused = (await channels()).filter(id => isPrayerChannel(id) && !used.includes(id));
  await Promise.all(unused.map(deleteChannel));
}

function idOf({ prayer, at, repeats }: PlannedAlarm): string {
  // On an iPhone a prayer's id is its place in the day.
  const key = isAndroid ? prayer.api : String(prayers.indexOf(prayer));
  if (repeats === 'none') return `${key} ${at.getTime()}`;
  return isAndroid ? `${key} daily` : key;
}

async function setAlarm(planned: PlannedAlarm, ring: { channel?: string; sound?: string }) {
  const { prayer, time, at, repeats } = planned;
  const { name, api } = prayer;
  await alarms.set({
    id: idOf(planned),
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
  onTime: { en: 'The azan right on time', id: 'Azan tepat pada waktunya' },
  why: {
    en: 'Your phone may let the azan ring late. To have it on time, allow alarms for this app on the next page.',
    id: 'Ponsel Anda dapat menunda azan. Agar tepat waktu, izinkan alarm untuk aplikasi ini di halaman berikutnya.',
  },
};

/**
 * Whether alarms may ring. The user is asked only once whether they may ring at their exact minute: late ones are
 * better than none.
 */
async function mayRing(): Promise<boolean> {
  if (!(await alarms.allowed())) return false;
  if (!(await entries.get('askedForExactAlarms'))) {
    await askPermission('exactAlarms', { title: wordOf(words, 'onTime'), message: wordOf(words, 'why') });
    // A full phone asks again another time, and rings all the same.
    await entries.set('askedForExactAlarms', 'yes').catch(() => undefined);
  }
  return true;
}

/** On while no azan can ring although some should: notifications aren't allowed, or the phone takes no alarm. */
export const azanFails = flag();

async function run({ tones, ...wishes }: Request) {
  // Android allows an app 500 alarms, an iPhone 64.
  const phone = { repeatsFromLaterDay: isAndroid && repeatsFromLaterDay, daysAhead: isAndroid ? 30 : 7 };
  const planned = alarmPlan(wishes, new Date(), phone);
  // The earlier alarms stay while the user decides.
  const allowed = planned.length > 0 && (await mayRing()) ? planned : [];
  // The other alarms stay until they are replaced one by one: if the app is closed meanwhile, the phone mustn't be left
  // silent.
  const ids = allowed.map(idOf);
  const outdated = (await alarms.list()).filter(({ id }) => !ids.includes(id));
  await Promise.all(outdated.map(({ id }) => alarms.remove(id)));
  let rings = false;
  for (const prayer of prayers) {
    const own = allowed.filter(alarm => alarm.prayer === prayer);
    if (own.length === 0) continue;
    // If the alarm of one prayer fails, the others still get theirs.
    try {
      const ring = await prepareChannel(prayer, tones[prayer.name] ?? 'azan');
      await Promise.all(own.map(alarm => setAlarm(alarm, ring)));
      rings = true;
    } catch {}
  }
  azanFails.set(planned.length > 0 && !rings);
  await dropChannels().catch(() => undefined);
}

let running: Promise<void> | undefined;
let waiting: Request | undefined;
let newest: Request | undefined;

async function runAll() {
  while (waiting) {
    const request = waiting;
    waiting = undefined;
    await run(request).catch(() => azanFails.set(true));
  }
  running = undefined;
}

/**
 * Replaces all azan alarms by those for the given times. Runs follow one another, and a waiting one gives way to a
 * newer one, so the alarms are always those of the last call. Never throws.
 */
export function scheduleNotification(
  timings: Request['timings'],
  enabled: readonly string[],
  muteUntil: number | '',
  tones: ToneMap,
  nextDay: boolean,
): Promise<void> {
  newest = { timings, enabled, muteUntil, tones, nextDay };
  return tryAgain();
}

/** Sets the alarms of the last call again, after the user has allowed them. */
export function tryAgain(): Promise<void> {
  waiting = newest;
  running ??= runAll();
  return running;
}

/** Removes the alarms of a prayer that was switched off, also while no home is open to do so. */
export async function removeAlarms(api: string): Promise<void> {
  // A run that is under way may still set them. And by its end the user may have switched them on again.
  await running;
  if (store.getState().prefrences.prayers.includes(api)) return;
  const own = (await alarms.list()).filter(({ tag }) => tag === api);
  await Promise.all(own.map(({ id }) => alarms.remove(id)));
}
