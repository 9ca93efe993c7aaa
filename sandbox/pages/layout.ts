/*
 * Gives the sandbox's web pages their common frame, and the small helpers that write text, titles
 * and amounts into them. `webPage` takes the edition from the host name and the language from the
 * request's headers, and puts a page's own body and script into one HTML document. Two functions
 * in that document's head, `tell` and `onSend`, are there for the pages' scripts to report back to
 * the app and to send forms.
 */
import { editions } from '../../src/config/editions.ts';
import { readable } from '../../src/config/ink.ts';
import type { Call } from '../calls.ts';
import { editionOf } from '../hostNames.ts';

/**
 * Turns the signs that mean something in HTML into numeric references, for example `<` into
 * `&#60;`. It works in one pass, so the `&` of a new reference isn't replaced again. Applied
 * twice, it would show the references as text.
 */
export const escaped = (text: string) => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`);

/** A heading made from an address: "doa-harian" becomes "Doa harian". */
export function titleOf(slug: string) {
  // A run of hyphens or underscores becomes one space, and those at the ends vanish. An empty slug
  // gives an empty title, as `charAt` then returns an empty string.
  const words = slug.replace(/[-_]+/g, ' ').trim();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/** Chooses between two texts by the language of the visitor's phone. */
export const speaker =
  ({ headers }: Pick<Call, 'headers'>) =>
  (english: string, indonesian: string) =>
    headers['accept-language']?.startsWith('id') ? indonesian : english;

/**
 * Indonesian grouping uses dots: 29500000 becomes `Rp29.500.000`.
 */
export const rupiah = (amount: number) => `Rp${amount.toLocaleString('id-ID')}`;

/**
 * `title` is plain text and gets escaped by `webPage`. `body` and `script` are put in unchanged,
 * so whoever writes them must pass outside text through `escaped` first.
 */
type Page = { title: string; body: string; script?: string };

/** A web page as it looks inside the app, in the colours of the edition that opens it. */
export function webPage(call: Pick<Call, 'origin' | 'headers'>, { title, body, script = '' }: Page, status = 200) {
  // `hostname` leaves out the port, which `editionOf` wouldn't match. Hosts that name no edition,
  // such as plain `localhost`, get the look of `novaren`.
  const { variant, themeColor } = editionOf(new URL(call.origin).hostname) ?? editions.novaren;
  // The order matters: `tell` and `onSend` are defined in the head, and the page's own script runs
  // after the body, when its elements exist. `onSend` disables the form's first button while it
  // waits, and calls `done` only after a successful answer. Otherwise it shows the answer's
  // `message`, or, if there is none or the network failed, a general text in the language of the
  // `lang` attribute. The values of `more` are read on sending and win over fields of the same
  // name.
  const html = `<!doctype html>
<html lang="${speaker(call)('en', 'id')}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(title)}</title>
<link rel="icon" href="/service/files/editions/${variant}/favicon.png">
<style>
  :root { --theme: ${readable(themeColor)}; --line: #e4e7ea; --muted: #5f6871; }
  * { box-sizing: border-box; }
  body { margin: 0 auto; max-width: 34rem; padding: 24px 20px 40px; font: 16px/1.55 -apple-system, 'Segoe UI', Roboto, 'Helvetica Neue', Arial, sans-serif; color: #1c1f23;
    background: #fff; overflow-wrap: anywhere; }
  h1 { font-size: 24px; line-height: 1.25; margin: 0 0 8px; }
  h2 { font-size: 17px; margin: 28px 0 4px; }
  p { margin: 0 0 12px; color: var(--muted); }
  a { color: var(--theme); }
  button, .button { display: block; width: 100%; min-height: 48px; margin-top: 12px; padding: 12px 16px; border-radius: 12px;
    border: 1px solid var(--theme); background: var(--theme); color: #fff; font: inherit; font-weight: 600;
    text-align: center; text-decoration: none; cursor: pointer; }
  button.quiet { background: #fff; color: var(--theme); }
  button:disabled { opacity: .5; }
  label { display: block; margin-top: 16px; font-size: 14px; font-weight: 600; }
  input { display: block; width: 100%; min-height: 48px; margin-top: 6px; padding: 10px 12px; border: 1px solid #c4cad0;
    border-radius: 12px; font: inherit; font-size: 16px; font-weight: 400; background: #fff; }
  :focus-visible { outline: 3px solid color-mix(in srgb, var(--theme) 45%, white); outline-offset: 1px; }
  .card { border: 1px solid var(--line); border-radius: 16px; padding: 16px; margin: 20px 0; }
  .row { display: flex; justify-content: space-between; gap: 16px; padding: 4px 0; }
  .row span { flex-shrink: 0; color: var(--muted); }
  .top { display: block; width: calc(100% + 40px); height: 200px; margin: -24px -20px 20px; object-fit: cover; object-position: 50% 85%; }
  .sum { font-size: 30px; font-weight: 700; margin: 4px 0 8px; }
  details { border-bottom: 1px solid var(--line); padding: 14px 0; }
  summary { font-weight: 600; cursor: pointer; }
  details p { margin: 8px 0 0; }
  .chips { display: grid; grid-template-columns: 1fr 1fr; gap: 10px; margin-top: 16px; }
  .chips button { margin: 0; }
</style>
<script>
  /** Tells the app how it has ended. */
  const tell = text => (window.ReactNativeWebView ?? { postMessage: said => parent.postMessage(said, '*') }).postMessage(text);
  /** Sends a form's fields to this same address, and shows errors under the form. */
  const onSend = (form, done, more = () => ({})) => {
    const wrong = form.appendChild(Object.assign(document.createElement('p'), { role: 'alert' }));
    form.onsubmit = async event => {
      event.preventDefault();
      const button = form.querySelector('button');
      button.disabled = true;
      const body = JSON.stringify({ ...Object.fromEntries(new FormData(form)), ...more() });
      const answer = await fetch(location.href, { method: 'POST', body }).catch(() => undefined);
      wrong.textContent = answer?.ok ? '' : (await answer?.json().catch(() => undefined))?.message ?? (document.documentElement.lang === 'id' ? 'Ada yang salah. Coba lagi.' : 'Something went wrong. Try again.');
      button.disabled = false;
      if (answer?.ok) done();
    };
  };
</script>
</head>
<body>
${body}
${script && `<script>${script}</script>`}
</body>
</html>`;
  return new Response(html, { status, headers: { 'Content-Type': 'text/html; charset=utf-8' } });
}
