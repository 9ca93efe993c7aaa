const { join } = require('node:path');

/** Packages that run code in threads of their own on phones: here, animations end at once, and nothing is drawn. */
const standIns = {
  'react-native-reanimated': join(__dirname, 'animations.js'),
  'react-native-worklets': join(__dirname, 'worklets.js'),
  '@shopify/react-native-skia': join(__dirname, 'drawing.js'),
};

module.exports = require('../../metro.config.js').then(config => {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, standIns[name] ?? name, platform);
  return config;
});
