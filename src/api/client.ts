import { edition } from '@/config/edition';
import { type Answer, request, type Watch } from './request';

/** The content of a request: nothing, JSON, or the fields and files of a form. */
export type Body = unknown;

/** The service answered, but not with JSON. */
class UnreadableReply extends Error {
  readonly status: number;

  constructor(status: number) {
    super(`The reply (status ${status}) is not JSON`);
    this.name = 'UnreadableReply';
    this.status = status;
  }
}

/** The services read a null as an empty record. */
export const nullAsRecord = (_key: string, value: unknown) => (value === null ? {} : value);

function wireBody(method: string, body: Body, type: string): string | FormData | undefined {
  if (method !== 'POST' || body === '') return undefined;
  return type === 'formData' && body instanceof FormData ? body : JSON.stringify(body, nullAsRecord);
}

/** Sends one request with the headers that all our services read, and hands back the answer as it came. */
export function sendAsApp(
  url: string,
  method: string,
  token: string,
  body: Body,
  androidAppVersion: string,
  iOSAppVersion: string,
  type: string,
  watch: Watch = {},
): Promise<Answer> {
  const content = wireBody(method, body, type);
  return request({
    url,
    method,
    headers: {
      // The platform completes a form's content type with its boundary; a type set by hand would lose it.
      ...(!(content instanceof FormData) && { 'Content-Type': 'application/json' }),
      Authorization: `Bearer ${token}`,
      iOSAppVersion,
      androidAppVersion,
      appName: edition().variant,
    },
    ...(content !== undefined && { body: content }),
    ...watch,
  });
}

export function parseAnswer({ status, body }: Answer): unknown {
  try {
    return JSON.parse(body);
  } catch {
    throw new UnreadableReply(status);
  }
}

/** Sends a request and hands back its reply, whatever the status: the caller judges it. */
export async function client(
  url: string,
  method: string,
  token: string,
  body: Body = '',
  androidAppVersion = '',
  iOSAppVersion = '',
  type = '',
): Promise<unknown> {
  return parseAnswer(await sendAsApp(url, method, token, body, androidAppVersion, iOSAppVersion, type));
}
