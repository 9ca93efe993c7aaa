import { buildSite, install, run, say } from './setUp.mjs';

install();
buildSite();
say('Starting the sandbox');
run('node', ['sandbox/main.ts']);
