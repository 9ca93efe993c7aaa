/*
 * Connects the chat service to the sandbox: REST routes, pictures and files, the realtime line,
 * and a control call that writes as a given user. All of them work on one `world` of rooms,
 * messages and files, and reach open apps through the shared `Connections`. A request passes
 * through `refusable`, then usually `signedIn`, and its handler may throw a `Refusal` at any depth
 * to produce an error answer. The user accounts and their tokens belong to the sandbox; this code
 * turns them into chat persons.
 */
import { isRecord, list, text } from '../../../src/api/read.ts';
import { type Call, type CallAnswer, type Handler, reply } from '../../calls.ts';
import { idFrom } from '../../ids.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { here } from '../social/posts.ts';
import { Connections } from './connections.ts';
import { pack, unpack } from './contactList.ts';
import { initialsResponse, noFiles, portraitOf, readPicture, sentFile, toResponse } from './files.ts';
import { firstRooms } from './firstRooms.ts';
import { directRoom, send } from './messages.ts';
import { roles } from './permissions.ts';
import { converse, signOut } from './realtime.ts';
import { restCalls } from './rest.ts';
import { clock, type People, type Person, Refusal, type World } from './world.ts';

/**
 * The two maps mirror each other, username to id and id to username; `idOf` is the one place that
 * fills them, so they stay in step.
 */
const personIds = new Map<string, string>();
const personNames = new Map<string, string>();

/**
 * Keeps the id of a username and records the way back. An id can be turned into a person only
 * after it was handed out here.
 */
function idOf(username: string): string {
  const id = personIds.get(username) ?? idFrom('person', username);
  personIds.set(username, id);
  personNames.set(id, username);
  return id;
}

const toPerson = ({ username, profile }: User): Person => ({
  _id: idOf(username),
  username,
  name: profile.name || username,
});

/**
 * The HTTP status is a number, while the body's own `status` is the word "error"; apps read the
 * reason from `errorType`.
 */
const refuse = ({ full, errorType, status }: Refusal) =>
  reply(status, { success: false, status: 'error', error: full, errorType });

const loginNeeded = () => new Refusal('error-login-needed', 'You must be logged in to do this.', 401);

/** Puts the sandbox's address, as this reader knows it, into an answer. */
const addressed = (answer: Record<string, unknown>, origin: string): Record<string, unknown> =>
  JSON.parse(JSON.stringify(answer).replaceAll(here, origin));

/** Turns a refusal into a reply that the apps can read. */
const refusable =
  (handler: Handler): Handler =>
  async call => {
    try {
      // The `await` is needed: without it a rejected promise would leave this block before the
      // `catch` could see it.
      return await handler(call);
    } catch (error) {
      if (error instanceof Refusal) return refuse(error);
      // Only refusals are answers; other errors are passed on, so that a programming mistake isn't
      // presented as a refusal.
      throw error;
    }
  };

