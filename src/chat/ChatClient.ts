import { at, isRecord, record, text } from '@/api/read';
import { type Answer, NoAnswer, request } from '@/api/request';
import { whenIdle } from '@/platform/whenIdle';
import { NotSent, RealtimeLine } from './RealtimeLine';

/** The server refused a request: `data` is its parsed reply. */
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

/** The status of the server's answer to a request without a valid login. */
export const LOGGED_OUT = 401;
const TOO_MANY = 429;

/**
 * A plain refusal, of the request or of the login. Only the chat server's own replies count: gateways and guest
 * networks may answer in its place, with pages of theirs.
 */
export const isRefusal = (error: unknown): error is Refused =>
  error instanceof Refused &&
  error.status < 500 &&
  error.status !== TOO_MANY &&
  (at(error.data, 'success') === false || at(error.data, 'status') === 'error');

/**
 * A refusal of the request itself, which stays one when it is sent again. A login that has ended isn't one: an earlier
 * try may have arrived.
 */
export const isNo = (error: unknown): error is Refused => isRefusal(error) && error.status !== LOGGED_OUT;

/** Whether the server has surely received nothing. */
export const hasStayed = (error: unknown) => error instanceof NotSent || (error instanceof NoAnswer && error.hasStayed);

export type Credentials = { username: string } | { resume: string };

export type Login = { userId: string; authToken: string; me: Record<string, unknown> };

export const loginHeaders = (userId = '', authToken = '') => ({ 'X-Auth-Token': authToken, 'X-User-Id': userId });

const inQuery = (value: unknown) => encodeURIComponent(typeof value === 'string' ? value : JSON.stringify(value));

/**
 * One user's connection to the chat server: requests, and the realtime line. Once closed, it hands back no more
 * answers.
 */
export class ChatClient {
  readonly host: string;
  readonly line: RealtimeLine;
  login?: Login;
  isClosed = false;
  readonly #enter: (client: ChatClient) => Promise<boolean>;
  readonly #end = new AbortController();
  #entering?: Promise<boolean>;
  #isCutOff = false;

  /** `enter` signs in with `logIn` by any way that works; false when the server accepts none. */
  constructor(host: string, enter: (client: ChatClient) => Promise<boolean>) {
    this.host = host;
    this.line = new RealtimeLine(`${host.replace(/^http/, 'ws')}/websocket`);
    this.#enter = enter;
  }

  async #send(method: 'GET' | 'POST', path: string, body?: Record<string, unknown>): Promise<Answer> {
    const { login } = this;
    // Not cancelled: a login that comes after the sign-out has to be known, so that it can be ended too.
    const signal = path === 'login' ? undefined : this.#end.signal;
    try {
      const answer = await request({
        url: `${this.host}/api/v1/${path}`,
        method,
        headers: {
          'Content-Type': 'application/json',
          ...(login && path !== 'login' && loginHeaders(login.userId, login.authToken)),
        },
        ...(body && { body: JSON.stringify(body) }),
        signal,
      });
      // Requests get through again, so the line may too.
      if (this.#isCutOff) this.line.wake();
      this.#isCutOff = false;
      return answer;
    } catch (error) {
      this.#isCutOff = true;
      throw error;
    }
  }

  async #ask(method: 'GET' | 'POST', path: string, body?: Record<string, unknown>): Promise<unknown> {
    this.assertOpen();
    const isIn = await this.isIn().catch(cause => {
      throw new NotSent('There is no login', { cause });
    });
    if (!isIn) throw new Refused(LOGGED_OUT, undefined);
    const { login } = this;
    let answer = await this.#send(method, path, body);
    const isRenewed = answer.status === LOGGED_OUT && (await this.renew(login?.authToken));
    if (isRenewed) answer = await this.#send(method, path, body);
    // Replies that come after the sign-out must not reach the next user's rooms.
    this.assertOpen();
    return readReply(answer);
  }

  get(path: string, query: Record<string, unknown> = {}): Promise<unknown> {
    const fields = Object.entries(query).map(([name, value]) => `${name}=${inQuery(value)}`);
    return this.#ask('GET', fields.length ? `${path}?${fields.join('&')}` : path);
  }

  post(path: string, body: Record<string, unknown> = {}): Promise<unknown> {
    return this.#ask('POST', path, body);
  }

  /** A call on the realtime line that the user waits for. It signs in first, which signs the line in too. */
  async insist(method: string, ...params: unknown[]): Promise<unknown> {
    if (!(await this.isIn().catch(() => false))) throw new NotSent('The line has no login');
    return this.line.insist(method, ...params);
  }

  /** Whether there is a login. Callers that come before or during a sign-in wait for its end. */
  async isIn(): Promise<boolean> {
    return this.login && !this.#entering ? true : this.signIn();
  }

  /** Signs in, once for all callers that wait for it; false when the server doesn't let the user in. */
  signIn(): Promise<boolean> {
    this.#entering ??= this.#enter(this).finally(() => {
      this.#entering = undefined;
    });
    return this.#entering;
  }

  /**
   * Signs in again because the server has refused this token, unless that has been done already. True when there is
   * another login now. False when the old one is still valid: then the refusal had another reason.
   */
  async renew(refusedToken = ''): Promise<boolean> {
    const isOther = () => this.login !== undefined && this.login.authToken !== refusedToken;
    if (isOther() && !this.#entering) return true;
    return !this.isClosed && (await this.signIn().catch(() => false)) && isOther();
  }

  /** Signs in by request; the line then signs in with the token of this login. */
  async logIn(credentials: Credentials): Promise<Login> {
    this.assertOpen();
    const reply = readReply(await this.#send('POST', 'login', credentials));
    const login = {
      userId: text(at(reply, 'userId')),
      authToken: text(at(reply, 'authToken')),
      me: record(at(reply, 'me')),
    };
    if (!login.userId || !login.authToken) throw new NoAnswer('network');
    this.login = login;
    this.assertOpen();
    return login;
  }

  /** The login that a sign-out has to end, also one that is still being made. */
  async lastLogin(): Promise<Login | undefined> {
    await this.#entering?.catch(() => {});
    return this.login;
  }

  /**
   * Waits until the screen has finished its work. It is the last wait before something is stored, and fails when the
   * connection was closed meanwhile: then nothing more may be stored.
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
    this.#end.abort();
    this.line.close();
  }
}

export function readReply({ status, body }: Answer): Record<string, unknown> {
  const reply = parseReply(body);
  if (status >= 400) throw new Refused(status, reply);
  if (reply === undefined) throw new NoAnswer('network');
  return reply;
}

/** A list in a reply. It fails where the list is missing: read as empty, it would say that there is nothing. */
export function listIn(reply: unknown, field: string): readonly unknown[] {
  const found = at(reply, field);
  if (!Array.isArray(found)) throw new Error(`The reply has no ${field}`);
  return found;
}

/** The server's reply as a record; undefined for a body that isn't one, and so isn't the server's. */
export function parseReply(body: string): Record<string, unknown> | undefined {
  try {
    const reply: unknown = JSON.parse(body);
    return isRecord(reply) ? reply : undefined;
  } catch {
    return undefined;
  }
}
