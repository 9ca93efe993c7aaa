/*
 * Times four jobs of the app's chat store and lets bare SQLite do the like for a floor. The app
 * stores each set of rows once first, and the rows for the bare side are read back from the app's
 * own file, so both write the same columns and values. The bare file gets its tables from the
 * app's schema, so the app has to open its database before anything else can be prepared. Each job
 * starts from the state that the one before left in both files, which makes their order matter.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync, type SQLInputValue } from 'node:sqlite';
import '../scripts/appModules.ts';
import { type Figure, median } from './figures.ts';

const RUNS = 9;
/**
 * A multiple of the floor, not a time: 30 ms beside 15 ms is 2.00 and reaches it, 33 ms beside 15
 * ms is 2.20 and misses it.
 */
const AIM = 2;

type Rows = Record<string, SQLInputValue>[];

/**
 * Number 61 becomes one minute past one on the first day. ISO texts in UTC sort as their times do,
 * so a higher number is also a newer message for a query that orders by `ts`.
 */
const minute = (number: number) => new Date(Date.UTC(2026, 0, 1) + number * 60_000).toISOString();

/** A message as the chat server sends it. */
const message = (rid: string, number: number) => ({
  _id: `${rid}-${number}`.padEnd(17, 'x'),
  rid,
  msg: `Message number ${number}, about as long as people write to each other`,
  ts: minute(number),
  _updatedAt: minute(number),
  u: { _id: 'H0JJwL1CC8VawVQbL', username: '628110000111', name: 'Siti Aminah' },
  mentions: [],
  channels: [],
  ...(number % 10 === 0 && { reactions: { ':+1:': { usernames: ['628110000222', '628110000333'] } } }),
  ...(number % 25 === 0 && { urls: [{ url: 'https://example.com', meta: { pageTitle: 'An example' } }] }),
});

/**
 * Gives the numbers from `from` up to, but without, `from + count`. Ids are built from the number,
 * so two ranges that don't overlap share no message.
 */
const messages = (rid: string, from: number, count: number) =>
  Array.from({ length: count }, (_, place) => message(rid, from + place));

const subscription = (number: number) => ({
  _id: `subscription-${number}`,
  rid: `room-${number}`,
  t: number % 2 ? 'd' : 'p',
  name: `room ${number}`,
  fname: `Room ${number}`,
  ts: minute(0),
  ls: minute(number),
  open: true,
  alert: false,
  unread: number % 5,
  userMentions: 0,
  roles: ['owner'],
});

const room = (number: number) => ({
  _id: `room-${number}`,
  t: number % 2 ? 'd' : 'p',
  _updatedAt: minute(number),
  lastMessage: message(`room-${number}`, number),
});

