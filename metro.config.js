const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite for the browser is a WebAssembly module.
config.resolver.assetExts.push('wasm');
// The sandbox's pictures and the built site are no part of the app.
config.resolver.blockList = [/\/sandbox\/.*/, /\/dist\/.*/, /\/\.cache\/.*/];

module.exports = config;
