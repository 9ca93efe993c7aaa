/*
 * Speaks the realtime protocol with each connected app. An app must send "connect" with the right
 * version first; after that, its messages are looked up by kind and can call methods, subscribe to
 * streams or answer pings. The session holds the signed-in user and the subscriptions, and the
 * shared connections know who is online. Signing in and out also tells people who share a room
 * with that person. Errors thrown by a method are turned into an answer, so they don't end the
 * connection.
 */
import type { WebSocket } from 'ws';
import { at, list, text } from '../../../src/api/read.ts';
import { fromExtendedJson, toExtendedJson } from '../../../src/chat/extendedJson.ts';
import { readMessage } from '../../reading.ts';
import type { Connections, Session } from './connections.ts';
import { type Method, methods } from './methods.ts';
import { roles } from './permissions.ts';
import { type Person, Refusal, type World } from './world.ts';

type Realtime = {
  /**
   * A function, so the current world is fetched at each use and not kept for the length of a
   * connection.
   */
  world: () => World;
  connections: Connections;
  userOfToken: (token: string) => Person | undefined;
  setAvatar: (me: Person, picture: string) => void;
};

const version = '1';
const pingEvery = 25_000;

/**
 * A person counts as sharing a room with themselves, which signIn relies on to send users their
 * own record.
 */
const shareRoom = (world: World, one: string, other: string) =>
  one === other || [...world.rooms.values()].some(({ members }) => members.has(one) && members.has(other));

/** Tells a person's contacts that they came online or left. */
function tellPresence({ world, connections }: Realtime, person: Person, online: boolean) {
  connections.tell(
    () => ({
      msg: online ? 'added' : 'removed',
      collection: 'users',
      id: person._id,
      ...(online && { fields: presenceOf(person) }),
    }),
    ({ user }) => user !== undefined && user._id !== person._id && shareRoom(world(), user._id, person._id),
  );
}

const presenceOf = ({ username, name }: Person) => ({ username, name, status: 'online' });

export function signOut(realtime: Realtime, session: Session) {
  const { user } = session;
  if (!user) return;
  realtime.connections.signOut(session);
  // Asked after this session has been signed out. Someone with a second session open is still
  // online, and their contacts hear nothing.
  if (!realtime.connections.isOnline(user._id)) tellPresence(realtime, user, false);
}

function signIn(realtime: Realtime, session: Session, token: string, send: (message: object) => void) {
  const { connections, world } = realtime;
  const user = realtime.userOfToken(token);
  if (!user) throw new Refusal('403', "You've been logged out by the server. Please log in again.", 403);
  signOut(realtime, session);
  // Must be asked between the two steps: after the old sign-in of this session has ended, and
  // before the new one makes the user online anyway.
  const returning = connections.isOnline(user._id);
  connections.signIn(session, user, token);
  if (!returning) tellPresence(realtime, user, true);
  // Gives the app the contacts who are online now, since tellPresence reports only later changes.
  // The user is among them, and only their own record carries roles. These messages go out before
  // the result of the login.
  for (const person of world().people.all()) {
    if (!connections.isOnline(person._id) || !shareRoom(world(), user._id, person._id)) continue;
    const own = person._id === user._id;
    const fields = { ...presenceOf(person), ...(own && { roles }) };
    send({ msg: 'added', collection: 'users', id: person._id, fields });
  }
  // The token is valid for 90 days in this answer: 90 times 86,400,000 milliseconds from now.
  return { id: user._id, token, tokenExpires: new Date(Date.now() + 90 * 86_400_000), type: 'resume' };
}

/** Whether this person may listen to an event of a stream. */
function mayHear(world: World, me: Person | undefined, stream: string, event: string): boolean {
  if (!me) return false;
  // An event is an id, optionally followed by a slash and a kind. The user stream needs the
  // listener's own id and a kind; the two room streams need membership of the room; other streams
  // are refused.
  const [id = '', kind] = event.split('/');
  if (stream === 'stream-notify-user') return id === me._id && kind !== undefined;
  return ['stream-room-messages', 'stream-notify-room'].includes(stream) && !!world.rooms.get(id)?.members.has(me._id);
}

