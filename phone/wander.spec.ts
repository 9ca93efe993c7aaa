import { again } from '../src/test/chances.ts';
import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

/** A longer walk finds more: SECONDS=600 npm run phones -- phone/wander.spec.ts */
const SECONDS = Number(process.env.SECONDS ?? 15);
/** The number of last steps that are shown with a fault. */
const STEPS = 8;

test('the app goes on, whatever somebody presses', async ({ phone }) => {
  test.setTimeout((SECONDS + 60) * 1000);
  await signIn(phone);
  const steps: string[] = [];
  const found = new Map<string, string>();
  for (const end = Date.now() + SECONDS * 1000; Date.now() < end; ) {
    steps.push(await phone.wander());
    for (const fault of phone.faults()) if (!found.has(fault)) found.set(fault, steps.slice(-STEPS).join(' › '));
    if (steps.at(-1) === 'Logout') await signIn(phone);
  }
  expect([...found], again).toEqual([]);
});
