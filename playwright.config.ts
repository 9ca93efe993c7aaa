import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';

/** Journeys through the built app, each with the sandbox in its first state. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  // Generous, since slow machines run them too: a journey that is stuck ends with what it waits for.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  // Every worker has a sandbox of its own, so that none resets another's state. It keeps most of a processor busy.
  workers: Number(process.env.E2E_WORKERS ?? Math.ceil(availableParallelism() * 0.75)),
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 1 : 0,
  reporter: [['list']],
  use: {
    viewport: { width: 412, height: 892 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-US',
    timezoneId: 'Asia/Jakarta',
    // The pages as they were, but no film of them: drawing one takes a fifth of the processors' time.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
  },
});
