import type { Page } from '@playwright/test';
import { press, signIn } from '../e2e/steps.ts';
import type { Place } from './place.ts';

/** Presses something and tells after how many milliseconds the page shows a text. */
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

/** The floor of many pages: one that only shows texts, from the home. */
export async function openAbout(page: Page) {
  await press(page, 'Menu');
  await page.waitForTimeout(500);
  return pressUntil(page, 'menuitem', 'About', 'issued and run by OVRA');
}

/** Counts what a page could leave behind: repeating timers, and whoever listens to window and document. */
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

/** A phone whose user has come to their home. It fetches each page's code anew, as on the first visit after a start. */
export async function phoneAtHome({ newPage }: Place, address: string, home: string): Promise<Page> {
  const page = await newPage();
  await page.addInitScript(countLeavings);
  await page.goto(address);
  await signIn(page);
  await page.getByText(home).waitFor();
  await page.waitForTimeout(1500);
  return page;
}
