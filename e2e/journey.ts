import { spawn } from 'node:child_process';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { LogEntry } from '../sandbox/requestLog.ts';

type RunningSandbox = Awaited<ReturnType<typeof startSandbox>>;

/** A control call of the sandbox. */
export type Control = (
  what: 'faults' | 'users' | 'chat' | 'reset' | 'money' | 'orders' | 'products' | 'plans',
  body?: unknown,
) => Promise<void>;

type Journey = {
  sandbox: RunningSandbox;
  /** The address of an edition. */
  address: (edition?: string, path?: string) => string;
  /** What the services were asked so far. */
  log: () => Promise<LogEntry[]>;
  control: Control;
};

/** A sandbox of its own process, as users start it. */
async function startSandbox() {
  const server = spawn(process.execPath, ['--no-warnings', 'sandbox/main.ts'], { env: { ...process.env, PORT: '0' } });
  server.stderr.pipe(process.stderr);
  let said = '';
  for await (const chunk of server.stdout) {
    said += chunk;
    const port = /localhost:(\d+)/.exec(said)?.[1];
    if (port) return { url: `http://127.0.0.1:${port}`, port, close: () => server.kill() };
  }
  throw new Error(`The sandbox did not start: ${said}`);
}

/** How long people take to press the same spot again, after they have seen what came up there. */
const HAND = { time: 450, way: 60 };

/** Lets journeys press as people do: the app takes two quick taps on one spot for a single one. */
function pressAsPeople(page: Page) {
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

let isPatched = false;

/** A journey starts with the sandbox in its first state and an empty phone. */
export const test = base.extend<Journey, { ownSandbox: RunningSandbox }>({
  ownSandbox: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the first argument's pattern
    async ({}, use) => {
      const sandbox = await startSandbox();
      await use(sandbox);
      sandbox.close();
    },
    { scope: 'worker' },
  ],
  page: async ({ page }, use) => {
    if (!isPatched) pressAsPeople(page);
    isPatched = true;
    await use(page);
  },
  sandbox: async ({ ownSandbox }, use) => {
    await fetch(`${ownSandbox.url}/sandbox/reset`, { method: 'POST' });
    await use(ownSandbox);
  },
  address: async ({ sandbox }, use) => {
    await use((edition = 'novaren', path = '/') => `http://${edition}.localhost:${sandbox.port}${path}`);
  },
  log: async ({ sandbox }, use) => {
    await use(async () => (await fetch(`${sandbox.url}/sandbox/log`)).json() as Promise<LogEntry[]>);
  },
  control: async ({ sandbox }, use) => {
    await use(async (what, body = {}) => {
      const headers = { 'Content-Type': 'application/json' };
      const { ok } = await fetch(`${sandbox.url}/sandbox/${what}`, {
        method: 'POST',
        headers,
        body: JSON.stringify(body),
      });
      expect(ok).toBe(true);
    });
  },
});

export { expect, type Page };
