/*
 * Checks each tone's sound name against the sound files in the project, which are looked up
 * relative to the working directory.
 */
import { readdirSync } from 'node:fs';
import { shippedName } from '@/platform/sound/shippedName';
import { soundAddress } from '@/platform/sound/shippedSounds';
import { soundOf, tones } from './tones';

const ships = readdirSync('src/resource/sounds/ringing');

test.each(['android', 'ios'] as const)('every tone rings on %s with a sound that ships', os => {
  const names = tones.map(({ key }) => soundOf(key, os, `/Download/novaren/${key}.mp3`));
  const sounds = names.filter(name => name !== undefined && name !== 'default');
  // On iOS 17 tones less none, silent and default leave 14. The bound also keeps the loop from
  // passing on an empty list.
  expect(sounds.length).toBeGreaterThanOrEqual(14);
  for (const name of sounds) {
    expect(ships).toContain(shippedName(name ?? ''));
    expect(soundAddress(name ?? '')).toBeDefined();
  }
});

test('Android can build with the sounds, and iOS tells them apart', () => {
  for (const file of ships) expect(file).toMatch(/^[a-z][a-z0-9_]*\.wav$/);
});
