import { WebView } from 'react-native-webview';
import { buildSettings } from '@/platform/build';
import type { EmbedProps } from './embed';

/** The other site wants to know whose page it stands in, so it gets one around it, at our own address. */
const pageAround = (url: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no">
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; background: #000 }</style>
<iframe src="${url}" allow="autoplay; fullscreen" allowfullscreen></iframe>`;

export const Frame = ({ url }: EmbedProps) => (
  <WebView
    source={{ html: pageAround(url), baseUrl: buildSettings().publicSite }}
    originWhitelist={['http://*', 'https://*']}
    mediaPlaybackRequiresUserAction={false}
    allowsInlineMediaPlayback
    scrollEnabled={false}
    setSupportMultipleWindows={false}
  />
);
