import { at, isRecord, list, text } from '@/api/read';
import type { Card } from '@/components/organism/CardStrip';
import { readNews } from '@/components/organism/news';
import { type Day, isClockTime } from '@/components/organism/prayer/days';
import type { DayTimes } from '@/components/organism/prayer/prayerClock';
import { prayers, type Times } from '@/components/organism/prayer/prayers';

/** A service that the edition offers on its home, as the server describes it. */
export type HomeIcon = {
  name: string;
  icon: string;
  url: string;
  fileUrl: string;
  /** Undefined where the record doesn't speak of it, which some homes tell apart from an empty text. */
  redirectTo?: string;
  /** What is behind the icon: further icons, or people. */
  details: unknown[];
};

/** A header picture and the plate for the countdown. */
type Background = { header: string; plate: string };

export type PrayerDay = DayTimes & {
  date: string;
  hijri: { date: string; month: string };
  backgrounds: Record<string, Background | undefined>;
};

export type HomeContent = {
  prayerDay?: PrayerDay;
  googleKey: string;
  icons: HomeIcon[];
  upperBanners: string[];
  lowerBanners: string[];
  thought: string;
  news: Card[];
  videos: Card[];
};

export const emptyContent: HomeContent = {
  googleKey: '',
  icons: [],
  upperBanners: [],
  lowerBanners: [],
  thought: '',
  news: [],
  videos: [],
};

const weekdays: Record<string, string> = {
  Monday: 'Senin',
  Tuesday: 'Selasa',
  Wednesday: 'Rabu',
  Thursday: 'Kamis',
  Friday: 'Jumat',
  Saturday: 'Sabtu',
  Sunday: 'Ahad',
};

const texts = (value: unknown) => list(value).map(text).filter(Boolean);
const succeeded = (answer: unknown) => at(answer, 'success') === true;

/** Whether there is a time for each of the seven prayers. */
const isWhole = (timings: unknown): timings is Times =>
  isRecord(timings) && prayers.every(({ api }) => isClockTime(timings[api]));

function readBackgrounds(banners: unknown): PrayerDay['backgrounds'] {
  const found = prayers.flatMap(({ name }) => {
    const [header, plate] = texts(at(banners, name.toLowerCase()));
    return header && plate ? [[name, { header, plate }] as const] : [];
  });
  return Object.fromEntries(found);
}

/** A day's times and dates; nothing from an answer that failed or is only half there. */
export function readPrayerDay(answer: unknown, day: Day): PrayerDay | undefined {
  const data = at(answer, 'prayerTimings', 'data');
  const times = at(data, 'timings');
  if (!succeeded(answer) || !isWhole(times)) return undefined;
  const weekday = text(at(data, 'date', 'gregorian', 'weekday', 'en'));
  return {
    day,
    times,
    date: `${weekdays[weekday] ?? ''}, ${text(at(data, 'date', 'readable'))}`,
    hijri: {
      date: text(at(data, 'date', 'hijri', 'date')),
      month: text(at(data, 'date', 'hijri', 'month', 'en')),
    },
    backgrounds: readBackgrounds(at(answer, 'backgroundBanner')),
  };
}

/** "23-07-1448 H"; with the month in words "23 Rajab 1448 H". */
export function hijriText({ date, month }: PrayerDay['hijri'], monthInWords: boolean): string {
  if (!monthInWords) return `${date} H`;
  const [day, number, year] = date.split('-');
  return `${day} ${month || number} ${year} H`;
}

export const readIcon = (icon: Record<string, unknown>): HomeIcon => ({
  name: text(icon.name),
  icon: text(icon.icon),
  url: text(icon.url),
  fileUrl: text(icon.fileUrl),
  ...(typeof icon.redirectTo === 'string' && { redirectTo: icon.redirectTo }),
  details: list(icon.details),
});

const videoCard = (item: Record<string, unknown>): Card => ({
  text: text(item.description),
  picture: text(item.thumbnail_url),
  item,
});

/** The answers of one load by what was asked; what wasn't asked is an empty text. */
export type Answers = Partial<Record<'times' | 'content' | 'keys' | 'news' | 'videoList', unknown>>;

/** What the home shows after these answers: a part that failed, or is missing in its answer, stays as it was. */
export function withAnswers(shown: HomeContent, answers: Answers, day: Day): HomeContent {
  const { times, content, keys, news } = answers;
  const videos = 'videoList' in answers ? answers.videoList : content;
  const read = <Item>(value: unknown, item: (value: unknown[]) => Item[], before: Item[]) =>
    Array.isArray(value) ? item(value) : before;
  return {
    ...shown,
    googleKey: text(at(keys, 'googleAPIKey')),
    ...(succeeded(content) && {
      icons: read(at(content, 'prayerPageIcons'), value => value.filter(isRecord).map(readIcon), shown.icons),
      upperBanners: read(at(content, 'upperBannerUrls'), texts, shown.upperBanners),
      lowerBanners: read(at(content, 'lowerBannerUrls'), value => value.map(text), shown.lowerBanners),
      thought: text(at(content, 'thought_of_the_day') ?? shown.thought),
      videos: read(at(videos, 'videos'), value => value.filter(isRecord).map(videoCard), shown.videos),
    }),
    news: readNews(news) ?? shown.news,
    prayerDay: readPrayerDay(times, day) ?? shown.prayerDay,
  };
}
