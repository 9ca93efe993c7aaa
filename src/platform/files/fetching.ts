import { type Download, mimeOf, STALLED } from './file';

/** The answer to one request for a file. */
export type FileAnswer = {
  /** 0 when no answer came. */
  status: number;
  header: (name: string) => string;
  /** The number of bytes that came. */
  size: number;
  /** Whether the answer came whole; otherwise the line broke. */
  isWhole: boolean;
  /** Stores the bytes, behind the earlier ones or in their place. */
  keep: (isBehind: boolean) => Promise<void>;
};

export type FileRequest = {
  method: 'GET' | 'POST';
  headers: Record<string, string>;
  /** Called while the bytes come. */
  onBytes: (received: number, total: number) => void;
};

/** The pause after a broken line, in milliseconds; it doubles each time. */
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

/**
 * Whether the answer is a page or a message in place of the wanted file: then the service refuses, whatever its status.
 */
function isOther(type: string, to: string) {
  const wanted = mimeOf(to);
  const isMedia = /^(image|video|audio)/.test(wanted);
  return (
    !type.includes(wanted) && (isMedia ? /^(text|application\/json)/i : /^(text\/html|application\/json)/i).test(type)
  );
}

/** The first byte of a part of a file, and the size of the whole file. */
function rangeOf(header: string) {
  const [, start = '', size = ''] = /^bytes (\d+)-\d+\/(\d+|\*)$/.exec(header) ?? [];
  return { start: Number(start || Number.NaN), size: Number(size) || undefined };
}

/**
 * Fetches a file with as many requests as it takes: when the line breaks, it goes on from the last byte, as long as new
 * ones keep coming. Fails when the service refuses or falls silent.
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
      // A part that doesn't continue the earlier bytes is useless, and so are they: begin anew.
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
