import { settings } from '@/config/settings';
import { store } from '@/store/store';
import { type Body, parse, send } from './client';
import { type endpoints, type ServiceName, type TokenName, usualVersions } from './endpoints.ts';
import { at, isRecord, text } from './read';
import type { Answer } from './request';
import { findEndpoint, getUrlApi, type Method, postUrlApi } from './urls';

type Tables = typeof endpoints;
/** An endpoint by service and key, like `wallet.requestKyc`. */
export type EndpointName = {
  [Service in ServiceName]: `${Service}.${Extract<keyof Tables[Service]['GET'] | keyof Tables[Service]['POST'], string>}`;
}[ServiceName];

export type CallOptions = {
  query?: Record<string, string | number | boolean>;
  /** Text put behind the address as it is, for the few that are not encoded. */
  rawQuery?: string;
  body?: Body;
  /** For the few callers whose token or versions differ from the table's. */
  token?: string;
  versions?: readonly [android: string, ios: string];
};

function tokenOf(name: TokenName): string {
  if (name === 'none') return '';
  if (name === 'globalKeys') return settings.globalKeysToken;
  // Some of these start as empty lists.
  return text(store.getState().userData[name]);
}

function splitName(name: EndpointName): { service: ServiceName; method: Method; key: string } {
  const dot = name.indexOf('.');
  const service = name.slice(0, dot) as ServiceName;
  const key = name.slice(dot + 1);
  return { service, key, method: findEndpoint(service, 'POST', key) ? 'POST' : 'GET' };
}

function sendTo(
  name: EndpointName,
  { query, rawQuery = '', body = {}, token, versions }: CallOptions,
): Promise<Answer> {
  const { service, method, key } = splitName(name);
  const endpoint = findEndpoint(service, method, key);
  const url = method === 'GET' ? getUrlApi(service, key) : postUrlApi(service, key);
  if (!endpoint || !url) throw new Error(`No endpoint ${name}`);
  const fields = Object.entries(query ?? {}).map(([field, value]) => `${field}=${encodeURIComponent(value)}`);
  const search = [...fields, ...(rawQuery ? [rawQuery] : [])].join('&');
  const [android, ios] = versions ?? endpoint.versions ?? usualVersions[service];
  const separator = !search || url.endsWith('=') ? '' : url.includes('?') ? '&' : '?';
  return send(
    `${url}${separator}${search}`,
    method,
    token ?? tokenOf(endpoint.token ?? 'none'),
    endpoint.body === 'none' ? '' : body,
    android,
    ios,
    endpoint.body === 'form' ? 'formData' : '',
  );
}

/** Asks a service and hands back its reply, whatever it says. No answer, or one that isn't JSON, fails the call. */
export const call = async (name: EndpointName, options: CallOptions = {}): Promise<unknown> =>
  parse(await sendTo(name, options));

/** How a call that changes something ended. */
export type Outcome =
  | { is: 'done'; reply: unknown }
  /** The service said no: nothing happened. */
  | { is: 'refused'; text: string; reply: unknown }
  /** No answer came: it may have happened, so look before the action is offered again. */
  | { is: 'unclear' };

const wentWell = (reply: unknown) =>
  at(reply, 'success') === true ||
  at(reply, 'responseCode') === '0000' ||
  at(reply, 'responseMessage', 'en') === 'SUCCESS';

/** What a reply says to the user, in whichever envelope it came. */
export function messageOf(reply: unknown, language: 'en' | 'id' = 'en'): string {
  const said = [at(reply, 'message'), at(reply, 'responseMessage'), at(reply, 'error')];
  for (const message of said) {
    const found = text(isRecord(message) ? (message[language] ?? message.en) : message);
    if (found) return found;
  }
  return '';
}

export async function order(name: EndpointName, options: CallOptions = {}): Promise<Outcome> {
  try {
    const answer = await sendTo(name, options);
    if (answer.status >= 500) return { is: 'unclear' };
    const reply = parse(answer);
    return wentWell(reply) ? { is: 'done', reply } : { is: 'refused', text: messageOf(reply), reply };
  } catch {
    return { is: 'unclear' };
  }
}
