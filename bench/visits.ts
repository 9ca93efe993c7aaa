import type { Page } from '@playwright/test';
import { press, signIn } from '../e2e/steps.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';

const VISITS = 10;

/** Presses something; the milliseconds until the page shows a text. */
export const pressUntil = (page: Page, role: string, name: string, text: string) =>
  page.evaluate(
    async ([role, name, text]) => {
      const all = [...document.querySelectorAll<HTMLElement>(`[role="${role}"]`)];
      const wanted = all.find(each => (each.getAttribute('aria-label') ?? each.textContent).startsWith(name));
      if (!wanted) throw new Error(`No ${role} "${name}"`);
      const shows = () => document.body.textContent.includes(text);
      const start = performance.now();
      wanted.click();
      while (!shows()) await new Promise(resolve => requestAnimationFrame(resolve));
      return performance.now() - start;
    },
    [role, name, text] as const,
  );

/** Opens a page that only shows texts from the home, with which many pages are compared. */
export async function openAbout(page: Page) {
  await press(page, 'Menu');
  await page.waitForTimeout(500);
  return pressUntil(page, 'menuitem', 'About', 'issued and run by OVRA');
}

/** Counts things that a page could leave behind: repeating timers, and listeners of window and document. */
export function countLeavings() {
  const left = { timers: new Set<unknown>(), listeners: 0 };
  const { setInterval, clearInterval } = window;
  Object.assign(window, {
    left: () => left.timers.size + left.listeners,
    setInterval: (...args: Parameters<typeof setInterval>) => {
      const timer = setInterval(...args);
      left.timers.add(timer);
      return timer;
    },
    clearInterval: (timer: number) => {
      left.timers.delete(timer);
      clearInterval(timer);
    },
  });
  for (const target of [window, document]) {
    const { addEventListener, removeEventListener } = target;
    Object.assign(target, {
      addEventListener(...args: Parameters<typeof addEventListener>) {
        left.listeners += 1;
        addEventListener.apply(target, args);
      },
      removeEventListener(...args: Parameters<typeof removeEventListener>) {
        left.listeners -= 1;
        removeEventListener.apply(target, args);
      },
    });
  }
}

/** A phone whose user is at their home. It loads each page's code again, as on the first visit after a start. */
export async function phoneAtHome({ newPage }: Place, address: string, home: string): Promise<Page> {
  const page = await newPage();
  await page.addInitScript(countLeavings);
  await page.goto(address);
  await signIn(page);
  await page.getByText(home).waitFor();
  await page.waitForTimeout(1500);
  return page;
}

/** The timers and listeners that are left after ten visits, compared with one. */
export async function leavings(page: Page, name: string, visit: () => Promise<unknown>): Promise<Figure> {
  const left = () => page.evaluate('left()').then(Number);
  await visit();
  const floor = await left();
  for (let time = 1; time < VISITS; time += 1) await visit();
  return { name: `timers and listeners after ${name}`, value: await left(), floor, unit: '', atMost: 1 };
}
