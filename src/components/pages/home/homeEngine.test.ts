/*
 * Runs the home's engine through days, places and failures on fake timers, with the endpoint calls
 * and the app state mocked. A test sets the replies, opens an engine, moves the clock, and then
 * compares the engine's state, the alarms and the calls made. The store outlives an engine, so
 * closing and opening again within a test acts like a later start with stored times. Before each
 * test the store, the alarms and the mocked calls are reset.
 */
import { call, type EndpointName } from '@/api/call';
import { choosePrayerPlace } from '@/components/organism/prayer/places';
import { onAppState } from '@/platform/appState';
import { alarms } from '@/platform/notifications';
import { setAlramTone, setPrayerNotification, setUseCurrentLocation } from '@/store/preferences';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { encryptAtOnce } from '@/test/encryptAtOnce';
import { prayerTimes } from '@/test/prayerTimes';
import { HomeEngine } from './homeEngine';
import { homeOf } from './homes';

jest.mock('@/api/call');
jest.mock('@/platform/appState');

const timesCall = 'social.getNovarenPryerTimings';
const noAnswer = new Error('no answer');

const timesAnswer = (changes: object = {}) => ({
  success: true,
  prayerTimings: { data: { timings: { ...prayerTimes, ...changes }, date: { readable: 'a day' } } },
});

/** The next answer of each endpoint. A function gets the query. */
let replies: { [Name in EndpointName]?: unknown };
/**
 * Counts over the whole test, across engines that were closed and opened again.
 */
const asked = (name: EndpointName) => jest.mocked(call).mock.calls.filter(([called]) => called === name);
/**
 * Gives the day of the month for which a times request asked, from the seconds in its query. The
 * default of -1 takes the latest request. A missing request or timestamp gives NaN, which equals
 * no expected day.
 */
const dayAsked = (request = -1) => {
  const [, options] = asked(timesCall).at(request) ?? [];
  return new Date(Number(/timestamp=(\d+)/.exec(options?.rawQuery ?? '')?.[1]) * 1000).getDate();
};

/** Enough for the alarms to be set, but too little for the clock to move. */
const settle = async () => {
  // A chain of promises needs several turns to finish; each turn runs what is due now and lets the
  // next step queue up.
  for (let turn = 0; turn < 5; turn += 1) await jest.advanceTimersByTimeAsync(0);
};
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
/**
 * Writes an alarm as tag, repetition and day: "Fajr none 2" rings once on the 2nd, "Fajr daily 2"
 * rings daily from the 2nd on.
 */
const ringing = async () => (await alarms.list()).map(({ tag, repeats, at }) => `${tag} ${repeats} ${at.getDate()}`);

const bandung = { formatted_address: 'Bandung', geometry: { location: { lat: -6.9, lng: 107.6 } } };

let stops: (() => void)[] = [];
async function open(home = homeOf('novaren')) {
  const engine = new HomeEngine(home);
  // Both calls return a function that ends what they began. They are kept for close, which must
  // run before the next engine opens, or two would work on the same store and alarms.
  stops = [engine.start(), engine.focus()];
  await settle();
  return engine;
}
const close = () => {
  // The splice empties the list while handing it over, so the close after each test does nothing
  // if the test has already closed its home.
  for (const stop of stops.splice(0)) stop();
};

beforeAll(encryptAtOnce);
beforeEach(async () => {
  // Zuhur is at 12:11, so each test starts five and a half minutes before it unless it sets
  // another time.
  jest.useFakeTimers({ now: new Date('2027-01-01T12:05:30') });
  store.dispatch(onClear());
  store.dispatch(setUseCurrentLocation(false));
  await alarms.removeAll();
  // Endpoints without an entry here get an empty object from the mock below.
  replies = { [timesCall]: timesAnswer() };
  jest.mocked(onAppState).mockReturnValue(() => undefined);
  jest.mocked(call).mockReset();
  jest.mocked(call).mockImplementation(async name => {
    // The reply is looked up at the moment of the call, so a test can change it while the home is
    // open. An Error is thrown, a function is called for its result, and other values are returned
    // as they are.
    const reply = replies[name];
    if (reply instanceof Error) throw reply;
    return typeof reply === 'function' ? reply() : (reply ?? {});
  });
});
afterEach(() => {
  // The engine is closed while the fake timers are still in place, since its own timers were made
  // with them.
  close();
  jest.useRealTimers();
});

