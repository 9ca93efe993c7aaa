/*
 * Shows web pages on phones, after checking that their address is on the web. Pages of other sites
 * go to `ClosedPage`; a service page is framed here and its messages are passed on with the
 * address they came from.
 */
import { useState } from 'react';
import { ClosedPage } from './ClosedPage';
import { onlyDevices } from './onlyDevices';
import { PageFailed, PageLoading } from './PageState';
import { isWebAddress, loadAgain, type PageState, type ServicePageProps, type WebPageProps } from './page';
import { WebFrame } from './WebFrame';

export type { Device, ServicePageProps, WebPageProps } from './page';

/**
 * The key makes a new address start afresh, without the last page's failure.
 */
export const WebPage = (page: WebPageProps) =>
  isWebAddress(page.url) ? <ClosedPage key={page.url} {...page} /> : <PageFailed />;

export const ServicePage = (page: ServicePageProps) => (isWebAddress(page.url) ? <Page {...page} /> : <PageFailed />);

function Page({ url, uses, onMessage, cache = true, mayLoadAgain }: ServicePageProps) {
  const [state, setState] = useState<PageState>('loading');
  if (state === 'asking') return <PageLoading />;
  // The failed frame is gone by now, so going back to `loading` mounts a new one, which loads the
  // address again. A refused or failing `mayLoadAgain` ends here once more.
  if (state === 'failed') return <PageFailed onRetry={() => void loadAgain(setState, mayLoadAgain)} />;
  return (
    <>
      <WebFrame
        source={{ uri: url }}
        {...onlyDevices(uses)}
        originWhitelist={['http://*', 'https://*']}
        mediaPlaybackRequiresUserAction={false}
        cacheEnabled={cache}
        cacheMode={cache ? 'LOAD_DEFAULT' : 'LOAD_NO_CACHE'}
        allowsInlineMediaPlayback
        setSupportMultipleWindows={false}
        onLoad={() => setState('shown')}
        onFailed={() => setState('failed')}
        onMessage={event => onMessage(event.nativeEvent.data, event.nativeEvent.url)}
      />
      {state === 'loading' && <PageLoading />}
    </>
  );
}
