import { emitter } from '@/platform/emitter';

/** A browser opens six lines to a service; one remains for the pictures. */
const LINES = 5;

type Result<Found> = {
  /** What the newest answer brought; nothing before the first one. */
  found?: Found;
  /** The newest text got no answer. */
  hasFailed?: boolean;
};

/**
 * Searches anew with each letter, without a pause. The newest text that was answered counts, so something is there
 * while the user types. When all lines are taken, a new text takes that of the youngest: the older ones answer sooner,
 * and the last one never waits.
 */
export class TypedSearch<Found> {
  #find: (text: string, signal: AbortSignal) => Promise<Found>;
  #state: Result<Found> & { text: string; isSearching: boolean } = { text: '', isSearching: false };
  #changed = emitter();
  /** The oldest first. */
  #running: AbortController[] = [];

  constructor(find: (text: string, signal: AbortSignal) => Promise<Found>) {
    this.#find = find;
  }

  listen = (listener: () => void) => this.#changed.listen(listener);
  state = () => this.#state;

  /** Nobody looks for an empty text. */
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

  /** What was asked before is of no use any more. */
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
