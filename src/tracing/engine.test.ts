/*
 * Runs the tracing engine in simulated time against a phone made of maps, lists and counters. A
 * test sets the service's answer with says, begins a run with start, and passes time with live,
 * which runs the due timers, hands over the beacons in reach and lets promises finish. Meanwhile
 * the phone compares each warning with the last answer it got and gathers faults. The first test
 * checks these over random encounters; the others check single rules in the tables and lists.
 */
import { readLongDate } from '@/platform/days';
import type { Sighting } from '@/store/sentrova';
import { type Reported, type ReportedRow, startEngine, type World } from './engine';

/** Random numbers that are the same in every run. */
function dice(seed: number) {
  let state = seed;
  return () => {
    // The product can outgrow the whole numbers that a double holds exactly, but it is rounded
    // alike each time, so the sequence still repeats.
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return state / 2_147_483_648;
  };
}

/**
 * Lets the engine's chains of awaits finish within one simulated second. A longer chain in the
 * engine may need more turns.
 */
const settle = async () => {
  for (let turn = 0; turn < 6; turn += 1) await Promise.resolve();
};

const beacon = (uuid: string) => ({ uuid, major: 0, minor: 0, rssi: -60, distance: 1, proximity: 'near' });

/** In seconds: people who were near for this long, and known to be reported, must have caused a warning. */
const LONG_ENOUGH = 60;

/** A simulated phone with a clock of its own, and with tables that outlast its restarts. */
function phone() {
  const notices = new Map<string, ReportedRow>();
  const sightings = new Map<string, { id: string; uuid: string }>();
  const sessions = new Map<string, { startedAt?: string; endAt: string }>();
  const lists: Record<'signalsExchanged' | 'alerts', Sighting[]> = { signalsExchanged: [], alerts: [] };
  const warned: { ids: string[]; second: number }[] = [];
  const asked: number[] = [];
  /** Errors: a warning about somebody healthy, or none about somebody reported. */
  const faults: string[] = [];
  // Unbroken seconds near while known to be reported. Since known holds small letters, only ids
  // passed to live in small letters are counted.
  const together = new Map<string, number>();
  const lastWarned = new Map<string, number>();

  // Timers go by second and the engine's dates by clock, so a jump of the clock neither fires nor
  // delays a planned step.
  let [second, clock, lastId, registered] = [0, Date.parse('2027-01-01T09:00:00+07:00'), 0, 0];
  let timers: { at: number; work: () => void }[] = [];
  let tell: Awaited<ReturnType<typeof startEngine>> = () => undefined;
  /** The service's answer; undefined while the line is down. */
  let answer: Reported[] | undefined = [];
  /** The newest valid answer that the phone got. */
  let known: string[] = [];

  const world: World = {
    now: () => new Date(clock),
    after: (delay, work) => timers.push({ at: second + delay / 1000, work }),
    newId: () => String(++lastId),
    register: async () => answer !== undefined && ++registered > 0,
    askReported: async () => {
      asked.push(second);
      if (answer) known = answer.map(({ bluetoothId }) => bluetoothId.toLowerCase());
      return answer;
    },
    known: async () => ({ notices: [...notices.values()], sightings: [...sightings.values()] }),
    writeSightings: rows => {
      for (const { id, uuid } of rows) sightings.set(id, { id, uuid });
    },
    writeNotices: rows => {
      for (const row of rows) notices.set(row.id, row);
    },
    writeSession: ({ id, ...row }) => void sessions.set(id, { ...sessions.get(id), ...row }),
    waiting: { signalsExchanged: () => lists.signalsExchanged, alerts: () => lists.alerts, isBeingSent: () => false },
    keepWaiting: (name, entries) => {
      lists[name] = entries;
    },
    warn(ids) {
      warned.push({ ids, second });
      for (const id of ids.map(each => each.toLowerCase())) {
        if (!known.includes(id)) faults.push(`${second}: ${id} is well`);
        lastWarned.set(id, second);
      }
    },
  };

  return {
    ...{ notices, sightings, sessions, lists, warned, asked, faults },
    registered: () => registered,
    second: () => second,
    /** The number of people near now who have been there, and known to be reported, for long enough. */
    met: () => [...together.values()].filter(seconds => seconds >= LONG_ENOUGH).length,
    // No argument means no answer, while an empty list is a valid answer that nobody is reported.
    // The engine learns of it only with its next question.
    says: (reported?: readonly string[], totalHealthCount = 1) => {
      answer = reported?.map(bluetoothId => ({ bluetoothId, totalHealthCount, updatedAt: 'lately' }));
    },
    jump: (seconds: number) => {
      clock += seconds * 1000;
    },
    // Drops the old run's timers and answers, since a new engine has heard nothing yet. lastWarned
    // stays, because the stored notifiedAt can hold back a warning across the restart.
    async start() {
      timers = [];
      known = [];
      together.clear();
      tell = await startEngine(world);
      await settle();
    },
    /** Lets seconds pass with these beacons in reach. */
    async live(seconds: number, near: readonly string[] = []) {
      for (let passed = 0; passed < seconds; passed += 1) {
        second += 1;
        clock += 1000;
        const due = timers.filter(({ at }) => at <= second);
        timers = timers.filter(({ at }) => at > second);
        // A step stays armed until its promise ends, which is after tell in the same second, so
        // only the next event plans it again. An alert step planned at second 1 runs at 11, is
        // planned again at 12 and runs at 22.
        for (const { work } of due) work();
        tell(near.map(beacon));
        await settle();
        for (const id of together.keys()) if (!near.includes(id) || !known.includes(id)) together.delete(id);
        for (const id of near) if (known.includes(id)) together.set(id, (together.get(id) ?? 0) + 1);
        for (const [id, time] of together) {
          // Somebody without any warning counts as an endless silence, so the fault shows as soon
          // as the time reaches 60.
          const silence = second - (lastWarned.get(id) ?? Number.NEGATIVE_INFINITY);
          // There is a minute between two warnings, and up to 20 s until the next look.
          if (time >= LONG_ENOUGH && silence > 80) faults.push(`${second}: no word of ${id}`);
        }
      }
    },
  };
}

