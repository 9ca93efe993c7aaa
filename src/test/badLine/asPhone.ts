// Lets Node run the app's modules as one phone does, in a process of its own that can be killed at any moment. Import
// this first, then load the app with `await import('@/…')`.
import '../../../scripts/appModules.ts';
import { request } from 'node:http';
import { registerHooks } from 'node:module';

/** Modules of the app that are replaced here, by the end of the name under which they are imported. */
const standIns = new Map([
  ['@/platform/storage', new URL('./diskStorage.ts', import.meta.url).href],
  ['@/platform/device/privateDisk', new URL('./diskFiles.ts', import.meta.url).href],
]);
export const standIn = (name: string, url: URL) => void standIns.set(name, url.href);

registerHooks({
  resolve(specifier, context, next) {
    const url = [...standIns].find(([name]) => specifier.endsWith(name))?.[1];
    return url ? { url, shortCircuit: true } : next(specifier, context);
  },
});

/** The factor by which the app's waiting times are shorter. */
const SPEED = Number(process.env.SPEED ?? 10);
const realTimeout = setTimeout;
/** The time at which a trial began; if it is given, the phone's clock runs faster by the same factor. */
const START = Number(process.env.START ?? 0);
const now = Date.now;
let ahead = 0;
Date.now = () => (START ? START + (now() - START) * SPEED : now()) + ahead;
/** Moves the clock forward. */
export function skip(time: number) {
  ahead += time;
}
export const pause = (time: number) => new Promise(resolve => realTimeout(resolve, time));
/** The time that users take to read something. If the app is closed meanwhile, it has told them nothing. */
export const reading = () => pause(Math.random() * 60);

class Request {
  status = 0;
  responseText = '';
  upload: { onprogress?: (event: object) => void } = {};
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
    this.#call.on('finish', () => this.upload.onprogress?.({}));
  }

  setRequestHeader(name: string, value: string) {
    this.#call?.setHeader(name, value);
  }

  async send(body?: string | FormData) {
    if (!(body instanceof FormData)) return this.#call?.end(body);
    const form = new Response(body);
    this.#call?.setHeader('Content-Type', form.headers.get('Content-Type') ?? '');
    this.#call?.end(await form.bytes());
  }

  abort() {
    this.#call?.destroy();
  }
}

const address = (service: string) => `${process.env.SERVICES}/service/${service}`;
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
  __DEV__: false,
  XMLHttpRequest: Request,
  kavelaSettings: { hosts: { production: hosts, staging: hosts } },
  setTimeout: (work: (...given: unknown[]) => void, time = 0, ...given: unknown[]) =>
    realTimeout(work, time / SPEED, ...given),
});
