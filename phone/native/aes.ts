import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { at, number } from '../../src/api/read.ts';
import type { ExpoCore } from './expoCore.ts';

const CIPHER = 'aes-256-gcm';
const TAG = 16;
const NONCE = 12;

/** Texts come and go in Base64. */
const toBytes = (input: unknown) => {
  if (typeof input === 'string') return Buffer.from(input, 'base64');
  if (input instanceof Uint8Array) return Buffer.from(input);
  throw new TypeError('Neither bytes nor a text');
};
const handOut = (bytes: Buffer, format: unknown) =>
  format === 'base64' ? bytes.toString('base64') : new Uint8Array(bytes);

/** The phone's own AES-GCM, as expo-crypto's native code offers it. */
export function aes({ SharedObject }: ExpoCore) {
  class EncryptionKey extends SharedObject {
    key: Buffer = randomBytes(32);

    static generate = async () => new EncryptionKey();
    static import = async (input: unknown, encoding?: 'hex' | 'base64') => {
      if (typeof input === 'string' && !encoding) throw new Error('A key as a text needs its encoding');
      const made = new EncryptionKey();
      made.key = typeof input === 'string' ? Buffer.from(input, encoding) : toBytes(input);
      return made;
    };
    bytes = async () => new Uint8Array(this.key);
    encoded = async (encoding: 'hex' | 'base64') => this.key.toString(encoding);
  }

  class SealedData extends SharedObject {
    all = Buffer.alloc(0);
    ivSize = NONCE;
    tagSize = TAG;

    static fromCombined(input: unknown, config?: { ivLength?: number; tagLength?: number }) {
      const made = new SealedData();
      made.all = toBytes(input);
      made.ivSize = config?.ivLength ?? NONCE;
      made.tagSize = config?.tagLength ?? TAG;
      if (made.all.length < made.ivSize + made.tagSize) throw new Error('Too short to be sealed data');
      return made;
    }
    static fromParts = (iv: unknown, text: unknown, tag?: unknown) =>
      SealedData.fromCombined(Buffer.concat([toBytes(iv), toBytes(text), ...(number(tag) ? [] : [toBytes(tag)])]), {
        ivLength: toBytes(iv).length,
      });
    get combinedSize() {
      return this.all.length;
    }
    combined = async (format?: string) => handOut(this.all, format);
    iv = async (format?: string) => handOut(this.all.subarray(0, this.ivSize), format);
    tag = async (format?: string) => handOut(this.all.subarray(-this.tagSize), format);
    ciphertext = async (options?: unknown) =>
      handOut(
        this.all.subarray(this.ivSize, at(options, 'includeTag') === true ? undefined : -this.tagSize),
        at(options, 'encoding'),
      );
  }

  return {
    EncryptionKey,
    SealedData,
    async encryptAsync(text: unknown, { key }: EncryptionKey, options?: unknown) {
      const nonce = at(options, 'nonce');
      const iv = typeof nonce === 'string' ? toBytes(nonce) : randomBytes(number(nonce) ?? NONCE);
      const cipher = createCipheriv(CIPHER, key, iv);
      const sealed = Buffer.concat([iv, cipher.update(toBytes(text)), cipher.final(), cipher.getAuthTag()]);
      return SealedData.fromCombined(sealed, { ivLength: iv.length });
    },
    async decryptAsync({ all, ivSize, tagSize }: SealedData, { key }: EncryptionKey, options?: unknown) {
      const cipher = createDecipheriv(CIPHER, key, all.subarray(0, ivSize)).setAuthTag(all.subarray(-tagSize));
      const text = Buffer.concat([cipher.update(all.subarray(ivSize, -tagSize)), cipher.final()]);
      return handOut(text, at(options, 'output'));
    },
  };
}