test('the first start shows the coming prayer and sets eleven alarms', async () => {
  const home = await open();
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Zuhur' }, stale: false });
  expect(home.minutesLeft()).toBe(5);
  // Seven daily alarms start tomorrow. The four single ones cover what is left of today: Zuhur,
  // Asar, Magrib and Isya.
  expect((await ringing()).filter(alarm => alarm.includes('daily 2'))).toHaveLength(7);
  expect((await ringing()).filter(alarm => alarm.includes('none 1'))).toHaveLength(4);
});

test('each minute only the countdown changes, and at the prayer the next one comes', async () => {
  const home = await open();
  const before = home.state();
  await wait(60);
  // The check is for the same object, not an equal one: a passing minute must not produce a new
  // state. The minutes are read separately for that reason.
  expect(home.state()).toBe(before);
  expect(home.minutesLeft()).toBe(4);
  // The clock stands at 12:06:30 here, so this leads to 12:10:59 and the next wait to 12:11:01,
  // just past the prayer. Minutes are rounded down: the last 1 second counts as 0.
  await wait(4.5 * 60 - 1);
  expect([home.state().coming?.name, home.minutesLeft()]).toEqual(['Zuhur', 0]);
  await wait(2);
  expect([home.state().coming?.name, home.minutesLeft()]).toEqual(['Asar', 192]);
  expect(asked(timesCall)).toHaveLength(1);
});

test("after Isya tomorrow's times come, and midnight asks for them again as today's", async () => {
  jest.setSystemTime(new Date('2027-01-01T19:27:58'));
  const home = await open();
  expect(home.state().coming?.name).toBe('Isya');
  // At 19:28:09 the day's first request is still the only one. Two seconds later a second one has
  // gone out, for the 2nd.
  await wait(11);
  expect(asked(timesCall)).toHaveLength(1);
  await wait(2);
  expect(dayAsked()).toBe(2);
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Imsak' } });
  expect(await ringing()).toContain('Fajr none 2');

  // Leads to 00:28:11 on the 2nd. The third request asks for the same day as the second, which has
  // become today, and Imsak keeps its date.
  await wait(5 * 3600);
  expect(new Date().getDate()).toBe(2);
  expect([dayAsked(), asked(timesCall).length]).toEqual([2, 3]);
  expect(home.state().coming).toMatchObject({ name: 'Imsak', at: new Date('2027-01-02T04:29:00') });
  expect(await ringing()).toContain('Fajr none 2');
});

test('a new place and the end of the day have only the times asked for again', async () => {
  jest.setSystemTime(new Date('2027-01-01T21:00:00'));
  let answer: (reply: unknown) => void = () => undefined;
  // The promise stays open until the test resolves it, so the home can be seen waiting for content
  // while its times are already there.
  replies['social.getNovarenVideos'] = () =>
    new Promise(resolve => {
      answer = resolve;
    });
  const home = await open();
  choosePrayerPlace(bandung);
  await settle();
  // The index from map serves as the request number. The home asks for the 1st, then for the 2nd
  // because Isya is over, and the new place asks for the 2nd straight away.
  expect([0, 1, 2].map(dayAsked)).toEqual([1, 2, 2]);
  const others = jest.mocked(call).mock.calls.flatMap(([name]) => (name === timesCall ? [] : name));
  // A set drops repeats, so the lists are equal only if no other endpoint was called twice.
  expect(others).toEqual([...new Set(others)]);

  expect(home.state().awaitsContent).toBe(true);
  const content = { success: true, thought_of_the_day: 'A thought' };
  answer(content);
  await settle();
  expect(home.state().awaitsContent).toBe(false);
  expect(store.getState().cacheData.prayerData).toContain(content);
});

test('icons that can’t be loaded keep no room free above the news', async () => {
  // A failed request ends the waiting just as an answer does.
  replies['social.getNovarenVideos'] = noAnswer;
  expect((await open()).state().awaitsContent).toBe(false);
});

