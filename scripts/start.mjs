import { buildSite, install, run, say } from './setUp.mjs';

install();
buildSite();
say('Starting the sandbox');
// Node remarks that our TypeScript doesn't say which kind of module it is; that is no news to whoever starts the app.
run('node', ['sandbox/main.ts'], { NODE_NO_WARNINGS: '1' });
