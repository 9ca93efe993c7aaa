/*
 * Builds, as one string of HTML, a page that shows the app in an iframe drawn as a phone. The
 * editions and people become markup on the server; the page's own script then points the iframe at
 * the app, fits the phone to the window, copies numbers on a click and polls the inbox. The choice
 * of Android or iPhone lives only in the page's address as `?os=ios`: the script reads it there
 * and hands it to the iframe. The iframe's address is relative, so the app loads from the same
 * host as the page.
 */
import { type EditionRow, editions } from '../../src/config/editions.ts';
import { readable } from '../../src/config/ink.ts';

/**
 * Each row is the number to type, a name and what to expect after signing in. The values go into
 * the markup as they stand, so a `<` or a double quote in one would have to be escaped first. The
 * last row has words in place of a number: its button looks like the others, but the click handler
 * copies digits only and passes it by.
 */
const people = [
  ['8110000111', 'Siti Aminah', 'has everything: wallet, shop, friends, conversations'],
  ['8110000222', 'Budi Santoso', 'has a wallet and no shop'],
  ['8110000333', 'Dewi Kartika', 'her wallet is locked'],
  ['any other', 'Someone new', 'still has to say who they are'],
] as const;

/**
 * The variant is a folder name here and a host name in the links below, so it must suit both.
 */
const icon = ({ variant }: EditionRow) => `/service/files/editions/${variant}/icon.png`;

