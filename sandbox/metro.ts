/*
 * Stands between the sandbox and Metro's development server: `askMetro` fetches single answers
 * over HTTP, and `joinMetro` ties a raw socket to Metro for as long as both ends stay open. They
 * share no state; the caller gives Metro's address each time.
 */
import type { IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';

/** Passes a request on to Metro's web server. */
export async function askMetro(metro: string, request: Request): Promise<Response> {
  const { pathname, search } = new URL(request.url);
  const body = request.method === 'GET' || request.method === 'HEAD' ? undefined : await request.arrayBuffer();
  try {
    const answer = await fetch(`${metro}${pathname}${search}`, {
      method: request.method,
      headers: { accept: request.headers.get('accept') ?? '*/*' },
      ...(body && { body }),
    });
    // Only the type is taken over from Metro's headers. `fetch` has already unpacked the body, so
    // a copied encoding or length could be wrong for it.
    const type = answer.headers.get('content-type') ?? 'text/plain';
    return new Response(answer.body, {
      status: answer.status,
      headers: { 'Content-Type': type, 'Cache-Control': 'no-cache' },
    });
  } catch {
    return new Response(`Metro doesn't answer at ${metro} yet. Try again in a moment.`, { status: 502 });
  }
}

/** Connects a socket to Metro, which reports changed code over it. */
export function joinMetro(metro: string, { method, url, headers }: IncomingMessage, line: Duplex, head: Buffer) {
  const { hostname, port, host } = new URL(metro);
  const other = connect(Number(port), hostname, () => {
    // Metro's own `host` and `origin` come last and so replace the browser's, which name the
    // sandbox.
    const lines = Object.entries({ ...headers, host, origin: metro }).map(([name, value]) => `${name}: ${value}`);
    // The two empty strings at the end make the blank line that closes an HTTP header.
    other.write([`${method} ${url} HTTP/1.1`, ...lines, '', ''].join('\r\n'));
    // `head` holds what Node had already read after the header; it must go out before the pipes
    // add more.
    other.write(head);
    line.pipe(other).pipe(line);
  });
  other.on('error', () => line.destroy());
  line.on('error', () => other.destroy());
}
