// One run of the app on a phone, from its start until the system ends it. It has a process of its own, since the app
// replaces Node's globals. phones.ts starts it and sends it requests.
import { readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import { phoneSettings } from '../scripts/phone/settings.ts';
import { editions } from '../src/config/editions.ts';
import { expo } from './native/expo.ts';
import { becomeHermes } from './native/hermes.ts';
import type { Phone } from './native/phone.ts';
import { type Held, photo } from './native/pictures.ts';
import { reactNative } from './native/reactNative.ts';
import { nativeTypes } from './native/strict.ts';
import { viewsOf } from './native/views.ts';
import { screenOf } from './screen/screen.ts';
import { userOf, wait } from './user.ts';
import { wandererOf } from './wanderer.ts';

export type Start = {
  os: 'android' | 'ios';
  disk: string;
  services: string;
  width: number;
  height: number;
  /** The greatest delay of the phone's main thread, in milliseconds. */
  lag: number;
  /** The number of readings of the phone's stores that fail at first. */
  failing: { entries: number; secrets: number };
};

const start: Start = JSON.parse(process.argv[2] ?? '');
const { os, disk, lag, failing } = start;
const made = new URL('../.cache/phone/', import.meta.url);
const settings = phoneSettings(editions.novaren, { SERVICES: start.services });

/** In milliseconds: the app ignores a second tap that comes earlier. */
const BETWEEN_TAPS = 450;
/** In milliseconds: a fault that lasts longer isn't just a moment between two pages. */
const SETTLED = 300;

/** The phone's log: all that the app had it do. */
const notes: string[] = [];
const held: Held = { photos: [] };
const callable = new Map<string, () => object>();
const call = (module: string, method: string, ...given: unknown[]) => {
  const own = callable.get(module)?.();
  const work: unknown = own && Reflect.get(own, method);
  if (typeof work !== 'function') throw new Error(`The app has no ${module}.${method}`);
  return Reflect.apply(work, own, given);
};
let line = new AbortController();
const phone: Phone = {
  os,
  disk,
  line: line.signal,
  emit: (event, body) => call('RCTDeviceEventEmitter', 'emit', event, body),
  note: line => void notes.push(line),
  fail: fault => void process.send?.({ fault }),
  showPicker: time => screen.dialogs.showPicker?.(time),
};

const screen = screenOf({ ...start, lag: () => Math.random() * lag, begin: viewsOf(phone, call) });
const user = userOf(screen);
const bundle = readFileSync(new URL(`${os}.js`, made), 'utf8');
const native = reactNative(phone, screen, nativeTypes(new URL(`${os}.json`, made).pathname), failing);
const { core, alarms } = expo(phone, settings, held, failing);
process.on('unhandledRejection', error => phone.fail(`nobody caught ${error instanceof Error ? error.stack : error}`));

becomeHermes(phone.note);
Object.assign(globalThis, {
  __turboModuleProxy: native.find,
  nativeModuleProxy: new Proxy({}, { get: (_, name) => (typeof name === 'string' ? native.find(name) : undefined) }),
  RN$registerCallableModule: (name: string, make: () => object) => void callable.set(name, make),
  nativeFabricUIManager: screen.renderer,
  __nativeComponentRegistry__hasComponent: (name: string) => name !== 'DebuggingOverlay',
  expo: core,
  plainPhoto: photo,
});
runInThisContext(bundle, { filename: `${os}.js` });
call('AppRegistry', 'runApplication', 'main', { rootTag: 11, initialProps: {} });

/** Notes faults of the page in front that are still there a moment later. */
async function look() {
  const now = user.hurdles();
  if (now.length === 0) return;
  await wait(SETTLED);
  for (const fault of user.hurdles()) if (now.includes(fault)) phone.fail(fault);
}

/** Does something as the user, and checks the page afterwards. */
const seeing =
  <Given extends unknown[], End>(act: (...given: Given) => End) =>
  async (...given: Given) => {
    const end = await act(...given);
    await wait(BETWEEN_TAPS);
    await look();
    return end;
  };

/** Presses Android's key. An open dialog takes it, and the page below doesn't hear of it. */
function goBack() {
  const dialog = screen.dialogs.over().at(-1);
  if (dialog) screen.emit(dialog.piece, 'topRequestClose');
  else phone.emit('hardwareBackPress');
}

const acts = {
  words: user.words,
  buttons: user.labels,
  fields: () => user.fields().flatMap(({ labels }) => labels),
  sees: user.sees,
  offers: user.offers,
  type: user.type,
  press: seeing(user.press),
  back: seeing(goBack),
  /** Does something at random, and returns a description. */
  wander: seeing(wandererOf(user, goBack)),
  /** Opens a page that lies deep in the app. */
  visit: seeing((name: string, params?: object) => {
    const open: unknown = Reflect.get(globalThis, 'openPage');
    if (typeof open === 'function') open(name, params);
  }),
  /** The user opens another app for a moment, and comes back. */
  glance: seeing(async () => {
    phone.emit('appStateDidChange', { app_state: 'background' });
    await wait(100);
    phone.emit('appStateDidChange', { app_state: 'active' });
  }),
  /** Sets the files that the phone's pickers offer. */
  holds: (things: Held) => void Object.assign(held, things),
  /** Cuts the phone's line, or restores it. */
  setLine(isThere: boolean) {
    if (isThere) line = new AbortController();
    else {
      line.abort();
      native.sockets.cut();
    }
    phone.line = line.signal;
  },
  sockets: native.sockets.open,
  ringing: alarms.ringing,
  countChannels: alarms.countChannels,
  notes: () => notes,
};
export type Acts = typeof acts;

process.on('message', async ({ id, act, given }: { id: number; act: keyof Acts; given: never[] }) => {
  try {
    process.send?.({ id, answer: await Reflect.apply(acts[act], undefined, given) });
  } catch (error) {
    process.send?.({ id, error: error instanceof Error ? error.message : String(error) });
  }
});
process.on('disconnect', () => process.exit());
process.send?.({ id: 0, answer: Object.keys(acts) });
