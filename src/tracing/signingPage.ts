import { sign, type TracingKey } from './signing';

/** The page that signs: its script is made of this module, and runs where nothing can reach it. */

type Bridge = { postMessage: (text: string, origin?: string) => void };
declare const window: { ReactNativeWebView?: Bridge; parent: Bridge; signString?: typeof signString };

function post(text: string) {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
}

/** Posts the signature as JSON, or nothing to speak of when the key can't sign. */
function signString(key: TracingKey, text: string) {
  try {
    post(JSON.stringify(sign(key, text)));
  } catch {
    post('');
  }
}

window.signString = signString;
