/*
 * Measures how long the app takes from a touch on Scan to the text for a code held before the
 * camera, beside a minimal page that uses the same decoder. Both kinds of page come from `open`,
 * which installs the counters and serves the bare page under the app's own address. Afterwards one
 * app page visits the scanner ten times, and what is left then is compared with what was left
 * after the first visit.
 */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { codePicture, countCameras, hold } from '../e2e/film.ts';
import { press } from '../e2e/steps.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { countLeavings } from './visits.ts';

const RUNS = 7;
const VISITS = 10;
/** In milliseconds: the time that a quick finger rests on a button. */
const TOUCH = 80;

/** A code that the app answers by itself, so that no service's time is measured. */
const code = '{"key":1}';
const answer = 'This key is damaged';

/** A page with nothing but a camera and the same reader. */
const bare = `<!doctype html><button role="button">Scan</button><video muted playsinline></video><p></p>
<script type="module">
  const video = document.querySelector('video');
  document.querySelector('button').onclick = async () => {
    const reader = import('/bare/decode.js');
    video.srcObject = await navigator.mediaDevices.getUserMedia({ video: { width: { ideal: 1280 }, height: { ideal: 720 } } });
    await video.play();
    const { decodeQR } = await reader;
    const canvas = document.createElement('canvas');
    const context = canvas.getContext('2d', { willReadFrequently: true });
    const look = () => {
      const { videoWidth: width, videoHeight: height } = video;
      Object.assign(canvas, { width, height });
      context.drawImage(video, 0, 0);
      try {
        document.querySelector('p').textContent = decodeQR(context.getImageData(0, 0, width, height));
      } catch {
        requestAnimationFrame(look);
      }
    };
    look();
  };
</script>`;

/** Touches a button; the milliseconds from the end of the touch until the page shows a text. */
async function touchUntil(page: Page, text: string): Promise<number> {
  // Not awaited yet: the page has to be listening before the click below comes. The listener runs
  // in the capture phase, so the clock starts before the button's own handler does any work.
  const shown = page.evaluate(async text => {
    const start = await new Promise<number>(resolve => {
      const left = () => {
        document.removeEventListener('click', left, true);
        resolve(performance.now());
      };
      document.addEventListener('click', left, true);
    });
    // `textContent` also covers scripts within the body, so the text must not stand in the page's
    // own code. That is why the bare page does not contain the code it is to read.
    while (!document.body.textContent.includes(text)) await new Promise(resolve => requestAnimationFrame(resolve));
    return performance.now() - start;
  }, text);
  // The click event follows the release of the button, so the 80 ms of the touch are not measured.
  await page.getByRole('button', { name: 'Scan', exact: true }).first().click({ delay: TOUCH });
  return shown;
}

/** The time from opening the scanner until a visible code is read, and the memory after ten visits. */
export async function scan({ app, newPage }: Place): Promise<Figure[]> {
  await hold(codePicture(code));
  const address = `http://novaren.localhost:${app.port}`;
  // Resolved from this module, so the working directory does not matter.
  const reader = (file: string) => fileURLToPath(new URL(`../node_modules/qr/${file}`, import.meta.url));

  const open = async (path: string) => {
    const page = await newPage();
    // Init scripts run before the page's own, so the counters are in place when the app starts.
    await page.addInitScript(countLeavings);
    await page.addInitScript(countCameras);
    await page.route(`${address}/bare/**`, route => {
      // `/bare/decode.js` yields `decode.js`, which is read from the `qr` package, as are modules
      // that it imports from beside it. `/bare/` yields nothing and gets the HTML page.
      const file = /\w+\.js$/.exec(route.request().url())?.[0];
      const body = file ? readFileSync(reader(file), 'utf8') : bare;
      return route.fulfill({ body, contentType: file ? 'text/javascript' : 'text/html' });
    });
    await page.goto(address + path);
    return page;
  };
  const openApp = async () => {
    const page = await open('/');
    await press(page, 'Continue without logging in');
    await page.getByRole('button', { name: 'Scan', exact: true }).first().waitFor();
    await page.waitForTimeout(1500);
    return page;
  };

  const times = { app: [] as number[], bare: [] as number[] };
  // App and bare page take turns, so that a slow spell of the machine affects both. Each starts in
  // a new context, with nothing cached from the run before.
  for (let run = 0; run < RUNS; run += 1) {
    const page = await openApp();
    times.app.push(await touchUntil(page, answer));
    await page.context().close();
    const empty = await open('/bare/');
    times.bare.push(await touchUntil(empty, code));
    await empty.context().close();
  }

  const page = await openApp();
  // Calls a global function of the page by its name, such as `left()`, and turns its answer into a
  // number.
  const left = (what: string) => page.evaluate(`${what}()`).then(Number);
  const visit = async (on: Page) => {
    await touchUntil(on, answer);
    await press(on, 'Back');
    await on.waitForTimeout(500);
  };
  await visit(page);
  const afterOne = await left('left');
  // Starts at 1 because the visit before `afterOne` was the first: nine more make ten.
  for (let time = 1; time < VISITS; time += 1) await visit(page);
  // Cameras and frames are added to the value but not to the floor, so any that remain count in
  // full against the app.
  const [afterAll, cameras, frames] = [await left('left'), await left('cameras'), await left('frames')];
  return [
    {
      name: 'code read, beside a bare page',
      value: median(times.app),
      floor: median(times.bare),
      unit: 'ms',
      atMost: 1.5,
    },
    {
      name: 'left after ten scans, cameras and pages too',
      value: afterAll + cameras + frames,
      floor: afterOne,
      unit: '',
      atMost: 1,
    },
  ];
}
