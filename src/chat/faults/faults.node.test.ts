import { join } from 'node:path';
import { at, list, text } from '../../api/read.ts';
import { again, pause, trial } from '../../test/badLine/trial.ts';

const MESSAGES = 600;
const KILLS = 10;
const PATIENCE = 100;

type Row = { id: string; said: string; status: number };
type Side = { sent: Row[]; waiting: number };

test(`every message, file and card is there once, in order, on both sides, whatever happens to lines, logins and apps (${again})`, async () => {
  const { chance, mend, startPhone, ask, signIn, control } = await trial();
  const post = async (path: string, body: object, login?: Record<string, string>) =>
    (await ask('POST', `/service/chat/api/v1/${path}`, body, login)).reply;
  const loginOf = (user: unknown, token: unknown) => ({ 'X-User-Id': text(user), 'X-Auth-Token': text(token) });

  const [ana = '', budi = ''] = await Promise.all(
    ['8990000001', '8990000002'].map(async phone => (await signIn(phone)).chat.Authorization.replace('Bearer ', '')),
  );
  const login = await post('login', { username: ana });
  await post('login', { username: budi });
  const own = loginOf(at(login, 'userId'), at(login, 'authToken'));
  const ROOM = text(at(await post('im.create', { username: '628990000002' }, own), 'room', '_id'));

  const phones = Object.entries({ ana, budi }).map(([NAME, TOKEN]) =>
    startPhone(join(__dirname, 'phone.ts'), { NAME, TOKEN, ROOM, MESSAGES: String(MESSAGES) }),
  );

  /** Ends all chat logins, as when the account is used on another phone. */
  async function endSessions() {
    const log = list((await ask('GET', '/sandbox/log')).reply);
    const users = new Map(log.map(entry => [at(entry, 'headers', 'x-auth-token'), at(entry, 'headers', 'x-user-id')]));
    for (const [token, user] of users) if (token) await post('logout', {}, loginOf(user, token));
  }

  for (let kill = 0; kill < KILLS; kill += 1) {
    // Broken lines can repeat files, too.
    await control('faults', { match: `POST /api/v1/rooms.upload/${ROOM}`, times: 5, do: 'twice' });
    await pause(500 + chance() * 800);
    if (kill % 3 === 0) await endSessions();
    else await phones[kill % 2]?.restart();
  }
  await endSessions();
  await mend();

  const wanted = ['ana', 'budi'].flatMap(name =>
    Array.from({ length: MESSAGES }, (_, place) => `${name} ${place + 1}`),
  );
  const isDone = ({ sent, waiting }: Side) =>
    waiting === 0 && sent.length === wanted.length && sent.every(({ status }) => status === 0);
  let sides: Side[] = [];
  // Slow machines take minutes for it, but something arrives all the time.
  for (let patience = PATIENCE, before = ''; patience > 0 && !(sides.length && sides.every(isDone)); patience -= 1) {
    await pause(300);
    sides = await Promise.all(phones.map(async phone => (await phone.ask('messages')) as Side));
    const now = JSON.stringify(sides);
    if (now !== before) patience = PATIENCE;
    before = now;
  }

  const [anas = [], budis = []] = sides.map(({ sent }) => sent);
  expect(sides.map(({ waiting }) => waiting)).toEqual([0, 0]);
  expect(anas.map(({ said }) => said).sort()).toEqual([...wanted].sort());
  expect(budis.map(({ id }) => id)).toEqual(anas.map(({ id }) => id));
  expect(new Set([...anas, ...budis].map(({ status }) => status))).toEqual(new Set([0]));
}, 600_000);
