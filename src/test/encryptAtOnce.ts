import { secure } from '@/platform/storage';

/** For tests with a clock of their own: encryption takes real time, so that clock would run ahead of what waits for it. */
export function encryptAtOnce() {
  Object.assign(secure, { encrypt: async (text: string) => text, decrypt: async (text: string) => text });
}
