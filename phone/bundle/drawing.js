// Draws nothing: a photo with a filter is the plain photo of the simulated phone.
const { createElement } = require('react');
const { View } = require('react-native');

const known = { width: () => 640, height: () => 480, getHeight: () => 20, encodeToBase64: () => globalThis.plainPhoto };

/** Accepts every call and every property. */
const anything = () =>
  new Proxy(() => undefined, {
    get: (_, name) => known[name] ?? (name === 'then' || typeof name === 'symbol' ? undefined : anything()),
    apply: anything,
  });

module.exports = new Proxy(
  { __esModule: true, Canvas: ({ style }) => createElement(View, { style }), Image: () => null, Group: () => null },
  { get: (own, name) => own[name] ?? anything() },
);
