/*
 * Checks how raw server answers become the day's times, the kept answers and the contents of the
 * home's sections, with fixtures in place of a server. Some tests read one answer, others pass
 * answers slot by slot into the kept array and read the contents back from it. The slots and the
 * kept answers belong together by index, so their orders must be changed together.
 */
import { prayerTimes } from '@/test/prayerTimes';
import { contentOf, hijriText, readPrayerDay, withAnswer } from './homeContent';
import type { Slot } from './homeSpec';

/**
 * The reader passes the timings record on whole, so a key that is no prayer, such as Midnight,
 * comes through as well.
 */
const timings = { ...prayerTimes, Midnight: '23:59' };

/**
 * An undefined in changes overwrites the time of that name, which makes a record incomplete. The
 * entry for zuhur has a header but no plate, and the reader drops such a pair.
 */
const times = (changes: object = {}, weekday = 'Sunday') => ({
  success: true,
  prayerTimings: {
    data: {
      timings: { ...timings, ...changes },
      date: {
        readable: '03 Jan 2027',
        gregorian: { weekday: { en: weekday } },
        hijri: { date: '25-07-1448', month: { en: 'Rajab' } },
      },
    },
  },
  backgroundBanner: { subuh: ['dawn.png', 'plate.png'], zuhur: ['noon.png'] },
});

/**
 * The null, the bare string and the empty address are to be left out without harm to their
 * neighbours.
 */
const content = {
  success: true,
  prayerPageIcons: [{ name: 'Zakat', icon: 'zakat.png' }, null, 'odd'],
  upperBannerUrls: ['one.png', ''],
  lowerBannerUrls: ['bank.png'],
  thought_of_the_day: 'Be kind.',
  videos: [{ description: 'Own video' }],
};

const place = { name: 'Jakarta', spot: ',' };
const read = (answer: unknown) => readPrayerDay({ answer, day: '2027-01-03', place });

test('a whole answer is read, and whatever is missing in it is empty', () => {
  expect(read(times())).toMatchObject({
    day: '2027-01-03',
    place,
    times: timings,
    date: 'Ahad, 03 Jan 2027',
    backgrounds: { Subuh: { header: 'dawn.png', plate: 'plate.png' } },
  });
  // An unknown weekday leaves its place empty, while the comma and the date stay.
  expect(read(times({}, 'Someday'))?.date).toBe(', 03 Jan 2027');
  // These slots name no videoList, so the videos come from the content itself. There is no news
  // slot either: its index is -1, the lookup gives undefined, and the news is an empty list.
  expect(contentOf(['content'], [content])).toEqual({
    icons: [{ name: 'Zakat', icon: 'zakat.png', url: '', fileUrl: '', details: [] }],
    upperBanners: ['one.png'],
    lowerBanners: ['bank.png'],
    thought: 'Be kind.',
    videos: [{ text: 'Own video', picture: '', item: { description: 'Own video' } }],
    news: [],
  });
});

const slots: Slot[] = ['times', 'content', 'news', 'shop', 'videoList'];
const news = { newsFeeds: { success: true, feeds: [{ caption: 'A story' }] } };
const videoList = { videos: [{ description: 'Listed' }] };

// One bad time is enough to refuse the whole record, so a day is never shown with gaps.
test.each([
  ['a refusal', { ...times(), success: false }],
  ['half a record', times({ Asr: undefined })],
  ['a time that is none', times({ Isha: '25:10' })],
  ['an error page', '<html>'],
  ['no answer', undefined],
])('%s brings no times', (_, answer) => expect(read(answer)).toBeUndefined());

test.each([[{ success: false }], ['<html>'], [undefined]])('%j leaves every section as it was', answer => {
  const kept = ['', content, news, '', videoList];
  for (const slot of slots) expect(withAnswer(slots, kept, slot, answer)).toEqual(kept);
});

test('only what the home draws is kept, in the order of its slots', () => {
  const answers = { shop: { success: true, token: 'SECRET' }, news, times: times(), videoList, content };
  const arrived = Object.entries(answers) as [Slot, unknown][];
  // The answers arrive in another order than the slots, starting from an empty array. After the
  // shop's answer the array holds five empty strings; the news then lands at index 2.
  const kept = arrived.reduce<unknown[]>((before, [slot, answer]) => withAnswer(slots, before, slot, answer), []);
  expect(kept).toEqual(['', content, news, '', videoList]);
});

test('videos of their own request count only beside a good content', () => {
  // With good content, the separate list wins over the content's "Own video". Without it, the list
  // stays hidden even though its answer is there.
  const titles = (page: unknown) => contentOf(slots, ['', page, '', '', videoList]).videos.map(video => video.text);
  expect(titles(content)).toEqual(['Listed']);
  expect(titles('')).toEqual([]);
});

test('the Hijri date in figures and in words', () => {
  const date = { date: '25-07-1448', month: 'Rajab' };
  expect(hijriText(date, false)).toBe('25-07-1448 H');
  expect(hijriText(date, true)).toBe('25 Rajab 1448 H');
  // Without a month name the middle figure takes its place: "25-07-1448" splits into 25, 07 and
  // 1448.
  expect(hijriText({ ...date, month: '' }, true)).toBe('25 07 1448 H');
});
