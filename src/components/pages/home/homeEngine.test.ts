import { call, type EndpointName } from '@/api/call';
import { alarms } from '@/platform/notifications';
import { setPrayerLat, setPrayerLong, setUseCurrentLocation } from '@/store/preferences';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { prayerTimes } from '@/test/prayerTimes';
import { HomeEngine } from './homeEngine';
import { homeOf } from './homes';

jest.mock('@/api/call');

const timesAnswer = (changes: object = {}) => ({
  success: true,
  prayerTimings: { data: { timings: { ...prayerTimes, ...changes }, date: { readable: 'a day' } } },
});

/** What the services say next, by endpoint; a function is asked with the query. */
let replies: { [Name in EndpointName]?: unknown };
const asked = (name: EndpointName) => jest.mocked(call).mock.calls.filter(([called]) => called === name);
const dayAsked = (request = -1) => {
  const [, options] = asked('social.getNovarenPryerTimings').at(request) ?? [];
  return new Date(Number(/timestamp=(\d+)/.exec(options?.rawQuery ?? '')?.[1]) * 1000).getDate();
};

const settle = () => jest.advanceTimersByTimeAsync(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const ringing = async () => (await alarms.list()).map(({ tag, repeats, at }) => `${tag} ${repeats} ${at.getDate()}`);

let stops: (() => void)[] = [];
async function open(home = homeOf('novaren')) {
  const engine = new HomeEngine(home);
  stops = [engine.start(), engine.focus()];
  await settle();
  return engine;
}
const close = () => {
  for (const stop of stops.splice(0)) stop();
};

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date('2027-01-01T12:05:30') });
  store.dispatch(onClear());
  store.dispatch(setUseCurrentLocation(false));
  await alarms.removeAll();
  replies = { 'social.getNovarenPryerTimings': timesAnswer() };
  jest.mocked(call).mockReset();
  jest.mocked(call).mockImplementation(async name => {
    const reply = replies[name];
    if (reply instanceof Error) throw reply;
    return typeof reply === 'function' ? reply() : (reply ?? {});
  });
});
afterEach(() => {
  close();
  jest.useRealTimers();
});

test('the first start shows the coming prayer and sets eleven alarms', async () => {
  const home = await open();
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Zuhur' }, stale: false });
  expect(home.minutesLeft()).toBe(5);
  expect((await ringing()).filter(alarm => alarm.includes('daily 2'))).toHaveLength(7);
  expect((await ringing()).filter(alarm => alarm.includes('none 1'))).toHaveLength(4);
});

test('each minute only the countdown changes, and at the prayer the next one comes', async () => {
  const home = await open();
  const before = home.state();
  await wait(60);
  expect(home.state()).toBe(before);
  expect(home.minutesLeft()).toBe(4);
  await wait(4.5 * 60 - 1);
  expect([home.state().coming?.name, home.minutesLeft()]).toEqual(['Zuhur', 0]);
  await wait(2);
  expect([home.state().coming?.name, home.minutesLeft()]).toEqual(['Asar', 192]);
  expect(asked('social.getNovarenPryerTimings')).toHaveLength(1);
});

test("after Isya tomorrow's times come, and midnight asks for them again as today's", async () => {
  jest.setSystemTime(new Date('2027-01-01T19:27:58'));
  const home = await open();
  expect(home.state().coming?.name).toBe('Isya');
  await wait(11);
  expect(asked('social.getNovarenPryerTimings')).toHaveLength(1);
  await wait(2);
  expect(dayAsked()).toBe(2);
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Imsak' } });
  expect(await ringing()).toContain('Fajr none 2');

  await wait(5 * 3600);
  expect(new Date().getDate()).toBe(2);
  expect([dayAsked(), asked('social.getNovarenPryerTimings').length]).toEqual([2, 3]);
  expect(home.state().coming).toMatchObject({ name: 'Imsak', at: new Date('2027-01-02T04:29:00') });
  expect(await ringing()).toContain('Fajr none 2');
});

test('a clock that is set forward or back is noticed', async () => {
  const home = await open();
  jest.setSystemTime(new Date('2027-01-01T17:00:00'));
  await wait(1);
  expect(home.state().coming?.name).toBe('Magrib');
  jest.setSystemTime(new Date('2027-01-01T05:00:00'));
  await wait(1);
  expect(home.state().coming?.name).toBe('Sunrise');
});

test('an older answer that comes last changes nothing', async () => {
  const answers: ((reply: unknown) => void)[] = [];
  replies['social.getNovarenPryerTimings'] = () => new Promise(answer => answers.push(answer));
  const home = await open();
  store.dispatch(setPrayerLat(-6.9));
  store.dispatch(setPrayerLong(107.6));
  await settle();
  expect(answers).toHaveLength(2);
  answers[1]?.(timesAnswer({ Dhuhr: '12:08' }));
  await settle();
  answers[0]?.(timesAnswer({ Dhuhr: '12:20' }));
  await settle();
  expect(home.state().content.prayerDay?.times.Dhuhr).toBe('12:08');
  const zuhur = (await alarms.list()).find(({ tag }) => tag === 'Dhuhr');
  expect(zuhur?.data).toMatchObject({ time: '12:08' });
});

test.each<[string, unknown]>([
  ['a refusal', { success: false }],
  ['half a record', { success: true, prayerTimings: { data: { timings: { Imsak: '04:29' } } } }],
  ['no answer', new Error('no answer')],
])('%s: the stored times stay, or there is a way to try again', async (_, bad) => {
  replies['social.getNovarenPryerTimings'] = bad;
  const first = await open();
  expect(first.state().view).toBe('failed');
  replies['social.getNovarenPryerTimings'] = timesAnswer();
  first.refresh();
  await settle();
  expect(first.state()).toMatchObject({ view: 'home', stale: false });
  const set = await ringing();
  close();

  replies['social.getNovarenPryerTimings'] = bad;
  const later = await open();
  expect(later.state()).toMatchObject({ view: 'home', stale: true, coming: { name: 'Zuhur' } });
  expect(await ringing()).toEqual(set);
});

test('offline in the evening, the stored times serve for tomorrow instead of asking for ever', async () => {
  await open();
  close();
  jest.setSystemTime(new Date('2027-01-01T21:00:00'));
  replies['social.getNovarenPryerTimings'] = new Error('no answer');
  const home = await open();
  await wait(60);
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Imsak', at: new Date('2027-01-02T04:29:00') } });
  expect(asked('social.getNovarenPryerTimings')).toHaveLength(2);
});

test('muting reaches the alarms, and taking it back switches the coming prayer on', async () => {
  const home = await open();
  home.muteUntil(new Date('2027-01-01T15:30:00'));
  await settle();
  expect((await ringing()).filter(alarm => alarm.includes('none'))).toEqual(['Maghrib none 1', 'Isha none 1']);
  expect((await ringing()).filter(alarm => alarm.includes('daily 2'))).toHaveLength(7);
  home.unmute();
  await settle();
  expect(await ringing()).toHaveLength(11);
  expect(store.getState().prefrences.mutePrayer).toBe('');
});

test('a closed home leaves no timer and takes no answer', async () => {
  let answer: (reply: unknown) => void = () => undefined;
  const home = await open();
  replies['social.getNovarenPryerTimings'] = () =>
    new Promise(resolve => {
      answer = resolve;
    });
  home.refresh();
  await settle();
  close();
  await alarms.removeAll();
  const before = home.state();
  answer(timesAnswer({ Dhuhr: '12:20' }));
  await settle();
  expect([home.state(), await ringing(), jest.getTimerCount()]).toEqual([before, [], 0]);
});
