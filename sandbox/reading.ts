import type { Context } from 'hono';
import { record } from '../src/api/read.ts';
import { type Call, type CallAnswer, Reply } from './calls.ts';
import type { Env } from './sandbox.ts';

/** A call whose endpoint asked for a token has its user; asking another one for it is a mistake of ours. */
export const withUser = (call: Omit<Call, 'me'>): Call => ({
  ...call,
  get me() {
    if (!call.user) throw new Error(`${call.path} asks for no token, so it knows no user`);
    return call.user;
  },
});

/** Replies are about people: no browser may keep them. */
const headers = { 'Cache-Control': 'no-store' };

export function toResponse(answer: CallAnswer): Response {
  if (answer instanceof Response) return answer;
  const { content, status } = answer instanceof Reply ? answer : { content: answer, status: 200 };
  return Response.json(content, { status, headers });
}

/** Reads a request once for all who look at it; a body that can't be read is told apart from an empty one. */
export async function readCall(c: Context<Env>, prefix: string): Promise<Omit<Call, 'me'> & { unreadable?: true }> {
  const headers = c.req.header();
  const isForm = headers['content-type']?.startsWith('multipart/form-data');
  const call = {
    method: c.req.method,
    path: c.req.path.slice(prefix.length) || '/',
    params: {},
    query: Object.fromEntries(new URL(c.req.url).searchParams),
    body: {},
    headers,
    edition: headers.appname ?? '',
    origin: `http://${headers.host ?? 'localhost'}`,
  };
  if (call.method === 'GET') return call;
  try {
    if (isForm) return { ...call, form: await c.req.formData() };
    const content = await c.req.text();
    return { ...call, body: content ? record(JSON.parse(content)) : {} };
  } catch {
    return { ...call, unreadable: true };
  }
}

/** The same request once more, after it was read. */
export async function copyOf(c: Context<Env>, form?: FormData): Promise<Request> {
  const { url, method } = c.req;
  const headers = new Headers(c.req.header());
  // A form brings a line of its own between its parts, and tells of it.
  if (form) headers.delete('Content-Type');
  return new Request(url, { method, headers, body: method === 'GET' ? undefined : (form ?? (await c.req.text())) });
}

/** A message that came over a socket; one that can't be read is empty. */
export function readMessage(data: unknown): Record<string, unknown> {
  try {
    return record(JSON.parse(String(data)));
  } catch {
    return {};
  }
}
