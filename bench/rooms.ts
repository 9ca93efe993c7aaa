/*
 * Opens a long and a short chat room in turn on one page, and measures opening, sending,
 * scrolling, typing and memory. The floor is the short room, a bare page or an earlier state of
 * the same page. Order matters: findList must store the scrolling element in `window.list` before
 * ownFrames, springs and toTheFirst can move it. The bare page holds boxes until scrolling has
 * been measured, and then becomes a text field.
 */
import type { Page } from '@playwright/test';
import { openChat, press } from '../e2e/steps.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { drawnFrames, heap, medians, ownFrames, type Pair, plainBoxes, slowed, slowly, type Way } from './scrolling.ts';

const RUNS = 5;
const LONG = 'Pengajian Al-Hikmah';
const SHORT = 'Keluarga Besar Aminah';
/** The way of one run; all runs together scroll 100,000 points. */
const WAY: Way = { speed: -2500, time: 4 };

declare global {
  interface Window {
    /** The number of frames so far. */
    drawn?: number;
  }
}

/** Presses something; the milliseconds until a message with this text is visible. */
const pressUntilSeen = (page: Page, name: string, text: string) =>
  slowed(page, () =>
    page.evaluate(
      async ([name, text]) => {
        // `offsetParent` is null for an element that is not displayed, so hidden buttons are left
        // out.
        const buttons = () => [...document.querySelectorAll<HTMLElement>('button')].filter(each => each.offsetParent);
        const labelOf = (each: HTMLElement) => each.getAttribute('aria-label') ?? each.textContent;
        // A message counts once it lies wholly within the window; one that is drawn but scrolled
        // out of view does not.
        const isSeen = (each: HTMLElement) => {
          const { top, bottom } = each.getBoundingClientRect();
          return labelOf(each).includes(text) && top > 0 && bottom < window.innerHeight;
        };
        const start = performance.now();
        const wanted = buttons().filter(each => labelOf(each).includes(name));
        // An exact label wins over one that merely contains the name. If nothing matches, nothing
        // is clicked and the wait below ends with its error.
        (wanted.find(each => labelOf(each) === name) ?? wanted[0])?.click();
        // Looks once per frame, and only at buttons within `main`. A message with this text that
        // is already in view would end the wait at once, so callers need a text that the press
        // itself brings up.
        while (!buttons().some(each => each.closest('main') && isSeen(each))) {
          if (performance.now() - start > 20_000) throw new Error(`"${text}" never came`);
          await new Promise(requestAnimationFrame);
        }
        return performance.now() - start;
      },
      [name, text] as const,
    ),
  );

async function enter(page: Page, room: string, text: string) {
  const time = await pressUntilSeen(page, room, text);
  // Lets the room settle before the next step; the pause is not part of the returned time.
  await page.waitForTimeout(500);
  return time;
}

/** The time until a sent message is visible. */
async function sendTime(page: Page): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    // A new text for each run, so that the message of an earlier run cannot end the wait.
    const text = `Pesan ${Math.random()}`;
    await page.getByRole('textbox').fill(text);
    times.push(await pressUntilSeen(page, 'Send', text));
    await page.waitForTimeout(300);
  }
  return median(times);
}

/** Finds the list of messages, and returns the heights of those that are drawn. */
const findList = (page: Page) =>
  page.evaluate(() => {
    const rows = [...document.querySelectorAll('main button[aria-label]')];
    let list = rows[0]?.parentElement;
    // Climbs from the first message to the nearest ancestor that scrolls by `overflow-y: auto`.
    // Without one, `window.list` becomes undefined.
    while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
    window.list = list ?? undefined;
    return rows.map(row => row.getBoundingClientRect().height);
  });

/** Scrolls up until no more messages come. */
const toTheFirst = (page: Page) =>
  page.evaluate(async () => {
    const { list } = window;
    // `still` counts looks at an unchanged height, 100 ms apart, and starts again when the list
    // grows. About three seconds without growth therefore mean that the first message is reached.
    for (let height = 0, still = 0; list && still < 30; still += 1) {
      if (list.scrollHeight !== height) still = 0;
      height = list.scrollHeight;
      // The offset is negative because this list counts from its bottom, where it is 0, up to
      // values below zero. The browser stops at the farthest point, so a whole height is surely
      // enough.
      list.scrollTop = -height;
      await new Promise(resolve => setTimeout(resolve, 100));
    }
  });

