module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/{src,sandbox,scripts}/**/*.test.{ts,tsx}'],
  setupFilesAfterEnv: ['<rootDir>/src/test/setup.ts'],
  // Tests run on the simulated phone, with SQLite from Node itself.
  moduleNameMapper: {
    '^@/platform/sqlite$': '<rootDir>/src/platform/sqlite/node.ts',
    '^@/platform/([^/]+)$': '<rootDir>/src/platform/$1/index.web',
    '^@/(.*)$': '<rootDir>/src/$1',
  },
};
