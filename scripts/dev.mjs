// The app with live reload: Metro rebuilds it at each change, the sandbox serves it with everything it talks to.
import { spawn } from 'node:child_process';
import { env, install, root, say } from './setUp.mjs';

install();
const metroPort = process.env.METRO_PORT ?? '8081';
say('Starting Metro and the sandbox; Ctrl+C ends both');
// The browser brings its own debugger; without this setting Expo downloads one.
const own = { NODE_NO_WARNINGS: '1', EXPO_UNSTABLE_HEADLESS: '1' };
const options = { cwd: root, env: { ...env, ...own }, stdio: 'inherit' };
const started = [
  spawn('expo', ['start', '--port', metroPort], options),
  spawn('node', ['--watch-path=sandbox', 'sandbox/main.ts', '--metro', `http://localhost:${metroPort}`], options),
];
const end = () => {
  for (const each of started) each.kill();
};
for (const each of started) each.on('exit', end);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, end);
