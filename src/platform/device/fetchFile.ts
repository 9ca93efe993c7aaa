/*
 * Downloads a file into memory and returns it as a blob typed by its target's name. `fetchWhole`
 * drives the work through `request`, which makes one attempt and reports how far it came. The
 * bytes of an attempt join `parts` only when its `keep` is called, and the blob is built from
 * these at the end.
 */
import { type FileAnswer, type FileRequest, fetchWhole } from '@/platform/files/fetching';
import { type Download, mimeOf, STALLED } from '@/platform/files/file';
import { patience } from '@/platform/patience';

/** Fetches a file, for as long as its bytes keep coming. Fails when the service refuses or falls silent. */
export async function fetchFile({ url, ...asked }: Download): Promise<Blob> {
  let parts: Uint8Array<ArrayBuffer>[] = [];

  const request = async ({ onBytes, ...wanted }: FileRequest): Promise<FileAnswer> => {
    const ending = new AbortController();
    const end = () => ending.abort();
    const silence = patience(STALLED, end);
    asked.signal?.addEventListener('abort', end);
    // A signal that was aborted earlier sends no event any more, so it is checked by hand.
    if (asked.signal?.aborted) end();
    const pieces: typeof parts = [];
    // Status 0 with `isWhole` false is what remains when the line breaks before any reply.
    const answer = { status: 0, size: 0, isWhole: false, header: (_name: string) => '' };
    try {
      const reply = await fetch(url, { ...wanted, signal: ending.signal });
      answer.status = reply.status;
      answer.header = name => reply.headers.get(name) ?? '';
      // Without the header this is 0, so `onBytes` then gets no real total.
      const total = Number(answer.header('content-length'));
      const reader = reply.body?.getReader();
      for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
        silence.hear();
        pieces.push(piece.value);
        answer.size += piece.value.length;
        onBytes(answer.size, total);
      }
      answer.isWhole = true;
    } catch {
      // The line broke: the bytes that have come still count.
    } finally {
      silence.end();
      asked.signal?.removeEventListener('abort', end);
    }
    // With 100 bytes in `parts` and 50 new ones, `isBehind` gives 150 in order; otherwise the 50
    // replace the 100.
    const keep = async (isBehind: boolean) => {
      parts = isBehind ? [...parts, ...pieces] : pieces;
    };
    return { ...answer, keep };
  };

  await fetchWhole(asked, request);
  return new Blob(parts, { type: mimeOf(asked.to) });
}
