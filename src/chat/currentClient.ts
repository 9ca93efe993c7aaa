import { emitter } from '@/platform/emitter';
import { stateIs } from '@/store/stateIs';
import type { RootState } from '@/store/store';
import type { ChatClient } from './ChatClient';
import { NotSent } from './RealtimeLine';

/** In milliseconds: the time for a connection to begin. Until then the phone shows what it has stored. */
const LONGEST_START = 20_000;

let current: ChatClient | null = null;
const changed = emitter<ChatClient | null>();

/** The connection to the chat server; null before the first one and after the sign-out. */
export const currentClient = () => current;

export function setClient(client: ChatClient | null) {
  current = client;
  changed.send(client);
}

/** Hears the current connection, and each one that replaces it. */
export function followClient(listener: (client: ChatClient | null) => void): () => void {
  listener(current);
  return changed.listen(listener);
}

/** The current connection, for calls that make sense only while there is one. */
export function presentClient(): ChatClient {
  if (!current) throw new NotSent('There is no connection to the chat server');
  return current;
}

/**
 * Whether a connection is expected. There is none for guests, for users whom the server refuses, and without a
 * database.
 */
const isToCome = ({ auth, server }: RootState) => auth.isLoggedIn && !server.failure;

/** The connection. Right after the start or a sign-in, it waits until there is one. */
export async function chatClient(): Promise<ChatClient> {
  if (!current) await stateIs(state => current !== null || !isToCome(state), LONGEST_START);
  return presentClient();
}
