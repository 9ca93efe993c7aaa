import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';

/**
 * Lets Node run those of the app's modules that draw nothing, with the simulated phone's code and with Node's own
 * SQLite. Import this first, then load the app with `await import('@/…')`.
 */

const source = new URL('../src/', import.meta.url);

/** Modules for things that Node can't do, such as playing sounds: they do nothing. */
const silent: Record<string, string> = {
  '@/platform/sound': 'export const play = async () => ({ stop() {}, onEnd() {} });',
  'expo-asset': "export const Asset = { fromModule: () => ({ uri: '' }) };",
};

const special: Record<string, string> = { '@/platform/sqlite': 'platform/sqlite/node.ts' };

function fileOf(specifier: string, parent?: string): URL | undefined {
  const own = specifier.startsWith('@/');
  if (!own && !/^\.{1,2}\//.test(specifier)) return undefined;
  const base = own ? new URL(specifier.slice(2), source) : new URL(specifier, parent);
  const endings = ['', '.web.ts', '.ts', '/index.web.ts', '/index.ts'];
  return endings.map(ending => new URL(`${base}${ending}`)).find(url => /\.\w+$/.test(url.pathname) && existsSync(url));
}

// Importing a picture or a sound gives a number.
Object.assign(globalThis, { require: () => 1 });

registerHooks({
  resolve(specifier, context, next) {
    const code = silent[specifier];
    if (code) return { url: `data:text/javascript,${encodeURIComponent(code)}`, shortCircuit: true };
    const file = special[specifier] ? new URL(special[specifier], source) : fileOf(specifier, context.parentURL);
    const ours = file && context.parentURL?.includes('/node_modules/') !== true;
    return ours ? { url: file.href, shortCircuit: true } : next(specifier, context);
  },
  load(url, context, next) {
    if (/\.(png|jpe?g|mp3|wav)$/.test(url)) return { format: 'module', source: 'export default 1', shortCircuit: true };
    return next(url, context);
  },
});
