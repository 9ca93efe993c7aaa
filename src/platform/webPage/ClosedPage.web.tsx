import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useIsAppInFront } from '../stage';
import { PageFailed, PageLoading } from './PageState';
import { isMissingPage, type WebPageProps } from './page';
import { permissions } from './permissions';
import { useIsThere } from './useIsThere';

type State = 'loading' | 'shown' | 'failed' | 'refused';

/** No answer came within this time: none will. */
const PATIENCE = 30_000;

/** Asks for a page before it is framed: afterwards the browser doesn't tell how that went. */
async function askFor(url: string, leaving: AbortSignal): Promise<State> {
  const asked = { method: 'HEAD', signal: AbortSignal.any([leaving, AbortSignal.timeout(PATIENCE)]) };
  try {
    const { status } = await fetch(url, asked);
    // Some sites don't know this way to ask.
    return isMissingPage(status) && status !== 501 ? 'refused' : 'shown';
  } catch {
    // A site that tells others nothing can still be there.
    return fetch(url, { ...asked, mode: 'no-cors' }).then(
      () => 'shown',
      () => 'failed',
    );
  }
}

/** A page can be read as soon as it begins to come. */
export const ClosedPage = (props: WebPageProps) => useIsThere(props.plays) && <Page {...props} />;

function Page({ url, uses = [], title, plays = false, refusal }: WebPageProps) {
  const [state, setState] = useState<State>('loading');
  const [isInFront, isAppInFront] = [useIsFocused(), useIsAppInFront()];
  const isLoading = state === 'loading';
  useEffect(() => {
    if (!isLoading) return;
    const leaving = new AbortController();
    void askFor(url, leaving.signal).then(answer => leaving.signal.aborted || setState(answer));
    return () => leaving.abort();
  }, [isLoading, url]);

  if (isLoading) return <PageLoading isDark={plays} />;
  if (state !== 'shown') {
    return (
      <PageFailed
        isDark={plays}
        isRefused={state === 'refused'}
        refusal={refusal}
        onRetry={() => setState('loading')}
      />
    );
  }
  const { host, origin } = new URL(url);
  return (
    <iframe
      src={url}
      title={title || host}
      // Foreign pages may be framed only without their storage.
      {...{ credentialless: true }}
      allow={[
        'fullscreen',
        // Out of sight, a film in it stops, and what was read stays in its place.
        "media-playback-while-not-visible 'none'",
        plays && 'autoplay',
        ...uses.map(device => permissions[device]),
      ]
        .filter(Boolean)
        .join('; ')}
      // At our own address a page would reach the app's storage.
      sandbox={`allow-scripts allow-forms${origin === location.origin ? '' : ' allow-same-origin'}`}
      style={{ flex: 1, width: '100%', border: 0, display: isInFront && isAppInFront ? 'block' : 'none' }}
    />
  );
}
