/*
 * Checks the phone's identity, the switching of tracing and the uploads against the app's real
 * store and database, while the hidden page and the sending are mocked. Fake timers let the
 * engine's steps run without waiting. Each test begins signed in, with Bluetooth on and one beacon
 * in reach, and then looks at what is on air, what was sent and what is still stored.
 */
import { AppDatabase } from '@/database/AppDatabase';
import { device } from '@/platform/device/index.web';
import { askHiddenPage } from '@/platform/hiddenPage';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { importKey, isKeyAtRisk, makeIdentity } from './identity';
import { sendAgain, sendSigned } from './sendSigned';
import { activateTracing, resumeTracing, switchOff, switchOn, upload } from './service';
import { uploadContacts, uploadOldSightings } from './uploads';

jest.mock('@/platform/hiddenPage');
jest.mock('./sendSigned');

const tracing = () => store.getState().sentrova;
const pair = (address: string) => ({ key: { address }, privateKey: { data: [1] } });
const said = (name: string) => jest.mocked(sendAgain).mock.calls.filter(([each]) => each === name).length;
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

beforeEach(async () => {
  jest.useFakeTimers();
  // This forgets recorded calls but not implementations, so an answer that one test gives to
  // sendSigned can outlast it. Tests that need a certain answer set their own.
  jest.clearAllMocks();
  let made = 0;
  jest.mocked(askHiddenPage).mockImplementation(async ({ call }) => {
    // Keys and signatures share this counter, so "key 1" also shows that the key was the first
    // thing asked of the page.
    made += 1;
    return JSON.stringify(call === 'makeKey()' ? pair(`key ${made}`) : `signature ${made}`);
  });
  jest.mocked(sendAgain).mockResolvedValue({ is: 'done', reply: { success: true, result: [] } });
  store.dispatch(onClear());
  store.dispatch(saveUserToken('siti'));
  device.bluetooth = 'on';
  device.beacons = [{ uuid: 'Budi', major: 0, minor: 0, rssi: -60, distance: 1, proximity: 'near' }];
  await AppDatabase.reset();
});
afterEach(() => jest.useRealTimers());

it('has one key, whoever asks for it first', async () => {
  // The second call finds the first one's promise in making and waits for it, so the page is asked
  // once.
  await Promise.all([makeIdentity(), makeIdentity()]);
  expect(tracing().key).toEqual({ address: 'key 1' });
  await makeIdentity();
  expect(jest.mocked(askHiddenPage)).toHaveBeenCalledTimes(1);
});

it('drops a key that comes when another one was imported meanwhile', async () => {
  const making = makeIdentity();
  // The import stores its key before it first waits, so makeKey finds one when its own pair
  // arrives. The imported address also counts as saved, hence no risk.
  await importKey({ address: 'saved' }, {});
  await making;
  expect(tracing().key).toEqual({ address: 'saved' });
  expect(isKeyAtRisk()).toBe(false);
});

it('ends with the switch, stays off when it is woken, and begins again with the switch', async () => {
  expect(await activateTracing()).toBe(true);
  await pass(12);
  expect(device.onAir()).toBe(tracing().uuidv4);
  expect(said('setId')).toBe(1);
  switchOff();
  expect(device.onAir()).toBe('');
  const before = jest.mocked(sendAgain).mock.calls.length;
  await resumeTracing();
  device.bluetooth = 'off';
  device.bluetooth = 'on';
  // A minute is twice the poll's delay, so a poll left over from before the switch would show up
  // in the count of calls.
  await pass(60);
  expect([device.onAir(), tracing().scanning]).toEqual(['', false]);
  expect(jest.mocked(sendAgain)).toHaveBeenCalledTimes(before);
  expect(tracing().signalsExchanged).toHaveLength(1);
  await upload();
  expect(jest.mocked(sendSigned)).not.toHaveBeenCalled();
  await switchOn();
  await pass(3);
  expect([device.onAir(), tracing().scanning]).toEqual([tracing().uuidv4, true]);
});

