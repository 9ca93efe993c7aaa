import { fetchFile } from '@/platform/device/fetchFile';

const NAME = 'documents';

/** Loaded documents. They don't change at their address, so each is loaded only once. */
export const documentCache = {
  async read(url: string): Promise<Uint8Array> {
    const cache = await caches.open(NAME);
    const kept = await cache.match(url);
    if (kept) return new Uint8Array(await kept.arrayBuffer());
    const file = await fetchFile({ url, to: '/document.pdf' });
    if (/^https?:/.test(url)) await cache.put(url, new Response(file));
    return new Uint8Array(await file.arrayBuffer());
  },
  /** Removes a document that can't be shown: some networks answer with a page of their own. */
  forget: async (url: string) => (await caches.open(NAME)).delete(url),
  async clear() {
    if (typeof caches !== 'undefined') await caches.delete(NAME);
  },
};
