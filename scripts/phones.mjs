// Runs journeys through the app's bundles for phones: npm run phones -- phone/messages.spec.ts
import { buildPhoneApps, install, run, say } from './setUp.mjs';

install();
buildPhoneApps();
say('Journeys through the app on simulated phones');
run('playwright', ['test', '--config', 'phone', ...process.argv.slice(2)]);
