import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import type { Options } from './journey.ts';

/** Each journey runs on an Android phone and on an iPhone. */
export default defineConfig<Options>({
  testDir: '.',
  testMatch: '*.spec.ts',
  outputDir: '../test-results',
  timeout: 120_000,
  workers: Number(process.env.E2E_WORKERS ?? availableParallelism()),
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 1 : 0,
  reporter: [['list']],
  projects: [
    { name: 'Android', use: { os: 'android' } },
    { name: 'iPhone', use: { os: 'ios' } },
  ],
});
