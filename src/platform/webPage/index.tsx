import { useState } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { PageFailed, PageLoading } from './PageState';
import { isWebAddress, loadAgain, type PageState, type WebPageProps } from './page';

export type { WebPageProps } from './page';

/** What isn't in the list goes to the phone, which opens other apps with it. So all of it is asked for here, and refused. */
const closed: WebViewProps = {
  originWhitelist: ['*'],
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => isWebAddress(url) || url === 'about:blank',
  mediaCapturePermissionGrantType: 'deny',
  geolocationEnabled: false,
};

const open: WebViewProps = { originWhitelist: ['http://*', 'https://*'], mediaPlaybackRequiresUserAction: false };

/** A page of the web, with its own loading and error views. */
export function WebPage({ url, onMessage, cache = true, isClosed = false, mayLoadAgain }: WebPageProps) {
  const [state, setState] = useState<PageState>('loading');
  if (!isWebAddress(url)) return <PageFailed />;
  if (state === 'asking') return <PageLoading />;
  if (state === 'failed') return <PageFailed onRetry={() => void loadAgain(setState, mayLoadAgain)} />;
  return (
    <>
      <WebView
        source={{ uri: url }}
        {...(isClosed ? closed : open)}
        cacheEnabled={cache}
        cacheMode={cache ? 'LOAD_DEFAULT' : 'LOAD_NO_CACHE'}
        allowsInlineMediaPlayback
        setSupportMultipleWindows={false}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
        onMessage={event => onMessage?.(event.nativeEvent.data, event.nativeEvent.url)}
      />
      {state === 'loading' && <PageLoading />}
    </>
  );
}
