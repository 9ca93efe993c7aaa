import type { Locator, Page } from '@playwright/test';

/** How long people take to press the same spot again, after they have seen what came up there. */
const HAND = { time: 450, way: 60 };

let isPatched = false;

/** Lets all pages be pressed as people do: the app takes two quick taps on one spot for a single one. */
export function pressAsPeople(page: Page) {
  if (isPatched) return;
  isPatched = true;
  const locator: { click: Locator['click'] } = Object.getPrototypeOf(page.locator('body'));
  const { click } = locator;
  const last = new WeakMap<Page, { at: number; x: number; y: number }>();
  locator.click = async function (this: Locator, options) {
    // Where it is pressed, not where it comes from with its page. A press on trial would be a tap for the app too.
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
