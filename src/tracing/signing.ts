import { getPublicKey, hashes, sign as signBytes, verify } from '@noble/ed25519';
import { sha256, sha512 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';

hashes.sha512 = sha512;

/** A phone's key for signing. Others see only the address. */
export type TracingKey = { address: string; secret: string };

const ADDRESS_BYTES = 20;
const PUBLIC_KEY_DIGITS = 64;

const addressOf = (publicKey: Uint8Array) => bytesToHex(sha256(publicKey).subarray(0, ADDRESS_BYTES));

/** Makes the key from 32 secret bytes. */
export const keyFrom = (secret: Uint8Array): TracingKey => ({
  address: addressOf(getPublicKey(secret)),
  secret: bytesToHex(secret),
});

/**
 * Signs a text; the same key and text always give the same signature. It begins with the public key, so no list of keys
 * is needed.
 */
export function sign({ secret }: TracingKey, text: string): string {
  const bytes = hexToBytes(secret);
  return bytesToHex(getPublicKey(bytes)) + bytesToHex(signBytes(utf8ToBytes(text), bytes));
}

/** Whether the address's owner has signed this text. */
export function isSigned({ address, text, signature }: { address: string; text: string; signature: string }): boolean {
  if (!/^[0-9a-f]{192}$/.test(signature)) return false;
  const publicKey = hexToBytes(signature.slice(0, PUBLIC_KEY_DIGITS));
  const proof = hexToBytes(signature.slice(PUBLIC_KEY_DIGITS));
  return addressOf(publicKey) === address && verify(proof, utf8ToBytes(text), publicKey);
}
