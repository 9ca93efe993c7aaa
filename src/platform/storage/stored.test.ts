import { secure } from './index.ts';

jest.mock('expo-secure-store', () => ({ getItemAsync: async () => '07'.repeat(32) }));
jest.mock('expo-crypto', () => ({}));
jest.mock('@react-native-async-storage/async-storage', () => ({}));

test('what phones have stored can still be read: nobody is signed out by an update', async () => {
  expect(await secure.decrypt('BQUFBQUFBQUFBQUFlp7sTb+9na9za5szmuWeLNFAuyThUu3N6w==')).toBe('token ✓');
});
