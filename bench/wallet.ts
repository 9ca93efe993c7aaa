/*
 * Times the opening of the wallet tab and of its history, and counts what repeated visits leave
 * behind. The tab is measured on a new phone in each run, next to the About page on that same
 * phone. The histories and the visits share one later phone, with the replies for the history made
 * up here.
 */
import type { Page } from '@playwright/test';
import { press } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { leavings, openAbout, phoneAtHome, pressUntil } from './visits.ts';

const RUNS = 7;

/**
 * Rows go back an hour each from the start of 2027, so they are sorted from new to old. Rows 0, 3,
 * 6 and so on are of type C, the others D.
 */
const activity = (_: unknown, number: number) => ({
  title: { id: `Transfer ke teman ${number}` },
  amount: 10_000 + number,
  type: number % 3 ? 'D' : 'C',
  date: new Date(Date.UTC(2027, 0, 1) - number * 3_600_000).toISOString(),
  transactionId: String(number),
});

/**
 * The wallet tab compared with a page that only shows texts, a long history with a short one, and ten visits with one.
 */
export async function wallet(place: Place): Promise<Figure[]> {
  const { control } = clientOf(() => place.app);

  const start = () => phoneAtHome(place, `http://novaren.localhost:${place.app.port}/`, 'Remaining Time');
  const openWallet = (page: Page) => pressUntil(page, 'tab', 'Wallet', '2.450.000');

  const tabs: number[] = [];
  const abouts: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    const page = await start();
    tabs.push(await openWallet(page));
    // openAbout starts from the menu of the home, so the wallet has to be left first.
    await page.getByRole('tab', { name: 'Home', exact: true }).click();
    abouts.push(await openAbout(page));
    await page.context().close();
  }

  const page = await start();
  await openWallet(page);
  await page.getByRole('tab', { name: 'History', exact: true }).click();
  // Integer keys are listed in ascending order, so each run takes 20 rows before 2000. The keys
  // come back as strings, hence the Number below.
  const times: Record<number, number[]> = { 20: [], 2000: [] };
  for (let run = 0; run < RUNS; run += 1) {
    for (const [rows, taken] of Object.entries(times)) {
      const mutasi = Array.from({ length: Number(rows) }, activity);
      // The reply serves a single request, so it is set again before each opening.
      await control('faults', { match: 'POST /wallet/checkActivities', times: 1, do: { reply: { mutasi } } });
      taken.push(await pressUntil(page, 'button', 'Transaction History', 'Transfer ke teman 0'));
      // pressUntil searches the whole body, so rows that stayed open would end the next
      // measurement at once.
      await press(page, 'Transaction History');
    }
  }

  // A round starts by going Home, so it can follow itself wherever the last one ended. Its eight
  // pauses alone take 2.4 seconds.
  const visit = async () => {
    for (const tab of ['Home', 'Wallet', 'Send', 'History']) {
      await page.getByRole('tab', { name: tab, exact: true }).click();
      await page.waitForTimeout(300);
    }
    for (const part of ['Received Requests', 'Received Requests', /^Lumi/, /^Rp/]) {
      await page.getByRole('button', { name: part }).first().click();
      await page.waitForTimeout(300);
    }
  };
  const left = await leavings(page, 'ten visits', visit);

  return [
    { name: 'wallet tab, beside the About page', value: median(tabs), floor: median(abouts), unit: 'ms', atMost: 1.5 },
    {
      name: 'history of 2,000 rows, beside 20',
      value: median(times[2000] ?? []),
      floor: median(times[20] ?? []),
      unit: 'ms',
      atMost: 1.5,
    },
    left,
  ];
}
