import { type Download, STALLED } from '@/platform/files/file';
import { patience } from '@/platform/patience';

/** Takes a file as long as its bytes keep coming. Fails when the service refuses or falls silent. */
export async function fetchFile({ url, method, headers, onProgress }: Omit<Download, 'to'>): Promise<Blob> {
  const ending = new AbortController();
  const silence = patience(STALLED, () => ending.abort());
  try {
    const reply = await fetch(url, { method, headers, signal: ending.signal });
    if (!reply.ok) throw new Error(`The file was refused: ${reply.status}`);
    const total = Number(reply.headers.get('content-length'));
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let received = 0;
    const reader = reply.body?.getReader();
    for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
      silence.hear();
      parts.push(piece.value);
      received += piece.value.length;
      if (total > 0) onProgress?.(received / total);
    }
    return new Blob(parts);
  } finally {
    silence.end();
  }
}
