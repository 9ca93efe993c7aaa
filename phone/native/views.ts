/*
 * Plays what some native views report on their own after they are drawn. The function that
 * `viewsOf` returns waits for a timer turn, then picks the behaviour by the view's name; other
 * views do nothing. A web view first tells that it has loaded, then runs its page's scripts, whose
 * messages go back to the app.
 */
import { webcrypto } from 'node:crypto';
import { setTimeout } from 'node:timers';
import { TextEncoder } from 'node:util';
import { createContext, runInContext } from 'node:vm';
import { record, text } from '../../src/api/read.ts';
import type { Drawn } from '../screen/drawn.ts';
import type { Phone } from './phone.ts';

type Tell = (event: string, payload?: object) => void;

/** Runs the scripts of pages that the app itself has written. */
function runPage(html: string, postMessage: (data: string) => void) {
  const page = createContext({ ReactNativeWebView: { postMessage }, crypto: webcrypto, TextEncoder, setTimeout });
  runInContext('window = globalThis', page);
  // Only script tags without attributes match. They run in order in one context, so a later script
  // sees the globals of an earlier one.
  for (const [, script = ''] of html.matchAll(/<script>(.*?)<\/script>/gs)) runInContext(script, page);
}

/** Things that views do by themselves once they are shown. */
export function viewsOf(phone: Phone, call: (module: string, method: string, ...given: unknown[]) => unknown) {
  const shown: Record<string, (props: Drawn['props'], tell: Tell) => void> = {
    ViewManagerAdapter_ExpoCamera: (_, tell) => tell('topCameraReady'),
    /** Pages of other sites only report that they are loaded. */
    RNCWebView({ newSource, source, messagingModuleName }, tell) {
      const { html, uri, baseUrl } = record(newSource ?? source);
      const url = text(uri ?? baseUrl) || 'about:blank';
      // Only a page with a `uri` needs the line; one given as `html` loads without it.
      if (phone.line.aborted && uri) return tell('topLoadingError', { url, code: -2, description: 'No line' });
      tell('topLoadingFinish', { url, loading: false, title: '' });
      runPage(text(html), data => {
        const nativeEvent = { url, data };
        if (phone.os === 'ios') tell('topMessage', nativeEvent);
        else call('RNCWebViewMessagingModule', 'onMessage', { nativeEvent, messagingModuleName });
      });
    },
  };
  return ({ piece, props }: Drawn, tell: Tell) => void setTimeout(() => shown[piece.view]?.(props, tell));
}