it('is one start, however many wake it, and follows the phone’s Bluetooth', async () => {
  await activateTracing();
  await pass(6);
  device.bluetooth = 'off';
  expect(tracing().scanning).toBe(false);
  device.bluetooth = 'on';
  await Promise.all([resumeTracing(), resumeTracing(), resumeTracing()]);
  await pass(3);
  // One setId and one session belong to each start: the first, and a single one for the Bluetooth
  // event and the three calls together.
  expect(said('setId')).toBe(2);
  expect(await AppDatabase.active.fetch('sentrova_sessions')).toHaveLength(2);
});

it('ends with its user’s sign-in: nothing that was seen reaches the next one', async () => {
  await activateTracing();
  // After 8 s the first sighting has been noted, while the alert step, due after 10 s, is still
  // planned when the user leaves.
  await pass(8);
  store.dispatch(onClear());
  await AppDatabase.reset();
  store.dispatch(saveUserToken('dewi'));
  await pass(60);
  expect(device.onAir()).toBe('');
  expect(tracing().signalsExchanged).toEqual([]);
  expect(await AppDatabase.active.fetch('sentrova')).toEqual([]);
});

it('sends what waits once at a time, removes just that, and sends unclear things again as they were', async () => {
  await activateTracing();
  await pass(12);
  const [first] = tracing().signalsExchanged;
  expect(first?.bluetoothIds).toEqual(['Budi']);
  let answer = (_: Awaited<ReturnType<typeof sendSigned>>) => {};
  // Each call stays open until the test calls answer, which belongs to the newest call.
  jest.mocked(sendSigned).mockImplementation(() => new Promise(resolve => (answer = resolve)));
  const sending = uploadContacts();
  await uploadContacts();
  expect(jest.mocked(sendSigned)).toHaveBeenCalledTimes(1);
  // The waiting one is being sent, so another one may wait.
  await pass(7);
  expect(tracing().signalsExchanged).toHaveLength(2);
  answer({ is: 'unclear' });
  await sending;
  expect(tracing().signalsExchanged).toHaveLength(2);
  const again = uploadContacts();
  // Read without waiting: uploadContacts must reach sendSigned before it first yields, or there
  // would be no second call here yet.
  const [one, other] = jest.mocked(sendSigned).mock.calls;
  expect(other).toEqual(one);
  answer({ is: 'done', reply: {} });
  await again;
  expect(tracing().signalsExchanged).toHaveLength(1);
  // toContain compares by identity, which tells the sent entry from the later one with the same
  // id.
  expect(tracing().signalsExchanged).not.toContain(first);
});

it('hands each sighting in once, and forgets it after the week that the dashboard tells of', async () => {
  const [hour, day] = [3_600_000, 86_400_000];
  const see = (uuid: string, age: number) => {
    const sighting = { id: uuid, uuid, time: new Date(Date.now() - age), proximity: 'near' };
    return AppDatabase.active.action(writer =>
      writer.put('sentrova', [{ ...sighting, distance: 1, rssi: -60, minor: 0, major: 0 }]),
    );
  };
  const kept = async () => (await AppDatabase.active.fetch('sentrova', { newest: 'time' })).map(({ uuid }) => uuid);
  const sent = () =>
    jest.mocked(sendSigned).mock.calls.map(([, rows]) => (rows as { uuid: string }[]).map(({ uuid }) => uuid));
  await see('Agus', 8 * day);
  await see('Budi', 2 * hour);
  jest.mocked(sendSigned).mockResolvedValueOnce({ is: 'unclear' }).mockResolvedValue({ is: 'done', reply: {} });

  await uploadOldSightings();
  expect(await kept()).toEqual(['Budi', 'Agus']);
  await uploadOldSightings();
  await uploadOldSightings();
  // The unclear try is repeated with the same rows, and the third upload sends nothing. Agus is
  // past the week but is kept until the service has taken the row.
  expect(sent()).toEqual([
    ['Budi', 'Agus'],
    ['Budi', 'Agus'],
  ]);
  expect(await kept()).toEqual(['Budi']);

  await see('Citra', 0);
  await uploadOldSightings();
  // Moves the date without running timers. Budi is now seven days and two hours old and goes;
  // Citra, at exactly seven days, stays.
  jest.setSystemTime(Date.now() + 7 * day);
  await uploadOldSightings();
  expect(sent().slice(2)).toEqual([['Citra']]);
  expect(await kept()).toEqual(['Citra']);
});
