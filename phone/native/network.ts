/*
 * Carries the app's HTTP requests and WebSocket lines over Node's own network, and reports their
 * course as the events that React Native's JavaScript listens for. A request goes from sendRequest
 * through send to read, and its entry in running decides whether its end is still to be told. The
 * two systems differ in who numbers a request and in what happens when its body can't be made.
 * Cookies are kept on the phone's disk, so they outlast a restart of the app.
 */
import { createHash } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { type ClientRequest, request as httpRequest, type IncomingMessage } from 'node:http';
import { URL } from 'node:url';
import { createGunzip } from 'node:zlib';
import { WebSocket } from 'ws';
import { list, record, text } from '../../src/api/read.ts';
import { bodyOf } from './form.ts';
import { kept } from './kept.ts';
import type { Phone } from './phone.ts';

const NO_LINE = 'Unable to resolve host';

/** The cookies that requests and web pages share. */
function cookiesOf({ disk }: Phone) {
  const jar = kept<string>(`${disk}/cookies.json`);
  // Turns "ws:" into "http:" and "wss:" into "https:", so a realtime line and a request to the
  // same host get the same key. The host includes a port that isn't the default.
  const hostOf = (url: string) => new URL(url.replace(/^ws/, 'http')).host;
  return {
    clear: () => jar.drop(jar.all.keys()),
    // Keys are the host, a blank and the cookie's name. The blank ends the prefix, so the host
    // "shop" doesn't match an entry of "shop2".
    for: (url: string) =>
      [...jar.all].flatMap(([key, value]) => (key.startsWith(`${hostOf(url)} `) ? value : [])).join('; '),
    take(url: string, given: readonly string[] = []) {
      for (const cookie of given) {
        // Only the pair before the first semicolon is kept: "sid=1; Path=/" is stored as "sid=1"
        // under the name "sid", and a later "sid" of the same host replaces it.
        const [pair = ''] = cookie.split(';');
        jar.set(`${hostOf(url)} ${pair.split('=')[0]}`, pair);
      }
    },
  };
}

type Asked = {
  id: number;
  method: string;
  url: string;
  headers: [string, unknown][];
  data: unknown;
  isText: boolean;
  isIncremental: boolean;
  withCredentials: boolean;
};

/** React Native's requests, with the behaviour of NetworkingModule.kt and RCTNetworking.mm. */
export function network(phone: Phone) {
  const { os, emit } = phone;
  const cookies = cookiesOf(phone);
  const running = new Map<number, ClientRequest>();

  /** Android's client stores answers, unless the request or the answer forbids it. */
  function keep({ url, headers, method }: Asked, answer: IncomingMessage, content: Buffer) {
    // Gathers the cache-control headers of both sides, whatever their case, so that one test for
    // no-store covers the request and the answer.
    const wishes = [...headers, ...Object.entries(answer.headers)].filter(([name]) => /^cache-control$/i.test(name));
    if (os !== 'android' || method !== 'GET' || answer.statusCode !== 200 || /no-store/.test(wishes.join())) return;
    const folder = `${phone.disk}/cache/http-cache`;
    mkdirSync(folder, { recursive: true });
    // The hash makes a valid file name from any address, and a new answer from the same address
    // replaces the old one.
    writeFileSync(`${folder}/${createHash('md5').update(url).digest('hex')}`, content);
  }

  function read(answer: IncomingMessage, asked: Asked, end: (e?: string) => void) {
    const { id, url, isText, isIncremental } = asked;
    const headers = Object.entries(answer.headers).map(([name, value]) => [name, String(value)]);
    // The status and headers have to be told before any data, and didCompleteNetworkResponse comes
    // last.
    emit('didReceiveNetworkResponse', [id, answer.statusCode, Object.fromEntries(headers), url]);
    const isPacked = answer.headers['content-encoding'] === 'gzip';
    // Node doesn't unpack answers itself, and send() offers gzip to the server unless the app sets
    // that header.
    const stream = isPacked ? answer.pipe(createGunzip()) : answer;
    const pieces: Buffer[] = [];
    // pipe() doesn't pass errors on, so the answer and the unpacking stream each need a listener.
    // Without gzip both are the same stream, and the second call of end does nothing.
    answer.on('error', () => end('unexpected end of stream'));
    stream.on('error', () => end('unexpected end of stream'));
    stream.on('data', (piece: Buffer) => {
      pieces.push(piece);
      const came = Buffer.concat(pieces).length;
      // -1 stands for an unknown length.
      const whole = Number(answer.headers['content-length'] ?? -1);
      if (isIncremental && !isText) emit('didReceiveNetworkDataProgress', [id, came, whole]);
    });
    stream.on('end', () => {
      // Text is decoded only once it is complete, since a character of several bytes may be split
      // between two pieces.
      const all = Buffer.concat(pieces);
      keep(asked, answer, all);
      // An incremental text request gets its whole text in one event, with equal numbers for the
      // part and the total.
      if (isText && isIncremental) emit('didReceiveNetworkIncrementalData', [id, String(all), all.length, all.length]);
      else emit('didReceiveNetworkData', [id, all.toString(isText ? 'utf8' : 'base64')]);
      end();
    });
  }

  function send(asked: Asked) {
    const { id, method, url, headers, data, withCredentials } = asked;
    // Only the call that still finds the entry tells JavaScript, so a request completes at most
    // once, and an aborted one not at all.
    const end = (error?: string) => {
      if (running.delete(id)) emit('didCompleteNetworkResponse', [id, error ?? null, false]);
    };
    const type = headers.find(([name]) => name.toLowerCase() === 'content-type')?.[1];
    // A GET is sent with an empty body whatever data it was given. bodyOf may throw, which happens
    // before the request exists, so sendRequest has to catch it.
    const sending = bodyOf(method === 'GET' ? undefined : data, os, type === undefined ? undefined : text(type));
    // Node writes header values as latin1, one byte for each character. Reading the UTF-8 bytes as
    // latin1 first lets them through unchanged: "é" becomes two characters and leaves as its two
    // UTF-8 bytes.
    const own = headers.map(([name, value]) => [name, Buffer.from(text(value)).toString('latin1')]);
    // Later entries win over earlier ones of the same spelling, so the app can replace
    // Accept-Encoding. Without an agent each request has its own connection, and phone.line aborts
    // it when the line is lost.
    const request = httpRequest(url, {
      method,
      headers: {
        'Accept-Encoding': 'gzip',
        ...Object.fromEntries(own),
        ...(sending.type && { 'Content-Type': sending.type }),
        ...(method !== 'GET' && { 'Content-Length': sending.body.length }),
        ...(withCredentials && { Cookie: cookies.for(url) }),
      },
      agent: false,
      signal: phone.line,
    });
    running.set(id, request);
    request.on('error', ({ message }) => end(message));
    request.on('response', answer => {
      if (withCredentials) cookies.take(url, answer.headers['set-cookie']);
      read(answer, asked, end);
    });
    const { length } = sending.body;
    // An empty body causes no event about sent data.
    request.end(sending.body, () => length > 0 && emit('didSendNetworkData', [id, length, length]));
  }

  const abortRequest = (id: number) => {
    // The entry goes before the request is destroyed, so the error that this may raise finds
    // nothing to report. An unknown id is ignored.
    const request = running.get(id);
    running.delete(id);
    request?.destroy();
  };
  const clearCookies = (done: (isCleared: boolean) => void) => {
    cookies.clear();
    done(true);
  };
  // Numbers the requests of an iPhone; on Android JavaScript brings the id itself.
  let last = 0;

  return os === 'android'
    ? {
        abortRequest,
        clearCookies,
        sendRequest(
          method: string,
          url: string,
          id: number,
          headers: [string, unknown][],
          data: unknown,
          responseType: string,
          isIncremental: boolean,
          _timeout: number,
          withCredentials: boolean,
        ) {
          const isText = responseType === 'text';
          // Starts after the call has returned, so no event can overtake it. What send throws,
          // such as a missing content type, reaches JavaScript as the request's error.
          setTimeout(() => {
            try {
              send({ id, method, url, headers, data, isText, isIncremental, withCredentials });
            } catch (error) {
              emit('didCompleteNetworkResponse', [id, String(error), false]);
            }
          });
        },
      }
    : {
        abortRequest,
        clearCookies,
        sendRequest(query: Record<string, unknown>, told: (id: number) => void) {
          last += 1;
          // The number is taken at once and not in the timer, so ids follow the order of the
          // calls.
          const id = last;
          const { method, url, headers, data, responseType, incrementalUpdates, withCredentials } = query;
          setTimeout(() => {
            try {
              // If an iPhone can't make a request's body, JavaScript gets no answer at all.
              bodyOf(data, os);
            } catch (error) {
              return phone.fail(`a request was never sent: ${error}`);
            }
            // JavaScript has to know the id before the first event that carries it, so this comes
            // before send().
            told(id);
            send({
              id,
              method: text(method),
              url: text(url),
              headers: Object.entries(record(headers)),
              data,
              isText: responseType === 'text',
              isIncremental: incrementalUpdates === true,
              withCredentials: withCredentials === true,
            });
          });
        },
      };
}

