import { editionFile, obtain } from '@/components/organism/editionFiles';
import type { Prayer } from '@/components/organism/prayer/prayers';
import { removeAlarms } from '@/components/organism/prayer/scheduleNotification';
import { isFetched, toneLabel } from '@/components/organism/prayer/tones';
import { hosts } from '@/config/hosts';
import { fileAddressOf } from '@/platform/address';
import { alert } from '@/platform/notices';
import { isAndroid } from '@/platform/os';
import { askPermission } from '@/platform/permissions';
import { setAlramTone, setPrayerNotification } from '@/store/preferences';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { toneFiles } from './toneFiles';
import { words } from './words';

const preferences = () => store.getState().prefrences;

const setTone = ({ name }: Prayer, key: string) =>
  store.dispatch(setAlramTone({ ...preferences().customChannel, [name]: key }));

const fileOf = (key: string) => editionFile(`${key}.mp3`);
const sourceOf = (key: string) => `${hosts.azanProduciton}/${key}.mp3`;

/** Whether a tone can ring. An iPhone has all of them; Android has to download the recitations. */
const isHere = async (key: string) => !isAndroid || !isFetched(key) || (await fileOf(key)) !== undefined;

/** The downloads that are running, so that no recitation is fetched twice at a time. */
const coming = new Map<string, Promise<boolean>>();

function fetchTone(key: string): Promise<boolean> {
  const running = coming.get(key);
  if (running) return running;
  const fetching = obtain({
    name: `${key}.mp3`,
    url: sourceOf(key),
    reason: { title: 'Storage Permission', message: 'App needs access to memory to download media file' },
    onFetch: () => alert('Downloading Media', 'Please wait downloading prayer'),
  })
    .then(({ is }) => is === 'there')
    .finally(() => coming.delete(key));
  coming.set(key, fetching);
  return fetching;
}

/** The last choice for each prayer. A recitation that arrives after another choice is kept, but not chosen. */
const wishes = new Map<Prayer, string>();

/**
 * Chooses a prayer's tone, and switches its alarm on. The home follows these preferences and sets the alarms anew:
 * `pages/home/Announcements`.
 */
export async function chooseTone(prayer: Prayer, key: string): Promise<void> {
  wishes.set(prayer, key);
  const { prayers } = preferences();
  if (!prayers.includes(prayer.api)) store.dispatch(setPrayerNotification([...prayers, prayer.api]));
  const isReady = (await isHere(key).catch(() => false)) || (await fetchTone(key));
  if (wishes.get(prayer) !== key) return;
  if (isReady) return void setTone(prayer, key);
  const tone = toneLabel(preferences().customChannel[prayer.name]);
  alert('', wordOf(words, 'toneStays', { prayer: prayer.name, tone }));
}

/** Switches a prayer's alarm off at once; its tone is remembered. */
export function silence(prayer: Prayer) {
  wishes.delete(prayer);
  store.dispatch(setPrayerNotification(preferences().prayers.filter(api => api !== prayer.api)));
  void removeAlarms(prayer.api).catch(() => undefined);
}

const reading = {
  title: 'Read Permission',
  message: 'App need permission to read your storage for prayer file.',
};

/** Replaces a recitation whose file has gone by the built-in azan. */
export async function replaceLostTone(prayer: Prayer): Promise<void> {
  if (isAndroid) await askPermission('storage', reading);
  const tone = preferences().customChannel[prayer.name];
  if (!tone || !preferences().prayers.includes(prayer.api) || (await isHere(tone))) return;
  if (preferences().customChannel[prayer.name] === tone) setTone(prayer, 'azan');
}

/** The file or address from which a tone can be heard before it is chosen. */
export const previewOf = async (key: string): Promise<number | string> => {
  const shipped = isAndroid && isFetched(key) ? undefined : toneFiles[key];
  if (shipped) return shipped;
  const file = await fileOf(key).catch(() => undefined);
  return file ? fileAddressOf(file) : sourceOf(key);
};
