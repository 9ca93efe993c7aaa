/** What a service answered, whatever it means. */
export type Answer = { status: number; body: string };

type Request = {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
  /** From 0 to 1, while an upload moves. */
  onProgress?: (part: number) => void;
  signal?: AbortSignal;
};

/** Nothing answered in this time: the call is over. */
const SILENCE = 20_000;
/** An upload that stands still for this long is over too. */
const STALLED = 60_000;

/** No answer came; for a call that changes something, it may have taken effect all the same. */
export class NoAnswer extends Error {
  constructor(reason: 'timeout' | 'network' | 'aborted') {
    super(`No answer: ${reason}`);
    this.name = 'NoAnswer';
  }
}

/** Sends one request; every request ends, with an answer or with `NoAnswer`. */
export function request({ url, method, headers, body, onProgress, signal }: Request): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const upload = body instanceof FormData;
    const call = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout>;

    const end = (finish: () => void) => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', abort);
      finish();
    };
    const giveUp = (reason: 'timeout' | 'aborted') => {
      end(() => reject(new NoAnswer(reason)));
      call.abort();
    };
    const wait = (time: number) => {
      clearTimeout(timer);
      timer = setTimeout(() => giveUp('timeout'), time);
    };
    const abort = () => giveUp('aborted');

    call.open(method, url);
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value);
    call.onload = () => end(() => resolve({ status: call.status, body: call.responseText }));
    call.onerror = () => end(() => reject(new NoAnswer('network')));
    if (upload) {
      call.upload.onprogress = event => {
        wait(STALLED);
        if (event.lengthComputable) onProgress?.(event.loaded / event.total);
      };
    }
    signal?.addEventListener('abort', abort);
    if (signal?.aborted) return abort();
    wait(upload ? STALLED : SILENCE);
    call.send(body);
  });
}
