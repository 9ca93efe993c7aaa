/*
 * Plays sounds in the browser through an audio element, after turning the source into an address
 * that the element can load.
 */
import { Asset } from 'expo-asset';
import { fileAt, pathOf } from '@/platform/address';
import { disk } from '@/platform/device/disk';
import type { Playing, SoundOptions } from './playing';

export type { Playing, SoundOptions } from './playing';

async function addressOf(source: number | string): Promise<string> {
  if (typeof source === 'number') return Asset.fromModule(source).uri;
  // Only `file:` sources are looked up on the disk; one that isn't found there is passed on as it
  // is.
  const file = source.startsWith('file:') && (await disk.get(pathOf(fileAt(source))));
  return file ? URL.createObjectURL(file) : source;
}

/** Plays a sound of the app, a file or an address; ends once it can be heard. */
export async function play(source: number | string, { volume = 1 }: SoundOptions = {}): Promise<Playing> {
  const player = new Audio(await addressOf(source));
  player.volume = volume;
  await player.play();
  return {
    stop: () => {
      // Pausing fires no `ended` event, so a stopped sound doesn't call the `onEnd` listener.
      player.pause();
      player.removeAttribute('src');
    },
    onEnd: listener => player.addEventListener('ended', listener, { once: true }),
  };
}
