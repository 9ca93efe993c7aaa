import type { AlertButton } from '@/platform/notices';
import { chances } from '@/test/chances';
import * as mockPhone from '@/test/killedApps';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import type { Sent } from './attempts';
import type { AddRow, Row, SetRow } from './row';

/** Longer runs find rarer things: ROUNDS=100000 npm run unit -- once */
const ROUNDS = Number(process.env.ROUNDS ?? 200);
const FIRST_SEED = Number(process.env.SEED ?? 1);

type Thing = { id: string; text: string; mark: string };
type Kind = Pick<Row<string, Thing>, 'repeat'> & {
  /** Its user can stop it. */
  takesBack?: true;
  /** Nobody can look whether a thing is there. */
  isHidden?: true;
  /** The service says no to what it has already. */
  isStrict?: true;
  /** Only its user sets it. */
  isOwn?: true;
  /** All is written on one form, so what it says next takes the place of what it said before. */
  isForm?: true;
};

const kinds: Record<string, Kind> = {
  'a state that is set': { repeat: 'sets' },
  'a state that only its user sets': { repeat: 'sets', isOwn: true },
  'a state that can’t be set again': { repeat: 'sets', isStrict: true },
  'a state that nobody can read': { repeat: 'sets', isHidden: true },
  'something known by its mark': { repeat: 'marked', takesBack: true },
  'something that is known and refused': { repeat: 'marked', isStrict: true },
  'something that its service can’t tell apart': { repeat: 'adds' },
  'something that can be stopped': { repeat: 'adds', takesBack: true },
  'something that is written on a form': { repeat: 'marked', takesBack: true, isForm: true },
  'something written that its service can’t tell apart': { repeat: 'adds', takesBack: true, isForm: true },
  'something that nobody can look up': { repeat: 'adds', isHidden: true },
};

const mockNews: string[] = [];
const log: string[] = [];
const note = (text: string) => log.push(`${Math.round((Date.now() - begun) / 100) / 10} ${text}`);
let begun = 0;
/** The number of things that may be there twice: their user wanted it, or the line has sent them twice. */
let mockDoubled = 0;
let mockChance = () => 0;
/** In milliseconds: the time that the user takes to read something. */
const mockReading = 2000;
/** The user leaves each question open. */
const mockIsAway = false;
let mockUser = 'siti';

jest.mock('@/store/storage', () => ({
  entries: mockPhone.entriesOnDisk(),
}));
jest.mock('../asker', () => ({
  asker: () => mockUser,
  owner: () => mockUser,
  forAsker: (work: unknown) => work,
  unlessLeft: () => undefined,
  inTurnOfAsker: (turn: (work: unknown) => unknown, work: unknown) => turn(work),
  AskerLeft: class extends Error {},
}));
jest.mock('@/platform/notices', () => {
  const own = mockPhone.appNow();
  return {
    /** A message counts once its user has read it: an app that is closed before has told nothing. */
    toast: jest.fn((text: string, _length: string, ended?: (wasSeen: boolean) => void) => {
      const app = mockPhone.appNow();
      if (app !== own) return;
      if (!ended) return mockNews.push(text);
      setTimeout(() => {
        if (app !== mockPhone.appNow()) return;
        mockNews.push(mockUser === 'siti' ? text : `A stranger reads: ${text}`);
        ended(true);
      }, mockReading);
    }),
    /** The page says it a moment later than it is asked to. */
    pageSeen: () => new Promise(seen => setTimeout(seen, mockReading + 100)),
    dismiss: () => undefined,
    alert(_title: string, text: string, [wait, send]: AlertButton[]) {
      if (mockIsAway) return;
      const isWaiting = mockChance() < 0.5;
      if (!isWaiting) mockDoubled += 1;
      mockNews.push(`${isWaiting ? 'waits' : 'insists'}: ${text}`);
      (isWaiting ? wait : send)?.onPress?.();
    },
  };
});

const REFUSED = 'There is one';

