/*
 * Runs the active database against real SQL, from the upgrade of an old file through stored
 * values, queries and failed actions to live lists. All tests share that one database: the upgrade
 * test lays down its old file before it calls setActiveDB, and the tests that compare whole lists
 * call reset first. Live lists are compared after a short wait, with what was expected or with a
 * fresh read.
 */
import { openDatabase } from '@/platform/sqlite';
import { AppDatabase } from './AppDatabase';
import { MessageStatus } from './messageShape';
import { tableNames } from './tables';

const database = AppDatabase.active;
/**
 * Observing returns a function that ends it, not a promise, so there is nothing to await; this
 * pause gives the lists time to arrive.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 5));

const room = (id: string, fields = {}) => ({ id, rid: id, _id: `s-${id}`, t: 'p', name: id, ...fields });
const message = (id: string, rid: string, ts: number, fields = {}) => ({ id, _id: id, rid, ts, msg: id, ...fields });

const putRooms = (...rooms: object[]) => database.action(write => write.put('subscriptions', rooms));
const putMessages = (...messages: object[]) => database.action(write => write.put('messages', messages));

test('a database of version 2 gets all tables and keeps its rows', async () => {
  const old = await openDatabase('Quorin.db');
  // These tables lack columns such as `roomType`, and most of the listed tables don't exist.
  // Message `n` has status 1, which is TEMP, and an author that isn't valid JSON.
  await old.exec(`
    CREATE TABLE subscriptions (id primary key, _changed, _status, _id, t, name, rid, unread, alert, ts, lastMessage);
    CREATE TABLE messages (id primary key, _id, msg, rid, ts, u, alias TEXT NOT NULL, status, _updatedAt);
    CREATE TABLE stream_posts (id primary key, username, caption);
    INSERT INTO subscriptions VALUES ('r', '', 'created', 's', 'p', 'Family', 'r', 2, 1, 1600000000000, '{"msg":"hi"}');
    INSERT INTO messages VALUES ('m', 'm', 'halo', 'r', 1600000000000, '{"username":"ana"}', '', 0, 1600000000000);
    INSERT INTO messages VALUES ('n', 'n', 'lost', 'r', 1600000000001, 'broken', '', 1, 1600000000000);
    PRAGMA user_version = 2;`);

  await AppDatabase.setActiveDB();

  expect(await database.get('subscriptions', 'r')).toMatchObject({
    name: 'Family',
    alert: true,
    unread: 2,
    roomType: null,
    ts: new Date(1_600_000_000_000),
    lastMessage: { msg: 'hi' },
  });
  // The old table has no `attachments` column; it is added as an optional one, so rows from before
  // read null there.
  expect(await database.get('messages', 'm')).toMatchObject({ msg: 'halo', u: { username: 'ana' }, attachments: null });
  // The message was being sent when the app ended.
  expect(await database.get('messages', 'n')).toMatchObject({ status: MessageStatus.ERROR, u: null });
  // The unary plus turns the comparison into 1 or 0, so the expected lengths are 2 for messages, 1
  // for subscriptions and 0 for the others.
  for (const table of tableNames)
    expect(await database.fetch(table)).toHaveLength(table === 'messages' ? 2 : +(table === 'subscriptions'));
  // The old `alias` column is NOT NULL without a default, and this message names no alias, so the
  // write itself has to supply a value.
  await putMessages(message('o', 'r', 3));
  // Must change together with VERSION in the schema.
  expect(await old.values('PRAGMA user_version')).toEqual([[6]]);
  await AppDatabase.reset();
});

test('each value is stored as its column wants it, and one odd row never stops the others', async () => {
  await putMessages(
    message('a', 'r', Date.UTC(2020, 1, 2), { attachments: [], pinned: 'yes', alias: 7, unlisted: 1 }),
    { id: 'b', ts: '2020-02-02T00:00:00.000Z', msg: { not: 'text' }, u: 'ana', status: Number.NaN },
    message('c', 'r', Date.UTC(2020, 1, 2), { ts: 'no date', msg: "'); DROP TABLE messages; --" }),
  );
  expect(await database.get('messages', 'a')).toMatchObject({
    attachments: [],
    pinned: null,
    alias: '',
    groupable: null,
  });
  // The author 'ana' is valid JSON once it is stringified, so it is stored; only reading turns it
  // into null, because it isn't an object.
  expect(await database.get('messages', 'b')).toMatchObject({
    ts: new Date('2020-02-02T00:00:00.000Z'),
    msg: null,
    u: null,
    rid: '',
  });
  expect(await database.get('messages', 'c')).toMatchObject({ msg: "'); DROP TABLE messages; --" });
});

test('a write over a stored row keeps what it does not name', async () => {
  await putRooms(room('r', { unread: 3, topic: 'Food' }));
  // Both objects name the same row in one write. The undefined `unread` counts as not named, so
  // the 4 from the first object stays, while null does clear the topic.
  await putRooms({ id: 'r', unread: 4 }, { id: 'r', unread: undefined, topic: null });
  expect(await database.get('subscriptions', 'r')).toMatchObject({ name: 'r', unread: 4, topic: null });
});

test('queries', async () => {
  await AppDatabase.reset();
  await putRooms(room('50%'), room('500'), room('a_b', { roomType: 'parent' }), room('Aab'));
  const names = async (where: object) =>
    (await database.fetch('subscriptions', { where })).map(({ name }) => name).sort();
  // Unescaped, `0%` would also find '500' and `A_` would also find 'Aab'. LIKE ignores the case of
  // ASCII letters, so `A_` still finds 'a_b'.
  expect(await names({ name: { contains: '0%' } })).toEqual(['50%']);
  expect(await names({ name: { contains: 'A_' } })).toEqual(['a_b']);
  expect(await names({ name: { contains: 'AB' } })).toEqual(['Aab']);
  expect(await names({ roomType: { not: null } })).toEqual(['a_b']);
  expect(await names({ id: { in: ['500', 'Aab', 'x'] }, roomType: null })).toEqual(['500', 'Aab']);
  // An unknown room must not match the messages of all rooms.
  expect(await names({ rid: undefined })).toEqual([]);

  // Messages 3 and 2 share the time 7, so the higher id comes first; the limit of 2 then cuts off
  // message 1, and message 4 is in another room.
  await putMessages(message('1', 'r', 5), message('3', 'r', 7), message('2', 'r', 7), message('4', 'other', 9));
  const page = await database.fetch('messages', { where: { rid: 'r' }, newest: 'ts', limit: 2 });
  expect(page.map(({ id }) => id)).toEqual(['3', '2']);
});

test('a failed action stores nothing, and the next one goes on', async () => {
  // Not awaited here, so that the next action is asked for while this one is unfinished. The put
  // has succeeded by the time the error is thrown, so its row has to be undone.
  const failing = database.action(async write => {
    await write.put('messages', [message('half', 'r', 1)]);
    throw new Error('no');
  });
  const next = putMessages(message('whole', 'r', 1));
  await expect(failing).rejects.toThrow('no');
  await next;
  expect(await database.get('messages', 'half')).toBeUndefined();
  expect(await database.get('messages', 'whole')).toBeDefined();
});

test('a live list tells what changed in it, and nothing else', async () => {
  await AppDatabase.reset();
  const seen: string[][] = [];
  const query = { where: { rid: 'r' }, newest: 'ts', columns: ['msg'] } as const;
  const end = database.observe('messages', query, rows => seen.push(rows.map(({ msg }) => `${msg}`)));
  const other = jest.fn();
  const endOther = database.observe('messages', { where: { rid: 'other' } }, other);
  await settled();
  await putMessages(message('a', 'r', 1));
  await settled();
  // The list asks for `msg` only, so a write that changes just `_updatedAt` must not be told.
  await putMessages(message('a', 'r', 1, { _updatedAt: 5 }));
  await settled();
  // Two rows change in one action, which gives one call; `b` has the later time and comes first.
  await putMessages(message('b', 'r', 2), message('a', 'r', 1, { msg: 'edited' }));
  await settled();
  await database.action(write => write.remove('messages', { id: 'a' }));
  await settled();
  end();
  await putMessages(message('c', 'r', 3));
  await settled();
  expect(seen).toEqual([[], ['a'], ['b', 'edited'], ['b']]);
  // The one call is the first reading; the writes to room `r` don't reach this observer.
  expect(other).toHaveBeenCalledTimes(1);
  endOther();
});

test.each([3, 8, undefined])(
  'a live list of at most %s rows is what reading it anew gives, whatever is written',
  async limit => {
    await AppDatabase.reset();
    const query = { where: { rid: 'r' }, newest: 'ts', limit } as const;
    let seen: string[] = [];
    const end = database.observe('messages', query, rows => {
      seen = rows.map(({ id, msg, ts }) => `${id} ${msg} ${Number(ts)}`);
    });
    // A fixed start makes each run repeat the same writes, so a failure can be reproduced. The
    // first step gives 7 * 48271 = 337897, and 337897 % 3 is 1, so round 0 begins with two ids.
    let number = 7;
    const chance = (most: number) => {
      number = (number * 48_271) % 2_147_483_647;
      return number % most;
    };
    for (let round = 0; round < 150; round += 1) {
      const ids = Array.from({ length: 1 + chance(3) }, () => `m${chance(12)}`);
      // Twelve ids share six times, so ties, repeated ids in one put and rows that move within the
      // list are common. Removals can leave a full list short, which is when it needs rows that it
      // doesn't hold.
      await database.action(async write => {
        if (chance(3) === 0) await write.remove('messages', { rid: 'r', id: { in: ids } });
        else if (chance(5) === 0) await write.update('messages', { id: ids[0] ?? '' }, { msg: `edited ${round}` });
        else if (chance(20) === 0) await write.remove('messages', { msg: { contains: 'edited' } });
        else
          await write.put(
            'messages',
            ids.map(id => message(id, 'r', chance(6), { msg: `${round}` })),
          );
      });
      // Skips the comparison in some rounds, so that several writes pile up before the list is
      // looked at.
      if (chance(2)) continue;
      await settled();
      const fresh = await database.fetch('messages', query);
      expect(seen).toEqual(fresh.map(({ id, msg, ts }) => `${id} ${msg} ${Number(ts)}`));
    }
    end();
  },
);
