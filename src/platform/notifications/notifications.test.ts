/*
 * Runs alarms and opened notifications against the browser's device, with a fake clock that starts
 * at 14:00 so that days pass at once. The last test needs no device: it gives `pushFields` one
 * request for each way a notification can come.
 */
import { device } from '@/platform/device/index.web';
import { type AppNotification, alarms, onNotification } from '@/platform/notifications';
import { pushFields } from './fields';

const NOW = new Date('2027-01-01T14:00:00');
const alarm = (id: string, at: string, repeats: 'none' | 'daily') => ({
  id,
  at: new Date(at),
  repeats,
  title: id,
  message: `Time for ${id}`,
});
const shown = () => device.notifications().map(({ title }) => title);

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

test('alarms ring at their time, the daily ones every day, and none rings in the past', async () => {
  await expect(alarms.set(alarm('Zuhur', '2027-01-01T12:00:00', 'none'))).rejects.toThrow();
  await alarms.set(alarm('Asar', '2027-01-01T15:10:00', 'none'));
  // Its date is past, but a daily alarm moves on: 04:20 is over today, so it rings first on 2
  // January.
  await alarms.set(alarm('Subuh', '2026-12-30T04:20:00', 'daily'));
  jest.advanceTimersByTime(60 * 60 * 1000);
  expect(shown()).toEqual([]);
  jest.advanceTimersByTime(15 * 60 * 1000);
  expect(shown()).toEqual(['Asar']);
  // The clock goes from 15:15 on 1 January to 15:15 on 3 January, which passes 04:20 twice.
  jest.advanceTimersByTime(2 * 24 * 60 * 60 * 1000);
  expect(shown()).toEqual(['Asar', 'Subuh', 'Subuh']);
  expect(device.alarms()).toEqual([expect.objectContaining({ id: 'Subuh', at: new Date('2027-01-04T04:20:00') })]);
  await alarms.remove('Subuh');
  expect(await alarms.list()).toEqual([]);
});

test('a notification that was opened before the app listened is not lost', () => {
  const taken: AppNotification[] = [];
  device.push({ type: 'like', postId: '1' }, true);
  const stop = onNotification(notification => taken.push(notification));
  // Stopping at once shows that the waiting tap is handed over during the call itself.
  stop();
  expect(taken).toEqual([{ userInteraction: true, data: { type: 'like', postId: '1' } }]);
});

const sent = { type: 'd', rid: 'r1', sender: { username: 'budi' } };
/**
 * The nested record is JSON text here, which `pushFields` must parse back.
 */
const texts = { ...sent, sender: '{"username":"budi"}' };

test.each([
  ['to an iPhone', { content: { data: null }, trigger: { type: 'push', payload: { aps: { alert: 'Hi' }, ...sent } } }],
  ['to Android', { content: { data: texts }, trigger: { type: 'push' } }],
  ['from the phone itself', { content: { data: sent }, trigger: null }],
] as const)('a notification %s brings the fields that it was sent with', (_, request) => {
  expect(pushFields(request)).toEqual(sent);
});
