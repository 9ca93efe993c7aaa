import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { SharedObject } from './expoCore.ts';

const CIPHER = 'aes-256-gcm';
const NONCE = 12;
const TAG = 16;

class EncryptionKey extends SharedObject {
  key = randomBytes(32);

  static generate = async () => new EncryptionKey();
  static import = async (text: string, encoding: 'hex' | 'base64') =>
    Object.assign(new EncryptionKey(), { key: Buffer.from(text, encoding) });
  encoded = async (encoding: 'hex' | 'base64') => this.key.toString(encoding);
}

/** The nonce, the encrypted text and its tag, in this order. */
class SealedData extends SharedObject {
  bytes = Buffer.alloc(0);

  static fromCombined(text: string) {
    const bytes = Buffer.from(text, 'base64');
    if (bytes.length < NONCE + TAG) throw new Error('Too short to be sealed data');
    return Object.assign(new SealedData(), { bytes });
  }
  combined = async (encoding: 'base64') => this.bytes.toString(encoding);
}

/** The phone's own AES-GCM: those functions of expo-crypto's native code that the app uses. */
export const aes = {
  EncryptionKey,
  SealedData,
  async encryptAsync(text: Uint8Array, { key }: EncryptionKey) {
    const nonce = randomBytes(NONCE);
    const cipher = createCipheriv(CIPHER, key, nonce);
    const bytes = Buffer.concat([nonce, cipher.update(text), cipher.final(), cipher.getAuthTag()]);
    return Object.assign(new SealedData(), { bytes });
  },
  async decryptAsync({ bytes }: SealedData, { key }: EncryptionKey) {
    const cipher = createDecipheriv(CIPHER, key, bytes.subarray(0, NONCE)).setAuthTag(bytes.subarray(-TAG));
    return new Uint8Array(Buffer.concat([cipher.update(bytes.subarray(NONCE, -TAG)), cipher.final()]));
  },
};
