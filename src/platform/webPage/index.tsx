import { useState } from 'react';
import { WebView } from 'react-native-webview';
import { ClosedPage } from './ClosedPage';
import { PageFailed, PageLoading } from './PageState';
import { isWebAddress, loadAgain, type PageState, type WebPageProps } from './page';

export type { WebPageProps } from './page';

/** A page of the web, with its own loading and error views. */
export function WebPage({ isClosed = false, ...page }: WebPageProps) {
  if (!isWebAddress(page.url)) return <PageFailed />;
  return isClosed ? <ClosedPage key={page.url} {...page} /> : <OpenPage {...page} />;
}

function OpenPage({ url, onMessage, cache = true, mayLoadAgain }: WebPageProps) {
  const [state, setState] = useState<PageState>('loading');
  if (state === 'asking') return <PageLoading />;
  if (state === 'failed') return <PageFailed onRetry={() => void loadAgain(setState, mayLoadAgain)} />;
  return (
    <>
      <WebView
        source={{ uri: url }}
        originWhitelist={['http://*', 'https://*']}
        mediaPlaybackRequiresUserAction={false}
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
