import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useIsAppInFront } from '../stage';
import { PageFailed, PageLoading } from './PageState';
import { isMissingPage, type WebPageProps } from './page';
import { permissions } from './permissions';
import { useIsThere } from './useIsThere';

type State = 'loading' | 'shown' | 'failed' | 'refused';

/** In milliseconds: a site that hasn't answered by then won't. */
const PATIENCE = 30_000;

/** Checks whether a page exists before it is framed: for a frame, browsers don't report that. */
async function askFor(url: string, leaving: AbortSignal): Promise<State> {
  const asked = { method: 'HEAD', signal: AbortSignal.any([leaving, AbortSignal.timeout(PATIENCE)]) };
  try {
    const { status } = await fetch(url, asked);
    // Some sites answer 501 to this kind of request.
    return isMissingPage(status) && status !== 501 ? 'refused' : 'shown';
  } catch {
    // Sites that refuse requests from other pages may still be there.
    return fetch(url, { ...asked, mode: 'no-cors' }).then(
      () => 'shown',
      () => 'failed',
    );
  }
}

/** A page of another site. One that plays a film is there only while no newer film plays. */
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
      // Browsers allow framing other sites' pages here only without their storage.
      {...{ credentialless: true }}
      allow={[
        'fullscreen',
        // While the page is hidden, its films stop, and it keeps its place.
        "media-playback-while-not-visible 'none'",
        plays && 'autoplay',
        ...uses.map(device => permissions[device]),
      ]
        .filter(Boolean)
        .join('; ')}
      // A page at our own address could read the app's storage.
      sandbox={`allow-scripts allow-forms${origin === location.origin ? '' : ' allow-same-origin'}`}
      style={{ flex: 1, width: '100%', border: 0, display: isInFront && isAppInFront ? 'block' : 'none' }}
    />
  );
}
