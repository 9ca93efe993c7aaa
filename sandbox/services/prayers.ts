/*
 * Answers requests for prayer times and serves what surrounds them: banners, icons, videos, PDF
 * documents and azan recordings. The timings handler checks the place and the period, then leaves
 * the calculation to the prayer time functions and turns their errors into refusals. Sounds are
 * read from the app's own resources on each request, through two routes that share one function.
 */
import { readFile } from 'node:fs/promises';
import { number } from '../../src/api/read.ts';
import type { Call } from '../calls.ts';
import { pictureAt } from '../drawings.ts';
import { bannersOf, iconsOf, thoughtOfTheDay } from '../homeContent.ts';
import { topicAt } from '../pages/partners.ts';
import { pdf } from '../pdf.ts';
import { dayAt, prayerDay, prayerMonth } from '../prayerTimes.ts';
import type { Sandbox } from '../sandbox.ts';
import { videosOf } from './videos.ts';

/**
 * These names are the keys of the background table and also the file names of its pictures.
 */
const moments = ['imsak', 'subuh', 'sunrise', 'zuhur', 'asar', 'magrib', 'isya'] as const;

/** The picture behind the header, and the plate that the countdown stands on: a tall one at dusk and dawn. */
const backgrounds = (origin: string, variant: string) =>
  Object.fromEntries(
    moments.map(moment => [
      moment,
      [
        // One edition has dark signs on its header, so it always gets a bright sky.
        pictureAt(origin, `prayer/${variant === 'vodadada' ? 'zuhur' : moment}.webp`),
        moment === 'subuh' || moment === 'magrib'
          ? `${origin}/service/files/drawn/arch/f=auto.png`
          : pictureAt(origin, `prayer/${moment}_card.webp`),
      ],
    ]),
  );

function prayerTimings({ query, origin }: Call) {
  // NaN stands for a missing coordinate. It fails both comparisons below, which are negated as a
  // whole so that NaN is refused as well.
  const place = { latitude: number(query.latitude) ?? Number.NaN, longitude: number(query.longitude) ?? Number.NaN };
  // The calculation settings arrive as a query string inside one parameter. For a monthly request,
  // `month=3&year=2025` in it also names the month.
  const calculation = new URLSearchParams(query.params);
  const refuse = (message: string) => ({ success: false, message });
  if (!(Math.abs(place.latitude) <= 90 && Math.abs(place.longitude) <= 180)) return refuse('No such place');
  try {
    if (query.query === 'monthly') {
      const [month, year] = [number(calculation.get('month')), number(calculation.get('year'))];
      // Zero counts as missing here, for the month as for the year.
      if (!month || month > 12 || !year) return refuse('No such month');
      return { success: true, prayerTimings: { data: prayerMonth(place, { year, month }, calculation) } };
    }
    const seconds = number(query.timestamp);
    // Zero is a valid time, so only undefined is refused. Quotes are removed first, because the
    // value may arrive as `'daily'` with its quotes.
    if (seconds === undefined || query.query?.replaceAll("'", '') !== 'daily') return refuse('No such day');
    // The timestamp is in seconds, while a Date takes milliseconds. The place helps to decide
    // which day that moment belongs to.
    const day = dayAt(place, new Date(seconds * 1000));
    return {
      success: true,
      prayerTimings: { data: prayerDay(place, day, calculation) },
      backgroundBanner: backgrounds(origin, query.appName ?? ''),
    };
  } catch (error) {
    // A failed calculation is answered in the same form as invalid input, not thrown on.
    return refuse(error instanceof Error ? error.message : 'The times could not be computed');
  }
}

const sounds = new URL('../../src/resource/sounds/', import.meta.url);

/** An azan: the app's own copy, so that both sound the same. */
async function azan({ path }: Pick<Call, 'path'>): Promise<Response> {
  // Several slashes after `prayers` are accepted, but the name itself may hold only word
  // characters before `.mp3`; a further folder gives no match.
  const name = /^\/prayers\/+(\w+\.mp3)$/.exec(path)?.[1];
  // An unmatched name skips the reading, and a file that cannot be read becomes undefined, so both
  // end in the 404 below.
  const bytes = name && (await readFile(new URL(name, sounds)).catch(() => undefined));
  return bytes
    ? new Response(new Uint8Array(bytes), { headers: { 'Content-Type': 'audio/mpeg' } })
    : new Response('No such sound', { status: 404 });
}

/** Prayer times, and the other contents of the homes. */
export function prayers(sandbox: Sandbox) {
  sandbox.answer('social.getNovarenPryerTimings', prayerTimings);

  sandbox.answer('social.getNovarenVideos', ({ query, origin }) => ({
    success: true,
    videos: videosOf(origin).slice(0, 4),
    ...bannersOf(origin, query.appName ?? ''),
    prayerPageIcons: iconsOf(origin, query.appName ?? ''),
    thought_of_the_day: thoughtOfTheDay(),
  }));

  sandbox.answer('social.getPageDetails', ({ query, origin }) => ({
    success: true,
    pageDetails: {
      ...bannersOf(origin, query.appName ?? ''),
      prayerPageIcons: iconsOf(origin, query.appName ?? ''),
    },
  }));

  sandbox.route('files', 'POST', '/documents/:file', ({ params }) => {
    // The topic is looked up without its extension, so `name` and `name.pdf` give the same
    // document.
    const { title, text, facts } = topicAt((params.file ?? '').replace(/\.pdf$/, ''));
    // The empty entry puts a blank line between the text and the facts.
    const lines = [text, '', ...facts.map(([name, what]) => `${name}: ${what}`)];
    return new Response(pdf(title, lines), { headers: { 'Content-Type': 'application/pdf' } });
  });

  sandbox.route('files', 'POST', '/prayers/*', azan);
  // The preview plays this address directly, without downloading it first.
  sandbox.control('GET', '/service/files/prayers/*', ({ path }) => azan({ path: path.replace('/service/files', '') }));
}
