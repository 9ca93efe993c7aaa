import { spawn } from 'node:child_process';
import { test as base, expect, type Page } from '@playwright/test';
import type { LogEntry } from '../sandbox/requestLog.ts';
import { pressAsPeople } from './hand.ts';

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
  /** All requests to the services so far. */
  log: () => Promise<LogEntry[]>;
  control: Control;
};

/** Starts a sandbox in a process of its own, as users do. */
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

/** The factor by which the phone is slower than this machine. Tests that pass with it also pass on a busy machine. */
const SLOWNESS = Number(process.env.SLOWNESS ?? 1);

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
  /** Also pages that a journey opens itself are pressed as people do. */
  browser: [
    async ({ browser }, use) => {
      const page = await browser.newPage();
      pressAsPeople(page);
      await page.close();
      await use(browser);
    },
    { scope: 'worker' },
  ],
  page: async ({ page }, use) => {
    if (SLOWNESS > 1) {
      const phone = await page.context().newCDPSession(page);
      await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
    }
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
