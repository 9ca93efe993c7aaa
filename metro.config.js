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

module.exports = config;