/** Scrolls 100,000 points up, and counts the steps in which a row jumped up instead of moving down. */
const springs = (page: Page) =>
  page.evaluate(async () => {
    const { list } = window;
    if (!list) throw new Error('Nothing scrolls');
    let sprang = 0;
    for (let step = 0; step < 1000; step += 1) {
      // Follows the message in the middle of the 412 points wide screen, which changes from step
      // to step.
      const row = document.elementsFromPoint(206, 300).find(each => each.matches('main button[aria-label]'));
      const before = row?.getBoundingClientRect().top ?? 0;
      list.scrollBy(0, -100);
      // The changes of the first frame are visible in the second.
      for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
      // Scrolling up by 100 should move the row down, say from 250 to 350. A top below 249 would
      // count as a spring; one point is allowed for rounding. Rows that were removed meanwhile are
      // not judged.
      if (row?.isConnected && row.getBoundingClientRect().top < before - 1) sprang += 1;
    }
    return sprang;
  });

/** The time of typed letters and the frames meanwhile, in the chat's input field and in a bare one. */
async function typing(page: Page, bare: Page) {
  const frames = async (of: Page) => {
    // A page in the background gets no animation frames, so it must be in front before they are
    // counted.
    await of.bringToFront();
    await of.getByRole('textbox').focus();
    await of.evaluate(() => {
      const count = () => {
        window.drawn = (window.drawn ?? 0) + 1;
        requestAnimationFrame(count);
      };
      // The counter runs on for as long as the page lives. Starting it twice on one page would
      // count each frame double.
      count();
    });
    return slowed(of, async () => {
      const drawn = async () => (await of.evaluate(() => window.drawn)) ?? 0;
      const before = await drawn();
      const start = Date.now();
      for (let letter = 0; letter < 60; letter += 1) {
        await of.keyboard.press('a');
        await of.waitForTimeout(80);
      }
      // Divides by the time that really passed, since 60 letters with pauses of 80 ms take at
      // least 4.8 seconds, and longer on a slowed page.
      return ((await drawn()) - before) / ((Date.now() - start) / 1000);
    });
  };
  const floor = await frames(bare);
  return { value: await frames(page), floor };
}

/** A room of 10,000 messages, compared with one of ten, and with plain boxes. */
export async function rooms({ app, browser, newPage }: Place): Promise<Figure[]> {
  const page = await newPage();
  await openChat(page, `http://novaren.localhost:${app.port}`, '8110000111', LONG);
  await page
    .getByRole('button', { name: /, \d+:\d\d [AP]M$/ })
    .last()
    .waitFor();
  const back = () => press(page, 'Back');
  await back();
  // This time is thrown away: the visit only makes sure that both rooms were opened once before
  // memory and opening are measured.
  await enter(page, SHORT, 'kotak makan');
  await back();
  const afterOne = await heap(page);

  const opening: Pair[] = [];
  // Five runs with two rooms each make the ten visits after which memory is measured again.
  for (let run = 0; run < RUNS; run += 1) {
    const floor = await enter(page, SHORT, 'kotak makan');
    await back();
    opening.push({ floor, value: await enter(page, LONG, ', ') });
    await back();
  }
  const afterAll = await heap(page);

  await enter(page, SHORT, 'kotak makan');
  const fresh = await sendTime(page);
  await back();
  await enter(page, LONG, ', ');
  // Moves the pointer away: phones have none that hovers over the list.
  await page.mouse.move(-9, -9);
  const bare = await plainBoxes(page, await findList(page), 12_000);
  // The way leads upwards, so the boxes must start at their end; from the top they could not move.
  await bare.evaluate(() => window.list?.scrollTo(0, window.list.scrollHeight));
  const drawn: Pair[] = [];
  const own: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    drawn.push({ floor: await drawnFrames(browser, bare, WAY), value: await drawnFrames(browser, page, WAY) });
    own.push({ floor: await ownFrames(bare, WAY), value: await ownFrames(page, WAY) });
  }
  const sprang = await springs(page);
  // Replaces the boxes, so this has to follow the last scrolling measurement.
  await bare.setContent('<textarea></textarea>');
  const typed = await typing(page, bare);
  await page.bringToFront();
  // Loads the whole room first, so that the next messages are sent with all earlier ones already
  // fetched.
  await toTheFirst(page);
  const sent = await sendTime(page);

  return [
    {
      name: `opening 10,000 messages beside 10${slowly}`,
      ...medians(opening),
      unit: 'ms',
      atMost: 1.2,
    },
    { name: `sending after all were seen, beside a fresh room`, value: sent, floor: fresh, unit: 'ms', atMost: 1.5 },
    { name: `going 100,000 points back${slowly}`, ...medians(drawn), unit: 'frames/s', atLeast: 0.95 },
    { name: `and answering a touch meanwhile${slowly}`, ...medians(own), unit: 'frames/s', atLeast: 0.95 },
    { name: 'and springing back meanwhile', value: sprang, unit: 'times', atMost: 0 },
    { name: `typing${slowly}`, ...typed, unit: 'frames/s', atLeast: 0.95 },
    { name: 'memory after ten rooms beside one', value: afterAll, floor: afterOne, unit: 'MB', atMost: 1.1 },
  ];
}
