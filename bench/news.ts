import { press, signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { openAbout, pressUntil } from './visits.ts';

const RUNS = 7;
const title = 'Masjid Raya membuka perpustakaan anak';

/** The news list from its stored page, while the service is slow, compared with a page that only shows texts. */
export async function news({ app, newPage }: Place): Promise<Figure[]> {
  const { control } = clientOf(() => app);
  const page = await newPage();
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  const atHome = async () => {
    await page.getByRole('heading', { name: 'Latest news' }).waitFor();
    await page.waitForTimeout(1500);
  };
  await atHome();
  await pressUntil(page, 'button', 'View more', title);

  const lists: number[] = [];
  const abouts: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    // Each page's code is loaded anew, as on the first visit after a start.
    await page.reload();
    await atHome();
    await control('faults', { match: 'GET /newsFeed/getNewsFeed', times: 1, do: { delay: 2000 } });
    lists.push(await pressUntil(page, 'button', 'View more', title));
    await page.waitForTimeout(2500);
    await press(page, 'Back');
    abouts.push(await openAbout(page));
  }
  return [
    {
      name: 'news list with its stored page, beside About',
      value: median(lists),
      floor: median(abouts),
      unit: 'ms',
      atMost: 1.5,
    },
  ];
}
