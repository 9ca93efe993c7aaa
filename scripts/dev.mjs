// The app with live reload: Metro rebuilds it after each change, and the sandbox serves it with all its services.
import { spawn } from 'node:child_process';
import { connect } from 'node:net';
import { env, install, root, say } from './setUp.mjs';

const isTaken = port =>
  new Promise(resolve => {
    const caller = connect(port, 'localhost', () => resolve(true)).on('error', () => resolve(false));
    caller.on('connect', () => caller.destroy());
  });

/**
 * The port in a setting; without one, the next free port from the usual one on, except `but`, which the other server
 * has.
 */
async function freePort(setting, usual, but) {
  let port = Number(process.env[setting] ?? usual);
  while (port === but || (await isTaken(port))) {
    if (process.env[setting]) {
      console.error(`Port ${port} is taken. Choose another one, for example: ${setting}=${port + 1} npm run dev`);
      process.exit(1);
    }
    port += 1;
  }
  return port;
}

install();
const port = await freePort('PORT', 8080);
const metroPort = await freePort('METRO_PORT', 8081, port);
say('Starting Metro and the sandbox; Ctrl+C ends both');
// Browsers have a debugger of their own; without this setting Expo downloads one.
const own = { PORT: port, NODE_NO_WARNINGS: '1', EXPO_UNSTABLE_HEADLESS: '1' };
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
