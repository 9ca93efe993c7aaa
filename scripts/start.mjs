import { buildSite, install, run, say } from './setUp.mjs';

install();
buildSite();
say('Starting the sandbox');
// Hides Node's warnings about the type of our modules, which don't concern people who start the app.
run('node', ['sandbox/main.ts'], { NODE_NO_WARNINGS: '1' });
