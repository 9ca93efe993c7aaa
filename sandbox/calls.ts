import type { User } from './people.ts';

export const serviceHosts = ['social', 'wallet', 'market', 'chat', 'google', 'store', 'files'] as const;
export type ServiceHost = (typeof serviceHosts)[number];

/** One request to a service, read and checked. */
export type Call = {
  method: string;
  /** The path without the sandbox's own prefix: `/wallet/sendMoneyPay`. */
  path: string;
  /** The named parts of the path, as in `/avatar/:username`. */
  params: Record<string, string>;
  query: Record<string, string>;
  /** The JSON body; empty when there is none. */
  body: Record<string, unknown>;
  form?: FormData;
  /** In lower case. */
  headers: Record<string, string>;
  /** The `appName` header: an edition's variant, or an app of the ebrix edition. */
  edition: string;
  /** The sandbox's own address as the caller sees it, for links in replies: `http://novaren.localhost:8080`. */
  origin: string;
  /** The owner of the token, if one came. */
  user?: User;
  /** The same, for endpoints whose table row asks for a token: there it is always known. */
  me: User;
};

/** A reply with a status of its own. */
export class Reply {
  readonly status: number;
  readonly content: Record<string, unknown>;
  constructor(status: number, content: Record<string, unknown>) {
    this.status = status;
    this.content = content;
  }
}

export const reply = (status: number, content: Record<string, unknown>) => new Reply(status, content);

/** A record is sent as JSON with status 200; a `Response` goes out as it is. */
export type CallAnswer = Record<string, unknown> | Reply | Response;
export type Handler = (call: Call) => CallAnswer | Promise<CallAnswer>;

/** Thrown anywhere in a handler, it becomes the service's refusal, with a text for the user. */
export class Refused extends Error {}

/** A refusal as the service words it; `reason` is shown in the log. */
export function refusal(service: string, status: number, message: string, reason?: string): Reply {
  const envelope =
    service === 'wallet'
      ? { responseCode: String(status), responseMessage: { en: message, id: message } }
      : service === 'chat' && { status: 'error', error: message };
  return reply(status, { success: false, ...envelope, message, ...(reason && { reason }) });
}