/** The chat service: REST calls and a realtime line for the same rooms. */
export function chat(sandbox: Sandbox) {
  const { users } = sandbox;
  const connections = new Connections();

  // Accounts that only sell are no chat persons: this list and `byUsername` both leave them out.
  const all = () => users.all().filter(({ isOnlySeller }) => !isOnlySeller);
  const byUsername = (username = '') => {
    const user = users.byName(username);
    return user && !user.isOnlySeller ? toPerson(user) : undefined;
  };
  const people: People = {
    // An unknown id gives an undefined name, which becomes the empty default in `byUsername`
    // instead of failing.
    byId: id => byUsername(personNames.get(id)),
    byUsername,
    all: () => all().map(toPerson),
  };

  // Handlers call `world()` on each request and don't keep its result, so they work with the state
  // the sandbox holds at that moment.
  const world = sandbox.state((): World => {
    const made: World = {
      people,
      feed: connections,
      rooms: new Map(),
      messages: new Map(),
      files: noFiles(),
      now: clock(),
    };
    // The first rooms are put in last, because filling them needs the finished world with its
    // maps, people and clock.
    firstRooms(made);
    return made;
  });

  const userOfToken = (token: string) => users.byToken('chatSession', token);

  function signedIn({ headers }: Call): Person {
    const user = userOfToken(headers['x-auth-token'] ?? '');
    // The token alone isn't enough: the id sent with it must belong to the same user.
    if (!user || headers['x-user-id'] !== idOf(user.username)) throw loginNeeded();
    return toPerson(user);
  }

  const route = (method: 'GET' | 'POST', path: string, handler: Handler) =>
    sandbox.route('chat', method, path, refusable(handler));

  // `success` is set last, so a field of that name in the answer cannot replace it.
  const succeeded = (answer: Record<string, unknown>): CallAnswer => ({ ...answer, success: true });

  for (const method of ['GET', 'POST'] as const) {
    for (const [name, run] of Object.entries(restCalls[method])) {
      // `signedIn` runs while the arguments are put together, so a caller without a login is
      // refused before the call itself does anything. The answer then gets the address this caller
      // uses.
      route(method, `/api/v1/${name}`, async call =>
        succeeded(addressed(await run({ world: world(), me: signedIn(call), call }), call.origin)),
      );
    }
  }

  route('POST', '/api/v1/login', ({ body }) => {
    // There are two ways in. A chat token in `resume` continues the session and is handed back
    // unchanged; otherwise the field `username` must hold a user token, and a new chat token is
    // made for it.
    const resumed = userOfToken(text(body.resume));
    const user = resumed ?? users.byToken('userToken', text(body.username));
    if (!user) throw new Refusal('error-unauthorized', 'Unauthorized', 401);
    const { name, firstName, lastName, emails } = user.profile;
    return succeeded({
      userId: idOf(user.username),
      authToken: resumed ? body.resume : users.token('chatSession', user),
      me: {
        _id: idOf(user.username),
        username: user.username,
        name,
        firstName,
        lastName,
        emails,
        language: 'id',
        status: 'online',
        roles,
        customFields: {},
      },
    });
  });

  route('POST', '/api/v1/push.token', call => {
    const { username } = signedIn(call);
    const { type, value, appName } = call.body;
    const user = users.byName(username);
    // All three fields are checked before the phone is registered, so a refused request leaves
    // nothing behind.
    if (!user || !text(value) || !text(appName) || !['apn', 'gcm'].includes(text(type))) {
      throw new Refusal('error-push-token', 'A push token needs value, type and appName');
    }
    sandbox.phones.register(text(value), user);
    return succeeded({ result: { token: { [text(type)]: value }, appName } });
  });

  route('POST', '/api/v1/logout', call => {
    signedIn(call);
    const token = text(call.headers['x-auth-token']);
    users.revoke(token);
    // The token is revoked first, so it can't be used for a new login while the lines that still
    // carry it are signed out. `realtime` is defined further down, but exists by the time a
    // request comes in.
    for (const session of connections.withToken(token)) signOut(realtime, session);
    return succeeded({});
  });

  route('POST', '/api/v1/verifyAuthTokens', ({ body }) => {
    const user = users.byToken('userToken', text(body.accessToken));
    const others = ['kavelaAccessToken', 'walletAccessToken', 'marketplaceAccessToken'] as const;
    // A token that is missing or empty is skipped; one that is given must belong to the same user
    // as the access token. With a valid access token and no others the answer is true, while one
    // token of another person makes it false.
    const good = others.every(kind => !text(body[kind]) || users.byToken(kind, text(body[kind])) === user);
    return { success: user !== undefined && good };
  });

  route('POST', '/api/v1/customOne', ({ body, headers }) => {
    // The header must hold the bare user token, without the word "Bearer" before it.
    if (!users.byToken('userToken', headers.authorization ?? '')) throw loginNeeded();
    // Keeps the order of the given list and drops the numbers that no user has.
    const registered = list(readList(text(body.text))).filter(username => users.byName(text(username)));
    return succeeded({ text: pack({ QxUser: registered }) });
  });

  route('GET', '/avatar/:username', ({ params }) => {
    const username = text(params.username);
    const name = people.byUsername(username)?.name ?? username;
    // A portrait the person set comes first, then one found by name, then the initials. An unknown
    // username still gets a picture, with the username standing in for the name.
    const picture = world().files.portraits.get(username) ?? portraitOf(name);
    return picture ? toResponse(picture) : initialsResponse(name);
  });

  route('GET', '/roomavatar/:rid', ({ params }) => {
    const rid = text(params.rid);
    // People and rooms share the map of portraits: people are kept by username, rooms by their id.
    const picture = world().files.portraits.get(rid);
    return picture ? toResponse(picture) : initialsResponse(world().rooms.get(rid)?.name ?? '?');
  });

  const answerFile: Handler = ({ params, query, headers }) => {
    const file = world().files.uploads.get(text(params.id));
    if (!file) throw new Refusal('error-file-not-found', 'No such file', 404);
    // Films and documents are loaded without a login; only the room's members know their address.
    if (file.type.startsWith('image/') || query.rc_token) {
      const user = userOfToken(text(query.rc_token));
      // Without a user, `mayLook` is falsy and the check below stops before it reads
      // `user.username`. The token's owner must be in the file's room, and `rc_uid` must be their
      // id.
      const mayLook = user && world().rooms.get(file.rid)?.members.has(idOf(user.username));
      if (!mayLook || query.rc_uid !== idOf(user.username)) throw loginNeeded();
    }
    // Players load films in parts.
    return sentFile(file, headers.range);
  };
  route('GET', '/file-upload/:id/:name', answerFile);
  // Saving a film uses this method.
  route('POST', '/file-upload/:id/:name', answerFile);

  // What the realtime line needs from this service. It uses the same world, connections and tokens
  // as the REST calls, so a change made on one side shows on the other.
  const realtime = {
    world,
    connections,
    userOfToken(token: string) {
      const user = userOfToken(token);
      return user && toPerson(user);
    },
    setAvatar(me: Person, content: string) {
      // The content is read before anything is stored, so a refused picture leaves the old
      // portrait in place.
      const picture = readPicture(content);
      if (!picture) throw new Refusal('error-invalid-image', 'This is no image');
      world().files.portraits.set(me.username, picture);
    },
  };
  sandbox.socket('/service/chat/websocket', (socket, { origin }) => converse(realtime, socket, origin));

  sandbox.control(
    'POST',
    '/sandbox/chat',
    refusable(({ body }) => {
      const sender = users.byPhone(text(body.from));
      if (!sender) throw new Refusal('error-invalid-user', `There is no user "${text(body.from)}"`);
      const me = toPerson(sender);
      const to = text(body.to);
      // `to` may be a room's id or its name. An empty `to` matches no room, even one whose name is
      // empty.
      const room = [...world().rooms.values()].find(({ _id, name }) => to && [_id, name].includes(to));
      // If no room fits, `to` is taken as a phone number and, failing that, as a username, and the
      // message goes into the direct room with that person.
      const rid = (room ?? directRoom(world(), me, users.byPhone(to)?.username ?? to))._id;
      const attachments = list(body.attachments).filter(isRecord);
      // An empty `tmid` becomes undefined, so the draft counts as an ordinary message and not as a
      // reply.
      const draft = { rid, msg: text(body.msg), tmid: text(body.tmid) || undefined, attachments };
      return succeeded({ message: send(world(), me, draft) });
    }),
  );
}

function readList(packed: string): unknown {
  try {
    // Unpacking throws on damaged input; turning that into a refusal gives the app an error it can
    // read.
    return unpack(packed);
  } catch {
    throw new Refusal('error-unreadable', 'The contact list cannot be read');
  }
}