test('a clock that is set forward or back is noticed', async () => {
  const home = await open();
  // This moves the clock without running any timers in between. The engine has to find the jump by
  // itself within the next second, in either direction.
  jest.setSystemTime(new Date('2027-01-01T17:00:00'));
  await wait(1);
  expect(home.state().coming?.name).toBe('Magrib');
  jest.setSystemTime(new Date('2027-01-01T05:00:00'));
  await wait(1);
  expect(home.state().coming?.name).toBe('Sunrise');
});

test('an older answer that comes last changes nothing', async () => {
  const answers: ((reply: unknown) => void)[] = [];
  // Each request leaves its resolver in the list, so the test can answer the second before the
  // first.
  replies[timesCall] = () => new Promise(answer => answers.push(answer));
  const home = await open();
  choosePrayerPlace(bandung);
  await settle();
  expect(answers).toHaveLength(2);
  // The newer request brings 12:08 and the older one 12:20. Both the state and the alarm must keep
  // 12:08.
  answers[1]?.(timesAnswer({ Dhuhr: '12:08' }));
  await settle();
  answers[0]?.(timesAnswer({ Dhuhr: '12:20' }));
  await settle();
  expect(home.state().prayerDay?.times.Dhuhr).toBe('12:08');
  const zuhur = (await alarms.list()).find(({ tag }) => tag === 'Dhuhr');
  expect(zuhur?.data).toMatchObject({ time: '12:08' });
});

test.each<[string, unknown]>([
  ['a refusal', { success: false }],
  ['half a record', { success: true, prayerTimings: { data: { timings: { Imsak: '04:29' } } } }],
  ['no answer', noAnswer],
])('%s: the stored times stay, or there is a way to try again', async (_, bad) => {
  // Nothing is stored yet, so a bad answer leaves the home with no times to show.
  replies[timesCall] = bad;
  const first = await open();
  expect(first.state().view).toBe('failed');
  replies[timesCall] = timesAnswer();
  first.refresh();
  await settle();
  expect(first.state()).toMatchObject({ view: 'home', stale: false });
  const set = await ringing();
  close();

  // Now there are stored times. The same bad answer leaves them in view, marked as stale, and the
  // alarms as they were.
  replies[timesCall] = bad;
  const later = await open();
  expect(later.state()).toMatchObject({ view: 'home', stale: true, coming: { name: 'Zuhur' } });
  expect(await ringing()).toEqual(set);
});

test('offline in the evening, the stored times serve for tomorrow, and the home asks again now and then', async () => {
  await open();
  close();
  jest.setSystemTime(new Date('2027-01-01T21:00:00'));
  replies[timesCall] = noAnswer;
  const home = await open();
  await wait(60);
  // The stored times belong to the 1st, yet Imsak gets the date of the 2nd.
  expect(home.state()).toMatchObject({ view: 'home', coming: { name: 'Imsak', at: new Date('2027-01-02T04:29:00') } });
  // One request came from the first home; the second home made the other four within its minute.
  expect(asked(timesCall)).toHaveLength(5);
});

test('a home that could not load tries again by itself, and at once when its user comes back', async () => {
  replies[timesCall] = noAnswer;
  const home = await open();
  // Takes the listener that the engine gave to the mock, so the test can act as the system that
  // sends the app away and brings it back.
  const [tell] = jest.mocked(onAppState).mock.lastCall ?? [];
  expect(home.state().view).toBe('failed');
  tell?.('background');
  tell?.('active');
  // Checked before anything settles: the request must go out in the very call that reports the
  // return.
  expect(asked(timesCall)).toHaveLength(2);
  await settle();
  expect(home.state().view).toBe('failed');
  replies[timesCall] = timesAnswer();
  await wait(20);
  expect(home.state()).toMatchObject({ view: 'home', stale: false });
  await wait(120);
  // The retry that succeeded was the third request, and two more minutes bring no further one.
  expect(asked(timesCall)).toHaveLength(3);
});

test.each<[string, unknown]>([
  ['fails', noAnswer],
  ['is refused', { success: false }],
  ['never ends', () => new Promise(() => undefined)],
])('when everything else %s, the times and their alarms are there all the same', async (_, bad) => {
  // Replaces the lookup in replies: the times are answered well, and the other endpoints share one
  // bad outcome. A request that never ends must not hold the times up either.
  jest.mocked(call).mockImplementation(async name => {
    if (name === timesCall) return timesAnswer();
    if (bad instanceof Error) throw bad;
    return typeof bad === 'function' ? bad() : bad;
  });
  const home = await open();
  expect(home.state()).toMatchObject({ view: 'home', stale: false, coming: { name: 'Zuhur' } });
  expect(await ringing()).toHaveLength(11);
});

