import { createHmac } from 'node:crypto';
import type { WebSocket } from 'ws';
import { text } from '../src/api/read.ts';
import type { People, User } from './people.ts';
import { readMessage } from './reading.ts';

/** A notification's content: `type` decides which page it opens, title and message are for the user. */
type Push = { type: string; title: string; message: string; [more: string]: unknown };

/** A proof of a phone's owner that only the sandbox can read, since the phone stores it unencrypted. */
const proofFor = (token: string, { username }: User) =>
  createHmac('sha256', 'sandbox').update(`${username} owns ${token}`).digest('hex');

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

  /** Adds a phone's line, on which it first sends its push token. */
  join(socket: WebSocket) {
    socket.on('message', data => {
      const message = readMessage(data);
      const [token, owner] = [text(message.token), text(message.owner)];
      this.#lines.set(socket, token);
      const user = this.#ownerOf(token) ?? this.#users.all().find(each => proofFor(token, each) === owner);
      if (user) this.register(token, user);
    });
    socket.on('close', () => this.#lines.delete(socket));
  }

  /**
   * Notes a phone's owner. The phone stores a proof of it, so that pushes still reach it after a restart of the
   * sandbox.
   */
  register(token: string, user: User) {
    this.#owners.set(token, user.username);
    this.#tell({ owner: proofFor(token, user) }, of => of === token);
  }

  push(user: User, push: Push) {
    this.#tell({ push }, token => this.#owners.get(token) === user.username);
  }

  #ownerOf = (token: string) => this.#users.byName(this.#owners.get(token) ?? '');

  #tell(message: object, isMeant: (token: string) => boolean) {
    for (const [socket, token] of this.#lines) if (isMeant(token)) socket.send(JSON.stringify(message));
  }
}
