import encodeQR from 'qr';
import { toBase64 } from '../../../platform/storage/base64.ts';

/** Pixels for each square of the code, and the white edge around it in squares. */
const SCALE = 6;
const EDGE = 4;

const SIGNATURE = [137, 80, 78, 71, 13, 10, 26, 10];

const number = (value: number) => [24, 16, 8, 0].map(shift => (value >>> shift) & 255);

function checksum(bytes: readonly number[]): number {
  let sum = ~0;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit += 1) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum;
}

function part(name: string, content: readonly number[]): number[] {
  const named = [...Array.from(name, letter => letter.charCodeAt(0)), ...content];
  return [...number(content.length), ...named, ...number(checksum(named))];
}

/** Packs the bytes as the format wants them, but without making them smaller. A block takes 65,535 bytes. */
function packed(bytes: readonly number[]): number[] {
  const blocks: number[] = [];
  let [low, high] = [1, 0];
  for (const byte of bytes) {
    low = (low + byte) % 65_521;
    high = (high + low) % 65_521;
  }
  for (let start = 0; start < bytes.length; start += 65_535) {
    const block = bytes.slice(start, start + 65_535);
    const [size, isLast] = [block.length, start + 65_535 >= bytes.length];
    blocks.push(Number(isLast), size & 255, size >> 8, ~size & 255, (~size >> 8) & 255);
    for (const byte of block) blocks.push(byte);
  }
  return [120, 1, ...blocks, ...number(high * 65_536 + low)];
}

/** A code as a PNG in black and white, in Base64. */
export function codePicture(text: string): string {
  const rows = encodeQR(text, 'raw', { border: EDGE, scale: SCALE });
  const lines = rows.flatMap(row => {
    const bytes = Array.from({ length: Math.ceil(row.length / 8) }, (_, place) =>
      // Bits beyond the edge don't matter.
      Array.from({ length: 8 }, (_dark, bit) => Number(!row[place * 8 + bit])).reduce((all, bit) => all * 2 + bit, 0),
    );
    return [0, ...bytes];
  });
  const size = number(rows.length);
  const head = part('IHDR', [...size, ...size, 1, 0, 0, 0, 0]);
  return toBase64(Uint8Array.from([...SIGNATURE, ...head, ...part('IDAT', packed(lines)), ...part('IEND', [])]));
}
