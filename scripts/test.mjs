import { buildSite, install, needChromium, run, say } from './setUp.mjs';

install();
const CHROMIUM = needChromium();
for (const [what, script] of [
  ['Types, format and lint', 'check'],
  ['Rules, services and components', 'unit'],
]) {
  say(what);
  run('npm', ['run', '--silent', script]);
}
buildSite();
say('Journeys through the app in Chromium');
run('playwright', ['test'], { CHROMIUM });