/** Realtime lines, with the behaviour of WebSocketModule.kt and RCTWebSocketModule.mm. */
export function webSockets(phone: Phone) {
  const { os, emit } = phone;
  // Closed sockets stay in the map, which is why users of it check the state with isOpen.
  const sockets = new Map<number, WebSocket>();
  const isOpen = (socket?: WebSocket) => socket?.readyState === WebSocket.OPEN;
  return {
    connect(url: string, protocols: unknown, options: unknown, id: number) {
      const headers = Object.entries(record(record(options).headers)).map(([name, value]) => [name, text(value)]);
      // Without a line no socket is made, and the failure comes after connect has returned, as a
      // real one would.
      if (phone.line.aborted) return void setTimeout(() => emit('websocketFailed', { id, message: NO_LINE }));
      const socket = new WebSocket(url, list(protocols).map(text), { headers: Object.fromEntries(headers) });
      sockets.set(id, socket);
      socket.on('open', () => emit('websocketOpen', { id, protocol: '' }));
      socket.on('message', data => emit('websocketMessage', { id, type: 'text', data: String(data) }));
      socket.on('close', (code, reason) => emit('websocketClosed', { id, code, reason: String(reason) }));
      // The ws library closes a socket after its error, so websocketClosed follows
      // websocketFailed.
      socket.on('error', ({ message }) => emit('websocketFailed', { id, message }));
    },
    send(message: string, id: number) {
      const socket = sockets.get(id);
      // On a line that is unknown, still opening or closed, the message is lost and JavaScript
      // hears of a failure and then of a close.
      if (isOpen(socket)) return socket?.send(message);
      emit('websocketFailed', { id, message: 'client is null' });
      emit('websocketClosed', { id, code: 0, reason: 'client is null' });
    },
    close(code: number, reason: string, id: number) {
      const socket = sockets.get(id);
      // Android doesn't know a line that is still opening.
      if (os === 'android' && !isOpen(socket)) return;
      // On an iPhone a line that is still opening is given up, which ws reports as an error and
      // then a close.
      socket?.close(code, reason);
    },
    /** Breaks all lines, without the server's goodbye. */
    cut: () => sockets.forEach(socket => void socket.terminate()),
    /** The number of open lines. */
    open: () => [...sockets.values()].filter(isOpen).length,
  };
}
