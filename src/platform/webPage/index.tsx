import { useState } from 'react';
import { WebView } from 'react-native-webview';
import { PageFailed, PageLoading } from './PageState';
import { isWebAddress, type WebPageProps } from './page';

export type { WebPageProps } from './page';

/** A page of the web, with its own loading and error views. */
export function WebPage({ url, onMessage, cache = true }: WebPageProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  if (!isWebAddress(url)) return <PageFailed />;
  if (state === 'failed') return <PageFailed onRetry={() => setState('loading')} />;
  return (
    <>
      <WebView
        source={{ uri: url }}
        originWhitelist={['http://*', 'https://*']}
        cacheEnabled={cache}
        cacheMode={cache ? 'LOAD_DEFAULT' : 'LOAD_NO_CACHE'}
        mediaPlaybackRequiresUserAction={false}
        allowsInlineMediaPlayback
        setSupportMultipleWindows={false}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
        onMessage={event => onMessage?.(event.nativeEvent.data)}
      />
      {state === 'loading' && <PageLoading />}
    </>
  );
}
