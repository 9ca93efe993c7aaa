import { emitter } from '@/platform/emitter';

/** The service behind a list: how to ask for a page, and how to tell its items apart. */
export type PageSource<Item> = {
  /** Asks for a page, counted from 1. `held` is what the list has already. */
  ask: (page: number, held: readonly Item[], signal: AbortSignal) => Promise<unknown>;
  /** The items of a reply; nothing for one that isn't a page, such as a refusal. */
  read: (reply: unknown) => Item[] | undefined;
  key: (item: Item) => string;
  /** The number of items on a full page. */
  size: number;
  /** Whether a page is the last one. Left out, an empty page is the last. */
  isLast?: (items: readonly Item[], reply: unknown) => boolean;
  /** The time of an item. Only for lists whose newest items stand on top. */
  timeOf?: (item: Item) => number;
  /**
   * The service sends only what `held` lacks, so a refresh puts its items among those that are there, by their time.
   */
  onlySendsNew?: boolean;
  /** The items to show until the first page has come. If they are there at once, the first drawing shows them. */
  stored?: () => Item[] | undefined | Promise<Item[] | undefined>;
};

type Load = 'first' | 'refresh' | 'more';

type PagedState<Item> = {
  items: readonly Item[];
  /** The load that is running. */
  loading?: Load;
  /** The load that failed; it isn't tried again by itself. */
  failed?: Load;
  isEnd: boolean;
  /**
   * There are newer items than those shown. They wait until the reader wants them, since nothing moves under a finger.
   */
  hasNews: boolean;
  /** The user has just come to the list: it takes no press until it is up to date, or a moment has passed. */
  isArriving: boolean;
};

/** In ms: the longest time for which a list that was just opened takes no press. */
export const ARRIVAL = 700;

/** After this many pages in a row without anything new, the service repeats itself: the list ends. */
const ENOUGH = 5;

/** After this many pages in a row without a single item for this list, the service has no end: the list ends here. */
const FAR = 100;

/**
 * Lists of up to this many pages are renewed as a whole. Of longer ones only the top is: they would ask for a hundred
 * pages at each visit.
 */
const MOST_RENEWED = 10;

/** Puts items among others: each above the first that is older. */
export function putAmong<Item>(held: readonly Item[], items: readonly Item[], timeOf: (item: Item) => number): Item[] {
  const all = [...held];
  for (const item of items) {
    const older = all.findIndex(other => timeOf(other) < timeOf(item));
    all.splice(older < 0 ? all.length : older, 0, item);
  }
  return all;
}

/**
 * A list that grows page by page. One load runs at a time, and no item is lost: a page that failed is asked for again,
 * and so is a page that moved up because something was removed. Each item stands in the list once, even if pages repeat
 * it.
 */
