import { cbc } from '@noble/ciphers/aes.js';
import { concatBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';
import { secure } from '@/platform/storage';
import { fromBase64, toBase64 } from '@/platform/storage/base64';

// The chat server's form of a secret text: "Salted__", a salt, AES-256-CBC, and all of it in Base64 twice.

const encoder = new TextEncoder();
const MAGIC = encoder.encode('Salted__');
const HEAD = 16;

/** Key and start vector, as OpenSSL derives them from a passphrase. The server expects just that. */
function cipher(passphrase: string, salt: Uint8Array) {
  const words = concatBytes(encoder.encode(passphrase), salt);
  const first = md5(words);
  const second = md5(concatBytes(first, words));
  const third = md5(concatBytes(second, words));
  return cbc(concatBytes(first, second), third);
}

export function sealText(text: string, passphrase: string): string {
  const salt = secure.random(HEAD - MAGIC.length);
  const sealed = cipher(passphrase, salt).encrypt(encoder.encode(text));
  return btoa(toBase64(concatBytes(MAGIC, salt, sealed)));
}

/** Fails for a text that is damaged, or was sealed with another passphrase. */
export function openText(text: string, passphrase: string): string {
  const bytes = fromBase64(atob(text));
  const opened = cipher(passphrase, bytes.subarray(MAGIC.length, HEAD)).decrypt(bytes.subarray(HEAD));
  return new TextDecoder().decode(opened);
}