/** A page with the app in a phone, and beside it the editions and people to try. */
export function phonePage(edition: EditionRow, port: string): string {
  // The current edition is found by identity, so `edition` must be the very object held in
  // `editions`; with an equal copy no link would be marked. Each link leads to a host of its own,
  // such as `<variant>.localhost:<port>`, and browsers keep storage apart by host, which gives
  // each edition its own memory. `--own` carries the edition's colour to the icon's background and
  // to the border of the marked link.
  const editionLinks = Object.values(editions).map(
    row => `<a href="http://${row.variant}.localhost:${port}/phone" style="--own: ${readable(row.themeColor)}"
      ${row === edition ? 'aria-current="page"' : ''}><img src="${icon(row)}" alt="" width="40" height="40">${row.appName}</a>`,
  );
  // `data-phone` is what the page's click handler reads. The button holds nothing but text, so a
  // click on it has the button itself as its target.
  const rows = people.map(
    ([phone, name, what]) => `<li><button type="button" data-phone="${phone}" title="Copy the number">${phone}</button>
      <div><b>${name}</b><br>${what}</div></li>`,
  );
  // The script is part of this template, so a backslash meant for the browser is doubled and a
  // dollar sign with a brace would be filled in here. Sizes depend on each other: the iframe's 412
  // by 892 plus 14 of padding on each side makes the phone's 440 by 920. A transform leaves the
  // layout alone, so `.fit` takes the scaled size: a height of 760 gives (760 - 24) / 920 = 0.8.
  // The inbox is redrawn only when its text changes, and a failed request keeps what is shown.
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${edition.appName} · Kavela</title>
<link rel="icon" href="/service/files/editions/${edition.variant}/favicon.png">
<style>
  :root { --theme: ${readable(edition.themeColor)}; --line: #e3e6ea; --muted: #66707a; }
  * { box-sizing: border-box; }
  body { margin: 0; min-height: 100vh; font: 14px/1.45 -apple-system, 'Segoe UI', Roboto, 'Helvetica Neue', Arial, sans-serif; color: #1c1f23; background: #f3f4f6;
    display: grid; grid-template-columns: minmax(250px, 340px) auto minmax(250px, 340px); justify-content: center; gap: 40px; }
  aside { padding: 28px 0; height: 100vh; overflow-y: auto; scrollbar-width: thin; }
  h1 { font-size: 22px; margin: 0 0 4px; }
  h2 { font-size: 12px; letter-spacing: .06em; text-transform: uppercase; color: var(--muted); margin: 28px 0 8px; }
  p { margin: 0; color: var(--muted); }
  nav { display: grid; grid-template-columns: 1fr 1fr; gap: 6px; margin-top: 20px; }
  nav a { display: flex; align-items: center; gap: 10px; padding: 6px; border-radius: 12px; color: inherit;
    text-decoration: none; border: 2px solid transparent; overflow-wrap: anywhere; line-height: 1.2; }
  nav a:hover { background: #fff; }
  nav a[aria-current] { background: #fff; border-color: var(--own); font-weight: 600; }
  nav img { border-radius: 10px; background: var(--own); flex: none; }
  main { height: 100vh; display: grid; place-items: center; }
  .fit { width: calc(440px * var(--scale, 1)); height: calc(920px * var(--scale, 1)); }
  .phone { width: 440px; height: 920px; padding: 14px; border-radius: 56px; background: #16181c; transform-origin: 0 0;
    transform: scale(var(--scale, 1)); box-shadow: 0 0 0 2px #3b4048, 0 30px 60px -20px rgb(20 24 32 / .45); }
  iframe { width: 412px; height: 892px; border: 0; border-radius: 42px; background: #fff; display: block; }
  ul { list-style: none; margin: 0; padding: 0; background: #fff; border-radius: 14px; }
  li { display: flex; gap: 12px; align-items: center; padding: 10px 12px; }
  li + li { border-top: 1px solid var(--line); }
  button, .switch a { font: inherit; border: 1px solid var(--line); background: #fff; border-radius: 8px; padding: 5px 9px;
    cursor: pointer; color: inherit; text-decoration: none; }
  li button { width: 112px; flex: none; font-variant-numeric: tabular-nums; }
  button:hover { border-color: var(--theme); }
  .switch { display: flex; gap: 6px; margin-top: 16px; }
  .switch a[aria-current] { background: var(--theme); border-color: var(--theme); color: #fff; }
  #inbox li { display: block; overflow-wrap: anywhere; }
  #inbox small { color: var(--muted); }
  @media (max-width: 1080px) { body { grid-template-columns: minmax(220px, 300px) auto; gap: 24px; padding: 0 16px; }
    #side { grid-column: 1 / -1; height: auto; } }
  @media (max-width: 760px) { body { display: block; } main { height: auto; } aside { height: auto; } }
</style>
</head>
<body>
<aside>
  <h1>Kavela</h1>
  <p>One app, twenty editions. Each has an address and a memory of its own.</p>
  <nav aria-label="Editions">${editionLinks.join('')}</nav>
</aside>
<main><div class="fit"><div class="phone"><iframe title="${edition.appName}"
  allow="camera; microphone; geolocation; clipboard-read; clipboard-write; autoplay; fullscreen"></iframe></div></div></main>
<aside id="side">
  <div class="switch" role="group" aria-label="Phone"><a href="/phone">Android</a><a href="/phone?os=ios">iPhone</a></div>
  <h2>Sign in as</h2>
  <ul>${rows.join('')}</ul>
  <p style="margin-top: 8px">Country +62. The phone's code is <b>123456</b>; the wallet's e-mail code and PIN are <b>1234</b>.
    <a href="/pages/codes" target="_blank">Codes to scan and numbers to type</a><br>
    <a href="/pages/photos" target="_blank">Photos to search the market with</a></p>
  <h2>Messages received</h2>
  <ul id="inbox"></ul>
</aside>
<script>
  const os = new URLSearchParams(location.search).get('os') === 'ios' ? '?os=ios' : '';
  document.querySelector('iframe').src = '/' + os;
  for (const link of document.querySelectorAll('.switch a')) {
    if (link.search === os) link.setAttribute('aria-current', 'true');
  }
  const fit = () => {
    const room = document.querySelector('main').clientHeight || 940;
    document.documentElement.style.setProperty('--scale', Math.min(1, (Math.min(room, innerHeight) - 24) / 920));
  };
  addEventListener('resize', fit);
  fit();
  document.addEventListener('click', ({ target }) => {
    if (/^\\d+$/.test(target.dataset?.phone ?? '')) navigator.clipboard.writeText(target.dataset.phone);
  });
  const inbox = document.querySelector('#inbox');
  let shown = '';
  async function look() {
    const text = await fetch('/sandbox/inbox').then(answer => answer.text(), () => shown || '[]');
    if (text !== shown) {
      shown = text;
      const items = JSON.parse(text).slice(0, 5).map(({ to, text, link }) => {
        const item = document.createElement('li');
        const address = document.createElement('small');
        address.textContent = to;
        item.append(address, document.createElement('br'), text + ' ');
        if (link) item.append(Object.assign(document.createElement('a'), { href: link, target: '_blank', textContent: 'Open' }));
        return item;
      });
      const none = Object.assign(document.createElement('li'), { textContent: 'Codes and links arrive here.' });
      inbox.replaceChildren(...(items.length ? items : [none]));
    }
    setTimeout(look, document.hidden ? 10000 : 2000);
  }
  look();
</script>
</body>
</html>`;
}
