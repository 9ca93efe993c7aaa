/*
 * Runs the scheduler against the test phone and reads back which alarms and channels it holds.
 * Alarms and channels are emptied before each test, but the store, the saved entries, the failure
 * flag and the scheduler's last request live on from one test to the next. A test that depends on
 * one of those has to set it first.
 */
import { phone } from '@/platform/device/phone';
import * as files from '@/platform/files';
import * as notifications from '@/platform/notifications';
import { alarms, channels, createChannel } from '@/platform/notifications';
import * as os from '@/platform/os';
import * as permissions from '@/platform/permissions';
import { setPrayerNotification } from '@/store/preferences';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { prayerTimes as timings } from '@/test/prayerTimes';
import { azanFails, removeAlarms, scheduleNotification, tryAgain } from './scheduleNotification';

const noon = new Date('2027-01-01T12:05:30');
/**
 * Sorted, because the order in which alarms are set doesn't matter here. Two alarms of one prayer
 * show up as two entries, told apart by how they repeat.
 */
const set = async () => (await alarms.list()).map(({ tag, repeats }) => `${tag} ${repeats}`).sort();

beforeEach(async () => {
  // The scheduler reads the current time itself, so the clock is frozen. At 12:05:30 Fajr has
  // passed while Dhuhr at 12:11 is still to come, which is why Dhuhr and later prayers have a
  // single alarm beside the daily one.
  jest.useFakeTimers({ now: noon });
  await alarms.removeAll();
  phone.channels.set({});
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('each run replaces the alarms', async () => {
  // Enabled prayers go by API name, tones by the name people see: the tone for Subuh belongs to
  // Fajr. Dhuhr has no tone here and gets the azan.
  await scheduleNotification(timings, ['Fajr', 'Dhuhr'], '', { Subuh: 'none' }, false);
  expect(await set()).toEqual(['Dhuhr daily', 'Dhuhr none', 'Fajr daily']);
  expect((await alarms.list()).find(({ tag }) => tag === 'Dhuhr')).toMatchObject({
    title: 'Zuhur',
    message: 'Time for Zuhur prayer',
    data: { prayer: 'Zuhur', time: '12:11', type: 'prayer' },
    sound: 'azan.mp3',
  });
  await scheduleNotification(timings, ['Asr'], '', {}, false);
  expect(await set()).toEqual(['Asr daily', 'Asr none']);
});

test('a prayer has one lasting channel for each tone, and only the one in use is there', async () => {
  // Only ids that start with "azan " or consist of digits count as prayer channels. So the first
  // of these must survive each run, and the numbered one must go.
  for (const id of ['my_channel_id', '1735700000000'])
    await createChannel({ id, name: id, description: '', importance: 'default' });
  const ringIn = async (tone: string) => {
    await scheduleNotification(timings, ['Fajr', 'Isha'], '', { Isya: tone }, false);
    const used = new Set((await alarms.list()).map(({ channel }) => channel));
    expect(new Set(await channels())).toEqual(new Set(['my_channel_id', ...used]));
    expect(used.size).toBe(2);
    return (await alarms.list()).find(({ tag }) => tag === 'Isha')?.channel;
  };
  // None and silent play the same sound file. Their channels differ only because the tone is part
  // of the id.
  const tones = ['azan', 'none', 'silent', 'default'];
  const first = [];
  for (const tone of tones) first.push(await ringIn(tone));
  expect(new Set(first).size).toBe(tones.length);
  // The second round must find the same ids, since a new id for each change would pile up deleted
  // channels.
  for (const [n, tone] of tones.entries()) expect(await ringIn(tone)).toBe(first[n]);
});

test('an app that is closed before it has set the alarms anew leaves the earlier ones', async () => {
  await scheduleNotification(timings, ['Fajr', 'Isha'], '', {}, false);
  const before = await set();
  // Setting does nothing from here on, as if the app had closed just before. Equal times give
  // equal ids, so the earlier alarms aren't outdated and stay in place.
  const setting = jest.spyOn(alarms, 'set').mockResolvedValue();
  await scheduleNotification(timings, ['Fajr', 'Isha'], '', {}, false);
  expect(setting).toHaveBeenCalledTimes(before.length);
  expect(await set()).toEqual(before);
});

test('a prayer that the phone takes no channel for leaves the others theirs; when it takes none, that is known', async () => {
  const made = jest.spyOn(notifications, 'createChannel');
  // Prayers are handled in the day's order, so the one rejection hits Subuh and Isya still gets
  // its channel.
  made.mockRejectedValueOnce(new Error('too many channels'));
  await scheduleNotification(timings, ['Fajr', 'Isha'], '', { Subuh: 'silent', Isya: 'silent' }, false);
  expect([await set(), azanFails.isOn()]).toEqual([['Isha daily', 'Isha none'], false]);
  made.mockRejectedValueOnce(new Error('too many channels'));
  await scheduleNotification(timings, ['Fajr'], '', { Subuh: 'default' }, false);
  expect(azanFails.isOn()).toBe(true);
  // Repeats the last request, for Fajr alone; this time the channel is made, which also clears the
  // flag.
  await tryAgain();
  expect([await set(), azanFails.isOn()]).toEqual([['Fajr daily'], false]);
});

test('of runs that overlap, the last one counts', async () => {
  // The first call starts at once, the second waits, and the third takes the second one's place.
  // Dhuhr is therefore never scheduled.
  const runs = ['Fajr', 'Dhuhr', 'Isha'].map(name => scheduleNotification(timings, [name], '', {}, false));
  await Promise.all(runs);
  expect(await set()).toEqual(['Isha daily', 'Isha none']);
});

test('a recitation rings from its file, and the azan takes its place when the file is gone', async () => {
  const here = jest.spyOn(files, 'exists');
  jest.spyOn(files, 'canRead').mockResolvedValue(true);
  const soundNow = async () => {
    await scheduleNotification(timings, ['Isha'], '', { Isya: 'pelloran' }, false);
    return (await alarms.list())[0]?.sound;
  };
  here.mockResolvedValue(true);
  expect(await soundNow()).toMatch(/\/novaren\/pelloran\.mp3$/);
  here.mockResolvedValue(false);
  expect(await soundNow()).toBe('azan.mp3');
  // A failed look at the folder counts as a missing file, and must not cost the prayer its alarm.
  here.mockRejectedValue(new Error('no folder'));
  expect(await soundNow()).toBe('azan.mp3');
});

test('one prayer is silenced, also while the alarms are still being set, unless it is wanted again by then', async () => {
  const { prayers } = store.getState().prefrences;
  const silence = async () => {
    store.dispatch(setPrayerNotification(['Isha']));
    // Not awaited on purpose: the removal has to wait for this run, or the run would set Dhuhr
    // again after it.
    void scheduleNotification(timings, ['Dhuhr', 'Isha'], '', {}, false);
    return removeAlarms('Dhuhr');
  };
  await silence();
  expect(await set()).toEqual(['Isha daily', 'Isha none']);

  const late = silence();
  // The removal is still waiting for the run and looks at the store only afterwards, so it finds
  // Dhuhr wanted and leaves its alarms.
  store.dispatch(setPrayerNotification(prayers));
  await late;
  expect(await set()).toContain('Dhuhr none');
});

test('without the permission nothing is set, and that is known', async () => {
  jest.spyOn(alarms, 'allowed').mockResolvedValueOnce(false);
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  expect([await set(), azanFails.isOn()]).toEqual([[], true]);
});

test.each([
  [true, 30],
  [false, 7],
])('a muted prayer rings again from tomorrow on (Android: %s, for %i days)', async (isAndroid, days) => {
  jest.replaceProperty(os, 'isAndroid', isAndroid);
  // Without repeats that begin on a later day, each day needs an alarm of its own, up to the limit
  // for the platform. Today's Isya at 19:28 falls within the mute until 20:00.
  jest.replaceProperty(notifications, 'repeatsFromLaterDay', false);
  await scheduleNotification(timings, ['Isha'], new Date('2027-01-01T20:00:00').getTime(), {}, false);
  const rings = (await alarms.list()).map(({ at }) => at);
  expect([rings.length, rings[0]]).toEqual([days, new Date('2027-01-02T19:28:00')]);
});

test('the user is asked once to let alarms ring at their minute, and has them late when not', async () => {
  // Earlier tests have already left the note that the user was asked.
  await entries.remove('askedForExactAlarms');
  phone.permissions.set({ exactAlarms: 'denied' });
  const asked = jest.spyOn(permissions, 'askPermission');
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  expect(await set()).toContain('Isha daily');
  expect(asked.mock.calls.filter(([permission]) => permission === 'exactAlarms')).toHaveLength(1);
});