/** A service behind a line on which everything can happen to a request. */
function newService(kind: Kind, chance: () => number) {
  let things: Thing[] = [];
  const marks = new Set<string>();
  let count = 0;
  let isGood = false;
  let isFirst = true;
  const apply = (text: string, mark: string) => {
    note(`service gets ${text} ${mark.slice(-5)}`);
    if (kind.isStrict && things.some(thing => thing.text === text)) return REFUSED;
    if (kind.repeat === 'marked' && marks.has(mark)) return;
    marks.add(mark);
    count += 1;
    if (kind.repeat === 'sets') things = [{ id: 'one', text, mark }];
    else things.push({ id: String(count), text, mark });
  };
  /** The request takes effect at once, later or never, and its answer comes or doesn't. */
  async function meet(effect: () => unknown): Promise<Outcome> {
    const app = mockPhone.appNow();
    // A first request that gets its answer ends the matter.
    const fate = isGood ? 1 : chance() * (isFirst ? 0.55 : 1);
    isFirst = false;
    await new Promise(rest => setTimeout(rest, 20 + chance() * 200));
    if (fate < 0.05) return { is: 'refused', text: 'No line', reply: undefined, hasStayed: true };
    if (fate < 0.15) return mockPhone.whileAlive<Outcome>({ is: 'unclear' }, app);
    // Lines repeat a request by themselves. Of some things nobody can know then that they are the same.
    if (fate > 0.9 && fate < 1) {
      effect();
      if (kind.repeat === 'adds') mockDoubled += 1;
    }
    const reply = fate < 0.4 ? void setTimeout(effect, 500 + chance() * 60_000) : effect();
    const outcome: Outcome = reply === REFUSED ? { is: 'refused', text: REFUSED, reply } : { is: 'done', reply };
    return mockPhone.whileAlive<Outcome>(fate < 0.55 ? { is: 'unclear' } : outcome, app);
  }
  return {
    things: () => things.map(({ text }) => text),
    mend: () => {
      isGood = true;
    },
    send: async (text: string, mark: string, { signal }: Watch): Promise<Outcome> =>
      signal?.aborted ? { is: 'unclear' } : meet(() => apply(text, mark)),
    /** Its user deletes all that they see of it. */
    delete: (text: string) => {
      note(`its user deletes ${text}`);
      things = things.filter(thing => thing.text !== text);
    },
    takeBack: (found: Thing) =>
      meet(() => {
        note(`service takes back ${found.text} ${found.mark.slice(-5)}`);
        things = things.filter(({ id }) => id !== found.id);
      }),
    async look(_text: string, sent: Sent) {
      const app = mockPhone.appNow();
      // The user can press again meanwhile.
      await new Promise(rest => setTimeout(rest, 20 + chance() * 1000));
      if (!isGood && chance() < 0.2) {
        note('look fails');
        throw new Error('No answer');
      }
      note(`look: ${things.map(({ text, mark }) => `${text} ${mark.slice(-5)}`)}`);
      return mockPhone.whileAlive(
        things.filter(({ mark }) => kind.repeat !== 'marked' || mark === sent.mark),
        app,
      );
    },
  };
}

/** An app that starts, with what the one before it left on the phone. */
function startApp(kind: Kind, service: ReturnType<typeof newService>) {
  mockPhone.killApp();
  const { once }: typeof import('./once') = require('./once');
  const { begin }: typeof import('./later') = require('./later');
  const { repeat, isHidden, takesBack, isOwn, isForm } = kind;
  const common = {
    name: 'comment' as const,
    what: (text: string) => `“${text}”`,
    subject: () => 'subject',
    send: service.send,
    says: (thing: Thing | undefined, text: string) => thing?.text === text,
  };
  const { look } = service;
  const lookAtIt = async () => (await look('', { mark: '', before: [] }))[0];
  const share = once<string, Thing>(
    repeat === 'sets'
      ? { ...common, repeat, isOwn, look: isHidden ? undefined : (lookAtIt as () => Promise<Thing>) }
      : {
          ...{ ...common, repeat, look: isHidden ? undefined : look, takeBack: takesBack && service.takeBack },
          form: isForm && (() => 'form'),
        },
  );
  void begin({});
  return share;
}

const isThere = /^done|” has arrived\.$/;
const isOver = /^done|” has arrived\.$/;
const isGone = /didn’t arrive/;
const isStopped = /^stopped/;
const isRefused = /^refused/;
const isUnsent = /^unsent/;
/** An earlier request has arrived after a later one, and its user was told to look. */
const isFormer = /has arrived late/;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([0, 2 * mockReading])('%s ms after something was done, the same again is another one', async pause => {
  const kind: Kind = { repeat: 'adds', takesBack: true };
  let fate = 0.9;
  const service = newService(kind, () => fate);
  mockPhone.disk.clear();
  const share = startApp(kind, service);
  const ends: string[] = [];
  const press = () => share('v0', { before: service.things() }).then(({ is }) => ends.push(is));
  // Its answer is lost, and a look finds it.
  void press();
  await jest.advanceTimersByTimeAsync(1500 + pause);
  fate = 0.14;
  void press();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(ends).toEqual(['done', 'unclear']);
});

