import { at, isRecord, list, text } from '@/api/read';
import type { Card } from '@/components/organism/CardStrip';
import { readNews } from '@/components/organism/news';
import { isClockTime } from '@/components/organism/prayer/days';
import type { DayTimes } from '@/components/organism/prayer/prayerClock';
import { prayers, type Times } from '@/components/organism/prayer/prayers';
import type { LastPrayerTimes, PrayerPlace } from '@/store/user';
import type { Slot } from './homeSpec';

/** A service on the edition's home, as the server describes it. */
export type HomeIcon = {
  name: string;
  icon: string;
  url: string;
  fileUrl: string;
  /** `undefined` where the record has no such field: some homes treat that differently from an empty text. */
  redirectTo?: string;
  /** The entries behind the icon: more icons, or people. */
  details: unknown[];
};

/** A header picture and the plate for the countdown. */
type Background = { header: string; plate: string };

export type PrayerDay = DayTimes & {
  place: PrayerPlace;
  date: string;
  hijri: { date: string; month: string };
  backgrounds: Record<string, Background | undefined>;
};

export type HomeContent = {
  icons: HomeIcon[];
  upperBanners: string[];
  lowerBanners: string[];
  thought: string;
  news: Card[];
  videos: Card[];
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
const records = (value: unknown) => list(value).filter(isRecord);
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

/** The times and dates of a day at a place; `undefined` for an answer that failed or is incomplete. */
export function readPrayerDay({ answer, day, place }: LastPrayerTimes): PrayerDay | undefined {
  const data = at(answer, 'prayerTimings', 'data');
  const times = at(data, 'timings');
  if (!succeeded(answer) || !isWhole(times)) return undefined;
  const weekday = text(at(data, 'date', 'gregorian', 'weekday', 'en'));
  return {
    day,
    place,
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

/** The answers from which sections are drawn, each with its check for a usable answer. */
const drawn: Partial<Record<Slot, (answer: unknown) => boolean>> = {
  content: succeeded,
  news: answer => readNews(answer) !== undefined,
  videoList: answer => Array.isArray(at(answer, 'videos')),
};

/**
 * The stored answers after a new one, in the order of the home's slots. An unusable answer doesn't replace the former
 * one. Answers that no section needs, such as the user's shop, aren't stored.
 */
export const withAnswer = (slots: readonly Slot[], kept: readonly unknown[], asked: Slot, answer: unknown): unknown[] =>
  slots.map((slot, index) => {
    const isGood = drawn[slot];
    if (!isGood) return '';
    return slot === asked && isGood(answer) ? answer : (kept[index] ?? '');
  });

/** The contents of the sections below the times, from the stored answers. */
export function contentOf(slots: readonly Slot[], kept: readonly unknown[]): HomeContent {
  const answerTo = (slot: Slot) => kept[slots.indexOf(slot)];
  const page = answerTo('content');
  const videos = slots.includes('videoList') ? answerTo('videoList') : page;
  return {
    icons: records(at(page, 'prayerPageIcons')).map(readIcon),
    upperBanners: texts(at(page, 'upperBannerUrls')),
    lowerBanners: list(at(page, 'lowerBannerUrls')).map(text),
    thought: text(at(page, 'thought_of_the_day')),
    // Videos from a request of their own show only together with the page's other content.
    videos: succeeded(page) ? records(at(videos, 'videos')).map(videoCard) : [],
    news: readNews(answerTo('news')) ?? [],
  };
}
