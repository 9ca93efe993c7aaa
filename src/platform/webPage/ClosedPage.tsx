import { useState } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { buildSettings } from '@/platform/build';
import { PageFailed, PageLoading } from './PageState';
import { type ClosedPageProps, isRefusal, isWebAddress, pageAround } from './page';
import { useIsThere } from './useIsThere';

/** An Android app hands camera and microphone to every page once it has them itself; so pages don't learn of them. */
const withoutDevices = `Object.defineProperty(Navigator.prototype, 'mediaDevices', { value: undefined });
Navigator.prototype.getUserMedia = Navigator.prototype.webkitGetUserMedia = undefined;`;

/** Android lets an app's pages play on while another app is in front. */
const quietInBackground = `document.addEventListener('visibilitychange', () => {
  if (document.hidden) for (const each of document.querySelectorAll('audio, video')) each.pause();
});`;

const closed: WebViewProps = {
  // What isn't in the list goes to the phone, which opens other apps with it. So all of it is asked for here, and refused.
  originWhitelist: ['*'],
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => isWebAddress(url) || url.startsWith('about:'),
  injectedJavaScriptBeforeContentLoaded: `${withoutDevices}\n${quietInBackground}\ntrue;`,
  injectedJavaScriptBeforeContentLoadedForMainFrameOnly: false,
  mediaCapturePermissionGrantType: 'deny',
  allowsInlineMediaPlayback: true,
  allowsFullscreenVideo: true,
  setSupportMultipleWindows: false,
};

/** A page of a stranger's site. It can be read as soon as it begins to come. */
export const ClosedPage = (props: ClosedPageProps) => useIsThere(props.plays) && <Page {...props} />;

function Page({ url, plays = false, isEmbedded, knowsPlace = false, refusal }: ClosedPageProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed' | 'refused'>('loading');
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
      <WebView
        source={isEmbedded ? { html: pageAround(url), baseUrl: buildSettings().publicSite } : { uri: url }}
        {...closed}
        geolocationEnabled={knowsPlace}
        mediaPlaybackRequiresUserAction={!plays}
        onLoadStart={() => setState('shown')}
        onError={() => setState('failed')}
        onHttpError={({ nativeEvent: { statusCode } }) => isRefusal(statusCode) && setState('refused')}
      />
      {state === 'loading' && <PageLoading isDark={plays} />}
    </>
  );
}
