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

/** The bytes that are stored so far, and the size of the whole file. */
type Held = { size: number; whole?: number; isDone?: boolean };

/** Stores the bytes of an answer. A part that doesn't continue the earlier ones is useless, and so are they: begin anew. */
async function store({ status, header, size, isWhole, keep }: FileAnswer, held: Held): Promise<Held> {
  const range = rangeOf(header('content-range'));
  const isSameFile = (range.size ?? held.whole) === (held.whole ?? range.size);
  const goesOn = status === 206 && range.start === held.size && isSameFile;
  if (status === 206 && !goesOn) return { size: 0 };
  await keep(goesOn);
  const whole = range.size ?? (Number(header('content-length')) || undefined);
  return { size: size + (goesOn ? held.size : 0), whole, isDone: isWhole };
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
  let held: Held = { size: 0 };
  let furthest = 0;
  let heard = Date.now();
  let wait = PAUSE;
  for (;;) {
    const from = held.size;
    const answer = await request({
      method: from > 0 ? 'GET' : way,
      headers: { ...headers, ...(from > 0 && { Range: `bytes=${from}-` }) },
      onBytes: (received, total) => total > 0 && onProgress?.(Math.min(1, (from + received) / (from + total))),
    });
    if (signal?.aborted) throw new Error('Cancelled');
    const { status, header } = answer;
    if (status >= 200 && status < 300 && !isOther(header('content-type'), to)) {
      held = await store(answer, held);
      if (held.isDone) return;
    } else if (from === 0 && way === 'POST' && (status === 404 || status === 405)) {
      way = 'GET';
      continue;
    } else if (from === 0) {
      throw new Error(status ? `The file was refused: ${status}` : 'No answer came');
    } else if (status === 416) {
      held = { size: 0 };
    }
    if (held.size > furthest) {
      furthest = held.size;
      heard = Date.now();
      wait = PAUSE;
    }
    if (Date.now() - heard > STALLED) throw new Error('The line broke');
    await pause(wait, signal);
    wait = Math.min(wait * 2, LONGEST_PAUSE);
  }
}
