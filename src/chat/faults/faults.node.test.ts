import { join } from 'node:path';
import { startSandbox } from '../../../sandbox/sandbox.ts';
import { killablePhone } from '../../test/badLine/phones.ts';
import { chances, poorLine } from '../../test/badLine/poorLine.ts';

const MESSAGES = 600;
const KILLS = 10;

type Row = { id: string; said: string; status: number };
type Side = { sent: Row[]; waiting: number };

const ends: (() => unknown)[] = [];
afterEach(async () => {
  for (const end of ends.splice(0).reverse()) await end();
});

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

function phone(environment: Record<string, string>) {
  const started = killablePhone(join(__dirname, 'phone.ts'), environment);
  ends.push(started.close);
  return { ...started, messages: async () => (await started.ask('messages')) as Side };
}

test('whatever becomes of lines, logins and apps, every message, file and card is there once, in order, on both sides', async () => {
  const seed = Number(process.env.SEED ?? Math.floor(Math.random() * 1e9));
  console.log(`Run it again with SEED=${seed}`);
  const chance = chances(seed);
  const sandbox = await startSandbox();
  ends.push(sandbox.close);
  const line = await poorLine(sandbox.port, chance);
  ends.push(line.close);

  const post = async (path: string, body: object, headers = {}) => {
    const answer = await fetch(`${sandbox.url}${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', Authorization: 'Bearer ', appName: 'novaren', ...headers },
      body: JSON.stringify(body),
    });
    return answer.json();
  };
  const signIn = async (userName: string) => {
    const versions = { androidAppVersion: '2.3.18', iOSAppVersion: '1.1.6' };
    const person = { phone: `+${userName}`, userName, loggedInApp: 'novaren', version: 'v2' };
    await post('/service/chat/api/v1/createOtp', person, versions);
    const { accessToken } = await post('/service/chat/api/v1/verifyOtp', { ...person, otp: '123456' }, versions);
    const { userId, authToken } = await post('/service/chat/api/v1/login', { username: accessToken });
    return { accessToken, credentials: { 'X-User-Id': userId, 'X-Auth-Token': authToken } };
  };
  const ana = await signIn('628990000001');
  const budi = await signIn('628990000002');
  const { room } = await post('/service/chat/api/v1/im.create', { username: '628990000002' }, ana.credentials);

  const common = { SERVICES: line.url, ROOM: room._id, MESSAGES: String(MESSAGES) };
  const phones = [
    phone({ ...common, NAME: 'ana', TOKEN: ana.accessToken }),
    phone({ ...common, NAME: 'budi', TOKEN: budi.accessToken }),
  ];

  /** As when the account was used on another phone: the server takes none of the chat logins any more. */
  async function endSessions() {
    const log: { headers: Record<string, string> }[] = await (await fetch(`${sandbox.url}/sandbox/log`)).json();
    const logins = log.map(({ headers }) => [headers['x-user-id'], headers['x-auth-token']]);
    for (const [user = '', token = ''] of new Map(logins.map(login => [login[1], login])).values()) {
      if (token) await post('/service/chat/api/v1/logout', {}, { 'X-User-Id': user, 'X-Auth-Token': token });
    }
  }

  for (let kill = 0; kill < KILLS; kill += 1) {
    await pause(500 + chance() * 800);
    if (kill % 3 === 0) await endSessions();
    else await phones[kill % 2]?.restart();
  }
  await endSessions();
  line.mend();

  const wanted = ['ana', 'budi'].flatMap(name =>
    Array.from({ length: MESSAGES }, (_, place) => `${name} ${place + 1}`),
  );
  const isDone = ({ sent, waiting }: Side) =>
    waiting === 0 && sent.length >= wanted.length && sent.every(({ status }) => status === 0);
  let sides: Side[] = [];
  for (let patience = 100; patience > 0 && !(sides.length && sides.every(isDone)); patience -= 1) {
    await pause(300);
    sides = await Promise.all(phones.map(({ messages }) => messages()));
  }

  const [anas = [], budis = []] = sides.map(({ sent }) => sent);
  expect(sides.map(({ waiting }) => waiting)).toEqual([0, 0]);
  expect(anas.map(({ said }) => said).sort()).toEqual([...wanted].sort());
  expect(budis.map(({ id }) => id)).toEqual(anas.map(({ id }) => id));
  expect(new Set([...anas, ...budis].map(({ status }) => status))).toEqual(new Set([0]));
}, 180_000);
