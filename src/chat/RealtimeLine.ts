import { at, isRecord, list, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { fromExtendedJson, toExtendedJson } from './extendedJson';
import { Scope } from './Scope';

type Message = Record<string, unknown>;
type Waiting = { resolve: (message: Message) => void; reject: (error: Error) => void };
type Stream = { id: string; name: string; event: string; accepted: () => void };

/** In milliseconds: the time for a line to open, and for a call to be answered. */
const PATIENCE = 20_000;
/** The server sends something at least this often. After a longer silence the line has to show that it still works. */
const SILENCE = 30_000;
const PROOF = 10_000;
/** The pauses between attempts to open a line. Some networks never let one through, so they grow. */
const REOPENING = [1000, 2000, 5000, 10_000, 30_000, 60_000, 300_000];

/** The stream with news for this user alone; it lasts as long as the login. */
const OWN_STREAM = 'stream-notify-user';

/** There is no line to the server, or it broke before the answer came. */
class NoLine extends Error {
  override name = 'NoLine';
}

/** There was no line, so the server has heard nothing. */
export class NotSent extends NoLine {
  override name = 'NotSent';
}

/** The server answered a call with an error; its record has the fields that callers read. */
export class CallRefused extends Error {
  override name = 'CallRefused';
  readonly answer: unknown;

  constructor(answer: unknown) {
    super(text(at(answer, 'message')) || 'The server refused the call');
    this.answer = answer;
  }
}

function read(data: unknown): Message {
  try {
    const message = fromExtendedJson(JSON.parse(String(data)));
    return isRecord(message) ? message : {};
  } catch {
    return {};
  }
}

/**
 * The realtime line to the chat server. Until it is closed, it opens again and again by itself. Each time it signs in
 * and listens to its streams as before, and only then sends "connected": callers that fetch missed news on "connected"
 * miss nothing. When a login is no longer valid it sends "refused".
 */
export class RealtimeLine {
  readonly #address: string;
  readonly #scope = new Scope();
  readonly #news = emitter<Message>();
  readonly #waiting = new Map<string, Waiting>();
  readonly #streams = new Map<string, Stream>();
  #opening?: Promise<void>;
  #socket?: WebSocket;
  #live = false;
  #signedIn = false;
  #token = '';
  /** The server's answer to the last login. */
  #login?: unknown;
  #count = 0;
  #failures = 0;
  #cancelReopening = () => {};
  #stopExpecting = () => {};
  /** Ends the current socket, whether or not it has noticed that it is broken. */
  #cut = () => {};

  constructor(address: string) {
    this.#address = address;
  }

  /** Hears every message of a collection or kind, until the returned function is called. */
  on(name: string, listener: (message: Message) => void): () => void {
    return this.#scope.own(
      this.#news.listen(message => {
        if (!this.#scope.ended && (message.collection === name || message.msg === name)) listener(message);
      }),
    );
  }

  /** Resolves once the line is open; at once when it is. */
  open(): Promise<void> {
    if (this.#scope.ended) return Promise.reject(new NoLine('The line was closed'));
    this.#opening ??= this.#dial();
    return this.#opening;
  }

  async #dial(): Promise<void> {
    const opened = this.#connect();
    // When something fails, there may be a newer socket already: only this one is ended.
    const cut = this.#cut;
    try {
      await opened;
      await this.#restore();
    } catch (error) {
      cut();
      if (error instanceof CallRefused) this.#news.send({ msg: 'refused' });
      throw error;
    }
    this.#live = true;
    this.#failures = 0;
    this.#news.send({ msg: 'connected' });
  }

  #connect(): Promise<void> {
    return new Promise((resolve, reject) => {
      const socket = new WebSocket(this.#address);
      let over = false;
      const cut = () => {
        if (over) return;
        over = true;
        socket.close();
        reject(new NoLine('The line could not be opened'));
        this.#lost();
      };
      this.#socket = socket;
      this.#cut = cut;
      this.#expectSign(PATIENCE, cut);
      socket.onopen = () => {
        // Android can't close a socket that is still opening, so it may open after it was given up.
        if (over) socket.close();
        else this.#send({ msg: 'connect', version: '1', support: ['1'] });
      };
      socket.onclose = cut;
      socket.onerror = cut;
      socket.onmessage = ({ data }) => {
        if (over) return;
        this.#expectSign(SILENCE, () => this.#check());
        const message = read(data);
        if (message.msg === 'connected') resolve();
        else this.#take(message);
      };
    });
  }

  #expectSign(time: number, otherwise: () => void) {
    this.#stopExpecting();
    this.#stopExpecting = this.#scope.after(time, otherwise);
  }

  /** Asks the server for a sign of life; without one the line counts as broken. */
  #check() {
    this.#send({ msg: 'ping' });
    this.#expectSign(PROOF, this.#cut);
  }

  /** Signs in and listens to the streams again. A line without a login only stays open: all else needs one. */
  async #restore() {
    if (!this.#token) return;
    this.#login = await this.#ask('login', [{ resume: this.#token }]);
    this.#token = text(at(this.#login, 'token')) || this.#token;
    this.#signedIn = true;
    await Promise.all([...this.#streams.values()].map(stream => this.#listen(stream)));
  }

  #lost() {
    this.#stopExpecting();
    this.#opening = undefined;
    const wasLive = this.#live;
    this.#live = false;
    this.#signedIn = false;
    for (const { reject } of this.#waiting.values()) reject(new NoLine('The line broke'));
    this.#waiting.clear();
    if (this.#scope.ended) return;
    const pause = REOPENING[Math.min(this.#failures, REOPENING.length - 1)] ?? 0;
    this.#failures += 1;
    this.#cancelReopening();
    this.#cancelReopening = this.#scope.after(pause, () => this.open().catch(() => {}));
    if (wasLive) this.#news.send({ msg: 'close' });
  }

  /** The app is in use again: a line that waits for its next attempt opens now, a silent one is checked. */
  wake() {
    if (this.#live) this.#check();
    else if (this.#failures) {
      this.#cancelReopening();
      this.open().catch(() => {});
    }
  }

  /** Drops the line and opens it at once. */
  reopen() {
    this.#cut();
    this.wake();
  }

  #send(message: Message) {
    if (this.#socket?.readyState === WebSocket.OPEN) this.#socket.send(JSON.stringify(toExtendedJson(message)));
  }

  #take(message: Message) {
    const { msg, id } = message;
    if (msg === 'ping') return this.#send({ msg: 'pong', ...(id !== undefined && { id }) });
    const answered = msg === 'ready' ? list(message.subs) : msg === 'result' || msg === 'nosub' ? [id] : undefined;
    if (!answered) return this.#news.send(message);
    for (const call of answered) {
      const isAnswer = this.#waiting.has(text(call));
      this.#waiting.get(text(call))?.resolve(message);
      this.#waiting.delete(text(call));
      // The app hasn't ended this stream: the server has signed the line out. A new line shows whether the login is
      // still valid.
      if (msg === 'nosub' && !isAnswer && this.#streams.get(text(call))?.name === OWN_STREAM) return this.#cut();
    }
  }

  /** Sends a message and waits for the one that answers its id. */
  async #exchange(message: Message & { id: string }): Promise<Message> {
    let stop = () => {};
    const answer = new Promise<Message>((resolve, reject) => {
      this.#waiting.set(message.id, { resolve, reject });
      stop = this.#scope.after(PATIENCE, () => {
        this.#waiting.delete(message.id);
        reject(new NoLine('No answer came'));
      });
    });
    this.#send(message);
    return answer.finally(stop);
  }

  async #ask(method: string, params: unknown[]): Promise<unknown> {
    this.#count += 1;
    const answer = await this.#exchange({ msg: 'method', method, params, id: String(this.#count) });
    if (answer.error) throw new CallRefused(answer.error);
    return answer.result ?? answer;
  }

  get isOpen() {
    return this.#live;
  }

  /** Opens the line and signs it in, now and after each break. A line with another login is opened again. */
  async logIn(token: string): Promise<unknown> {
    if (token !== this.#token) this.#cut();
    this.#token = token;
    await this.open();
    return this.#login;
  }

  /** Calls a method of the server. If its result is empty, this hands back the whole reply. */
  async call(method: string, ...params: unknown[]): Promise<unknown> {
    if (!this.#live) throw new NotSent('The line is closed');
    return this.#ask(method, params);
  }

  /** A call that the user waits for: a line that broke opens at once for it. */
  async insist(method: string, ...params: unknown[]): Promise<unknown> {
    // A failure to open isn't the answer: the call below fails by itself.
    if (this.#token) await this.open().catch(() => {});
    return this.call(method, ...params);
  }

  async #listen({ id, name, event, accepted }: Stream) {
    const answer = await this.#exchange({ msg: 'sub', id, name, params: [event, false] });
    if (answer.msg === 'ready') accepted();
  }

  /**
   * Listens to an event of a stream, also after the line has opened again. `accepted` is called each time the server
   * agrees: from then on nothing is missed.
   */
  subscribe(name: string, event: string, accepted = () => {}): () => void {
    this.#count += 1;
    const stream = { id: String(this.#count), name, event, accepted };
    this.#streams.set(stream.id, stream);
    if (this.#signedIn) this.#listen(stream).catch(() => {});
    return () => {
      if (this.#streams.delete(stream.id)) this.#send({ msg: 'unsub', id: stream.id });
    };
  }

  close() {
    this.#scope.end();
    this.#cut();
  }
}
