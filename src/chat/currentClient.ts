import { emitter } from '@/platform/emitter';
import type { ChatClient } from './ChatClient';
import { NoLine } from './RealtimeLine';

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

export function chatClient(): ChatClient {
  if (!current) throw new NoLine('There is no connection to the chat server');
  return current;
}
