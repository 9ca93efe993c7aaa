import { list, number, record, text } from '../../../src/api/read.ts';
import { type RunningSandbox, startSandbox } from '../../sandbox.ts';
import { clientOf, headers } from '../../testClient.ts';

type Client = ReturnType<typeof clientOf>;

/** A person's wallet, used as their phone does, by the phone number. */
const walletsOf =
  ({ ask, signIn }: Client) =>
  async (phone: string) => {
    const { wallet } = await signIn(phone);
    const withVersions = { ...headers.social, Authorization: wallet.Authorization };
    const send = async (method: string, path: string, body?: unknown, own = wallet) =>
      record((await ask(method, `/service/wallet/wallet/${path}`, body, own)).reply);
    const checkBalance = () => send('POST', 'checkBalance', undefined, withVersions);
    return {
      phone,
      username: `62${phone}`,
      id: text((await checkBalance()).ovraId),
      get: (path: string) => send('GET', path),
      post: (path: string, body: unknown = {}) => send('POST', path, body),
      /** For endpoints that require the app's versions. */
      order: (path: string, body: unknown = {}) => send('POST', path, body, withVersions),
      balance: async () => number((await checkBalance()).lastBalance) ?? 0,
      history: async () => list((await send('POST', 'checkActivities', {}, withVersions)).mutasi).map(record),
    };
  };

export type TestWallet = Awaited<ReturnType<ReturnType<typeof walletsOf>>>;

/** One sandbox for all tests of a file; each test starts with its first state. */
export function testSandbox() {
  let sandbox: RunningSandbox;
  const client = clientOf(() => sandbox);
  beforeAll(async () => {
    sandbox = await startSandbox();
  });
  beforeEach(() => client.control('reset'));
  afterAll(() => sandbox.close());
  return { ...client, walletOf: walletsOf(client), address: () => sandbox.url };
}
