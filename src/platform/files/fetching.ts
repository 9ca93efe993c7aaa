import { type Download, mimeOf, STALLED } from './file';

/** What one request for a file brought. */
export type FileAnswer = {
  /** 0 when none came. */
  status: number;
  header: (name: string) => string;
  /** How many bytes came. */
  size: number;
  /** Whether they are all that the answer had; otherwise the line broke. */
  isWhole: boolean;
  /** Keeps them, behind what is there already or in its place. */
  keep: (isBehind: boolean) => Promise<void>;
};

export type FileRequest = {
  method: 'GET' | 'POST';
  headers: Record<string, string>;
  /** Told while the bytes come. */
  onBytes: (received: number, total: number) => void;
};

/** How long a download waits after a broken line, in ms; then twice as long, and so on. */
const PAUSE = 500;
const LONGEST_PAUSE = 8000;

const pause = (time: number, signal?: AbortSignal) =>
  new Promise<void>((resolve, reject) => {
    const end = () => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', end);
      if (signal?.aborted) reject(new Error('Cancelled'));
      else resolve();
    };
    const timer = setTimeout(end, time);
    signal?.addEventListener('abort', end);
  });

/** A page or a message in place of the file that was asked for: the service means no, whatever its status. */
function isOther(type: string, to: string) {
  const wanted = mimeOf(to);
  const isMedia = /^(image|video|audio)/.test(wanted);
  return (
    !type.includes(wanted) && (isMedia ? /^(text|application\/json)/i : /^(text\/html|application\/json)/i).test(type)
  );
}

/** Where a part of a file begins, and how long the whole is. */
function rangeOf(header: string) {
  const [, start = '', size = ''] = /^bytes (\d+)-\d+\/(\d+|\*)$/.exec(header) ?? [];
  return { start: Number(start || Number.NaN), size: Number(size) || undefined };
}

/**
 * Fetches a file by as many requests as it takes: when the line breaks, it goes on with the last byte, as long as new ones
 * keep coming. Fails when the service refuses or falls silent.
 */
export async function fetchWhole(
  { method = 'GET', headers = {}, to, onProgress, signal }: Omit<Download, 'url'>,
  request: (asked: FileRequest) => Promise<FileAnswer>,
): Promise<void> {
  let way = method;
  let held = 0;
  let whole: number | undefined;
  let furthest = 0;
  let heard = Date.now();
  let wait = PAUSE;
  for (;;) {
    const from = held;
    const { status, header, size, isWhole, keep } = await request({
      method: from > 0 ? 'GET' : way,
      headers: { ...headers, ...(from > 0 && { Range: `bytes=${from}-` }) },
      onBytes: (received, total) => total > 0 && onProgress?.(Math.min(1, (from + received) / (from + total))),
    });
    if (signal?.aborted) throw new Error('Cancelled');
    const isFile = status >= 200 && status < 300 && !isOther(header('content-type'), to);
    if (isFile) {
      const range = rangeOf(header('content-range'));
      const goesOn = status === 206 && range.start === from && (range.size ?? whole) === (whole ?? range.size);
      // What doesn't fit to the beginning is no use, and neither is the beginning.
      const fits = status !== 206 || goesOn;
      if (fits) await keep(goesOn);
      held = fits ? size + (goesOn ? from : 0) : 0;
      whole = fits ? (range.size ?? (Number(header('content-length')) || undefined)) : undefined;
      if (fits && isWhole) return;
    } else if (from === 0 && way === 'POST' && (status === 404 || status === 405)) {
      way = 'GET';
      continue;
    } else if (from === 0) {
      throw new Error(status ? `The file was refused: ${status}` : 'No answer came');
    } else if (status === 416) {
      held = 0;
    }
    if (held > furthest) {
      furthest = held;
      heard = Date.now();
      wait = PAUSE;
    }
    if (Date.now() - heard > STALLED) throw new Error('The line broke');
    await pause(wait, signal);
    wait = Math.min(wait * 2, LONGEST_PAUSE);
  }
}
