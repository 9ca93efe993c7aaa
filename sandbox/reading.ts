import type { Context } from 'hono';
import { record } from '../src/api/read.ts';
import { type Call, type CallAnswer, Reply } from './calls.ts';
import type { Env } from './sandbox.ts';

/** Adds `me`, the user, to a call. Reading it for an endpoint without a token is an error of ours. */
export const withUser = (call: Omit<Call, 'me'>): Call => ({
  ...call,
  get me() {
    if (!call.user) throw new Error(`${call.path} asks for no token, so it knows no user`);
    return call.user;
  },
});

/** Replies contain personal data: no browser may store them. */
const headers = { 'Cache-Control': 'no-store' };

export function toResponse(answer: CallAnswer): Response {
  if (answer instanceof Response) return answer;
  const { content, status } = answer instanceof Reply ? answer : { content: answer, status: 200 };
  return Response.json(content, { status, headers });
}

/** Reads a request once for all its readers. A body that can't be read is marked, to tell it from an empty one. */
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

/** A copy of a request that was read already. */
export async function copyOf(c: Context<Env>, form?: FormData): Promise<Request> {
  const { url, method } = c.req;
  const headers = new Headers(c.req.header());
  // The copy's form gets a new boundary between its parts, and so a new content type.
  if (form) headers.delete('Content-Type');
  return new Request(url, { method, headers, body: method === 'GET' ? undefined : (form ?? (await c.req.text())) });
}

/** A message from a socket as a record; empty if it can't be read. */
export function readMessage(data: unknown): Record<string, unknown> {
  try {
    return record(JSON.parse(String(data)));
  } catch {
    return {};
  }
}
