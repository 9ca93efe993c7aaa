import axe from 'axe-core';
import sharp from 'sharp';
import type { Page } from './journey.ts';

/** The least contrast that everybody can read; icons need less than texts. */
const ENOUGH = { text: 4.5, sign: 3 };

type Drawn = {
  says: string;
  isSign: boolean;
  /** Red, green, blue, and opacity. */
  ink: readonly number[];
  box: { x: number; y: number; width: number; height: number };
};

/** The visible texts, each with its colour. */
const textsInSight = (page: Page) =>
  page.evaluate(() => {
    const found: Drawn[] = [];
    const canvas = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
    const opacityOf = (element: Element | null): number =>
      element ? Number(getComputedStyle(element).opacity) * opacityOf(element.parentElement) : 1;
    /** Whether an element hides what is under it: it is opaque, or dims the page under a dialog. */
    const covers = (element: Element) => {
      // The dimming of the closed drawer stays in the page.
      if (opacityOf(element) === 0) return false;
      const alpha = Number(/^rgba\(.*, ([\d.]+)\)$/.exec(getComputedStyle(element).backgroundColor)?.[1] ?? 1);
      const { width, height } = element.getBoundingClientRect();
      return alpha === 1 || (alpha > 0 && width >= innerWidth && height > innerHeight / 2);
    };
    /** Whether an element lies under another page: covered pages stay drawn. */
    const isUnder = (element: Element, x: number, y: number) => {
      for (const each of document.elementsFromPoint(x, y)) {
        if (each.contains(element)) return false;
        if (covers(each) || each instanceof HTMLImageElement) return true;
      }
      return false;
    };
    const add = (says: string, element: Element, colour: string, boxes: Iterable<DOMRect>) => {
      const isDrawn = element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
      if (!canvas || !says || !isDrawn || element.closest('[aria-disabled="true"], :disabled')) return;
      canvas.clearRect(0, 0, 1, 1);
      canvas.fillStyle = colour;
      canvas.fillRect(0, 0, 1, 1);
      const [red = 0, green = 0, blue = 0, alpha = 0] = canvas.getImageData(0, 0, 1, 1).data;
      const ink = [red, green, blue, (alpha / 255) * opacityOf(element)];
      for (const { left, top, right, bottom } of boxes) {
        const [x, y] = [Math.max(0, Math.ceil(left)), Math.max(0, Math.ceil(top))];
        const [width, height] = [
          Math.floor(Math.min(innerWidth, right) - x),
          Math.floor(Math.min(innerHeight, bottom) - y),
        ];
        if (isUnder(element, x + width / 2, y + height / 2)) continue;
        const isSign = /^[\uE000-\uF8FF\u{F0000}-\u{FFFFD}]+$/u.test(says);
        if (width > 1 && height > 1) found.push({ says, isSign, ink, box: { x, y, width, height } });
      }
    };
    const everything = document.createElement('style');
    everything.textContent = '* { pointer-events: auto !important }';
    document.head.append(everything);
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const { currentNode: node } = texts;
      const range = document.createRange();
      range.selectNodeContents(node);
      const element = node.parentElement;
      if (element) add(node.nodeValue?.trim() ?? '', element, getComputedStyle(element).color, range.getClientRects());
    }
    for (const field of document.querySelectorAll<HTMLInputElement>('input, textarea')) {
      const part = field.value ? undefined : '::placeholder';
      add(field.value || field.placeholder, field, getComputedStyle(field, part).color, [
        field.getBoundingClientRect(),
      ]);
    }
    everything.remove();
    return found;
  });

/** Hides all texts, so that the pixels under them can be read. */
const noTexts =
  '*, *::placeholder { -webkit-text-fill-color: transparent !important; transition: none !important; caret-color: transparent !important }';

async function pixels(page: Page, style?: string) {
  const picture = await page.screenshot({ scale: 'css', animations: 'disabled', style });
  const { data, info } = await sharp(picture).removeAlpha().raw().toBuffer({ resolveWithObject: true });
  return { width: info.width, at: (x: number, y: number) => data.subarray(3 * (y * info.width + x)).subarray(0, 3) };
}

function luminance(colour: Iterable<number>) {
  const [red = 0, green = 0, blue = 0] = Array.from(colour, part => {
    const share = part / 255;
    return share > 0.04 ? ((share + 0.055) / 1.055) ** 2.4 : share / 12.92;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: Iterable<number>, other: Iterable<number>) {
  const [dark = 0, light = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** The contrast between a colour and the pixel at a place. */
export const contrastAt = async (page: Page, x: number, y: number, ink: Iterable<number>) =>
  contrast((await pixels(page)).at(x, y), ink);

/** The texts with too little contrast to the pixels under them: a picture, a gradient or a plain background. */
async function faintTexts(page: Page): Promise<string[]> {
  const texts = await textsInSight(page);
  const [whole, ground] = [await pixels(page), await pixels(page, noTexts)];
  return texts.flatMap(({ says, isSign, ink: [red = 0, green = 0, blue = 0, share = 1], box }) => {
    const found: number[] = [];
    for (let y = box.y; y < box.y + box.height; y += 1) {
      for (let x = box.x; x < box.x + box.width; x += 1) {
        const under = ground.at(x, y);
        // Pixels that are the same with and without the text don't belong to it: between its lines, or covered.
        if (whole.at(x, y).every((part, place) => Math.abs(part - (under[place] ?? 0)) < 12)) continue;
        found.push(
          contrast(
            [red, green, blue].map((part, place) => part * share + (under[place] ?? 0) * (1 - share)),
            under,
          ),
        );
      }
    }
    // A few pixels of a picture don't make a word hard to read.
    const worst = found.sort((a, b) => a - b)[Math.floor(found.length / 10)] ?? Infinity;
    const shown = isSign ? `U+${says.codePointAt(0)?.toString(16)}` : says.slice(0, 60);
    return worst < ENOUGH[isSign ? 'sign' : 'text'] - 0.05 ? [`${worst.toFixed(1)} : 1  ${shown}`] : [];
  });
}

/** Rules besides the usual ones for web pages, and those that don't fit an app. */
const rules = {
  'target-size': { enabled: true },
  'label-content-name-mismatch': { enabled: true },
  // Measured above, which also works on pictures.
  'color-contrast': { enabled: false },
  // An app's page has no sections to jump to.
  region: { enabled: false },
  'landmark-one-main': { enabled: false },
  'page-has-heading-one': { enabled: false },
};

/** In ms: until then, a page may still move in, and its pictures load. */
const REST = 15_000;

/** Everything that keeps people from reading a page, hearing it, or pressing its buttons, once the page is at rest. */
export async function hurdles(page: Page): Promise<string[]> {
  const end = Date.now() + REST;
  let found = await hurdlesNow(page);
  while (found.length > 0 && Date.now() < end) {
    await page.waitForTimeout(300);
    found = await hurdlesNow(page);
  }
  return found;
}

async function hurdlesNow(page: Page): Promise<string[]> {
  const faint = await faintTexts(page);
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate<axe.AxeResults>(`axe.run(document, ${JSON.stringify({ rules })})`);
  const found = violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`));
  // Inside a sentence, TalkBack can reach only links.
  const buttons = await page.locator('span[role="button"]').allInnerTexts();
  return [...faint, ...found, ...buttons.map(says => `A button within a sentence: ${says}`)];
}