const errorOf = (error: unknown) => {
  // A Refusal is meant for the app and is passed on with its reason. Other errors are logged here,
  // and the app learns only that something failed.
  if (error instanceof Refusal) {
    const { errorType, message } = error;
    return { error: errorType, reason: message, message: error.full };
  }
  console.error('A realtime method failed:', error);
  return { error: 500, reason: 'Internal server error', message: 'Internal server error [500]' };
};

/** Handles the realtime protocol with one app. */
export function converse(realtime: Realtime, socket: WebSocket, origin: string) {
  const { connections, world } = realtime;
  const session = connections.open(socket, origin);
  const send = (message: object) => socket.send(JSON.stringify(toExtendedJson(message)));
  let greeted = false;

  const run = (name: string, params: unknown[]): unknown => {
    // Stands before the check for a user, because nobody is signed in yet when logging in.
    if (name === 'login') return signIn(realtime, session, text(at(params[0], 'resume')), send);
    const { user } = session;
    if (!user) throw new Refusal('error-invalid-user', 'You must be logged in to do this.');
    if (name === 'logout') return signOut(realtime, session);
    if (name === 'setAvatarFromService') return realtime.setAvatar(user, text(params[0]));
    // Only the table's own names count. Without hasOwn, a name such as "toString" would find a
    // function that objects inherit.
    const method: Method | undefined = Object.hasOwn(methods, name) ? methods[name] : undefined;
    if (!method) throw new Refusal('404', `Method '${name}' not found`, 404);
    return method(world(), user, params);
  };

  const answers: Record<string, (message: Record<string, unknown>) => void> = {
    ping: ({ id }) => send({ msg: 'pong', ...(id !== undefined && { id }) }),
    pong: () => {},
    method({ id, method, params }) {
      try {
        // The result isn't awaited, so a method has to return its value directly and not a
        // promise.
        send({ msg: 'result', id, result: run(text(method), list(fromExtendedJson(params))) });
      } catch (error) {
        send({ msg: 'result', id, error: errorOf(error) });
      }
      // Sent after a result and after an error alike, to say that the method's effects are
      // complete.
      send({ msg: 'updated', methods: [id] });
    },
    sub({ id, name, params }) {
      const event = text(list(params)[0]);
      if (!mayHear(world(), session.user, text(name), event)) {
        const reason = 'Not allowed to listen to this';
        send({ msg: 'nosub', id, error: errorOf(new Refusal('error-not-allowed', reason)) });
        return;
      }
      // Stored under the app's own subscription id, as the stream and the event with a space
      // between them. `unsub` needs the same id to remove it.
      session.streams.set(text(id), `${text(name)} ${event}`);
      send({ msg: 'ready', subs: [id] });
    },
    unsub({ id }) {
      session.streams.delete(text(id));
      send({ msg: 'nosub', id });
    },
  };

  const connect = ({ version: wanted }: Record<string, unknown>) => {
    // The answer names the version spoken here, so the app can see why the connection closes.
    // `greeted` stays false.
    if (wanted !== version) {
      send({ msg: 'failed', version });
      socket.close();
      return;
    }
    greeted = true;
    send({ msg: 'connected', session: crypto.randomUUID() });
  };

  socket.on('message', data => {
    const message = readMessage(data);
    const kind = text(message.msg);
    // A second "connect" falls through to the error below, since `answers` has no entry for it.
    if (kind === 'connect' && !greeted) connect(message);
    else if (greeted && Object.hasOwn(answers, kind)) answers[kind]?.(message);
    else send({ msg: 'error', reason: greeted ? 'Bad request' : 'Must connect first', offendingMessage: message });
  });
  // unref lets the process end even while this timer is still running.
  const pings = setInterval(() => send({ msg: 'ping' }), pingEvery).unref();
  socket.on('close', () => {
    clearInterval(pings);
    // If this was the user's last session, contacts learn here that they left. For a socket that
    // never signed in, signOut returns at once.
    signOut(realtime, session);
    connections.close(session);
  });
}
