const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

/** Packages that phones load as modern modules, which Jest has to translate first. */
const modern = 'react-redux|redux|@noble';

/** The app, on the simulated phone, with SQLite from Node itself. */
const app = {
  displayName: 'App',
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['/node_modules/', '\\.node\\.test\\.ts$'],
  setupFilesAfterEnv: ['<rootDir>/src/test/setup.ts'],
  transformIgnorePatterns: transformIgnorePatterns.map(pattern => pattern.replace('(?!(', `(?!(${modern}|`)),
  moduleNameMapper: {
    '^@/platform/sqlite$': '<rootDir>/src/platform/sqlite/node.ts',
    '^@/platform/([^/]+)$': ['<rootDir>/src/platform/$1/index.web', '<rootDir>/src/platform/$1'],
    '^@/(.*)$': '<rootDir>/src/$1',
  },
};

/** The sandbox and the scripts, which Node runs as they are. */
const tools = {
  displayName: 'Tools',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/{sandbox,scripts}/**/*.test.ts', '<rootDir>/src/**/*.node.test.ts'],
  setupFilesAfterEnv: ['<rootDir>/src/test/setup.ts'],
  transform: {
    '\\.[cm]?[jt]s$': [
      'babel-jest',
      {
        configFile: false,
        presets: ['@babel/preset-typescript'],
        plugins: ['@babel/plugin-transform-modules-commonjs', './sandbox/forJest.cjs'],
      },
    ],
  },
  transformIgnorePatterns: ['/node_modules/(?!(hono|@hono|@noble|qr)/)'],
};

module.exports = async () => {
  const { makeResources } = await import('./scripts/resources/make.mjs');
  await makeResources();
  return { projects: [app, tools] };
};
