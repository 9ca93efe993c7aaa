import { soundAddress } from '@/platform/sound/shippedSounds';
import { findDownload } from './disk';

/** Two soft notes, for notifications that ring with the phone's own sound. */
function chime(): () => void {
  const audio = new AudioContext();
  for (const [after, pitch] of [
    [0, 880],
    [0.18, 1174.7],
  ] as const) {
    const tone = audio.createOscillator();
    const volume = audio.createGain();
    const start = audio.currentTime + after;
    tone.frequency.value = pitch;
    volume.gain.setValueAtTime(0.12, start);
    volume.gain.exponentialRampToValueAtTime(0.001, start + 0.5);
    tone.connect(volume).connect(audio.destination);
    tone.start(start);
    tone.stop(start + 0.5);
  }
  setTimeout(() => void audio.close(), 1000);
  return () => {};
}

/** Plays the sound of a notification: the phone's own, one that ships with the app, or one that the app fetched. */
export function ring(sound?: string): () => void {
  if (!sound || typeof Audio === 'undefined') return () => {};
  if (sound === 'default') return chime();
  const player = new Audio();
  const start = async () => {
    player.src = (await findDownload(sound)) ?? soundAddress(sound) ?? '';
    await player.play();
  };
  // Browsers play no sound before the page was touched.
  start().catch(() => {});
  return () => player.pause();
}
