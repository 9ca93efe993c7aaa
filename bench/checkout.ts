/*
 * Drives the shop in a browser and sets each figure beside a lesser case from the same run. It
 * times "+" in a basket of two items, then slows the network and opens the payment page ten times,
 * and at last fills the same basket up to a hundred items and times "+" again. One page and one
 * basket serve all steps, so the small basket has to come first. What the visits leave behind is
 * counted after the first and after the last, which keeps the cost of a first opening out of the
 * comparison.
 */
import type { Page } from '@playwright/test';
import { press, signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { countLeavings } from './visits.ts';

const BUDI = '8110000222';
const RUNS = 7;
const VISITS = 10;
/** In milliseconds: the time of an answer on a phone's line. */
const LATENCY = 300;

type Goods = { _id: string; shopId: string; original_price: number; variants: unknown[] } & Record<string, unknown>;

/** Presses "+" on the first item; the milliseconds until its number has changed. */
const addOne = (page: Page) =>
  page.evaluate(async () => {
    const plus = document.querySelector<HTMLElement>('[role="button"][aria-label="+"]');
    const number = plus?.previousElementSibling;
    // Read before the click, because the loop below ends at the first text that differs from it.
    // It looks once per frame, so the result is no finer than a frame.
    const before = number?.textContent;
    const start = performance.now();
    plus?.click();
    while (number?.textContent === before) await new Promise(resolve => requestAnimationFrame(resolve));
    return performance.now() - start;
  });

/** The milliseconds until the payment page can be used, and those of its slowest answer. */
const payPage = (page: Page) =>
  page.evaluate(async () => {
    // Only the requests with these names count, so pictures and other traffic can't pass for the
    // slowest answer.
    const asked = /getCart|adminFees|checkBalance|hideAndShowKeys/;
    while (!document.body.textContent.includes('Balance: Rp'))
      await new Promise(resolve => requestAnimationFrame(resolve));
    const ready = performance.now();
    const calls = performance.getEntriesByType('resource').filter(({ name }) => asked.test(name));
    // The clock starts with the first of these requests, not with the press. If they start at 100
    // and 120 and take 310 and 400, and the page is ready at 560, then `ready` is 460 and
    // `slowest` is 400: 1.15 times the floor, within the limit of 1.3.
    const start = Math.min(...calls.map(({ startTime }) => startTime));
    return { ready: ready - start, slowest: Math.max(...calls.map(({ duration }) => duration)) };
  });

/**
 * The payment page compared with its slowest answer, a full basket with a small one, and the memory after ten
 * checkouts.
 */
export async function checkout({ app, newPage }: Place): Promise<Figure[]> {
  const phone = clientOf(() => app);
  const { market } = await phone.signIn(BUDI);
  await phone.control('products', { count: 400 });
  const products: Goods[] = await (await fetch(`${app.url}/sandbox/products`)).json();
  const goods = products.filter(
    ({ productsFrom, variants, isSoldOut, isRemoved, sellToMerchant, expiryDate }) =>
      productsFrom === 'mall' && !variants.length && !isSoldOut && !isRemoved && !sellToMerchant && !expiryDate,
  );
  // Adds the goods one after another, each with a quantity of one, through the service and not
  // through the page. The basket has to be opened afterwards to show them.
  const fill = async (some: readonly Goods[]) => {
    for (const { _id: productId, shopId, original_price: price } of some) {
      await phone.control('products', { _id: productId, quantity: 1000 });
      await phone.ask('POST', '/service/market/cart/addToCart', { productId, shopId, price, quantity: 1 }, market);
    }
  };

  const page = await newPage();
  // Has to be added before `goto`, so that it runs ahead of the page's own scripts; `left()` below
  // relies on it.
  await page.addInitScript(countLeavings);
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page, BUDI);
  await page.getByText('Remaining Time').waitFor();
  const openBasket = async (items: number) => {
    await page.evaluate("device.visit('MyBasket', { from: 'mall' })");
    await page.getByText(`Subtotal (${items} items)`).waitFor();
    await page.waitForTimeout(1000);
  };
  const additions = async () => {
    const times: number[] = [];
    for (let run = 0; run < RUNS; run += 1) {
      times.push(await addOne(page));
      // Lets the work that follows one press end before the next is timed.
      await page.waitForTimeout(300);
    }
    return median(times);
  };

  await fill(goods.slice(0, 2));
  await openBasket(2);
  const small = await additions();

  await press(page, 'Go to payment');
  await page.getByRole('button', { name: /Add shipping address/ }).click();
  await page.getByRole('radio').first().click();
  await press(page, 'Select this address');
  const network = await page.context().newCDPSession(page);
  // Here -1 means no limit on throughput, so only the latency is added to requests. It holds for
  // as long as this session is attached.
  await network.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: LATENCY,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });
  // Embedded frames are added to the count, so one that outlives its page shows up too.
  const left = () => page.evaluate('left() + frames.length').then(Number);
  const payPages: { ready: number; slowest: number }[] = [];
  // Starts on the page with the couriers and ends, two steps back, on the one before it. That is
  // why the loop below presses "Go to payment" ahead of each further visit, while the first visit
  // finds the page already open.
  const visit = async () => {
    await page
      .getByRole('button', { name: /^Courier's Services/ })
      .first()
      .waitFor();
    // Without this, `payPage` would also find the requests of earlier visits and count from the
    // oldest of them.
    await page.evaluate(() => performance.clearResourceTimings());
    await press(page, 'Go to payment');
    payPages.push(await payPage(page));
    await page.evaluate('device.back()');
    await page.waitForTimeout(300);
    await page.evaluate('device.back()');
    await page.waitForTimeout(1000);
  };
  await visit();
  const afterOne = await left();
  for (let time = 1; time < VISITS; time += 1) {
    await press(page, 'Go to payment');
    await visit();
  }
  const afterAll = await left();
  // Ends the added latency, so the full basket is timed on the same fast line as the small one.
  await network.detach();
  await page.evaluate('device.back()');

  // Goods 2 to 99 join the two that are already there, which makes the hundred that `openBasket`
  // waits for.
  await fill(goods.slice(2, 100));
  await openBasket(100);
  const full = await additions();

  return [
    {
      name: 'the payment page, beside its slowest answer',
      value: median(payPages.map(({ ready }) => ready)),
      floor: median(payPages.map(({ slowest }) => slowest)),
      unit: 'ms',
      atMost: 1.3,
    },
    { name: '"+" in a basket of 100 items, beside one of 2', value: full, floor: small, unit: 'ms', atMost: 1.5 },
    { name: 'timers, listeners and frames after ten checkouts', value: afterAll, floor: afterOne, unit: '', atMost: 1 },
  ];
}
