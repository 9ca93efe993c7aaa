import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ClosedPage } from './ClosedPage.web';
import { PageFailed, PageLoading } from './PageState';
import { isWebAddress, loadAgain, type PageState, type ServicePageProps, type WebPageProps } from './page';
import { permissions } from './permissions';

export type { Device, ServicePageProps, WebPageProps } from './page';

/** In milliseconds: a page that hasn't come by then won't. */
const PATIENCE = 30_000;

/** Browsers allow framing other sites' pages here only without their storage. */
const withoutStorage = { credentialless: true };

/** Keeps the page from replacing the whole app. */
const fence = { sandbox: 'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads' };

export const WebPage = (page: WebPageProps) =>
  isWebAddress(page.url) ? <ClosedPage key={page.url} {...page} /> : <PageFailed />;

export const ServicePage = (page: ServicePageProps) => (isWebAddress(page.url) ? <Page {...page} /> : <PageFailed />);

function Page({ url, uses = [], onMessage, mayLoadAgain }: ServicePageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [state, setState] = useState<PageState>('loading');

  const hear = useEffectEvent((event: MessageEvent) => {
    const fromPage = event.source !== null && event.source === frame.current?.contentWindow;
    if (fromPage && typeof event.data === 'string') onMessage(event.data, event.origin);
  });
  useEffect(() => {
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), PATIENCE);
    return () => clearTimeout(timer);
  }, [state]);

  if (state === 'asking') return <PageLoading />;
  if (state === 'failed') return <PageFailed onRetry={() => void loadAgain(setState, mayLoadAgain)} />;

  const own = new URL(url).origin === location.origin;
  /**
   * Called when the frame is loaded. Browsers show an error page of their own in it, which can be recognised only in
   * place of a page at our own address, until that leads on to a bank's.
   */
  const loaded = () =>
    setState(state => (state === 'loading' && own && !frame.current?.contentDocument ? 'failed' : 'shown'));
  return (
    <>
      <iframe
        ref={frame}
        src={url}
        title={new URL(url).host}
        onLoad={loaded}
        allow={['autoplay', 'fullscreen', 'clipboard-write', ...uses.map(device => permissions[device])].join('; ')}
        {...withoutStorage}
        {...(!own && fence)}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
      {state === 'loading' && <PageLoading />}
    </>
  );
}
