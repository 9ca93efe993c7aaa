/*
 * Opens and closes two kinds of film players again and again and compares what is left after ten
 * rounds with what is left after one. The first round loads code and fills caches that later ones
 * can use again, so only growth beyond it counts against the limits.
 */
import { press, signIn, webPage } from '../e2e/steps.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { heap } from './scrolling.ts';
import { countLeavings } from './visits.ts';

const VISITS = 10;

/**
 * The memory that is still in use after ten films were opened and closed: on their site's page, and as files of a chat.
 */
export async function films({ app, newPage }: Place): Promise<Figure[]> {
  const page = await newPage();
  // Added before `goto` so that it is in place when the page's own scripts start; `left()` comes
  // from it.
  await page.addInitScript(countLeavings);
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();

  const visit = async () => {
    await page.evaluate(() => window.device?.visit('PlayYouTubeTV', { name: 'Video', id: 'wide-kereta' }));
    await webPage(page).locator('video').waitFor();
    await page.waitForTimeout(500);
    await press(page, 'Back');
    await page.evaluate(() => window.device?.visit('PlayVideoScreen', { uri: '/service/files/wide-pawai.mp4' }));
    await page.locator('video').waitFor();
    await page.waitForTimeout(500);
    await press(page, 'Back');
    await page.waitForTimeout(300);
  };
  const measure = async () => ({
    memory: await heap(page),
    left: Number(await page.evaluate('left()')),
    players: await page.locator('iframe, video').count(),
  });

  await visit();
  const one = await measure();
  // Starts at one, since the first visit is already done.
  for (let time = 1; time < VISITS; time += 1) await visit();
  const all = await measure();
  // A leftover player makes the whole bench fail, because the figures below wouldn't name it.
  if (all.players > 0) throw new Error(`${all.players} players are left of the films`);
  return [
    { name: 'memory after ten films, beside one', value: all.memory, floor: one.memory, unit: 'MB', atMost: 1.1 },
    { name: 'timers and listeners after ten films', value: all.left, floor: one.left, unit: '', atMost: 1 },
  ];
}
