import type { Ref } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { isIOS } from '@/platform/os';
import { noteSite } from '@/platform/pageStorage';

type Props = WebViewProps & {
  ref?: Ref<WebView<object>>;
  /** The page can't be had, or is no longer there: phones end a page's process when they need its memory. */
  onFailed: () => void;
};

/** What all web pages on phones have in common. */
export const WebFrame = ({ onFailed, ...page }: Props) => (
  <WebView
    // Android would empty the cookies of all other open pages too.
    incognito={isIOS}
    onNavigationStateChange={({ url }) => noteSite(url)}
    {...page}
    onError={onFailed}
    onRenderProcessGone={onFailed}
    onContentProcessDidTerminate={onFailed}
  />
);
