import { spawn } from 'node:child_process';
import { test as base, expect, type Page } from '@playwright/test';

type LogEntry = {
  n: number;
  service: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
};

type RunningSandbox = Awaited<ReturnType<typeof startSandbox>>;

type Journey = {
  sandbox: RunningSandbox;
  /** The address of an edition. */
  address: (edition?: string, path?: string) => string;
  /** What the services were asked so far. */
  log: () => Promise<LogEntry[]>;
  /** A control call of the sandbox. */
  control: (
    what: 'faults' | 'users' | 'chat' | 'reset' | 'money' | 'orders' | 'products' | 'plans',
    body?: unknown,
  ) => Promise<void>;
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
