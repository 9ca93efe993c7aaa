/*
 * Lets a page play a tone for trial and tells for each key whether it is still, loading or
 * playing. A start silences the former tone, then playTone reports back through its callbacks,
 * which move the state on. Leaving the page stops the sound too.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { previewOf } from './chooseTone';
import { playTone } from './playTone';

export type Preview = {
  stateOf: (key: string) => 'still' | 'loading' | 'playing';
  start: (key: string) => void;
  stop: () => void;
};

/** Plays one tone at a time, while its page is in front. */
export function usePreview(): Preview {
  const t = useText('app');
  const isFocused = useIsFocused();
  const stopSound = useRef(() => {});
  const [heard, setHeard] = useState<{ key: string; state: 'loading' | 'playing' }>();

  const stop = () => {
    stopSound.current();
    setHeard(undefined);
  };
  const start = (key: string) => {
    // Must come first: a stopped tone calls neither callback, so it can't overwrite the state of
    // the new one.
    stop();
    let hasStarted = false;
    setHeard({ key, state: 'loading' });
    stopSound.current = playTone(() => previewOf(key), {
      onStart: () => {
        hasStarted = true;
        setHeard({ key, state: 'playing' });
      },
      onEnd: () => {
        setHeard(undefined);
        // The end came before any start, so the tone couldn't be played.
        if (!hasStarted) toast(t('noLine'), 'long');
      },
    });
  };

  useEffect(() => {
    if (!isFocused) return;
    // Runs when the page loses the focus and when it is removed.
    return () => {
      stopSound.current();
      setHeard(undefined);
    };
  }, [isFocused]);

  return { stateOf: (key: string) => (heard?.key === key ? heard.state : 'still'), start, stop };
}
