import { play } from '@/platform/sound';
import msgReceived from '../resource/sounds/msgreceived.mp3';
import msgSent from '../resource/sounds/msgsent.mp3';

const sounds = { 'msgreceived.mp3': msgReceived, 'msgsent.mp3': msgSent };

/** Plays one of the chat's short sounds; a failure is ignored. */
export function playSound(fileName: keyof typeof sounds) {
  play(sounds[fileName], { volume: 0.5, category: 'playback' }).catch(() => {});
}
