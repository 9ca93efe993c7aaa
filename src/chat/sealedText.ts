import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { secure } from '@/platform/storage';

// The chat server's form of a secret text: "Salted__", a salt, AES-256-CBC, and all of it in Base64 twice.

const encoder = new TextEncoder();
const MAGIC = encoder.encode('Salted__');
const HEAD = 16;

const join = (...parts: Uint8Array[]) => Uint8Array.from(parts.flatMap(part => [...part]));

/** Key and start vector, as OpenSSL derives them from a passphrase. The server expects just that. */
function cipher(passphrase: string, salt: Uint8Array) {
  const words = join(encoder.encode(passphrase), salt);
  const first = md5(words);
  const second = md5(join(first, words));
  const third = md5(join(second, words));
  return cbc(join(first, second), third);
}

const toLetters = (bytes: Uint8Array) => Array.from(bytes, byte => String.fromCharCode(byte)).join('');
const toBytes = (letters: string) => Uint8Array.from(letters, letter => letter.charCodeAt(0));

export function sealText(text: string, passphrase: string): string {
  const salt = secure.random(HEAD - MAGIC.length);
  const sealed = cipher(passphrase, salt).encrypt(encoder.encode(text));
  return btoa(btoa(toLetters(join(MAGIC, salt, sealed))));
}

/** Fails for a text that is damaged, or was sealed with another passphrase. */
export function openText(text: string, passphrase: string): string {
  const bytes = toBytes(atob(atob(text)));
  const opened = cipher(passphrase, bytes.subarray(MAGIC.length, HEAD)).decrypt(bytes.subarray(HEAD));
  return new TextDecoder().decode(opened);
}
