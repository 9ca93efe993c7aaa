import { firstDrawing } from '@/platform/firstDrawing';
import { patience } from '@/platform/patience';
import { noteAnswer } from './lineNews';

/** A service's answer as it came, whatever its status. */
export type Answer = { status: number; body: string };

/** For callers that follow a call while it runs, or may end it. */
export type Watch = {
  signal?: AbortSignal;
  /** Hears how much of an upload was sent, from 0 to 1. */
  onProgress?: (part: number) => void;
};

type Request = Watch & {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
};

/** In milliseconds: a call ends after this long without a sign of life, even in the middle of an answer. */
const SILENCE = 20_000;
/** After an upload, a service may take longer to answer. */
const SILENCE_AFTER_UPLOAD = 60_000;
/** From this length on, a text counts as an upload: a photo can travel in one. */
const LARGE = 50_000;

/** No answer came; for a call that changes something, it may have taken effect all the same. */
export class NoAnswer extends Error {
  /** Nothing has left the phone, so it surely had no effect. */
  hasStayed: boolean;

  constructor(reason: 'timeout' | 'network' | 'aborted', hasStayed = false) {
    super(`No answer: ${reason}`);
    this.name = 'NoAnswer';
    this.hasStayed = hasStayed;
  }
}

/** Sends one request; every request ends, with an answer or with `NoAnswer`. */
export const request = (asked: Request): Promise<Answer> =>
  firstDrawing()?.then(() => sendNow(asked)) ?? sendNow(asked);

function sendNow({ url, method, headers, body, onProgress, signal }: Request): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const isUpload = typeof body === 'string' ? body.length > LARGE : body !== undefined;
    const call = new XMLHttpRequest();
    let hasLeft = body === undefined || body === '';

    const end = (finish: () => void) => {
      silence.end();
      signal?.removeEventListener('abort', abort);
      finish();
    };
    const giveUp = (reason: 'timeout' | 'aborted') => {
      end(() => reject(new NoAnswer(reason, !hasLeft)));
      call.abort();
    };
    const silence = patience(isUpload ? SILENCE_AFTER_UPLOAD : SILENCE, () => giveUp('timeout'));
    const abort = () => giveUp('aborted');

    call.open(method, url);
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value);
    // Unless told otherwise, phones send and keep cookies, and Android stores answers unencrypted.
    call.withCredentials = false;
    call.setRequestHeader('Cache-Control', 'no-store');
    call.onload = () => {
      end(() => resolve({ status: call.status, body: call.responseText }));
      noteAnswer(true);
    };
    call.onerror = () => {
      end(() => reject(new NoAnswer('network', !hasLeft)));
      noteAnswer(false);
    };
    call.onprogress = silence.hear;
    call.upload.onprogress = event => {
      // Phones and browsers report progress for small texts too.
      hasLeft = true;
      if (!isUpload) return;
      silence.hear();
      if (event.lengthComputable) onProgress?.(event.loaded / event.total);
    };
    signal?.addEventListener('abort', abort);
    if (signal?.aborted) return abort();
    call.send(body);
  });
}
