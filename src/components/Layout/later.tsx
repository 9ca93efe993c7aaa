import { type ComponentType, useEffect, useState } from 'react';

import { noteDrawing } from '@/platform/firstDrawing';
import { NoCode } from './NoCode';
import { Waiting } from './Waiting';

/** Code that is on the phone already comes faster than this: no spinner flashes up for it. */
const QUICK = 150;

/**
 * A component whose code is fetched when it is first drawn, or before that with `fetch`. React's own way to do this
 * holds what has arrived back for 300 ms once it has shown that it waits.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | undefined;
  const fetch = async () => {
    loaded ??= await load();
    return loaded;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, when its module loads
  function Later(props: Props) {
    const [Loaded, setLoaded] = useState(() => loaded);
    const [state, setState] = useState<'quick' | 'slow' | 'failed'>('quick');
    const isComing = !Loaded && state !== 'failed';

    useEffect(() => {
      if (!isComing) return;
      let gone = false;
      const timer = setTimeout(() => setState(now => (now === 'quick' ? 'slow' : now)), QUICK);
      fetch().then(
        component => !gone && setLoaded(() => component),
        error => {
          console.warn('The code of a page did not come', error);
          if (!gone) setState('failed');
        },
      );
      return () => {
        gone = true;
        clearTimeout(timer);
      };
    }, [isComing]);
    useEffect(() => {
      if (Loaded) noteDrawing();
    }, [Loaded]);

    if (Loaded) return <Loaded {...props} />;
    if (state === 'failed') return <NoCode onRetry={() => setState('slow')} />;
    return state === 'slow' ? <Waiting /> : null;
  }
  return Object.assign(Later, { fetch });
}
