import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context, Hono } from 'hono';
import { type EditionRow, editions } from '../src/config/editions.ts';
import { editionOf, isFromNearby } from './hostNames.ts';
import { askMetro } from './metro.ts';
import { pageSettings } from './pageSettings.ts';
import { phonePage } from './pages/phone.ts';
import type { Env } from './sandbox.ts';

const project = fileURLToPath(new URL('..', import.meta.url));
export const builtSite = join(project, 'dist/web');

const note = (title: string, text: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width"><title>Kavela</title>
<body style="font: 16px/1.5 system-ui; margin: 15vh auto; padding: 0 20px; max-width: 30em"><h1>${title}</h1><p>${text}</p>`;

const notBuilt = note(
  'The app is not built yet',
  'Stop the sandbox and run <b>npm start</b>: it builds the app first.',
);

/**
 * Leads host names without an edition to one that has it; an unknown name like `abc.localhost` leads to the page with
 * all editions.
 */
function elsewhere(c: Context<Env>) {
  const url = new URL(c.req.url);
  const { hostname, origin } = url;
  if (hostname.endsWith('.localhost')) url.pathname = '/phone';
  url.hostname = `${editions.novaren.variant}.localhost`;
  if (!isFromNearby(hostname)) return c.redirect(url);
  return c.html(
    note(
      'The app needs an address that browsers trust',
      `Here they would keep neither its chats nor who is signed in. Open <b>${url.origin}</b> on the machine that runs the sandbox. For a phone, build the app with <b>SERVICES=${origin} npm run android</b>.`,
    ),
  );
}

/** The app's page with the edition's title and colours, and with the build settings. */
function dress(page: string, edition: EditionRow, origin: string): string {
  const settings = JSON.stringify({ ...pageSettings(edition, origin), sandbox: true }).replaceAll('<', '\\u003c');
  const head = `<title>${edition.appName}</title>
<link rel="icon" type="image/png" href="/service/files/editions/${edition.variant}/favicon.png">
<meta name="theme-color" content="${edition.statusBarColor}">
<script>globalThis.kavelaSettings = ${settings}</script>`;
  return page
    .replace(/<title>.*?<\/title>/s, '')
    .replace(/<link rel="(shortcut )?icon"[^>]*>/g, '')
    .replace('</head>', () => `${head}\n</head>`);
}

/** The folders of the pictures that the services name, by address. */
const fileFolders = {
  '/service/files/editions': 'assets/editions',
  '/service/files/pictures': 'sandbox/pictures',
  '/service/files/marketplace': 'sandbox/pictures',
};

export function serveFiles(app: Hono<Env>) {
  // Some addresses contain one slash too many.
  app.use('/service/files/*', (c, next) =>
    /\/{2,}/.test(c.req.path) ? Promise.resolve(c.redirect(c.req.path.replace(/\/{2,}/g, '/'))) : next(),
  );
  for (const [address, folder] of Object.entries(fileFolders)) {
    if (!existsSync(join(project, folder))) continue;
    app.get(
      `${address}/*`,
      serveStatic({
        root: join(project, folder),
        // The app knows photos by addresses that end in .jpg, though these files are in another format.
        rewriteRequestPath: path => path.slice(address.length).replace(/\.jpg$/, '.webp'),
        onFound: (_path, c) => c.header('Cache-Control', 'max-age=3600'),
      }),
    );
  }
}

/** Serves the app in every edition, from its build or, for live reload, from Metro. */
export function serveSite(app: Hono<Env>, folder: string, metro?: string) {
  async function appPage(c: Context<Env>) {
    const { hostname, origin } = new URL(c.req.url);
    const edition = editionOf(hostname);
    if (!edition) return elsewhere(c);
    const page = metro
      ? await askMetro(metro, c.req.raw).then(answer => answer.text())
      : await readFile(join(folder, 'index.html'), 'utf8').catch(() => '');
    if (!page) return c.html(notBuilt, 503);
    return c.html(dress(page, edition, origin), 200, { 'Cache-Control': 'no-cache' });
  }

  app.get('/', appPage);
  app.get('/phone', c => {
    const { hostname, port } = new URL(c.req.url);
    const edition = editionOf(hostname);
    if (!edition) return elsewhere(c);
    return c.html(phonePage(edition, port));
  });

  if (metro) {
    app.all('*', (c, next) => (c.req.header('accept')?.includes('text/html') ? next() : askMetro(metro, c.req.raw)));
  } else if (existsSync(folder)) {
    const files = serveStatic<Env>({
      root: folder,
      precompressed: true,
      // The names of built files change with their content.
      onFound: (_path, c) => c.header('Cache-Control', 'public, max-age=31536000, immutable'),
    });
    app.get('/_expo/*', files);
    app.get('/assets/*', files);
    app.get('*', serveStatic({ root: folder }));
  }

  // All other addresses are pages inside the app.
  app.get('*', (c, next) => (c.req.header('accept')?.includes('text/html') ? appPage(c) : next()));
}
