/*
 * Turns JSON values into passphrase-encrypted text and back. Both directions derive the key and IV
 * from the shared passphrase and a random eight-byte salt, which travels unencrypted behind an
 * eight-byte marker so that the reader can repeat the derivation.
 */
import { createCipheriv, createDecipheriv, createHash, randomBytes } from 'node:crypto';

/** The passphrase for contact lists; the apps get the same one as a build setting. */
export const contactPassphrase = 'sandbox-2027';

const magic = Buffer.from('Salted__');

function keyOf(salt: Buffer) {
  let blocks = Buffer.alloc(0);
  let last = Buffer.alloc(0);
  // Each MD5 digest adds 16 bytes and feeds the next, so three rounds give the 48 bytes for key
  // and IV.
  while (blocks.length < 48) {
    last = createHash('md5').update(last).update(contactPassphrase).update(salt).digest();
    blocks = Buffer.concat([blocks, last]);
  }
  return { key: blocks.subarray(0, 32), iv: blocks.subarray(32, 48) };
}

/** Decrypts an app's contact list: salted AES-256-CBC, in Base64 twice. */
export function unpack(text: string): unknown {
  // The inner Base64 is plain ASCII, so latin1 keeps it intact.
  const sealed = Buffer.from(Buffer.from(text, 'base64').toString('latin1'), 'base64');
  if (!sealed.subarray(0, 8).equals(magic)) throw new Error('The contact list is not encrypted as agreed');
  const { key, iv } = keyOf(sealed.subarray(8, 16));
  const cipher = createDecipheriv('aes-256-cbc', key, iv);
  return JSON.parse(Buffer.concat([cipher.update(sealed.subarray(16)), cipher.final()]).toString('utf8'));
}

export function pack(content: unknown): string {
  const salt = randomBytes(8);
  const { key, iv } = keyOf(salt);
  const cipher = createCipheriv('aes-256-cbc', key, iv);
  const sealed = Buffer.concat([magic, salt, cipher.update(JSON.stringify(content)), cipher.final()]);
  return Buffer.from(sealed.toString('base64')).toString('base64');
}
