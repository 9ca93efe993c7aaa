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

/** Phones let a page play on while it is covered, or while another app is in front. Its frames tell those in them. */
const quiet = `const hush = () => {
  for (const each of document.querySelectorAll('audio, video')) each.pause();
  for (let n = 0; n < frames.length; n += 1) frames[n].postMessage('${HUSH}', '*');
};
document.addEventListener('visibilitychange', () => document.hidden && hush());
addEventListener('message', ({ data }) => data === '${HUSH}' && hush());`;

const closed: WebViewProps = {
  // What isn't in the list goes to the phone, which opens other apps with it. So all of it is asked for here, and refused.
  originWhitelist: ['*'],
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => isWebAddress(url) || url.startsWith('about:'),
  allowsInlineMediaPlayback: true,
  allowsFullscreenVideo: true,
  setSupportMultipleWindows: false,
};

/** A page can be read as soon as it begins to come. */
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
