/*
 * Holds a request against its endpoint's table row and yields either its user or a refusal that is
 * ready to send. The checks run in a fixed order (bearer header, edition, version pair, content
 * type, token) and the first that fails decides the answer: 401 for the header and the token, 400
 * for the rest. The exceptions, keyed by the endpoint's path, only widen what the row allows.
 */
import { type Endpoint, type ServiceName, type TokenName, usualVersions } from '../src/api/endpoints.ts';
import { type Call, type Reply, refusal } from './calls.ts';
import { appNames } from './ebrixApps.ts';
import type { People, User } from './people.ts';

/** The token of the request for the shared keys; the page that serves the app passes it on as a build setting. */
export const globalKeysToken = 'sandbox-global-keys';

/** Endpoints that a few callers use with other versions, or without a token, than the table says. */
const exceptions: Record<string, { versions?: readonly [string, string][]; openToo?: boolean }> = {
  '/social/getTvListBycountryCode/': { versions: [['3.0.0', '1.1.6']], openToo: true },
  '/social/open/feeds': { openToo: true },
  '/social/myReport': { versions: [['4.0.0', '3.0.0']] },
  '/hideAndShowKeys': { versions: [['', '']] },
  '/wallet/sendMoneyInit': { versions: [['', '']] },
  '/wallet/sendMoneyPay': { versions: [['', '']] },
  '/wallet/ovraId': { versions: [['3.0.0', '1.0.0']] },
};

/**
 * An empty object also means that the request passed, only without a known user.
 */
type Checked = { user?: User } | { refused: Reply };

/**
 * `'open'` passes the request without a user, while undefined makes `check` refuse it. `openToo`
 * helps only callers who send no token: one that is sent must still be found among the people.
 */
function findUser(people: People, kind: TokenName, token: string, openToo: boolean): User | 'open' | undefined {
  if (kind === 'globalKeys') return token === globalKeysToken ? 'open' : undefined;
  if (kind === 'none' || (openToo && !token)) return 'open';
  return people.byToken(kind, token);
}

/** Checks a request as the services do: its user, its app, and its form. */
export function check(service: ServiceName, endpoint: Endpoint, call: Omit<Call, 'me'>, people: People): Checked {
  const { headers, method } = call;
  const refuse = (status: 400 | 401, reason: string) => ({
    refused: refusal(
      endpoint.host ?? service,
      status,
      status === 401 ? 'Unauthorized' : 'Bad request',
      `${method} ${call.path}: ${reason}`,
    ),
  });
  const exception = exceptions[endpoint.path];

  // The space is optional, so a header of just `Bearer` passes here with an empty token, which
  // `findUser` judges later.
  const bearer = /^Bearer ?(.*)$/.exec(headers.authorization ?? '');
  if (!bearer) return refuse(401, 'the header Authorization must read "Bearer" and a token');
  if (!appNames.includes(call.edition)) return refuse(400, `the header appName names no edition: "${call.edition}"`);

  // An exception adds its pairs to the usual one and doesn't replace it. Both versions must come
  // from the same pair, Android's first.
  const versions = [endpoint.versions ?? usualVersions[service], ...(exception?.versions ?? [])];
  const android = headers.androidappversion ?? '';
  const ios = headers.iosappversion ?? '';
  if (!versions.some(pair => pair[0] === android && pair[1] === ios)) {
    const wanted = versions.map(pair => `"${pair[0]}" and "${pair[1]}"`).join(' or ');
    return refuse(400, `androidAppVersion and iOSAppVersion are "${android}" and "${ios}" instead of ${wanted}`);
  }

  // Only the start is compared, since a form's header goes on with its boundary. The method plays
  // no part, so a GET needs the header too.
  const type = endpoint.body === 'form' ? 'multipart/form-data' : 'application/json';
  if (!headers['content-type']?.startsWith(type)) return refuse(400, `the header Content-Type must be ${type}`);

  const kind = endpoint.token ?? 'none';
  const user = findUser(people, kind, bearer[1] ?? '', exception?.openToo ?? false);
  if (!user) return refuse(401, `the token is no valid ${kind}`);
  return user === 'open' ? {} : { user };
}