it('warns of all who are known to be reported and stay for a minute, and of nobody else', async () => {
  const chance = dice(7);
  const siti = phone();
  await siti.start();
  const people = Array.from({ length: 40 }, (_, n) => `id-${n}`);
  let ill: string[] = [];
  let met = 0;
  for (let encounter = 0; encounter < 2500; encounter += 1) {
    if (chance() < 0.2) ill = people.filter(() => chance() < 0.15);
    if (chance() < 0.1) siti.jump(Math.round((chance() - 0.5) * 100_000));
    if (chance() < 0.05) await siti.start();
    // Phones write ids in small or capital letters, and every third question gets no answer.
    siti.says(chance() < 0.7 ? ill.map(id => (chance() < 0.5 ? id.toUpperCase() : id)) : undefined);
    await siti.live(
      30 + Math.round(chance() * 90),
      people.filter(() => chance() < 0.08),
    );
    met += siti.met();
  }
  expect(siti.faults).toEqual([]);
  // Without enough people who stayed, an empty list of faults would prove little.
  expect(met).toBeGreaterThan(500);
}, 120_000);

it('warns again after a minute, once for all who are near, and no more of who is well again', async () => {
  const siti = phone();
  siti.says(['budi', 'ana']);
  await siti.start();
  // The newcomers cause a question in the first second, and the alert step warns at 11. At 66 only
  // 55 s have passed, so the second warning comes at 77.
  await siti.live(125, ['BUDI', 'ana', 'dewi']);
  expect(siti.warned.map(({ ids }) => ids)).toEqual([
    ['budi', 'ana'],
    ['budi', 'ana'],
  ]);
  siti.says(['dewi']);
  // The old answer holds until the poll at second 155, so the third warning, at 143, is still
  // right. The count is taken at 185, after the new answer.
  await siti.live(60, ['BUDI', 'ana']);
  const before = siti.warned.length;
  await siti.live(200, ['BUDI', 'ana']);
  expect(siti.warned).toHaveLength(before);
});

it('asks for the reported ones every half a minute, and more often only with somebody near and nobody reported', async () => {
  const siti = phone();
  await siti.start();
  await siti.live(300);
  expect(siti.asked.length).toBeLessThanOrEqual(10);
  const alone = siti.asked.length;
  await siti.live(1, ['budi']);
  expect(siti.asked).toHaveLength(alone + 1);
  await siti.live(300, ['budi']);
  // One question for the newcomer and one every 5 s make 61; the ten are room for the polls.
  expect(siti.asked.length - alone).toBeLessThanOrEqual(61 + 10);
  siti.says(['ana']);
  await siti.live(10, ['budi']);
  const since = siti.asked.length;
  await siti.live(300, ['budi']);
  expect(siti.asked.length - since).toBeLessThanOrEqual(10);
});

it('keeps one row for each id, one entry for each first one that waits, and never more than a thousand', async () => {
  const siti = phone();
  await siti.start();
  await siti.live(60, ['Ana', 'budi', 'ANA']);
  await siti.live(60, ['ana', 'dewi']);
  await siti.live(10, ['budi', 'ana']);
  expect([...siti.sightings.values()].map(({ uuid }) => uuid)).toEqual(['ana', 'budi', 'dewi']);
  // The batch of ana and dewi is left out, as one that begins with ana waits already. budi was
  // only second there, so the batch that begins with budi is added.
  expect(siti.lists.signalsExchanged.map(({ bluetoothIds }) => bluetoothIds)).toEqual([
    ['ANA', 'budi'],
    ['budi', 'ana'],
  ]);
  // A sighting step is planned every 6 s with the beacons of that second, so a stay of 7 s can't
  // be missed.
  for (let n = 0; n < 1200; n += 1) await siti.live(7, [`passer-by ${n}`]);
  expect(siti.lists.signalsExchanged).toHaveLength(1000);
  // The last passer-by's step is still waiting when the loop ends, so the newest entry is number
  // 1198.
  expect(siti.lists.signalsExchanged.at(-1)?.bluetoothIds).toEqual([expect.stringMatching(/ 119\d$/)]);
});

it('counts no hours in which the phone slept, and registers until the service has heard it', async () => {
  const siti = phone();
  siti.says(undefined);
  await siti.start();
  await siti.live(100);
  expect(siti.registered()).toBe(0);
  siti.says([]);
  siti.jump(8 * 3600);
  await siti.live(100);
  expect(siti.registered()).toBe(1);
  const lengths = [...siti.sessions.values()].map(
    ({ startedAt, endAt }) => (readLongDate(endAt) - readLongDate(startedAt)) / 1000,
  );
  // The first session's last end is written at second 90. The jump makes the event at 101 begin
  // another, which ends at 198: 90 s and 97 s.
  expect(lengths).toHaveLength(2);
  for (const length of lengths) expect(length).toBeLessThanOrEqual(100);
});

it('lets a stored count follow the service from five on', async () => {
  const siti = phone();
  // The count of 1 creates the row, 3 is below five and leaves it at 1, and 7 replaces it.
  for (const count of [1, 3, 7]) {
    siti.says(['budi'], count);
    await siti.start();
    await siti.live(3, ['budi']);
    expect([...siti.notices.values()].map(({ totalHealthCount }) => totalHealthCount)).toEqual([count < 5 ? 1 : count]);
  }
});
