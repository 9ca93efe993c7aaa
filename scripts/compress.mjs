import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants } from 'node:zlib';

/** Adds a compressed copy of each script to a built app; the sandbox sends it to browsers that can read it. */
export function compress(folder) {
  for (const path of readdirSync(folder, { recursive: true })) {
    if (!/\.(js|wasm|css|ttf)$/.test(path)) continue;
    const file = join(folder, path);
    const params = { [constants.BROTLI_PARAM_QUALITY]: 8 };
    writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file), { params }));
  }
}
