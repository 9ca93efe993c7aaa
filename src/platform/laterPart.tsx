import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

type Looks = {
  /** Shown until the code has come. */
  waiting?: ReactNode;
  /** Offers to try again. Without it, nothing is shown when loading fails, and the app tries again by itself. */
  Failed?: ComponentType<{ onRetry: () => void }>;
};

/** In milliseconds: the pause before the app tries again by itself. */
const PAUSE = 10_000;

/**
 * A component whose code is loaded when it is first drawn, or earlier with `fetch`. React's own way unmounts the whole
 * app when the line is gone, and delays loaded code by 300 ms once a waiting sign was shown.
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
