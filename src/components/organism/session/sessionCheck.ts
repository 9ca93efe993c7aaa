import { at, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { store } from '@/store/store';

/** One check for the whole app, however many screens ask for it, and one answer that they all see. */
let rejected = false;
let running: Promise<void> | undefined;
const listeners = new Set<() => void>();

function set(next: boolean) {
  rejected = next;
  for (const listener of listeners) listener();
}

const token = () => text(store.getState().userData.userToken);

async function check() {
  const checked = token();
  try {
    const reply = await ChatService.validateToken();
    // Only a plain no ends the session; any other reply is the server's hiccup. A no to an older sign-in says nothing.
    if (at(reply, 'success') === false && token() === checked) set(true);
  } catch {
    // Without a line nothing is known about the tokens.
  }
}

export const sessionCheck = {
  isRejected: () => rejected,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  run(): Promise<void> {
    running ??= check().finally(() => {
      running = undefined;
    });
    return running;
  },
  /** The user has seen it. */
  forget: () => set(false),
};