export class Pages<Item> {
  #source: PageSource<Item>;
  #stored: ReturnType<NonNullable<PageSource<Item>['stored']>>;
  #state: PagedState<Item> = {
    items: [],
    loading: 'first',
    isEnd: false,
    hasNews: false,
    isArriving: false,
  };
  #changed = emitter();
  #running = new AbortController();
  /** The number of the last page that came. */
  #page = 0;
  /** How many items were removed since then: the service's pages have moved up by as many. */
  #removed = 0;
  /** Something may have changed anywhere in the list since it came. */
  #isOld = false;
  /** Changes since the last load began: its answer may be older than they are. */
  #meanwhile: ((items: readonly Item[]) => readonly Item[])[] = [];
  /** The reader has left the top of the list. */
  #isReading = false;
  /** Shows a first page that waits because it would replace what is being read. */
  #go = () => {};

  constructor(source: PageSource<Item>) {
    this.#source = source;
    this.#stored = source.stored?.();
    if (Array.isArray(this.#stored)) this.#state.items = this.#onlyNew(this.#stored, []);
  }

  listen = (listener: () => void) => this.#changed.listen(listener);
  state = () => this.#state;

  /** Takes the newest version of the source, whose functions may know more by now. */
  follow(source: PageSource<Item>) {
    this.#source = source;
  }

  /** Loads the first page. The returned function ends the load that is running then. */
  start = () => {
    void this.#load('first');
    void this.#showStored();
    return () => this.#running.abort();
  };

  /** Loads from the beginning. The present items stay until the answer has come. */
  refresh = () => this.#load(this.#page === 0 ? 'first' : 'refresh');

  /**
   * Brings the list up to date when its user comes to it, with `check` or `renew`. It takes no press until then, so
   * that no row moves under a finger.
   */
  visit = async (look = this.renew) => {
    const arrive = () => this.#set({ isArriving: false });
    this.#set({ isArriving: true });
    const timer = setTimeout(arrive, ARRIVAL);
    await look();
    clearTimeout(timer);
    if (this.#state.isArriving) arrive();
  };

  /**
   * Brings the top of the list up to date without showing that it loads. Rows further down stay, and so does the user's
   * place.
   */
  check = async () => {
    if (this.#state.loading) return;
    if (this.#page === 0) return this.#load('first');
    const running = this.#begin();
    const removed = this.#removed;
    const answer = await this.#ask(1, running).catch(() => undefined);
    if (!answer || running.aborted) return;
    const fresh = this.#onlyNew(answer.items, []);
    if (fresh.length === 0 && !answer.isLast) return;
    const known = new Set(fresh.map(this.#source.key));
    const { items, isEnd } = this.#state;
    const last = items.findLastIndex(item => known.has(this.#source.key(item)));
    if (last < 0 && !answer.isLast) {
      // So much is new that items between it and the rest may be missing: the list begins anew.
      this.#page = 1;
      this.#removed -= removed;
      return this.#show(fresh, false);
    }
    const below = answer.isLast ? [] : items.slice(last + 1);
    this.#removed += items.length - below.length - items.filter(item => known.has(this.#source.key(item))).length;
    this.#show([...fresh, ...below], isEnd || answer.isLast);
  };

  /**
   * Loads all pages anew without showing it, for a change that can be anywhere in the list. The user's place stays. If
   * they scroll on meanwhile, the next page comes first.
   */
  renew = async () => {
    const { loading } = this.#state;
    if (this.#page === 0) return loading ? undefined : this.#load('first');
    this.#isOld = this.#page <= MOST_RENEWED;
    if (!this.#isOld) return this.check();
    if (loading) return;
    const running = this.#begin();
    const removed = this.#removed;
    const items: Item[] = [];
    for (let page = 1; ; page += 1) {
      const answer = await this.#ask(page, running).catch(() => undefined);
      if (!answer || running.aborted) return;
      items.push(...this.#onlyNew(answer.items, items));
      if (page < this.#page && !answer.isLast) continue;
      this.#isOld = false;
      this.#page = page;
      this.#removed -= removed;
      return this.#show(items, answer.isLast);
    }
  };

  /** Finds out, without showing it, whether there are newer items. */
  look = async () => {
    const { loading, hasNews, items } = this.#state;
    if (loading || hasNews) return;
    if (this.#page === 0) return this.#load('first');
    const running = this.#begin();
    const answer = await this.#ask(1, running).catch(() => undefined);
    if (!answer || running.aborted) return;
    const newest = Math.max(...items.map(this.#timeOf));
    if (answer.items.some(item => this.#timeOf(item) > newest)) this.#set({ hasNews: true });
  };

  /** Shows the newer items. */
  showNews = () => {
    if (this.#state.loading) this.#go();
    else void this.refresh();
  };

  /**
   * Told whether the user is reading further down. Then a first page that comes late doesn't replace the stored items
   * under their eyes.
   */
  read = (isReading: boolean) => {
    this.#isReading = isReading;
    if (!isReading) this.#go();
  };

  /** Loads the next page, if there may be one and nothing else runs. */
  more = () => {
    const { loading, failed, isEnd } = this.#state;
    if (!loading && !failed && !isEnd) void this.#load('more');
  };

  /** Tries the failed load again. */
  retry = () => {
    if (this.#state.failed) void this.#load(this.#state.failed);
  };

  /** Changes an item. The change must do no harm to an item that already has it. */
  change = (key: string, change: (item: Item) => Item) =>
    this.#edit(items => items.map(item => (this.#source.key(item) === key ? change(item) : item)));

  /** Takes out an item that the service has removed. */
  remove = (key: string) => {
    if (!this.#state.items.some(item => this.#source.key(item) === key)) return;
    this.#removed += 1;
    this.#edit(items => items.filter(item => this.#source.key(item) !== key));
  };

  /** Puts an item at the top, where the service has it too. */
  add = (item: Item) =>
    this.#edit(items => [item, ...items.filter(other => this.#source.key(other) !== this.#source.key(item))]);

  /** Shows the result of a silent load. New rows that would push others down wait until their reader wants them. */
  #show(found: readonly Item[], isEnd: boolean) {
    const { key } = this.#source;
    const items = this.#edited(found);
    const held = new Set(this.#state.items.map(key));
    const last = items.findLastIndex(item => held.has(key(item)));
    const isAllNew = held.size > 0 && items.length > 0 && last < 0;
    if (isAllNew && !this.#state.isArriving) return this.#set({ hasNews: true });
    const quiet = this.#state.isArriving ? items : items.filter((item, place) => place > last || held.has(key(item)));
    this.#set({ items: quiet, isEnd, hasNews: quiet.length < items.length });
  }

  #set(change: Partial<PagedState<Item>>) {
    this.#state = { ...this.#state, ...change };
    this.#changed.send();
  }

  #edit(edit: (items: readonly Item[]) => readonly Item[]) {
    this.#meanwhile.push(edit);
    this.#set({ items: edit(this.#state.items) });
  }

  async #showStored() {
    if (this.#state.items.length > 0) return;
    const running = this.#running;
    const items = await this.#stored;
    if (items && this.#page === 0 && !running.signal.aborted) this.#set({ items: this.#onlyNew(items, []) });
  }

  /** Ends the running load, and returns the signal that ends the next one. */
  #begin(): AbortSignal {
    this.#running.abort();
    this.#running = new AbortController();
    this.#meanwhile = [];
    return this.#running.signal;
  }

  #edited = (items: readonly Item[]) => this.#meanwhile.reduce((all, edit) => edit(all), items);

  async #load(load: Load) {
    const running = this.#begin();
    const removed = this.#removed;
    this.#removed = 0;
    if (load !== 'more') this.#isOld = false;
    // The first drawing already says that the list loads.
    if (this.#state.loading !== load || this.#state.failed) this.#set({ loading: load, failed: undefined });
    try {
      const { items, page, isEnd } = await (load === 'more' ? this.#next(removed, running) : this.#first(running));
      if (load === 'first' && this.#isReading && this.#moves(items)) await this.#untilWanted(running);
      if (running.aborted) return;
      this.#page = page;
      this.#set({
        items: this.#edited(items),
        loading: undefined,
        isEnd,
        hasNews: load === 'more' && this.#state.hasNews,
      });
      if (this.#isOld) void this.renew();
    } catch {
      if (running.aborted) return;
      this.#removed += removed;
      this.#set({ loading: undefined, failed: load });
    }
  }

  #timeOf = (item: Item) => this.#source.timeOf?.(item) ?? 0;

  /** Whether rows that are shown would change their places. */
  #moves(items: readonly Item[]) {
    const { key } = this.#source;
    return this.#state.items.some((item, place) => !items[place] || key(items[place]) !== key(item));
  }

  #untilWanted(running: AbortSignal) {
    this.#set({ hasNews: true });
    return new Promise<void>(resolve => {
      this.#go = resolve;
      running.addEventListener('abort', () => resolve());
    });
  }

  async #ask(page: number, signal: AbortSignal): Promise<{ items: Item[]; isLast: boolean }> {
    const { ask, read, isLast = found => found.length === 0 } = this.#source;
    const held = this.#page === 0 ? [] : this.#state.items;
    const reply = await ask(page, held, signal);
    const items = read(reply);
    if (!items) throw new Error('The reply is no page');
    return { items, isLast: isLast(items, reply) };
  }

  async #first(signal: AbortSignal) {
    const isFirst = this.#page === 0;
    const { fresh, page, isEnd } = await this.#find(1, () => [], signal);
    const { onlySendsNew, size } = this.#source;
    const before = onlySendsNew && !isFirst ? this.#onlyNew(this.#state.items, fresh) : [];
    const newest = Math.max(...before.map(this.#timeOf));
    // So much is new that items between it and the rest may be missing: the list begins anew.
    const isApart = fresh.length >= size && fresh.every(item => this.#timeOf(item) > newest);
    if (before.length === 0 || isApart) return { items: fresh, page, isEnd };
    return { items: putAmong(before, fresh, this.#timeOf), page, isEnd: false };
  }

  async #next(removed: number, signal: AbortSignal) {
    const back = Math.ceil(removed / this.#source.size);
    const held = () => this.#state.items;
    const { fresh, ...found } = await this.#find(Math.max(1, this.#page + 1 - back), held, signal);
    return { items: [...held(), ...fresh], ...found };
  }

  /** Finds the next page with something new, or the last one. Pages that hold nothing for this list are passed over. */
  async #find(from: number, held: () => readonly Item[], signal: AbortSignal) {
    let repeated = 0;
    for (let page = from; ; page += 1) {
      const { items, isLast } = await this.#ask(page, signal);
      const fresh = this.#onlyNew(items, held());
      if (items.length > fresh.length) repeated += 1;
      const isEnd = isLast || repeated === ENOUGH || page - from + 1 === FAR;
      if (fresh.length > 0 || isEnd) return { fresh, page, isEnd };
    }
  }

  /** The items that `held` doesn't have, each once. */
  #onlyNew(items: readonly Item[], held: readonly Item[]): Item[] {
    const known = new Set(held.map(this.#source.key));
    return items.filter(item => {
      const key = this.#source.key(item);
      if (known.has(key)) return false;
      known.add(key);
      return true;
    });
  }
}
