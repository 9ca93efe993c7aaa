/** Timers, listeners and streams that end with their owner. Ending a scope twice does no harm. */
export class Scope {
  readonly #ends = new Set<() => void>();
  ended = false;

  /** Adds something to end; in a scope that has ended, it ends at once. Returns a function that ends only this. */
  own(end: () => void): () => void {
    const once = () => {
      if (this.#ends.delete(once)) end();
    };
    if (this.ended) end();
    else this.#ends.add(once);
    return once;
  }

  /** Runs work later, unless it is cancelled or the scope ends before. */
  after(time: number, work: () => void): () => void {
    const timer = setTimeout(() => {
      forget();
      if (!this.ended) work();
    }, time);
    const forget = this.own(() => clearTimeout(timer));
    return forget;
  }

  end() {
    this.ended = true;
    for (const end of this.#ends) end();
  }
}
