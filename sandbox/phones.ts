import type { WebSocket } from 'ws';
import { text } from '../src/api/read.ts';
import type { People, User } from './people.ts';
import { readMessage } from './reading.ts';

/** What a notification carries; `type` tells the app where it leads, title and message are for its owner to read. */
export type Push = { type: string; title: string; message: string; [more: string]: unknown };

/** The simulated phones. Pushes reach those whose push token a signed-in app has handed to the chat server. */
export class Phones {
  #users: People;
  /** User names by push token. */
  #owners = new Map<string, string>();
  /** Push tokens by open line: two tabs of one browser are the same phone. */
  #lines = new Map<WebSocket, string>();

  constructor(users: People) {
    this.#users = users;
  }

  /** Takes a phone's line, on which it says its push token first. */
  join(socket: WebSocket) {
    socket.on('message', data => {
      const { token, owner } = readMessage(data);
      this.#lines.set(socket, text(token));
      const user = this.#ownerOf(text(token)) ?? this.#users.byToken('pushOwner', text(owner));
      if (user) this.register(text(token), user);
    });
    socket.on('close', () => this.#lines.delete(socket));
  }

  /** The phone keeps the proof of whose it is, so that pushes still find it when the sandbox was started again. */
  register(token: string, user: User) {
    this.#owners.set(token, user.username);
    const owner = this.#users.token('pushOwner', user);
    this.#tell({ owner }, of => of === token);
  }

  push(user: User, push: Push) {
    this.#tell({ push }, token => this.#owners.get(token) === user.username);
  }

  #ownerOf = (token: string) => this.#users.byName(this.#owners.get(token) ?? '');

  #tell(message: object, isMeant: (token: string) => boolean) {
    for (const [socket, token] of this.#lines) if (isMeant(token)) socket.send(JSON.stringify(message));
  }
}
