import { type ComponentType, useEffect, useState } from 'react';
import { Waiting } from '@/components/Layout/Waiting';
import { Drawn } from './firstDrawing';
import type { LoadPage } from './page.ts';

/**
 * A component whose code is fetched when it is first drawn. React's own way to do this holds what has arrived back for
 * 300 ms once it has shown that it waits.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | undefined;

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, when its module loads
  return function Later(props: Props) {
    const [Loaded, setLoaded] = useState(() => loaded);
    useEffect(() => {
      if (Loaded) return;
      let gone = false;
      const show = (get: () => ComponentType<Props>) => {
        if (!gone) setLoaded(get);
      };
      load().then(
        component => {
          loaded = component;
          show(() => component);
        },
        error =>
          // Thrown while drawing, so that it reaches the error boundary.
          show(() => {
            throw error;
          }),
      );
      return () => {
        gone = true;
      };
    }, [Loaded]);

    if (!Loaded) return <Waiting />;
    return (
      <>
        <Loaded {...props} />
        <Drawn />
      </>
    );
  };
}

/** The same for the pages of the navigators. */
export const laterPage = (load: LoadPage) => later<object>(load);
