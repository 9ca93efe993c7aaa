import { buildSettings } from '@/platform/build';
import { kept } from './kept';

const RETRY = 2000;

const token = kept('pushToken', '');
/** The phone's owner, for a sandbox that was started again and has forgotten them. */
const owner = kept('pushOwner', '');

let take: (push: Record<string, unknown>) => void = () => {};
let line: WebSocket | undefined;

/** The address for pushes to this phone. From the first call on they can come. */
export function pushAddress(): string {
  if (!token.get()) token.set(`simulated-${Math.random().toString(36).slice(2)}`);
  listen();
  return token.get();
}

/** Forgets the phone's address: pushes that are sent there no longer arrive. */
export function dropPushAddress() {
  token.set('');
  owner.set('');
  line?.close();
  line = undefined;
}

/** Hears pushes, also after the phone was switched off and on, as long as it has an address. */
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
