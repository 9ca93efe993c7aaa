/**
 * Removes all that a site's pages have stored. Old phones lack some of these functions, and some exist only for secure
 * sites.
 */
const emptying = `async function emptySite() {
  const databases = async () => Promise.all((await indexedDB.databases()).map(({ name }) => new Promise(end => {
    const asked = indexedDB.deleteDatabase(name);
    asked.onsuccess = asked.onerror = asked.onblocked = end;
  })));
  const answers = async () => Promise.all((await caches.keys()).map(name => caches.delete(name)));
  const workers = async () =>
    Promise.all((await navigator.serviceWorker.getRegistrations()).map(worker => worker.unregister()));
  const texts = async () => localStorage.clear();
  await Promise.allSettled([texts(), databases(), answers(), workers()]);
  ReactNativeWebView.postMessage('done');
}`;

/** The pages that ship with the app, by what they do. */
const scripts = {
  signing: async () => (await import('@/resource/pages/signing.json')).default.script,
  emptying: async () => emptying,
};

export type HiddenCall = {
  page: keyof typeof scripts;
  /** The one call that the page is opened for. */
  call: string;
  /** The page counts as part of this site and reaches the site's storage. Browsers don't allow that. */
  site?: string;
  /** Ends the call early. */
  signal?: AbortSignal;
};

/** In milliseconds: after this time the answer counts as missing. */
export const PATIENCE = 20_000;

/** The page's source. It has no access to the network: all that it is given stays on the phone. */
export const pageSource = async ({ page, call }: HiddenCall) =>
  `<!doctype html><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; script-src 'unsafe-inline'">
<script>${await scripts[page]()}</script><script>${call}</script>`;

/** A value as text for a page's script; signs that could end the script are encoded. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replace(/[<\u2028\u2029]/g, sign => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`);