test('only what did not come is asked for again', async () => {
  replies['social.openNews'] = noAnswer;
  await open();
  replies['social.openNews'] = { newsFeeds: { success: true, feeds: [{ caption: 'A story' }] } };
  await wait(60);
  // The news is asked for twice and the times once, so a retry leaves alone what has already come.
  expect([asked('social.openNews').length, asked(timesCall).length]).toEqual([2, 1]);
  expect(store.getState().cacheData.prayerData).toContain(replies['social.openNews']);
});

test('without a line every change reaches the alarms at once', async () => {
  await open();
  close();
  replies[timesCall] = noAnswer;
  // Opens on the times stored by the first home, as the service no longer answers. The changes
  // below must reach the alarms without a new answer.
  const home = await open();
  const today = async () => (await ringing()).filter(alarm => alarm.includes('none')).map(alarm => alarm.split(' ')[0]);

  home.muteUntil(new Date('2027-01-01T16:00:00'));
  await settle();
  // Zuhur and Asar fall before 16:00 and lose their single alarms. The daily ones from tomorrow on
  // stay.
  expect(await today()).toEqual(['Maghrib', 'Isha']);
  expect(await ringing()).toContain('Fajr daily 2');
  home.unmute();
  await settle();
  expect(await today()).toEqual(['Dhuhr', 'Asr', 'Maghrib', 'Isha']);

  store.dispatch(setPrayerNotification(['Asr', 'Isha']));
  // The tone is filed under Asar, while the notification list and the alarm's tag say Asr.
  store.dispatch(setAlramTone({ Asar: 'default' }));
  await settle();
  expect(await today()).toEqual(['Asr', 'Isha']);
  // Two prayers with a single and a daily alarm each make four. Asar alone was given another tone.
  expect((await alarms.list()).map(({ sound }) => sound)).toEqual(['default', 'default', 'azan.mp3', 'azan.mp3']);
});

test('place, times and alarms stay together until those of a new place have come', async () => {
  const zuhur = async () => (await alarms.list()).find(({ tag }) => tag === 'Dhuhr')?.data?.time;
  const home = await open();
  replies[timesCall] = noAnswer;
  choosePrayerPlace(bandung);
  await settle();
  // The new place has no times yet, so the state keeps the old place's name with the old place's
  // times.
  expect(home.state()).toMatchObject({ stale: true, prayerDay: { place: { name: 'Jakarta' } } });
  close();

  const later = await open();
  // The same holds after opening again: the chosen place is Bandung, but what is stored together
  // still belongs to Jakarta.
  expect(later.state()).toMatchObject({ stale: true, prayerDay: { place: { name: 'Jakarta' } } });
  expect(await zuhur()).toBe('12:11');
  replies[timesCall] = timesAnswer({ Dhuhr: '12:08' });
  later.refresh();
  await settle();
  expect(later.state()).toMatchObject({ stale: false, prayerDay: { place: { name: 'Bandung' } } });
  expect(await zuhur()).toBe('12:08');
});

test('muting reaches the alarms, and taking it back switches the coming prayer on', async () => {
  const home = await open();
  home.muteUntil(new Date('2027-01-01T15:30:00'));
  await settle();
  // The time until 15:30 takes in Zuhur and Asar, so two of the four single alarms remain.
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
  // The request stays open over the closing, so that its answer comes when the home is already
  // gone.
  replies[timesCall] = () =>
    new Promise(resolve => {
      answer = resolve;
    });
  home.refresh();
  await settle();
  close();
  // With the alarms emptied after closing, one found later could only have been set by the late
  // answer.
  await alarms.removeAll();
  const before = home.state();
  answer(timesAnswer({ Dhuhr: '12:20' }));
  await settle();
  // The store has a timer of its own, which writes what has changed.
  await wait(2);
  // The state must be the same as before the answer, and neither an alarm nor a timer may be left.
  expect([home.state(), await ringing(), jest.getTimerCount()]).toEqual([before, [], 0]);
});
