import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

/** A phone that is looked at often must not fill up with what the app leaves there. */
const GLANCES = 10;

test('the azan goes on ringing, however often the app is looked at', async ({ phone }) => {
  await signIn(phone);
  await expect.poll(phone.ringing).toContain('Isya');
  const [ringing, channels] = [await phone.ringing(), await phone.countChannels()];
  for (let n = 0; n < GLANCES; n += 1) await phone.glance();
  expect(await phone.ringing()).toEqual(ringing);
  expect(await phone.countChannels()).toBe(channels);
});
