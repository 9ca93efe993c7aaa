import { install, needChromium, run, say } from './setUp.mjs';

install();
// Checked first: without a browser the longest part can't run.
needChromium();
for (const [what, script] of [
  ['Types, format and lint', 'check'],
  ['Rules, services and components', 'unit'],
]) {
  say(what);
  run('npm', ['run', '--silent', script]);
}
for (const script of ['phones', 'e2e']) run('npm', ['run', '--silent', script]);
