import type { Locator, Page } from '@playwright/test';

/** The time until people press the same place again, after they have seen what has appeared there. */
const HAND = { time: 450, way: 60 };

let isPatched = false;

/** Makes all pages press as slowly as people do: the app takes two quick taps on one place for a double tap. */
export function pressAsPeople(page: Page) {
  if (isPatched) return;
  isPatched = true;
  const locator: { click: Locator['click'] } = Object.getPrototypeOf(page.locator('body'));
  const { click } = locator;
  const last = new WeakMap<Page, { at: number; x: number; y: number }>();
  locator.click = async function (this: Locator, options) {
    // The place after scrolling, where it is really pressed. Playwright's trial press can't be used: the app would
    // count it as a tap.
    await this.scrollIntoViewIfNeeded(options).catch(() => undefined);
    const box = await this.boundingBox(options);
    const [x, y] = box ? [box.x + box.width / 2, box.y + box.height / 2] : [0, 0];
    const before = last.get(this.page());
    const rest = before ? before.at + HAND.time - Date.now() : 0;
    if (before && rest > 0 && Math.hypot(x - before.x, y - before.y) < HAND.way) {
      await new Promise(resolve => setTimeout(resolve, rest));
    }
    await click.call(this, options);
    last.set(this.page(), { at: Date.now(), x, y });
  };
}
