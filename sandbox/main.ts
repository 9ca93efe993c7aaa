/*
 * Starts the sandbox from the command line and prints where to open it. The environment gives
 * `PORT` and `HOST`, and the `--metro` option is passed on to `startSandbox`. `start` calls itself
 * with the next number until a port is free, so the addresses are printed only afterwards, with
 * the port that was really taken.
 */
import { networkInterfaces } from 'node:os';
import { parseArgs } from 'node:util';
import { startSandbox } from './sandbox.ts';

const { values } = parseArgs({ options: { metro: { type: 'string' } } });
const { PORT, HOST } = process.env;

const isTaken = (error: unknown) => error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';

/** Starts on the usual port, or on the next free one, unless a port was named. */
async function start(port: number): Promise<number> {
  try {
    return (await startSandbox({ port, ...(HOST && { host: HOST }), ...values })).port;
  } catch (error) {
    // Only a taken port is worth another try; any other error would come back on the next port
    // too, so it ends the start.
    if (!isTaken(error)) throw error;
    // Someone who named a port expects the sandbox there, so it stops instead of moving on.
    if (PORT) {
      console.error(`Port ${port} is taken. Choose another one, for example: PORT=${port + 1} npm start`);
      process.exit(1);
    }
    console.log(`Port ${port} is taken, trying ${port + 1}`);
    return start(port + 1);
  }
}

const port = await start(Number(PORT ?? 8080));
console.log(`
  Kavela is ready:

    http://novaren.localhost:${port}/         the app; put another edition's name in front to see it
    http://novaren.localhost:${port}/phone    in a phone, beside all editions and the people to sign in as
`);
if (HOST) {
  const nearby = Object.values(networkInterfaces())
    .flat()
    .filter(address => address?.family === 'IPv4' && !address.internal);
  console.log('  For the app on a phone nearby, build it with one of these:\n');
  for (const address of nearby) console.log(`    SERVICES=http://${address?.address}:${port} npm run android`);
  console.log();
}
