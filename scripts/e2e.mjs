// Runs journeys through the current app: npm run e2e -- e2e/chat.spec.ts
import { buildSite, install, needChromium, run, say } from './setUp.mjs';

install();
const CHROMIUM = needChromium();
buildSite();
say('Journeys through the app in Chromium');
run('playwright', ['test', ...process.argv.slice(2)], { CHROMIUM });
