import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

type Looks = {
  /** Stands there until the code has come. */
  waiting?: ReactNode;
  /** Offers to try again. Without it nothing shows where code didn't come, and it is asked for again by itself. */
  Failed?: ComponentType<{ onRetry: () => void }>;
};

/** How long a part that nobody offers to try again waits for its next try. */
const PAUSE = 10_000;

/**
 * A component whose code is fetched when it is first drawn, or before that with `fetch`. React's own way to do this
 * throws the whole app away when the line is gone, and holds what has arrived back for 300 ms once it has shown that it
 * waits.
 */
export function laterPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { waiting, Failed }: Looks = {},
) {
  let loaded: ComponentType<Props> | undefined;
  const fetch = async () => {
    loaded ??= await load();
    return loaded;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, when its module loads
  function Part(props: Props) {
    const [Loaded, setLoaded] = useState(() => loaded);
    const [hasFailed, setFailed] = useState(false);
    const isComing = !Loaded && !hasFailed;

    useEffect(() => {
      if (!isComing) return;
      let gone = false;
      fetch().then(
        component => !gone && setLoaded(() => component),
        error => {
          console.warn('The code of a component did not come', error);
          if (!gone) setFailed(true);
        },
      );
      return () => {
        gone = true;
      };
    }, [isComing]);

    useEffect(() => {
      if (!hasFailed || Failed) return;
      const timer = setTimeout(() => setFailed(false), PAUSE);
      return () => clearTimeout(timer);
    }, [hasFailed]);

    if (Loaded) return <Loaded {...props} />;
    return <>{hasFailed ? Failed && <Failed onRetry={() => setFailed(false)} /> : waiting}</>;
  }
  return Object.assign(Part, { fetch });
}
