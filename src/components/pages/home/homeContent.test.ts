import { prayerTimes } from '@/test/prayerTimes';
import { emptyContent, hijriText, readPrayerDay, withAnswers } from './homeContent';

const timings = { ...prayerTimes, Midnight: '23:59' };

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

const content = {
  success: true,
  prayerPageIcons: [{ name: 'Zakat', icon: 'zakat.png' }, null, 'odd'],
  upperBannerUrls: ['one.png', ''],
  lowerBannerUrls: ['bank.png'],
  thought_of_the_day: 'Be kind.',
  videos: [{ description: 'Own video' }],
};

test('a whole answer is read, and whatever is missing in it is empty', () => {
  expect(readPrayerDay(times(), '2027-01-03')).toMatchObject({
    day: '2027-01-03',
    times: timings,
    date: 'Ahad, 03 Jan 2027',
    backgrounds: { Subuh: { header: 'dawn.png', plate: 'plate.png' } },
  });
  expect(readPrayerDay(times({}, 'Someday'), '2027-01-03')?.date).toBe(', 03 Jan 2027');
  expect(withAnswers(emptyContent, { content }, '2027-01-03')).toMatchObject({
    icons: [{ name: 'Zakat', url: '', fileUrl: '', details: [] }],
    upperBanners: ['one.png'],
    thought: 'Be kind.',
    videos: [{ text: 'Own video', picture: '' }],
  });
});

test.each([
  ['a refusal', { ...times(), success: false }],
  ['half a record', times({ Asr: undefined })],
  ['a time that is none', times({ Isha: '25:10' })],
  ['an error page', '<html>'],
  ['nothing', null],
])('%s leaves the good times and contents', (_, answer) => {
  const shown = withAnswers(emptyContent, { times: times(), content }, '2027-01-03');
  const next = withAnswers(shown, { times: answer, content: answer, news: answer }, '2027-01-04');
  expect(next).toEqual({ ...shown, googleKey: '' });
});

test('videos of their own request count only beside a good content', () => {
  const videoList = { videos: [{ description: 'Listed' }] };
  const good = withAnswers(emptyContent, { content, videoList }, '2027-01-03');
  expect(good.videos.map(({ text }) => text)).toEqual(['Listed']);
  const refused = withAnswers(emptyContent, { content: { success: false }, videoList }, '2027-01-03');
  expect(refused.videos).toEqual([]);
});

test('the Hijri date in figures and in words', () => {
  const date = { date: '25-07-1448', month: 'Rajab' };
  expect(hijriText(date, false)).toBe('25-07-1448 H');
  expect(hijriText(date, true)).toBe('25 Rajab 1448 H');
  expect(hijriText({ ...date, month: '' }, true)).toBe('25 07 1448 H');
});
