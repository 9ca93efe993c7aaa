import { emitter } from '@/platform/emitter';
import { stateIs } from '@/store/stateIs';
import type { RootState } from '@/store/store';
import type { ChatClient } from './ChatClient';
import { NotSent } from './RealtimeLine';

/** How long a conversation can take to begin: until then the phone only reads what it has. */
const LONGEST_START = 20_000;

let current: ChatClient | null = null;
const changed = emitter<ChatClient | null>();

/** The conversation with the chat server; none before the first connection and after the sign-out. */
export const currentClient = () => current;

export function setClient(client: ChatClient | null) {
  current = client;
  changed.send(client);
}

/** Hands over the present conversation, and each one that takes its place. */
export function followClient(listener: (client: ChatClient | null) => void): () => void {
  listener(current);
  return changed.listen(listener);
}

/** The conversation, for what makes sense only in one that has begun. */
export function presentClient(): ChatClient {
  if (!current) throw new NotSent('There is no connection to the chat server');
  return current;
}

/** Guests have none, nor has whom the server no longer lets in, or whose phone can't open its database. */
const isToCome = ({ auth, server }: RootState) => auth.isLoggedIn && !server.failure;

/** The conversation, for whoever needs it. Right after the start, or a sign-in, they wait until it has begun. */
export async function chatClient(): Promise<ChatClient> {
  if (!current) await stateIs(state => current !== null || !isToCome(state), LONGEST_START);
  return presentClient();
}
