import { install, needChromium, run, say } from './setUp.mjs';

install();
// Without it the longest part can't run, and that is better known at once.
needChromium();
for (const [what, script] of [
  ['Types, format and lint', 'check'],
  ['Rules, services and components', 'unit'],
]) {
  say(what);
  run('npm', ['run', '--silent', script]);
}
for (const script of ['phones', 'e2e']) run('npm', ['run', '--silent', script]);
