import type { Page } from '@playwright/test';
import { signIn, visit } from '../e2e/steps.ts';
import type { RunningSandbox } from '../sandbox/sandbox.ts';
import { clientOf } from '../sandbox/testClient.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { medians, type Pair } from './scrolling.ts';

const RUNS = 5;

type Goods = {
  _id: string;
  title: string;
  original_price: number;
  shopId: string;
  mallName?: string;
  productsFrom: string;
  variants: object[];
};

async function goodsOf(app: RunningSandbox): Promise<Goods[]> {
  const all: Goods[] = await (await fetch(`${app.url}/sandbox/products`)).json();
  return all.filter(({ productsFrom, variants }) => productsFrom === 'mall' && variants.length === 0);
}

/** Both titles are equal except for the last letter, so a search without it finds both. */
const sought = 'Qwertyuiop Asdfghjkl';
const other = 'Qwertyuiop Asdfghjkm';

/** Looks at every frame, since Playwright looks less and less often when it waits for something to disappear. */
const untilListed = (page: Page) =>
  page.evaluate(
    async ([sought, other]) => {
      const shows = (title: string) => document.body.textContent.includes(title);
      while (!shows(sought) || shows(other)) await new Promise(resolve => requestAnimationFrame(resolve));
    },
    [sought, other] as const,
  );

/** The time to find products for a text that was typed without a pause, compared with a single request for them. */
async function searching(app: RunningSandbox, page: Page): Promise<Figure[]> {
  const { control } = clientOf(() => app);
  const [one, two] = await goodsOf(app);
  await control('products', { _id: one?._id, title: sought, mallName: '', category: 'Makanan' });
  await control('products', { _id: two?._id, title: other, mallName: '', category: 'Makanan' });
  await control('faults', { match: 'POST /product/list', times: 25 * RUNS, do: { delay: 1000 } });
  await visit(page, 'ProductSearch', { from: 'mall' });
  const field = page.getByLabel('Search for Products, Brands and More');

  const runs: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    await field.fill('');
    // As fast as people can type.
    await field.pressSequentially(sought.slice(0, -1), { delay: 40 });
    const typed = performance.now();
    await field.press(sought.slice(-1));
    await untilListed(page);
    const value = performance.now() - typed;

    await field.fill('');
    const answered = page.waitForResponse(response => response.url().endsWith('/product/list'));
    const asked = performance.now();
    await field.fill(sought);
    await answered;
    runs.push({ value, floor: performance.now() - asked });
  }
  return [{ name: 'products for the last of 20 quick letters', ...medians(runs), unit: 'ms', atMost: 1.3 }];
}

/** Searching for goods by name. */
export async function goods({ app, newPage }: Place): Promise<Figure[]> {
  const page = await newPage();
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  const figures = await searching(app, page);
  return figures;
}
