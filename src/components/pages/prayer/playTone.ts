import { type Playing, play, type SoundOptions } from '@/platform/sound';

type Options = SoundOptions & {
  onStart?: () => void;
  /** Called when the tone has played to its end, or can't be played at all. */
  onEnd?: () => void;
};

/** Plays a sound until it ends or is stopped. If it is stopped before it has loaded, it never plays. */
export function playTone(
  source: () => number | string | Promise<number | string>,
  { onStart, onEnd, ...options }: Options = {},
): () => void {
  let isOver = false;
  let playing: Playing | undefined;
  const stop = () => {
    isOver = true;
    playing?.stop();
  };
  const end = () => {
    if (isOver) return;
    stop();
    onEnd?.();
  };
  const start = async () => {
    playing = await play(await source(), options);
    if (isOver) return playing.stop();
    playing.onEnd(end);
    onStart?.();
  };
  start().catch(end);
  return stop;
}
