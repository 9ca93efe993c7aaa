import { buildSettings } from '@/platform/build';
import { kept } from './kept';

const RETRY = 2000;

const token = kept('pushToken', '');
/** Tells the sandbox whose phone this is, when it was started again and has forgotten. */
const owner = kept('pushOwner', '');

let take: (push: Record<string, unknown>) => void = () => {};
let line: WebSocket | undefined;

/** Where pushes for this phone are sent to; from the first time on they can come. */
export function pushAddress(): string {
  if (!token.get()) token.set(`simulated-${Math.random().toString(36).slice(2)}`);
  listen();
  return token.get();
}

/** Nothing reaches the phone any more under the address that it had. */
export function dropPushAddress() {
  token.set('');
  owner.set('');
  line?.close();
  line = undefined;
}

/** Whoever has given an address away gets what is sent there, also after the phone was switched on again. */
export function onPush(handler: typeof take) {
  take = handler;
  listen();
}

function listen() {
  if (line || !token.get() || !buildSettings().sandbox) return;
  const opened = new WebSocket(`${location.origin.replace(/^http/, 'ws')}/sandbox/phone`);
  line = opened;
  opened.onopen = () => opened.send(JSON.stringify({ token: token.get(), owner: owner.get() }));
  opened.onmessage = ({ data }) => {
    const message = JSON.parse(data);
    if (message.owner) owner.set(message.owner);
    if (message.push) take(message.push);
  };
  opened.onclose = () => {
    if (line !== opened) return;
    line = undefined;
    setTimeout(listen, RETRY);
  };
}
