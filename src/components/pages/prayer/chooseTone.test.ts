/*
 * Tests how a tone is chosen, silenced and replaced, with `fetch` standing for a host that answers
 * only when told to. This delay lets a test tap again, or choose something else, while a
 * recitation is still on its way. Files and store outlast a single test, so each one starts by
 * removing the recitation, setting the tone to `azan` and switching all alarms on.
 */
import { editionFile, editionPath } from '@/components/organism/editionFiles';
import { prayers } from '@/components/organism/prayer/prayers';
import * as files from '@/platform/files';
import { alert } from '@/platform/notices';
import { alarms } from '@/platform/notifications';
import { setAlramTone, setPrayerNotification } from '@/store/preferences';
import { store } from '@/store/store';
import { chooseTone, replaceLostTone, silence } from './chooseTone';

jest.mock('@/platform/notices');

const [, subuh] = prayers;
/**
 * The same prayer is looked up as `Subuh` among the tones and as `Fajr` among the alarms.
 */
const state = () => {
  const { customChannel, prayers: enabled } = store.getState().prefrences;
  return { tone: customChannel.Subuh, isOn: enabled.includes('Fajr') };
};

/** The host of the recitations. It answers when the test allows it. */
function host(status = 200) {
  // All requests wait for this one promise. Calling `answer` before a choice makes the host reply
  // without delay.
  const { promise: allowed, resolve: answer } = Promise.withResolvers<void>();
  const asked = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    await allowed;
    // `fetch` doesn't reject on a 404, so the failure shows only in the status, the type and the
    // body.
    const isThere = status === 200;
    const headers = { 'Content-Type': isThere ? 'audio/mpeg' : 'text/html' };
    return new Response(isThere ? 'azan' : '<h1>Not found</h1>', { status, headers });
  });
  return { asked, answer };
}

beforeEach(async () => {
  await files.remove(await editionPath('pelloran.mp3'));
  store.dispatch(setAlramTone({ ...store.getState().prefrences.customChannel, Subuh: 'azan' }));
  store.dispatch(setPrayerNotification(prayers.map(({ api }) => api)));
});
afterEach(() => jest.restoreAllMocks());

test('a recitation is fetched once, however often it is tapped, and then chosen', async () => {
  const { asked, answer } = host();
  // Neither tap is awaited, so the second one meets a running download and has to share it. The
  // choice after `answer` finds the file, which leaves one request for three choices.
  const taps = [chooseTone(subuh, 'pelloran'), chooseTone(subuh, 'pelloran')];
  expect(state().tone).toBe('azan');
  answer();
  await Promise.all(taps);
  await chooseTone(subuh, 'pelloran');
  expect(state().tone).toBe('pelloran');
  expect(asked).toHaveBeenCalledTimes(1);
  expect(asked).toHaveBeenCalledWith(
    expect.stringMatching(/\/prayers\/\/pelloran\.mp3$/),
    expect.objectContaining({ method: 'POST' }),
  );
});

test('a recitation that an earlier installation has locked up is fetched again, beside it', async () => {
  const { asked, answer } = host();
  answer();
  await chooseTone(subuh, 'pelloran');
  const locked = await editionFile('pelloran.mp3');
  // Only the first file becomes unreadable; for other paths, being there is enough.
  jest.spyOn(files, 'canRead').mockImplementation(async path => path !== locked && files.exists(path));
  expect(await editionFile('pelloran.mp3')).toBeUndefined();
  await chooseTone(subuh, 'pelloran');
  expect(await editionFile('pelloran.mp3')).toMatch(/\/pelloran \(1\)\.mp3$/);
  // The readable copy is found this time, so the count stays at two: the first download and the
  // one beside the locked file.
  await chooseTone(subuh, 'pelloran');
  expect(asked).toHaveBeenCalledTimes(2);
});

test('an error page never becomes a tone, and the user hears which one stays', async () => {
  const { answer } = host(404);
  answer();
  await chooseTone(subuh, 'pelloran');
  expect(state().tone).toBe('azan');
  expect(await editionFile('pelloran.mp3')).toBeUndefined();
  // The last call is the one to check, as the start of a download raises an alert too.
  expect(alert).toHaveBeenLastCalledWith('', expect.stringContaining('Subuh keeps the tone “Azan”'));
});

// Each choice is made after the request and before its answer. The second row matters because the
// store already holds `azan`: choosing it changes nothing there, yet it must still cancel the wish
// for the recitation.
test.each<[string, () => void, ReturnType<typeof state>]>([
  ['another tone', () => void chooseTone(subuh, 'silent'), { tone: 'silent', isOn: true }],
  ['the tone from before', () => void chooseTone(subuh, 'azan'), { tone: 'azan', isOn: true }],
  ['no alarm at all', () => silence(subuh), { tone: 'azan', isOn: false }],
])('a recitation that arrives late gives way to %s', async (_, choose, expected) => {
  const { answer } = host();
  const late = chooseTone(subuh, 'pelloran');
  choose();
  answer();
  await late;
  expect(state()).toEqual(expected);
  // The late file is kept, although it wasn't chosen.
  expect(await editionFile('pelloran.mp3')).toBeDefined();
});

test('a silenced prayer loses its alarms at once, and any tone brings it back', async () => {
  // A minute ahead, so that neither alarm falls due during the test.
  const at = new Date(Date.now() + 60_000);
  const alarm = { at, repeats: 'daily', title: '', message: '' } as const;
  await alarms.set({ ...alarm, id: 'a', tag: 'Fajr' });
  await alarms.set({ ...alarm, id: 'b', tag: 'Isha' });
  silence(subuh);
  // `silence` returns before the alarms are removed and offers no promise, so the test gives that
  // work a turn of the event loop.
  await new Promise(resolve => setTimeout(resolve));
  expect((await alarms.list()).map(({ tag }) => tag)).toEqual(['Isha']);
  // `none` is a tone like the others here: choosing it switches the alarm on.
  await chooseTone(subuh, 'none');
  expect(state()).toEqual({ tone: 'none', isOn: true });
  await alarms.removeAll();
});

test('a recitation whose file has gone gives way to the azan', async () => {
  // The store names a recitation that was never downloaded in this test, which is the same as a
  // lost file.
  store.dispatch(setAlramTone({ ...store.getState().prefrences.customChannel, Subuh: 'pelloran' }));
  await replaceLostTone(subuh);
  expect(state().tone).toBe('azan');
});
