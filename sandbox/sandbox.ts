import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import type { EndpointName } from '../src/api/call.ts';
import { type Endpoint, endpoints, type ServiceName } from '../src/api/endpoints.ts';
import { type Call, type Handler, Refused, refusal, type ServiceHost, serviceHosts } from './calls.ts';
import { check } from './checks.ts';
import { addControls } from './controls.ts';
import { Faults } from './faults.ts';
import { isStrangers, mayAsk } from './hostNames.ts';
import type { Ledger } from './ledger.ts';
import { addLines } from './lines.ts';
import { joinMetro } from './metro.ts';
import { People } from './people.ts';
import { Phones } from './phones.ts';
import { readCall, toResponse, withUser } from './reading.ts';
import { RequestLog } from './requestLog.ts';
import { Market } from './services/market/state.ts';
import { firstMoney } from './services/wallet/firstMoney.ts';
import { firstPoints } from './services/wallet/points.ts';
import { services } from './services.ts';
import { builtSite, serveFiles, serveSite } from './site.ts';
import { serveSmallPictures } from './smallPictures.ts';
import { type Connected, pathOf, Sockets } from './sockets.ts';

export { reply } from './calls.ts';

/** The functions that service modules use. */
export type Sandbox = {
  /** Answers an endpoint of the app's table. Token, headers and versions are checked before. */
  answer(name: EndpointName, handler: Handler): void;
  /** Answers an address that is in no table, without checks; the path may have named parts: `/avatar/:username`. */
  route(service: ServiceHost, method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, handler: Handler): void;
  /** Answers a control call under `/sandbox/`, which is neither logged nor disturbed. */
  control(method: 'GET' | 'POST', path: string, handler: Handler): void;
  /** Takes the web-socket connections of an address like `/service/chat/websocket`. */
  socket(address: string, connected: Connected): void;
  /** A service's data, which each reset makes anew: read it at every call, and don't keep it. */
  state<Data>(make: () => Data): () => Data;
  /** All users who can sign in. */
  users: People;
  /** The money of all users, in rupiah, by wallet id. */
  money: () => Ledger;
  /** The Lumi points of all users, in hundredths, by user name. */
  points: () => Ledger;
  /** All goods, with each user's cart and favourites. */
  market: () => Market;
  /** Sends pushes to every simulated phone that the user has signed in on. */
  phones: Phones;
  /** Sends a text message or an e-mail, which is shown on the page beside the phone. */
  deliver(message: Message): void;
};

/** A message that reaches a user outside the app, such as a code or a link. */
export type Message = { to: string; text: string; link?: string };

export type Options = {
  /** Any free port by default. */
  port?: number;
  /** By default only this machine can connect. */
  host?: string;
  /** The folder of the built app. */
  site?: string;
  /** Metro's address, to serve the app from there with live reload. */
  metro?: string;
};

export type RunningSandbox = Awaited<ReturnType<typeof startSandbox>>;

type Variables = { call: Omit<Call, 'me'> };
/** `isEarlier`: the line sends the same request again, and the answer to that copy counts. */
export type Env = { Bindings: HttpBindings & { isEarlier?: true }; Variables: Variables };

/** The table row of an endpoint. If a key has two methods, the app means POST. */
function findEndpoint(name: EndpointName): { service: ServiceName; method: 'GET' | 'POST'; endpoint: Endpoint } {
  const [service, key = ''] = name.split('.') as [ServiceName, string];
  for (const method of ['POST', 'GET'] as const) {
    const table: Record<string, Endpoint> = endpoints[service][method];
    const endpoint = table[key];
    if (endpoint) return { service, method, endpoint };
  }
  throw new Error(`No endpoint ${name}`);
}

