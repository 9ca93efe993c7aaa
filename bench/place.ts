/*
 * Starts a sandbox and one Chromium, and returns both with a function that opens pages. A page
 * gets a browser context of its own, so it shares no cookies or storage with another.
 */
import { type Browser, chromium, type Page } from '@playwright/test';
import { cameraArgs } from '../e2e/film.ts';
import { pressAsPeople } from '../e2e/hand.ts';
import { type RunningSandbox, startSandbox } from '../sandbox/sandbox.ts';

/** The services of one bench, and its browser, in which each page is a new phone. */
export type Place = { app: RunningSandbox; browser: Browser; newPage: () => Promise<Page> };

export async function openPlace(): Promise<Place> {
  const app = await startSandbox();
  // An empty CHROMIUM still counts as set, because `??` falls back only on null or undefined.
  const executablePath = process.env.CHROMIUM ?? '/usr/bin/chromium';
  const browser = await chromium.launch({ executablePath, args: cameraArgs });
  const newPage = async () => {
    const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
    const page = await context.newPage();
    pressAsPeople(page);
    return page;
  };
  return { app, browser, newPage };
}
