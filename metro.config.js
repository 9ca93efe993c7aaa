const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite for the browser is a WebAssembly module.
config.resolver.assetExts.push('wasm');

// Folders of the project that are no part of the app.
const folder = __dirname.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
config.resolver.blockList = [new RegExp(`^${folder}/(sandbox|dist|bench|e2e|\\.cache|android|ios)/.*`)];

module.exports = config;
