/*
 * Prepares Chromium and both builds, then runs the benchmark with the given arguments.
 */
import { buildEmptyApp, buildSite, install, needChromium, run } from './setUp.mjs';

install();
const CHROMIUM = needChromium();
buildSite();
buildEmptyApp();
run('node', ['bench/main.ts', ...process.argv.slice(2)], { CHROMIUM, NODE_NO_WARNINGS: '1' });