test('a thing that its user has read to be there stays, whatever its form says next', async () => {
  const kind: Kind = { repeat: 'marked', takesBack: true, isForm: true };
  const service = newService(kind, () => 0.9);
  mockPhone.disk.clear();
  const share = startApp(kind, service);
  for (const text of ['v0', 'v1']) {
    // Its answer is lost, and a look finds it.
    void share(text);
    await jest.advanceTimersByTimeAsync(10_000);
  }
  await jest.advanceTimersByTimeAsync(10 * 60_000);
  expect(service.things()).toEqual(['v0', 'v1']);
});

describe('a service that does what the test says', () => {
  const done: Outcome = { is: 'done', reply: undefined };
  const unclear: Outcome = { is: 'unclear' };
  const noLine: Outcome = { is: 'refused', text: 'No line', reply: undefined, hasStayed: true };
  const later = <Value>(time: number, value: Value) => new Promise<Value>(rest => setTimeout(rest, time, value));
  const neverLooked = () => later(20_000, undefined).then(() => Promise.reject(new Error('No answer')));

  type Given<Row> = Omit<Row, 'name' | 'subject'>;

  /** A row of an app that has just started. */
  function rowWith(row: Given<SetRow<string, Thing>> | Given<AddRow<string, Thing>>) {
    mockPhone.disk.clear();
    mockPhone.killApp();
    const { once }: typeof import('./once') = require('./once');
    const { begin }: typeof import('./later') = require('./later');
    const share = once<string, Thing>({ name: 'comment', subject: () => 'subject', ...row });
    void begin({});
    return share;
  }
  /** Everything that the app has begun to say. */
  function said() {
    const { toast }: typeof import('@/platform/notices') = require('@/platform/notices');
    return jest.mocked(toast).mock.calls.map(([text]) => text);
  }
  const untilSaid = async (words: RegExp) => {
    const isSaid = () => said().some(text => words.test(text));
    for (let looks = 0; looks < 2000 && !isSaid(); looks += 1) await jest.advanceTimersByTimeAsync(250);
    expect(isSaid()).toBe(true);
  };

  /** How a press has ended within this time. */
  async function endIn(time: number, press: Promise<{ is: string }>) {
    let end = 'still waits';
    void press.then(({ is }) => {
      end = is;
    });
    await jest.advanceTimersByTimeAsync(time);
    return end;
  }

  test('gets two quick presses with the same words as one', async () => {
    const send = jest.fn(async () => done);
    const share = rowWith({ repeat: 'adds', send });
    void share('v0');
    expect(await endIn(1000, share('v0'))).toBe('done');
    expect(send).toHaveBeenCalledTimes(1);
  });

  test('gets nothing that the phone couldn’t store', async () => {
    const send = jest.fn(async () => done);
    const share = rowWith({ repeat: 'adds', send });
    jest.spyOn(mockPhone.disk, 'set').mockImplementationOnce(() => {
      throw new Error('Full');
    });
    expect(await endIn(1000, share('v0'))).toBe('refused');
    expect(send).not.toHaveBeenCalled();
  });

  test('has done it, even if the app can’t take that in at once', async () => {
    const arrived = jest.fn().mockRejectedValueOnce(new Error('Full'));
    const share = rowWith({
      repeat: 'adds',
      send: async () => done,
      look: async () => [{ id: '1', text: 'v0', mark: '' }],
      arrived,
    });
    expect(await endIn(1000, share('v0', { before: [] }))).toBe('done');
    await jest.advanceTimersByTimeAsync(10_000);
    expect(arrived).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['one look', 42_000, { repeat: 'adds', look: neverLooked }],
    ['nothing more where nobody can look', 21_000, { repeat: 'marked' }],
  ] as const)('is silent: then the user waits for %s', async (_what, time, row) => {
    const share = rowWith({ ...row, send: () => later(20_000, unclear) });
    expect(await endIn(time, share('v0', { before: [] }))).toBe('unclear');
  });

  test('hears later what it has to hear, where nothing could leave the phone', async () => {
    const send = jest.fn(async (): Promise<Outcome> => noLine);
    expect(await endIn(1000, rowWith({ repeat: 'sets', isFinal: true, send })('v0'))).toBe('unclear');
    send.mockResolvedValue(done);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(mockPhone.disk.has('attempts')).toBe(false);
  });

  test('is looked at again as soon as the line is back', async () => {
    const look = jest.fn(async () => [{ id: '1', text: 'v0', mark: '' }]).mockRejectedValue(new Error('No line'));
    const arrived = jest.fn();
    void rowWith({ repeat: 'adds', send: async () => unclear, look, arrived })('v0', { before: [] });
    await jest.advanceTimersByTimeAsync(30 * 60_000);
    const { noteAnswer }: typeof import('../lineNews') = require('../lineNews');
    look.mockResolvedValue([{ id: '1', text: 'v0', mark: '' }]);
    noteAnswer(false);
    noteAnswer(true);
    await jest.advanceTimersByTimeAsync(1000);
    expect(arrived).toHaveBeenCalledTimes(1);
  });

  test.each([0, 1000, 2000, 3000, 4000, 5000])(
    'takes back what its user gives up %s ms after it has come, whatever the app does just then',
    async time => {
      let things: Thing[] = [];
      const takeBack = async () => {
        things = [];
        return done;
      };
      const what = (text: string) => text;
      const look = () => later(1000, '').then(() => things);
      const share = rowWith({ repeat: 'adds', what, send: async () => unclear, look, takeBack });
      void share('v0', { before: [] });
      await jest.advanceTimersByTimeAsync(10_000);
      things = [{ id: '1', text: 'v0', mark: '' }];
      await jest.advanceTimersByTimeAsync(time);
      void share.unsend(() => true);
      const before = said();
      await jest.advanceTimersByTimeAsync(30 * 60_000);
      expect([things, said()]).toEqual([[], before]);
    },
  );

  test('is followed up also where its user presses again while they read that it got nothing', async () => {
    let now: Thing | undefined;
    const what = (text: string) => text;
    const look = async () => now as Thing;
    const share = rowWith({
      repeat: 'sets',
      what,
      look,
      says: found => found !== undefined,
      send: async () => unclear,
    });
    void share('v0');
    await untilSaid(/didn’t arrive/);
    expect(await endIn(10_000, share('v0'))).toBe('unclear');
    now = { id: '1', text: 'v0', mark: '' };
    await untilSaid(/has arrived\.$/);
  });

  test('has got another thing: what was said of the first one counts', async () => {
    const things: Thing[] = [];
    mockChance = () => 0.9;
    const send = jest.fn(async (): Promise<Outcome> => done).mockResolvedValueOnce(unclear);
    const says = ({ text }: Thing, wanted: string) => text === wanted;
    const share = rowWith({ repeat: 'adds', what: text => text, look: async () => things, says, send });
    void share('v0', { before: [] });
    await jest.advanceTimersByTimeAsync(10_000);
    things.push({ id: '1', text: 'v0', mark: '' });
    await untilSaid(/has arrived\.$/);
    expect(await endIn(1000, share('v1', { before: ['1'] }))).toBe('done');
    await jest.advanceTimersByTimeAsync(10 * 60_000);
    expect(said().filter(text => text.includes('before'))).toEqual([]);
  });

  test('gets what its user says next, and not their last word again', async () => {
    let now = '';
    const send = jest.fn(async (text: string): Promise<Outcome> => {
      now = text;
      return done;
    });
    for (const _copy of [1, 2]) send.mockResolvedValueOnce(unclear);
    const look = jest.fn(() => later(1000, '').then(() => ({ id: '1', text: now, mark: '' })));
    const says = ({ text }: Thing, wanted: string) => text === wanted;
    const share = rowWith({ repeat: 'sets', isOwn: true, look, says, send });
    void share('v0');
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await endIn(100, share('v1'))).toBe('done');
    // The first value arrives late, and its user sets another one while the app looks.
    now = 'v0';
    look.mockClear();
    while (look.mock.calls.length === 0) await jest.advanceTimersByTimeAsync(100);
    expect(await endIn(2000, share('v2'))).toBe('done');
    expect(send.mock.calls.map(([text]) => text)).toEqual(['v0', 'v0', 'v1', 'v2']);
  });

  test('refuses the next thing while its user gives up the first: that one still doesn’t stay', async () => {
    let things: Thing[] = [];
    const takeBack = async () => {
      things = [];
      return done;
    };
    const send = (text: string) =>
      text === 'v0' ? later(10, unclear) : later(5000, { ...noLine, hasStayed: undefined });
    const share = rowWith({ repeat: 'adds', look: async () => things, send, takeBack });
    void share('v0', { before: [] });
    await jest.advanceTimersByTimeAsync(10_000);
    const next = share('v1', { before: [] });
    await jest.advanceTimersByTimeAsync(1000);
    void share.unsend(text => text === 'v0');
    expect(await endIn(10_000, next)).toBe('refused');
    things = [{ id: '1', text: 'v0', mark: '' }];
    await jest.advanceTimersByTimeAsync(60_000);
    expect(things).toEqual([]);
  });

  test('holds up no sign-out for something that nobody can look up', async () => {
    void rowWith({ repeat: 'marked', send: async () => unclear })('v0');
    await jest.advanceTimersByTimeAsync(10 * 60_000);
    expect(mockPhone.disk.has('attempts')).toBe(true);
    const { finishWithin }: typeof import('./later') = require('./later');
    const isFree = jest.fn();
    void finishWithin(3000).then(isFree);
    await jest.advanceTimersByTimeAsync(100);
    expect(isFree).toHaveBeenCalled();
  });

  test('gets a press at once, though the app still waits for an answer about the one before', async () => {
    const send = jest.fn(async (): Promise<Outcome> => done);
    for (const _copy of [1, 2]) send.mockResolvedValueOnce(unclear);
    const look = jest.fn(neverLooked);
    const share = rowWith({ repeat: 'sets', look, send });
    expect(await endIn(30_000, share('v0'))).toBe('unclear');
    look.mockClear();
    while (look.mock.calls.length === 0) await jest.advanceTimersByTimeAsync(100);
    expect(await endIn(1000, share('v1'))).toBe('done');
  });

  test('may have got the first copy, though the second one never left the phone', async () => {
    const send = jest.fn(async (): Promise<Outcome> => noLine).mockResolvedValueOnce(unclear);
    expect(await endIn(1000, rowWith({ repeat: 'marked', send })('v0'))).toBe('unclear');
  });

  test('takes back what comes late, also where the first try gets lost', async () => {
    let things: Thing[] = [];
    const takeBack = jest.fn(async (): Promise<Outcome> => {
      things = [];
      return done;
    });
    takeBack.mockResolvedValueOnce(unclear);
    const share = rowWith({ repeat: 'adds', send: async () => unclear, look: async () => things, takeBack });
    void share('v0', { before: [] });
    await jest.advanceTimersByTimeAsync(10_000);
    void share.unsend(() => true);
    setTimeout(() => {
      things = [{ id: '1', text: 'v0', mark: '' }];
    }, 170_000);
    await jest.advanceTimersByTimeAsync(30 * 60_000);
    expect(things).toEqual([]);
    expect(mockPhone.disk.has('attempts')).toBe(false);
  });
});

