import { startSandbox } from '../../../sandbox/sandbox.ts';
import { clientOf } from '../../../sandbox/testClient.ts';
import { chances } from '../chances.ts';
import { killablePhone } from './phones.ts';
import { poorLine } from './poorLine.ts';

export { again } from '../chances.ts';

const ends: (() => unknown)[] = [];
afterEach(async () => {
  for (const end of ends.splice(0).reverse()) await end();
});

export const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** The length of a trial in milliseconds. Longer ones find rarer faults: SECONDS=600 npm run unit -- payments/faults */
export const lasting = (seconds: number) => Number(process.env.SECONDS ?? seconds) * 1000;

/** Prints how often things have happened in a trial that was made longer. */
export function tellCounts(counts: Record<string, number>) {
  if (process.env.SECONDS) console.log(counts);
}

/** A sandbox with a good line for the test and a poor one for its phones. It closes with the test. */
export async function trial() {
  const chance = chances();
  const sandbox = await startSandbox();
  ends.push(sandbox.close);
  const line = await poorLine(sandbox.port, chance);
  ends.push(line.close);

  function startPhone(file: string, environment: Record<string, string>) {
    const phone = killablePhone(file, { SERVICES: line.url, ...environment });
    ends.push(phone.close);
    return phone;
  }
  const client = clientOf(() => sandbox);
  /** Ends all faults, also those of the services. */
  async function mend() {
    line.mend();
    await client.control('faults', { do: 'nothing' });
  }
  return { chance, mend, startPhone, ...client };
}
