import { secure } from '@/platform/storage';

/** Replaces encryption in tests with a simulated clock: it takes real time, and the clock would run ahead of it. */
export function encryptAtOnce() {
  Object.assign(secure, { encrypt: async (text: string) => text, decrypt: async (text: string) => text });
}
