import { phone } from '@/platform/device/phone';
import * as files from '@/platform/files';
import { alarms, channels, createChannel } from '@/platform/notifications';
import * as os from '@/platform/os';
import * as permissions from '@/platform/permissions';
import { setPrayerNotification } from '@/store/preferences';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { prayerTimes as timings } from '@/test/prayerTimes';
import { removeAlarms, scheduleNotification } from './scheduleNotification';

const noon = new Date('2027-01-01T12:05:30');
const set = async () => (await alarms.list()).map(({ tag, repeats }) => `${tag} ${repeats}`).sort();

beforeEach(async () => {
  jest.useFakeTimers({ now: noon });
  await alarms.removeAll();
});
afterEach(() => jest.useRealTimers());

test('each run replaces the alarms and their channels, and leaves the other channels alone', async () => {
  await createChannel({ id: 'my_channel_id', name: 'App', description: '', importance: 'default' });
  await scheduleNotification(timings, ['Fajr', 'Dhuhr'], '', { Subuh: 'none' }, false);
  const [before, first] = [await channels(), await alarms.list()];
  expect(await set()).toEqual(['Dhuhr daily', 'Dhuhr none', 'Fajr daily']);
  expect(first.find(({ tag }) => tag === 'Dhuhr')).toMatchObject({
    title: 'Zuhur',
    message: 'Time for Zuhur prayer',
    data: { prayer: 'Zuhur', time: '12:11', type: 'prayer' },
    sound: 'azan.mp3',
  });

  await scheduleNotification(timings, ['Asr'], '', {}, false);
  const after = await channels();
  expect(await set()).toEqual(['Asr daily', 'Asr none']);
  expect(after.filter(id => before.includes(id))).toEqual(['my_channel_id']);
  expect(after).toHaveLength(2);
});

test('of runs that overlap, the last one counts', async () => {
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
  here.mockRejectedValue(new Error('no folder'));
  expect(await soundNow()).toBe('azan.mp3');
});

test('one prayer is silenced, also while the alarms are still being set, unless it is wanted again by then', async () => {
  const { prayers } = store.getState().prefrences;
  const silence = async () => {
    store.dispatch(setPrayerNotification(['Isha']));
    void scheduleNotification(timings, ['Dhuhr', 'Isha'], '', {}, false);
    return removeAlarms('Dhuhr');
  };
  await silence();
  expect(await set()).toEqual(['Isha daily', 'Isha none']);

  const late = silence();
  store.dispatch(setPrayerNotification(prayers));
  await late;
  expect(await set()).toContain('Dhuhr none');
});

test('without the permission nothing is set', async () => {
  jest.spyOn(alarms, 'allowed').mockResolvedValueOnce(false);
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  expect(await set()).toEqual([]);
});

test('an iPhone keeps every alarm of a prayer that is planned day by day', async () => {
  jest.replaceProperty(os, 'isAndroid', false);
  jest.setSystemTime(new Date('2027-01-01T19:27:10'));
  await scheduleNotification(timings, ['Isha'], '', {}, true);
  expect(await set()).toEqual(Array(7).fill('Isha none'));
});

test('the user is asked once to let alarms ring at their minute, and has them late when not', async () => {
  await entries.remove('askedForExactAlarms');
  phone.permissions.set({ exactAlarms: 'denied' });
  const asked = jest.spyOn(permissions, 'askPermission');
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  await scheduleNotification(timings, ['Isha'], '', {}, false);
  expect(await set()).toContain('Isha daily');
  expect(asked.mock.calls.filter(([permission]) => permission === 'exactAlarms')).toHaveLength(1);
});
