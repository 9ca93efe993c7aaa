import { emitter } from '@/platform/emitter';

/** The most requests at a time. A browser opens six connections to a service, and one stays free for the pictures. */
const LINES = 5;

type Result<Found> = {
  /** The results of the newest answer; `undefined` before the first one. */
  found?: Found;
  /** The request for the newest text has failed. */
  hasFailed?: boolean;
};

/**
 * Searches anew with each letter, without a pause. The results of the newest answered text show, so there is something
 * to see while the user types. If all connections are taken, a new text replaces the youngest request: the older ones
 * will answer sooner, and the newest text never waits.
 */
export class TypedSearch<Found> {
  #find: (text: string, signal: AbortSignal) => Promise<Found>;
  #state: Result<Found> & { text: string; isSearching: boolean } = { text: '', isSearching: false };
  #changed = emitter();
  /** The running requests, the oldest first. */
  #running: AbortController[] = [];

  constructor(find: (text: string, signal: AbortSignal) => Promise<Found>) {
    this.#find = find;
  }

  listen = (listener: () => void) => this.#changed.listen(listener);
  state = () => this.#state;

  /** An empty text isn't searched for: it clears the results. */
  seek = (text: string) => {
    if (!text) {
      this.end();
      return this.#show(text, {});
    }
    if (this.#running.length === LINES) this.#running.pop()?.abort();
    const own = new AbortController();
    this.#running.push(own);
    this.#show(text, { found: this.#state.found });
    this.#find(text, own.signal).then(
      found => this.#ended(own, { found }),
      () => {
        if (own === this.#running.at(-1)) this.#ended(own, { hasFailed: true });
        else this.#running = this.#running.filter(asked => asked !== own);
      },
    );
  };

  retry = () => this.seek(this.#state.text);

  end = () => {
    for (const asked of this.#running.splice(0)) asked.abort();
  };

  /** Requests that are older than the answered one are of no use any more. */
  #ended(own: AbortController, result: Result<Found>) {
    const place = this.#running.indexOf(own);
    if (place < 0) return;
    for (const asked of this.#running.splice(0, place + 1)) asked.abort();
    this.#show(this.#state.text, result);
  }

  #show(text: string, result: Result<Found>) {
    this.#state = { ...result, text, isSearching: this.#running.length > 0 };
    this.#changed.send();
  }
}
