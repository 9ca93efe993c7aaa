// The app with live reload: Metro rebuilds it at each change, the sandbox serves it with everything it talks to.
import { spawn } from 'node:child_process';
import { env, install, root, say } from './setUp.mjs';

install();
const metroPort = process.env.METRO_PORT ?? '8081';
say('Starting Metro and the sandbox; Ctrl+C ends both');
const options = { cwd: root, env: { ...env, NODE_NO_WARNINGS: '1' }, stdio: 'inherit' };
const started = [
  spawn('expo', ['start', '--port', metroPort], options),
  spawn('node', ['--watch-path=sandbox', 'sandbox/main.ts', '--metro', `http://localhost:${metroPort}`], options),
];
const end = () => {
  for (const each of started) each.kill();
};
for (const each of started) each.on('exit', end);
process.on('SIGINT', end);
