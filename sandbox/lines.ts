import { setTimeout as sleep } from 'node:timers/promises';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { Context, Hono } from 'hono';
import { refusal, serviceHosts } from './calls.ts';
import type { Faults } from './faults.ts';
import { copyOf, readCall, toResponse } from './reading.ts';
import type { LogEntry, RequestLog } from './requestLog.ts';
import type { Env } from './sandbox.ts';

/** Ends the connection without an answer. */
function cut(c: Context<Env>, entry?: LogEntry) {
  if (entry) entry.status = null;
  c.env.incoming.socket.destroy();
  return RESPONSE_ALREADY_SENT;
}

/** Sends the first part of the answer, whose headers give the full length, and ends the connection. */
async function sendPart(c: Context<Env>, part: number) {
  const { outgoing, incoming } = c.env;
  const content = new Uint8Array(await c.res.arrayBuffer());
  outgoing.writeHead(c.res.status, { ...Object.fromEntries(c.res.headers), 'Content-Length': content.length });
  // A pause first: when the line breaks, browsers drop data that they haven't read yet.
  outgoing.write(content.subarray(0, Math.floor(content.length * part)), () =>
    setTimeout(() => incoming.socket.destroy(), 300),
  );
  c.res = RESPONSE_ALREADY_SENT;
}

/** A fault's own answer: a text as it is, anything else as JSON. */
const answerWith = (reply: unknown, status: number) =>
  typeof reply === 'string' ? new Response(reply, { status }) : Response.json(reply, { status });

/** The lines to the services: each request is logged, and meets the fault that was asked for. */
export function addLines(app: Hono<Env>, { log, faults }: { log: RequestLog; faults: Faults }) {
  for (const service of serviceHosts) {
    app.use(`/service/${service}/*`, async (c, next) => {
      // Pages load dozens of pictures: requests for files are logged only if they are POSTs.
      if (service === 'files' && c.req.method === 'GET') return faults.isDown(service) ? cut(c) : next();
      const { unreadable, ...call } = await readCall(c, `/service/${service}`);
      const entry = log.add(service, call);
      if (c.env.isEarlier) entry.isCopy = true;
      if (faults.isDown(service)) return cut(c, entry);
      const trouble = c.env.isEarlier ? undefined : faults.take(call.method, call.path);
      if (trouble === 'drop') return cut(c, entry);
      if (trouble === 'twice') await app.fetch(await copyOf(c, call.form), { ...c.env, isEarlier: true });
      if (typeof trouble === 'object' && 'late' in trouble) {
        c.set('call', call);
        if (!unreadable) faults.later(trouble.late, next);
        return cut(c, entry);
      }
      const { reply, status, delay = 0 } = typeof trouble === 'object' && 'delay' in trouble ? trouble : {};
      if (reply !== undefined) {
        await sleep(delay);
        entry.status = status ?? 200;
        return answerWith(reply, entry.status);
      }
      if (unreadable) {
        c.res = toResponse(refusal(service, 400, `${call.method} ${call.path}: the body can't be read`));
      } else {
        c.set('call', call);
        await next();
      }
      if (trouble === 'lose') return cut(c, entry);
      if (typeof trouble === 'object' && 'part' in trouble) {
        entry.status = c.res.status;
        return sendPart(c, trouble.part);
      }
      await sleep(delay);
      if (status) c.res = new Response(c.res.body, { status, headers: c.res.headers });
      entry.status = c.res.status;
    });
  }
}
