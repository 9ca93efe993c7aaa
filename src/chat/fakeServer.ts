import { at, isRecord, record, text } from '@/api/read';
import { login, onClear } from '@/store/session';
import { store } from '@/store/store';
import { encryptAtOnce } from '@/test/encryptAtOnce';
import { ChatService } from './ChatService';
import { fromExtendedJson, toExtendedJson } from './extendedJson';

// A chat server for tests: the test decides what it answers, and when.

export type FakeRequest = { path: string; query: URLSearchParams; body: Record<string, unknown>; headers: Headers };

/** A record is the reply; "cut" breaks the line, "silence" never answers. */
type Reply = Record<string, unknown> | { status: number; reply: unknown } | 'cut' | 'silence';
type Answer = Reply | ((asked: FakeRequest) => Reply | Promise<Reply>);

const isFull = (reply: Reply): reply is { status: number; reply: unknown } => isRecord(reply) && 'reply' in reply;

const usual: Record<string, Answer> = {
  login: { userId: 'me', authToken: 'session', me: { username: '62811', name: 'Siti', roles: ['user'] } },
  'subscriptions.get': { update: [] },
  'rooms.get': { update: [] },
  'permissions.list': { success: true, permissions: [] },
  'chat.syncMessages': { result: { updated: [], deleted: [] } },
};

export function fakeServer() {
  const answers = { ...usual };
  const asked: FakeRequest[] = [];
  const lines = new Set<Line>();
  /** All messages that the server got on its realtime lines. */
  const heard: Record<string, unknown>[] = [];
  let down = false;

  class Request {
    status = 0;
    responseText = '';
    upload: { onprogress?: (event: object) => void } = {};
    onload?: () => void;
    onerror?: () => void;
    #url = new URL('http://nowhere');
    #headers = new Headers();
    #aborted = false;

    open(_method: string, url: string) {
      this.#url = new URL(url);
    }
    setRequestHeader(name: string, value: string) {
      this.#headers.set(name, value);
    }
    async send(content?: unknown) {
      const path = this.#url.pathname.replace(/.*\/api\/v1\//, '');
      const body = typeof content === 'string' ? record(JSON.parse(content)) : { form: content };
      const request = { path, query: this.#url.searchParams, body, headers: this.#headers };
      if (!down) {
        asked.push(request);
        this.upload.onprogress?.({});
      }
      const answer = answers[path] ?? {};
      const reply = down ? 'cut' : await (typeof answer === 'function' ? answer(request) : answer);
      if (this.#aborted || reply === 'silence') return;
      if (reply === 'cut') return this.onerror?.();
      this.status = isFull(reply) ? reply.status : 200;
      const said = isFull(reply) ? reply.reply : reply;
      this.responseText = typeof said === 'string' ? said : JSON.stringify(said);
      this.onload?.();
    }
    abort() {
      this.#aborted = true;
    }
  }

  class Line {
    static OPEN = 1;
    readyState = 0;
    onopen?: () => void;
    onmessage?: (event: { data: string }) => void;
    onclose?: () => void;
    onerror?: () => void;

    constructor() {
      server.dialled += 1;
      setTimeout(() => {
        if (down || !server.letsLinesIn) return this.onerror?.();
        lines.add(this);
        this.readyState = 1;
        this.onopen?.();
      });
    }
    tell(message: object) {
      this.onmessage?.({ data: JSON.stringify(toExtendedJson(message)) });
    }
    send(data: string) {
      const message = record(fromExtendedJson(JSON.parse(data)));
      heard.push(message);
      const { msg, id, method } = message;
      const token = text(at(message, 'params', 0, 'resume'));
      const result = method === 'login' ? { id: 'me', token } : answers[text(method)];
      const said = method === 'login' && server.refusesLogins ? { error: { error: 403 } } : { result };
      setTimeout(() => {
        if (msg === 'connect') this.tell({ msg: 'connected' });
        if (msg === 'method') this.tell({ msg: 'result', id, ...said });
        if (msg === 'sub') this.tell({ msg: 'ready', subs: [id] });
      });
    }
    close() {
      this.readyState = 3;
      lines.delete(this);
    }
  }

  Object.assign(globalThis, { XMLHttpRequest: Request, WebSocket: Line });

  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  encryptAtOnce();

  const server = {
    answers,
    asked,
    heard,
    lines,
    to: (path: string) => asked.filter(request => request.path === path),
    /** Sends an event on every open line. */
    event(collection: string, eventName: string, ...args: unknown[]) {
      for (const line of lines) line.tell({ msg: 'changed', collection, fields: { eventName, args } });
    },
    tell(message: object) {
      for (const line of lines) line.tell(message);
    },
    breakLines() {
      for (const line of [...lines]) line.onclose?.();
    },
    /** The number of attempts to open a line. */
    dialled: 0,
    /** With false, only requests get through. */
    letsLinesIn: true,
    /** With true, lines refuse every login. */
    refusesLogins: false,
    /** Lets nothing through until it is called with `false`. */
    goDown(isDown = true) {
      down = isDown;
      if (down) server.breakLines();
    },
  };
  return server;
}

/** Moves a test's clock, and lets the work that this starts come to its end. */
export async function passTime(time = 0) {
  await jest.advanceTimersByTimeAsync(time);
  for (let round = 0; round < 10; round += 1) await jest.advanceTimersByTimeAsync(0);
}

export async function until(isTrue: () => boolean) {
  for (let patience = 300; patience > 0 && !isTrue(); patience -= 1) await passTime(1);
}

/** A server with the app signed in to it. */
export async function connectedServer() {
  const server = fakeServer();
  store.dispatch(login());
  void ChatService.connect({ loginToken: { username: 'token' } });
  await until(() => store.getState().server.connected);
  return server;
}

/** Signs the app out, so that the next test starts from the beginning. */
export async function leaveServer() {
  const leaving = ChatService.logoutChat();
  await passTime(5000);
  await leaving;
  store.dispatch(onClear());
}
