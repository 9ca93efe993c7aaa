import type { WebSocket } from 'ws';
import { toExtendedJson } from '../../../src/chat/extendedJson.ts';
import { here } from '../social/posts.ts';
import type { Feed, Person, Room } from './world.ts';

/** An app's open line. */
export type Session = {
  socket: WebSocket;
  /** The sandbox's address as this app knows it. */
  origin: string;
  /** The user who is signed in on this line, and their token. */
  user?: Person;
  token?: string;
  /** Stream events by the id of their subscription: `stream-room-messages GENERAL`. */
  streams: Map<string, string>;
};

/** All open lines, with the streams that each listens to. */
export class Connections implements Feed {
  #sessions = new Set<Session>();

  open(socket: WebSocket, origin: string): Session {
    const session: Session = { socket, origin, streams: new Map() };
    this.#sessions.add(session);
    return session;
  }

  close(session: Session) {
    this.#sessions.delete(session);
    this.signOut(session);
  }

  signIn(session: Session, user: Person, token: string) {
    session.user = user;
    session.token = token;
  }

  /** Signs a line out: it gets no more events, and is told so. */
  signOut(session: Session) {
    for (const id of session.streams.keys()) session.socket.send(JSON.stringify({ msg: 'nosub', id }));
    session.user = undefined;
    session.token = undefined;
    session.streams.clear();
  }

  withToken = (token: string): Session[] => [...this.#sessions].filter(session => session.token === token);

  isOnline = (user: string): boolean => this.#of(user).length > 0;

  #of = (user: string): Session[] => [...this.#sessions].filter(session => session.user?._id === user);

  /** Sends a message to all lines that pass the test. */
  tell(message: () => Record<string, unknown>, hears: (session: Session) => boolean) {
    const listeners = [...this.#sessions].filter(hears);
    if (listeners.length === 0) return;
    const content = JSON.stringify(toExtendedJson(message()));
    for (const { socket, origin } of listeners) socket.send(content.replaceAll(here, origin));
  }

  #stream(collection: string, eventName: string, args: () => unknown[], hears: (session: Session) => boolean) {
    const stream = `${collection} ${eventName}`;
    this.tell(
      () => ({ msg: 'changed', collection, id: 'id', fields: { eventName, args: args() } }),
      session => hears(session) && [...session.streams.values()].includes(stream),
    );
  }

  toRoom(room: Room, event: '' | '/typing' | '/deleteMessage', args: unknown[], except?: string) {
    const collection = event ? 'stream-notify-room' : 'stream-room-messages';
    this.#stream(
      collection,
      `${room._id}${event}`,
      () => args,
      // People who were removed from the room get no more events, even if their app still listens.
      ({ user }) => user !== undefined && user._id !== except && room.members.has(user._id),
    );
  }

  toUser(user: string, event: string, args: () => unknown[]) {
    this.#stream('stream-notify-user', `${user}/${event}`, args, session => session.user?._id === user);
  }
}
