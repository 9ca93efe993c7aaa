import { cbc } from '@noble/ciphers/aes.js';
import { concatBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';
import { secure } from '@/platform/storage';
import { fromBase64, toBase64 } from '@/platform/storage/base64';

// The chat server's format for encrypted texts: "Salted__", a salt and the text in AES-256-CBC, all in Base64 twice.

const encoder = new TextEncoder();
const MAGIC = encoder.encode('Salted__');
const HEAD = 16;

/** Derives key and start vector from a passphrase as OpenSSL does, because the server does so too. */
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

/** Decrypts a text. It fails for one that is damaged or was encrypted with another passphrase. */
export function openText(text: string, passphrase: string): string {
  const bytes = fromBase64(atob(text));
  const opened = cipher(passphrase, bytes.subarray(MAGIC.length, HEAD)).decrypt(bytes.subarray(HEAD));
  return new TextDecoder().decode(opened);
}
