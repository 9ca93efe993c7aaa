import { settings } from '@/config/settings';
import { emitter } from '@/platform/emitter';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { AskerLeft, forAsker } from './asker';
import { type Body, parseAnswer, sendAsApp } from './client';
import { type endpoints, type ServiceName, type TokenName, usualVersions } from './endpoints.ts';
import { type Envelope, type Judge, type Outcome, outcomeOf, type ReadAnswer } from './outcome.ts';
import { text } from './read';
import { type Answer, NoAnswer, type Watch } from './request';
import { withShopToken } from './shopToken';
import { findEndpoint, getUrlApi, type Method, postUrlApi } from './urls';

export type { Judge, Outcome, ReadAnswer } from './outcome.ts';
export { byCode, messageOf } from './outcome.ts';

type Tables = typeof endpoints;
type KindOf<Row> = Row extends { pays: true } ? 'pays' : Row extends { done: Envelope } ? 'changes' : 'reads';
type Keys<Rows, Kind> = keyof { [Key in keyof Rows as KindOf<Rows[Key]> extends Kind ? Key : never]: Key } & string;
type Names<Kind> = {
  [Service in ServiceName]: `${Service}.${Keys<Tables[Service]['GET'], Kind> | Keys<Tables[Service]['POST'], Kind>}`;
}[ServiceName];

/** An endpoint that changes nothing, by service and key, like `social.news`. */
export type ReadEndpoint = Names<'reads'>;
/** An endpoint that changes something, like `wallet.createPin`. */
export type ChangeEndpoint = Names<'changes' | 'pays'>;
/** An endpoint that moves money, like `wallet.paymentSend`. */
export type PayEndpoint = Names<'pays'>;
export type EndpointName = ReadEndpoint | ChangeEndpoint;

export type CallOptions = Watch & {
  query?: Record<string, string | number | boolean>;
  /** Text that is put behind the address unencoded: a few endpoints want it so. */
  rawQuery?: string;
  body?: Body;
  /** A token or versions other than the table's, for the few callers that need them. */
  token?: string;
  versions?: readonly [android: string, ios: string];
};

function tokenOf(name: TokenName): string {
  if (name === 'none') return '';
  if (name === 'globalKeys') return settings.globalKeysToken;
  // Some tokens are empty lists until they are first set.
  return text(store.getState().userData[name]);
}

/** The endpoint of that name. The same key can stand for a call that reads and for one that changes something. */
function endpointOf(name: EndpointName, changes: boolean) {
  const dot = name.indexOf('.');
  const service = name.slice(0, dot) as ServiceName;
  const key = name.slice(dot + 1);
  for (const method of ['GET', 'POST'] satisfies Method[]) {
    const endpoint = findEndpoint(service, method, key);
    const url = method === 'GET' ? getUrlApi(service, key) : postUrlApi(service, key);
    if (endpoint && url && Boolean(endpoint.done) === changes) return { endpoint, method, url, service };
  }
  throw new Error(`No endpoint ${name}`);
}

function sendTo(
  { endpoint, method, url, service }: ReturnType<typeof endpointOf>,
  { query, rawQuery = '', body = {}, token, versions, signal, onProgress }: CallOptions,
): Promise<Answer> {
  const fields = Object.entries(query ?? {}).map(([field, value]) => `${field}=${encodeURIComponent(value)}`);
  const search = [...fields, ...(rawQuery ? [rawQuery] : [])].join('&');
  const [android, ios] = versions ?? endpoint.versions ?? usualVersions[service];
  const separator = !search || url.endsWith('=') ? '' : url.includes('?') ? '&' : '?';
  const attempt = () =>
    forAsker(
      sendAsApp(
        `${url}${separator}${search}`,
        method,
        token ?? tokenOf(endpoint.token ?? 'none'),
        endpoint.body === 'none' ? '' : body,
        android,
        ios,
        endpoint.body === 'form' ? 'formData' : '',
        { signal, onProgress },
      ),
    );
  return endpoint.token === 'shopToken' ? withShopToken(attempt) : attempt();
}

/** Asks a service and hands back its reply with the status, which tells a true answer from an error. */
export async function ask(name: ReadEndpoint, options: CallOptions = {}): Promise<ReadAnswer> {
  const answer = await sendTo(endpointOf(name, false), options);
  return { status: answer.status, reply: parseAnswer(answer) };
}

/** Asks a service and hands back its reply, whatever the status. No answer, or one that isn't JSON, fails the call. */
export const call = async (name: ReadEndpoint, options?: CallOptions): Promise<unknown> =>
  (await ask(name, options)).reply;

/** Sent whenever a call that changes something starts, also for another try. */
export const changeBegins = emitter();

/**
 * Has a service change something. It fails only when the user has left meanwhile, so that the steps behind it don't
 * run.
 */
export async function change(
  name: ChangeEndpoint,
  { judge, ...options }: CallOptions & { judge?: Judge } = {},
): Promise<Outcome> {
  const target = endpointOf(name, true);
  changeBegins.send();
  try {
    const answer = await sendTo(target, options);
    return outcomeOf({ status: answer.status, reply: parseAnswer(answer) }, { ...target.endpoint, judge });
  } catch (error) {
    if (error instanceof AskerLeft) throw error;
    if (error instanceof NoAnswer && error.hasStayed)
      return { is: 'refused', text: textOf('app', 'noLine'), reply: undefined, hasStayed: true };
    return { is: 'unclear' };
  }
}
