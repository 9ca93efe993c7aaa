import { at, isRecord, record, text } from '@/api/read';
import { NoAnswer, request } from '@/api/request';
import { RealtimeLine } from './RealtimeLine';
import { whenIdle } from './whenIdle';

/** The server said no: `data` is its parsed reply. */
export class Refused extends Error {
  override name = 'Refused';
  readonly status: number;
  readonly data: unknown;

  constructor(status: number, data: unknown) {
    super(text(at(data, 'error')) || `The chat server answered ${status}`);
    this.status = status;
    this.data = data;
  }
}

export type Credentials = { username: string } | { resume: string };

export type Login = { userId: string; authToken: string; me: Record<string, unknown> };

const inQuery = (value: unknown) => encodeURIComponent(typeof value === 'string' ? value : JSON.stringify(value));

/** One user's conversation with the chat server: requests, and the realtime line. Closed, it answers nobody any more. */
export class ChatClient {
  readonly host: string;
  readonly line: RealtimeLine;
  login?: Login;
  isClosed = false;
  /** Lets those requests go that wait for the login. */
  waitNoLonger = () => {};
  readonly #loginTried = new Promise<void>(resolve => {
    this.waitNoLonger = resolve;
  });

  constructor(host: string) {
    this.host = host;
    this.line = new RealtimeLine(`${host.replace(/^http/, 'ws')}/websocket`);
  }

  async #ask(method: 'GET' | 'POST', path: string, body?: Record<string, unknown>): Promise<unknown> {
    if (!this.login && path !== 'login') {
      await this.#loginTried;
      this.assertOpen();
    }
    const answer = await request({
      url: `${this.host}/api/v1/${path}`,
      method,
      headers: {
        'Content-Type': 'application/json',
        ...(this.login && { 'X-Auth-Token': this.login.authToken, 'X-User-Id': this.login.userId }),
      },
      ...(body && { body: JSON.stringify(body) }),
    });
    // What comes after the sign-out must not reach the next user's rooms.
    if (path !== 'logout') this.assertOpen();
    const reply = parseReply(answer.body);
    if (answer.status >= 400) throw new Refused(answer.status, reply);
    if (reply === undefined) throw new NoAnswer('network');
    return reply;
  }

  get(path: string, query: Record<string, unknown> = {}): Promise<unknown> {
    const fields = Object.entries(query).map(([name, value]) => `${name}=${inQuery(value)}`);
    return this.#ask('GET', fields.length ? `${path}?${fields.join('&')}` : path);
  }

  post(path: string, body: Record<string, unknown> = {}): Promise<unknown> {
    return this.#ask('POST', path, body);
  }

  /** Signs in by request; the line then signs in with the token of this login. */
  async logIn(credentials: Credentials): Promise<Login> {
    this.login = undefined;
    const reply = await this.post('login', credentials);
    const login = {
      userId: text(at(reply, 'userId')),
      authToken: text(at(reply, 'authToken')),
      me: record(at(reply, 'me')),
    };
    this.login = login;
    this.waitNoLonger();
    return login;
  }

  async logOut(): Promise<void> {
    if (this.login) await this.post('logout');
  }

  /**
   * Waits until the screen has finished what it is doing. A conversation that ended meanwhile stores nothing more: so
   * this is the last that is waited for before something is stored.
   */
  async whenIdle(): Promise<void> {
    await whenIdle();
    this.assertOpen();
  }

  assertOpen() {
    if (this.isClosed) throw new NoAnswer('aborted');
  }

  close() {
    this.isClosed = true;
    this.waitNoLonger();
    this.line.close();
  }
}

/** Undefined for what isn't a record: no reply of the server. */
export function parseReply(body: string): Record<string, unknown> | undefined {
  try {
    const reply: unknown = JSON.parse(body);
    return isRecord(reply) ? reply : undefined;
  } catch {
    return undefined;
  }
}
