import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { WebView, WebViewProps } from 'react-native-webview';
import { buildSettings } from '@/platform/build';
import { onlyDevices } from './onlyDevices';
import { PageFailed, PageLoading } from './PageState';
import { isMissingPage, isWebAddress, pageAround, type WebPageProps } from './page';
import { useIsThere } from './useIsThere';
import { WebFrame } from './WebFrame';

const HUSH = 'kavela.hush';

/**
 * Stops all sounds and films of a page, and of the frames in it: phones let them play on while the page is covered, or
 * another app is in front.
 */
const quiet = `const hush = () => {
  for (const each of document.querySelectorAll('audio, video')) each.pause();
  for (let n = 0; n < frames.length; n += 1) frames[n].postMessage('${HUSH}', '*');
};
document.addEventListener('visibilitychange', () => document.hidden && hush());
addEventListener('message', ({ data }) => data === '${HUSH}' && hush());`;

const closed: WebViewProps = {
  // All addresses are listed here, so that they can be refused below. An unlisted one would go to the phone, which
  // opens other apps with it.
  originWhitelist: ['*'],
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => isWebAddress(url) || url.startsWith('about:'),
  allowsInlineMediaPlayback: true,
  allowsFullscreenVideo: true,
  setSupportMultipleWindows: false,
};

/** A page of another site. One that plays a film is there only while no newer film plays. */
export const ClosedPage = (props: WebPageProps) => useIsThere(props.plays) && <Page {...props} />;

function Page({ url, uses, plays = false, isEmbedded, refusal }: WebPageProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed' | 'refused'>('loading');
  const view = useRef<WebView<object>>(null);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) view.current?.injectJavaScript(`postMessage('${HUSH}', '*'); true;`);
  }, [isInFront]);

  if (state === 'failed' || state === 'refused') {
    return (
      <PageFailed
        isDark={plays}
        isRefused={state === 'refused'}
        refusal={refusal}
        onRetry={() => setState('loading')}
      />
    );
  }
  return (
    <>
      <WebFrame
        ref={view}
        source={isEmbedded ? { html: pageAround(url), baseUrl: buildSettings().publicSite } : { uri: url }}
        {...closed}
        {...onlyDevices(uses, quiet)}
        mediaPlaybackRequiresUserAction={!plays}
        onLoadStart={() => setState('shown')}
        onFailed={() => setState('failed')}
        onHttpError={({ nativeEvent: { statusCode } }) => isMissingPage(statusCode) && setState('refused')}
      />
      {state === 'loading' && <PageLoading isDark={plays} />}
    </>
  );
}
