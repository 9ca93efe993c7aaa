import { keyFrom, sign, type TracingKey } from './signing';

/**
 * The page that makes keys and signs. Its script is built from this module, and runs in a hidden page without network.
 */

type Bridge = { postMessage: (text: string, origin?: string) => void };
declare const window: {
  ReactNativeWebView?: Bridge;
  parent: Bridge;
  signString?: typeof signString;
  makeKey?: typeof makeKey;
};

function post(text: string) {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
}

/** Posts the signature as JSON, or an empty text when the key can't sign. */
function signString(key: TracingKey, text: string) {
  try {
    post(JSON.stringify(sign(key, text)));
  } catch {
    post('');
  }
}

/** Posts a new key, made from the system's own random numbers. Without those there is none. */
function makeKey() {
  try {
    const secret = crypto.getRandomValues(new Uint8Array(32));
    post(JSON.stringify({ key: keyFrom(secret), privateKey: { data: Array.from(secret) } }));
  } catch {
    post('');
  }
}

window.signString = signString;
window.makeKey = makeKey;
