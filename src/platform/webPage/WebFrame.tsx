import type { Ref } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { isIOS } from '@/platform/os';
import { noteSite } from '@/platform/pageStorage';

type Props = WebViewProps & {
  ref?: Ref<WebView<object>>;
  /** Called when the page couldn't be loaded, or has ended: phones end a page's process when they need its memory. */
  onFailed: () => void;
};

/** The settings that all web pages on phones share. */
export const WebFrame = ({ onFailed, ...page }: Props) => (
  <WebView
    // On Android, this would remove the cookies of all other open pages too.
    incognito={isIOS}
    onNavigationStateChange={({ url }) => noteSite(url)}
    {...page}
    onError={onFailed}
    onRenderProcessGone={onFailed}
    onContentProcessDidTerminate={onFailed}
  />
);