/** Starts the sandbox; it is ready when the promise is fulfilled. */
export async function startSandbox({ port = 0, host = '127.0.0.1', site = builtSite, metro }: Options = {}) {
  const app = new Hono<Env>();
  const users = new People();
  const phones = new Phones(users);
  const log = new RequestLog();
  const faults = new Faults();
  const resets: (() => void)[] = [() => users.reset(), () => log.reset(), () => faults.reset()];
  const sockets = new Sockets();

  app.use(async (c, next) => {
    if (!mayAsk(c.req.header(), c.req.path)) return c.text('Only the pages of this sandbox may ask it', 403);
    await next();
    c.header('X-Content-Type-Options', 'nosniff');
    // The app checks whether another site's page exists before it frames it.
    if (isStrangers(c.req.header('host'))) c.header('Access-Control-Allow-Origin', '*');
    c.header('Cross-Origin-Opener-Policy', 'same-origin');
    c.header('Cross-Origin-Embedder-Policy', 'credentialless');
    // Browsers repeat a request if a line breaks that they had used before. So no line is reused while faults wait.
    if (faults.waiting) c.header('Connection', 'close');
  });

  serveSmallPictures(app);
  addLines(app, { log, faults });

  app.onError((error, c) => {
    const service = c.req.path.split('/')[2] ?? '';
    if (error instanceof Refused) return toResponse(refusal(service, 200, error.message));
    console.error(`${c.req.method} ${c.req.path} failed:`, error);
    return toResponse(refusal(service, 500, `The sandbox failed: ${error.message}`));
  });

  let inbox: (Message & { at: string })[] = [];
  resets.push(() => {
    inbox = [];
  });

  function state<Data>(make: () => Data) {
    let data = make();
    resets.push(() => {
      data = make();
    });
    return () => data;
  }

  const taken = new Map<string, string>();
  const sandbox: Sandbox = {
    users,
    phones,
    money: state(() => firstMoney(users.all())),
    points: state(() => firstPoints(users.all())),
    market: state(() => new Market(users)),
    answer(name, handler) {
      const { service, method, endpoint } = findEndpoint(name);
      const path = endpoint.path.split('?')[0] ?? '';
      const address = `/service/${endpoint.host ?? service}${path}`;
      const former = taken.get(`${method} ${address}`);
      if (former) throw new Error(`${name} and ${former} are the same address: answer one of them`);
      taken.set(`${method} ${address}`, name);
      const outside = endpoint.host === 'google' || endpoint.host === 'store';
      app.on(method, address, async c => {
        const call = c.get('call');
        const checked = outside ? {} : check(service, endpoint, call, users);
        if ('refused' in checked) return toResponse(checked.refused);
        return toResponse(await handler(withUser({ ...call, ...checked })));
      });
    },
    route(service, method, path, handler) {
      app.on(method, `/service/${service}${path}`, async c =>
        toResponse(await handler(withUser({ ...c.get('call'), params: c.req.param() }))),
      );
    },
    control(method, path, handler) {
      app.on(method, path, async c => {
        const { unreadable, ...call } = await readCall(c, '');
        if (unreadable) return c.json({ success: false, message: 'The body is not JSON' }, 400);
        return toResponse(await handler(withUser({ ...call, params: c.req.param() })));
      });
    },
    socket: (address, connected) => sockets.listen(address, connected),
    state,
    deliver(message) {
      inbox = [{ ...message, at: new Date().toISOString() }, ...inbox].slice(0, 50);
    },
  };

  sockets.listen('/sandbox/phone', socket => phones.join(socket));
  for (const service of services) service(sandbox);
  serveFiles(app);

  app.all('/service/:service/*', c => {
    const { service } = c.req.param();
    const { method, path } = c.get('call') ?? { method: c.req.method, path: c.req.path };
    return toResponse(refusal(service, 404, `The sandbox has no answer to ${method} ${path} yet`));
  });

  addControls(sandbox, {
    log,
    faults,
    inbox: () => inbox,
    reset() {
      // The phones stay connected: they belong to people, not to a service.
      for (const service of serviceHosts) sockets.cut(service);
      for (const reset of resets) reset();
    },
    disturb(service) {
      server.closeIdleConnections();
      if (service) sockets.cut(service);
    },
  });
  serveSite(app, site, metro);

  const server = createAdaptorServer({
    fetch: app.fetch,
    overrideGlobalObjects: false,
    // A payment page's address contains the whole order.
    serverOptions: { maxHeaderSize: 512 * 1024 },
  }) as Server;
  server.on('upgrade', (request, line, head) => {
    if (!mayAsk(request.headers, pathOf(request))) line.destroy();
    else if (metro && !sockets.listensTo(request)) joinMetro(metro, request, line, head);
    else sockets.connect(request, line, head, faults);
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  const { port: chosen } = server.address() as AddressInfo;
  return {
    url: `http://127.0.0.1:${chosen}`,
    port: chosen,
    async close() {
      sockets.cut();
      server.closeAllConnections();
      await new Promise(resolve => server.close(resolve));
    },
  };
}
