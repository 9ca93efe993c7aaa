import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Playing, SoundOptions } from './playing';

export type { Playing, SoundOptions } from './playing';

/** In milliseconds: a sound that hasn't started by then can't be played. */
const PATIENCE = 20_000;

/** Plays a sound of the app, a file or an address; ends once it can be heard. */
export async function play(source: number | string, options: SoundOptions = {}): Promise<Playing> {
  const { volume = 1, category = 'playback' } = options;
  await setAudioModeAsync({ playsInSilentMode: category === 'playback' });
  const player = createAudioPlayer(source);
  player.volume = volume;
  let ended = () => {};
  let over = false;
  const stop = () => {
    if (over) return;
    over = true;
    player.remove();
  };
  await new Promise<void>((resolve, reject) => {
    const timer = setTimeout(() => {
      stop();
      reject(new Error('The sound could not be loaded'));
    }, PATIENCE);
    player.addListener('playbackStatusUpdate', ({ playing, didJustFinish }) => {
      if (playing) {
        clearTimeout(timer);
        resolve();
      }
      if (!didJustFinish || over) return;
      stop();
      ended();
    });
    player.play();
  });
  return {
    stop,
    onEnd: listener => {
      ended = listener;
    },
  };
}