/** Storing and reading conversations, each compared with bare SQLite, which has the same rows in the same tables. */
export async function chat(): Promise<Figure[]> {
  const folder = mkdtempSync(join(tmpdir(), 'kavela-bench-'));
  // Has to be set before the imports below: they are dynamic so that no module of the app is
  // loaded earlier by this function.
  process.env.DATABASES = folder;
  const { AppDatabase } = await import('@/database/AppDatabase');
  const { storeRoomMessages } = await import('@/chat/messages');
  const { pairSubscriptionsWithRooms, storeRooms } = await import('@/chat/rooms');
  await AppDatabase.setActiveDB();
  const database = AppDatabase.active;

  const file = join(folder, 'Quorin.db');
  const bare = new DatabaseSync(join(folder, 'bare.db'));
  const app = new DatabaseSync(file);
  // Automatic indexes have no SQL of their own; SQLite makes them again along with their table.
  // The other indexes are copied too, so the bare side also pays for keeping them up to date.
  for (const { sql } of app.prepare('SELECT sql FROM sqlite_master WHERE sql IS NOT NULL').all())
    bare.exec(String(sql));

  // The condition goes into the SQL as it stands, so pass only fixed texts, as the calls below do.
  const stored = (table: string, where: string): Rows => app.prepare(`SELECT * FROM ${table} WHERE ${where}`).all();

  function insert(tables: Record<string, Rows>) {
    // One transaction for all tables: with a commit for each row the floor would mostly measure
    // the disk.
    bare.exec('BEGIN');
    for (const [table, rows] of Object.entries(tables)) {
      // The first row names the columns for all, so every row needs the same ones in the same
      // order, which `SELECT *` from one table gives. An array in a template is joined with
      // commas: two columns `id` and `rid` give `(id,rid) VALUES (?,?)`.
      const columns = Object.keys(rows[0] ?? {});
      const statement = bare.prepare(`INSERT INTO ${table} (${columns}) VALUES (${columns.map(() => '?')})`);
      for (const row of rows) statement.run(...Object.values(row));
    }
    bare.exec('COMMIT');
  }

  const clock = async (work: () => unknown) => {
    const start = performance.now();
    await work();
    return performance.now() - start;
  };

  /** Runs both in turn, each after `before` has prepared its state. */
  async function compare(name: string, steps: { before?: () => unknown; ours: () => unknown; bare: () => unknown }) {
    const times: [number, number][] = [];
    for (let run = 0; run < RUNS; run += 1) {
      await steps.before?.();
      // The elements are evaluated from left to right, so the bare work begins only when ours has
      // ended and neither slows the other.
      times.push([await clock(steps.ours), await clock(steps.bare)]);
    }
    // Of nine sorted times this is the fifth, so up to four slow runs can't move it beyond the
    // times of the others. The floor gets its own median and may come from another run.
    const value = median(times.map(([ours]) => ours));
    return { name, value, floor: median(times.map(([, floor]) => floor)), unit: 'ms', atMost: AIM };
  }

  async function empty(table: 'messages' | 'subscriptions', rids: string[]) {
    await database.action(write => write.remove(table, { rid: { in: rids } }));
    // The ids travel as one JSON text that `json_each` unfolds into rows, so a thousand of them
    // need only one parameter.
    bare.prepare(`DELETE FROM ${table} WHERE rid IN (SELECT value FROM json_each(?))`).run(JSON.stringify(rids));
  }

  const figures: Figure[] = [];

  const history = messages('long', 0, 10_000);
  // This first store makes the rows that the bare side will insert; `before` then removes them
  // again ahead of the first run.
  await storeRoomMessages({ rid: 'long', update: history });
  const historyRows = stored('messages', "rid = 'long'");
  figures.push(
    await compare('storing 10,000 messages', {
      before: () => empty('messages', ['long']),
      ours: () => storeRoomMessages({ rid: 'long', update: history }),
      bare: () => insert({ messages: historyRows }),
    }),
  );

  // Numbers 10,000 to 10,999 follow the history, which the last run of the comparison above has
  // left in both files. So this measures adding to a long conversation.
  const missed = messages('long', 10_000, 1000);
  await storeRoomMessages({ rid: 'long', update: missed });
  const missedIds = missed.map(({ _id }) => _id);
  const missedRows = stored('messages', "rid = 'long'").filter(({ id }) => missedIds.includes(String(id)));
  // Removes by id and not by room, because the history has to stay.
  const forgetMissed = async () => {
    await database.action(write => write.remove('messages', { id: { in: missedIds } }));
    bare.prepare('DELETE FROM messages WHERE id IN (SELECT value FROM json_each(?))').run(JSON.stringify(missedIds));
  };
  figures.push(
    await compare('catching up on 1,000 messages', {
      before: forgetMissed,
      ours: () => storeRoomMessages({ rid: 'long', update: missed }),
      bare: () => insert({ messages: missedRows }),
    }),
  );

  const numbers = Array.from({ length: 1000 }, (_, number) => number);
  const subscriptions = numbers.map(subscription);
  const rooms = numbers.map(room);
  // Pairing is part of the measured work on our side; the bare side gets finished rows.
  const merge = () => storeRooms(pairSubscriptionsWithRooms(subscriptions, rooms));
  await merge();
  const rids = rooms.map(({ _id }) => _id);
  const roomRows = stored('subscriptions', 'true');
  // The other messages all came from the merge, so whatever isn't in the long room belongs to its
  // result.
  const lastRows = stored('messages', "rid <> 'long'");
  figures.push(
    await compare('merging 1,000 rooms', {
      // Both tables are emptied, since a merge fills both; otherwise the app would meet its old
      // rows and the bare insert would add to them.
      before: async () => {
        await empty('subscriptions', rids);
        await empty('messages', rids);
      },
      ours: merge,
      bare: () => insert({ subscriptions: roomRows, messages: lastRows }),
    }),
  );

  const page = "SELECT * FROM messages WHERE rid = 'long' ORDER BY ts DESC, id DESC LIMIT 50";
  figures.push(
    await compare('the first 50 messages of 10,000, 20 times', {
      async ours() {
        for (let time = 0; time < 20; time += 1) {
          await database.fetch('messages', { where: { rid: 'long' }, newest: 'ts', limit: 50 });
        }
      },
      bare() {
        // The statement is prepared anew each time, so the floor includes the parsing of the SQL
        // in all twenty reads.
        for (let time = 0; time < 20; time += 1) bare.prepare(page).all();
      },
    }),
  );

  bare.close();
  app.close();
  rmSync(folder, { recursive: true });
  return figures;
}
