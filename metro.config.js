const { watch } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite for the browser is a WebAssembly module.
config.resolver.assetExts.push('wasm');

// Folders of the project that are no part of the app.
const folder = __dirname.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
config.resolver.blockList = [new RegExp(`^${folder}/(sandbox|dist|bench|e2e|\\.cache|android|ios)/.*`)];

// A module runs when something of it is first used, not when the app starts.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...asked) => {
  const options = await getTransformOptions?.(...asked);
  return { ...options, transform: { ...options?.transform, inlineRequires: true } };
};

// The icon font is made from the list of icons, and follows it while Metro runs. A list that is just being replaced can't
// be read; its new form is reported too.
module.exports = import('./scripts/resources/make.mjs').then(async ({ makeIconFont, makeResources }) => {
  await makeResources();
  watch(join(__dirname, 'src/config'), { persistent: false }, () => makeIconFont().catch(() => undefined));
  return config;
});
