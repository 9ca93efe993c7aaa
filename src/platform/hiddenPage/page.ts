/** The pages that ship with the app, by what they do. */
const scripts = {
  signing: async () => (await import('@/resource/pages/signing.json')).default.script,
};

export type HiddenCall = {
  page: keyof typeof scripts;
  /** The one call that the page is opened for. */
  call: string;
  /** Ends it early. */
  signal?: AbortSignal;
};

/** After this time no answer comes any more. */
export const PATIENCE = 20_000;

/** The page reaches no network: whatever it is given stays on the phone. */
export const pageSource = async ({ page, call }: HiddenCall) =>
  `<!doctype html><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; script-src 'unsafe-inline'">
<script>${await scripts[page]()}</script><script>${call}</script>`;

/** A value as a page's script can hold it, whatever is in it. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replace(/[<\u2028\u2029]/g, sign => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`);