test('attempts of a row that only an older version had are forgotten', async () => {
  mockPhone.disk.set('attempts', JSON.stringify([{ user: 'siti', row: 'gone', is: 'open', sentAt: Date.now() }]));
  startApp(
    { repeat: 'adds' },
    newService({ repeat: 'adds' }, () => 1),
  );
  await jest.advanceTimersByTimeAsync(1000);
  expect(mockPhone.disk.has('attempts')).toBe(false);
});

it.each(Object.entries(kinds))(
  '%s is there once, and as the user was told',
  async (_name, kind) => {
    for (let seed = FIRST_SEED; seed < FIRST_SEED + ROUNDS; seed += 1) {
      const chance = chances(seed);
      const service = newService(kind, chance);
      mockPhone.disk.clear();
      mockNews.length = 0;
      log.length = 0;
      begun = Date.now();
      mockDoubled = 0;
      mockChance = chance;
      const pressing = new Set<object>();
      const byItself: string[] = [];
      let said = 'v0';
      /** The last text that has left the phone. */
      let counts = said;
      const send: typeof service.send = (text, mark, watch) => {
        if (pressing.size === 0 && !(kind.isOwn && text === counts)) byItself.push(text);
        return service.send(text, mark, watch);
      };
      let share = startApp(kind, { ...service, send });
      let isLastStopped = false;
      let stopped = 0;
      /** The thing that its user has deleted. A message about it can still wait for its turn. */
      let gone = '';
      let press = new AbortController();
      for (let step = 0; step < 5; step += 1) {
        // After a stop, each further thing gets a name of its own.
        if (step > 0 && (stopped > 0 || chance() < 0.4)) said = `v${step}`;
        const text = said;
        const former = counts;
        counts = text;
        isLastStopped = false;
        const app = mockPhone.appNow();
        let isBusy = true;
        const own = new AbortController();
        press = own;
        if (kind.takesBack && chance() < 0.2) {
          stopped += 1;
          setTimeout(() => own.abort(), chance() * 8000);
        }
        pressing.add(own);
        note(`press ${text}`);
        const read = async ({ is, ...more }: { is: string }) => {
          pressing.delete(own);
          const end = own.signal.aborted && is === 'unclear' ? 'stopped' : 'hasStayed' in more ? 'unsent' : is;
          if (end === 'unsent') counts = former;
          await new Promise(rest => setTimeout(rest, mockReading));
          if (app !== mockPhone.appNow()) return;
          isLastStopped = end === 'stopped';
          mockNews.push(`${end} “${text}”`);
          isBusy = false;
        };
        // After a sign-out there is no end to read.
        void share(text, { signal: own.signal }).then(read, () => undefined);
        if (chance() < 0.25) {
          await jest.advanceTimersByTimeAsync(chance() * 10_000);
          if (chance() < 0.3) {
            // Somebody else uses the phone for a while.
            mockUser = 'budi';
            startApp(kind, { ...service, send });
            await jest.advanceTimersByTimeAsync(chance() * 60_000);
            mockUser = 'siti';
          }
          pressing.clear();
          // The app was closed before it could store the press.
          if (![service.things(), mockPhone.disk.get('attempts')].some(known => known?.includes(text))) counts = former;
          note('new app');
          share = startApp(kind, { ...service, send });
        } else while (isBusy) await jest.advanceTimersByTimeAsync(500);
        await jest.advanceTimersByTimeAsync(chance() * 15_000);
        // A user who reads that it is there stops, or deletes it.
        if (!mockNews.some(news => isOver.test(news))) continue;
        // A value that only its user sets may change again: the last one stands.
        if (kind.isOwn && chance() < 0.5) continue;
        if (kind.takesBack && chance() < 0.3) {
          const told = mockNews.findLast(news => isOver.test(news)) ?? '';
          gone = /“(.*?)”/.exec(told)?.[1] ?? '';
          void share.unsend(text => text === gone);
          service.delete(gone);
          mockNews.push(`stopped “${gone}”`);
          isLastStopped = true;
        }
        break;
      }
      service.mend();
      await jest.advanceTimersByTimeAsync(25 * 60 * 60_000);

      const things = service.things();
      const ends = [isThere, isGone, isStopped, isFormer];
      const last = mockNews.findLast(news => ends.some(end => end.test(news))) ?? '';
      const told = /“(.*?)”/.exec(last)?.[1] ?? '';
      const end = mockNews.at(-1) ?? '';
      const rules = {
        'nobody else reads of it': !mockNews.some(news => /^A stranger/.test(news)),
        'it is there once, unless its user wanted another': things.length <= 1 + mockDoubled,
        'what is said to be there is':
          !isThere.test(last) ||
          [...things, gone].includes(told) ||
          kind.isHidden ||
          (kind.isOwn && things.includes(counts)),
        'what is said to be lost is': !isGone.test(last) || !things.includes(told),
        'what is refused isn’t there': !isRefused.test(end) || !things.includes(said),
        'what was stopped goes': !isLastStopped || !isStopped.test(end) || !things.includes(told),
        'nobody is left waiting for news':
          kind.isHidden ||
          press.signal.aborted ||
          // A user who has closed the app sees the value on its page.
          (kind.repeat === 'sets' && things.includes(said)) ||
          [isOver, isGone, isStopped, isRefused, isUnsent, isFormer].some(words => words.test(end)) ||
          mockNews.some(news => news.startsWith('waits')),
        'nothing is sent by itself but its user’s own last word': byItself.length === 0,
        'nobody is asked about what is only set':
          kind.repeat !== 'sets' || !mockNews.some(news => /^(waits|insists)/.test(news)),
        'nothing is left on the phone': !mockPhone.disk.has('attempts'),
      };
      const broken = Object.entries(rules).flatMap(([rule, holds]) => (holds ? [] : rule));
      const story = { seed, mockNews, things, byItself, log: log.slice(-40) };
      if (broken.length) throw new Error(JSON.stringify({ broken, ...story }, undefined, 1));
    }
  },
  20_000 + ROUNDS * 50,
);
