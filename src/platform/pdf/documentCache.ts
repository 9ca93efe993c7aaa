import { disk } from '@/platform/device/disk';

const NAME = 'documents';

/** Documents never grow old here: what was fetched once is what is shown. */
export const documentCache = {
  async read(url: string): Promise<Uint8Array> {
    const file = await disk.get(url);
    if (file) return new Uint8Array(await file.arrayBuffer());
    const cache = await caches.open(NAME);
    const kept = await cache.match(url);
    if (kept) return new Uint8Array(await kept.arrayBuffer());
    const reply = await fetch(url, { signal: AbortSignal.timeout(60_000) });
    if (!reply.ok) throw new Error(`The document was refused: ${reply.status}`);
    if (/^https?:/.test(url)) await cache.put(url, reply.clone());
    return new Uint8Array(await reply.arrayBuffer());
  },
  async clear() {
    if (typeof caches !== 'undefined') await caches.delete(NAME);
  },
};
