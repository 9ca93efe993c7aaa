// The chat of one phone in a process of its own, which can be killed at any moment. It writes numbered messages into a
// room, sends those again that failed, as a patient user would, and tells its parent what it has.
import '../../../scripts/appModules.ts';
import { request } from 'node:http';
import { registerHooks } from 'node:module';
import type { MessageRecord } from '@/database/tables.ts';

const { SERVICES = '', TOKEN = '', ROOM = '', NAME = '', MESSAGES = '' } = process.env;

registerHooks({
  resolve: (specifier, context, next) =>
    specifier === '@/platform/storage'
      ? { url: new URL('./diskStorage.ts', import.meta.url).href, shortCircuit: true }
      : next(specifier, context),
});

/** The app's waiting times pass ten times as fast. */
const SPEED = 10;
const realTimeout = setTimeout;
const pause = (time: number) => new Promise(resolve => realTimeout(resolve, time));

class Request {
  status = 0;
  responseText = '';
  upload = {};
  onload?: () => void;
  onerror?: () => void;
  #call?: ReturnType<typeof request>;

  open(method: string, url: string) {
    this.#call = request(url, { method, agent: false }, answer => {
      let text = '';
      answer.setEncoding('utf8');
      answer.on('data', part => {
        text += part;
      });
      answer.on('error', () => this.onerror?.());
      answer.on('end', () => {
        this.status = answer.statusCode ?? 0;
        this.responseText = text;
        this.onload?.();
      });
    });
    this.#call.on('error', () => this.onerror?.());
  }

  setRequestHeader(name: string, value: string) {
    this.#call?.setHeader(name, value);
  }

  send(body?: string) {
    this.#call?.end(body);
  }

  abort() {
    this.#call?.destroy();
  }
}

/** Some of what the server says comes twice. */
class RepeatingSocket extends WebSocket {
  override set onmessage(listen: (event: MessageEvent) => void) {
    super.onmessage = event => {
      listen(event);
      if (Math.random() < 0.1) realTimeout(() => listen(event), 100);
    };
  }
}

const address = (service: string) => `${SERVICES}/service/${service}`;
const hosts = {
  chat: address('chat'),
  social: address('social'),
  wallet: address('wallet'),
  market: address('market'),
  images: '',
  videos: '',
  sounds: '',
};

Object.assign(globalThis, {
  XMLHttpRequest: Request,
  WebSocket: RepeatingSocket,
  kavelaSettings: { hosts: { production: hosts, staging: hosts } },
  setTimeout: (work: () => void, time = 0) => realTimeout(work, time / SPEED),
});

const { ChatService } = await import('@/chat/ChatService');
const { AppDatabase } = await import('@/database/AppDatabase');
const { MessageStatus } = await import('@/database/messageShape');
const { login } = await import('@/store/session');
const { store } = await import('@/store/store');
const { entries } = await import('@/store/storage');
const { saveUserToken } = await import('@/store/user');

const messages = (where: object = {}): Promise<MessageRecord[]> =>
  AppDatabase.active.fetch('messages', { where: { rid: ROOM, ...where }, newest: 'ts' });

process.on('message', async () => {
  const rows = await messages();
  process.send?.(rows.reverse().map(({ id, msg, status }) => ({ id, msg, status })));
});

store.dispatch(saveUserToken(TOKEN));
store.dispatch(login());
await ChatService.connect();

await entries.set('RoomId', ROOM);
const { lastOpen } = (await AppDatabase.active.get('subscriptions', ROOM)) ?? {};
if (lastOpen) await ChatService.loadMissedMessages(ROOM, lastOpen).catch(() => {});
else await ChatService.loadMessagesForRoom({ rid: ROOM, t: 'd' });
ChatService.subscribeRoom(ROOM, lastOpen ?? undefined);
void ChatService.readMessages(ROOM, new Date());

/** Sends again what failed, and looks up how it all began. */
async function beAttentive() {
  for (;;) {
    await pause(200);
    for (const message of await messages({ status: MessageStatus.ERROR })) await ChatService.resendMessage(message);
    const oldest = (await messages()).at(-1);
    const latest = oldest?.ts ?? undefined;
    if (latest) await ChatService.loadMessagesForRoom({ rid: ROOM, t: 'd', latest });
  }
}

void beAttentive();
const numbers = (await messages()).map(({ msg }) => msg?.split(' ')).filter(words => words?.[0] === NAME);
const last = Math.max(0, ...numbers.map(words => Number(words?.[1])));
for (let number = last + 1; number <= Number(MESSAGES); number += 1) {
  void ChatService.sendMessage(ROOM, `${NAME} ${number}`, NAME, NAME);
  await pause(Math.random() * 20);
}
