import type { AlertButton } from '@/platform/notices';
import { chances } from '@/test/chances';
import * as mockPhone from '@/test/killedApps';
import type { Outcome } from '../outcome.ts';
import { text } from '../read';
import type { Watch } from '../request';
import type { AddRow, Row, Sent } from './row';

/** Longer runs find rarer things: ROUNDS=100000 npm run unit -- once */
const ROUNDS = Number(process.env.ROUNDS ?? 200);
const FIRST_SEED = Number(process.env.SEED ?? 1);

type Thing = { id: string; text: string; mark: string };
type Kind = Pick<Row<string, Thing>, 'repeat'> &
  Pick<AddRow<string, Thing>, 'isForm'> & {
    corrects?: true;
    takesBack?: true;
    /** The service doesn't tell that it has a thing. */
    isHidden?: true;
    /** Whether the service doesn't tell what is in a thing, nor its mark. */
    isClosed?: true;
    /** The service's replies tell the ids of what was made. */
    isNamed?: true;
    /** The service says no to what it has already. */
    isStrict?: true;
  };

const kinds: Record<string, Kind> = {
  'a state that is set': { repeat: 'sets' },
  'a state that can’t be set again': { repeat: 'sets', isStrict: true },
  'a state that nobody can read': { repeat: 'sets', isHidden: true },
  'something known by its mark': { repeat: 'marked', corrects: true },
  'something that is known and refused': { repeat: 'marked', corrects: true, isStrict: true },
  'something that can be corrected': { repeat: 'adds', corrects: true },
  'something that can be corrected and taken back': { repeat: 'adds', corrects: true, takesBack: true },
  'something that can be taken back': { repeat: 'adds', takesBack: true },
  'something that its reply names': { repeat: 'adds', takesBack: true, isNamed: true },
  'something that nothing else looks like': { repeat: 'named', takesBack: true },
  'something that stays as it came': { repeat: 'adds' },
  'something that nobody can look up': { repeat: 'adds', isHidden: true },
  'something that only its service can tell apart': { repeat: 'marked', isClosed: true },
  'a page’s one thing': { repeat: 'marked', takesBack: true, isForm: true },
  'a form’s one thing': { repeat: 'adds', takesBack: true, isForm: true },
  'a page’s one thing that stays': { repeat: 'adds', corrects: true, isForm: true },
  'the only one there can be': { repeat: 'refused' },
  'the only one, of which nothing shows': { repeat: 'refused', isClosed: true },
  'an entry of a page': { repeat: 'adds', corrects: true, takesBack: true, isForm: true },
};

const mockNews: string[] = [];
/** What the pages were told to be there, so that they can tidy up behind it. */
const mockArrived = new Set<string>();
const mockLost = new Set<string>();
/** How often both can be there: the user wanted that, or the line itself has sent something twice that nobody can know. */
let mockDoubled = 0;
let mockChance = () => 0;
/** How long the user takes to read something, in milliseconds. */
const mockReading = 2000;
/** The user leaves each question open. */
let mockIsAway = false;
/** How long the user thinks about a question, in milliseconds. */
let mockThinks = 0;
let mockUser = 'siti';

jest.mock('@/store/storage', () => ({
  entries: mockPhone.entriesOnDisk(),
}));
jest.mock('../asker', () => ({
  asker: () => mockUser,
  owner: () => mockUser,
  forAsker: (work: unknown) => work,
  unlessLeft: () => undefined,
  AskerLeft: class extends Error {},
}));
jest.mock('@/platform/notices', () => ({
  /** What the user has to know counts once they have read it: an app that is closed before has told nothing. */
  toast(text: string, _length: string, ended?: (wasSeen: boolean) => void) {
    if (!ended) return mockNews.push(text);
    const app = mockPhone.appNow();
    setTimeout(() => {
      if (app !== mockPhone.appNow()) return;
      mockNews.push(mockUser === 'siti' ? text : `A stranger reads: ${text}`);
      ended(true);
    }, mockReading);
  },
  /** The page says it a moment later than it is asked to. */
  pageSeen: () => new Promise(seen => setTimeout(seen, mockReading + 100)),
  dismiss: () => undefined,
  alert(_title: string, text: string, buttons?: AlertButton[]) {
    if (!buttons) {
      mockNews.push(text);
      return Promise.resolve();
    }
    if (mockIsAway) return;
    const [wait, send] = buttons;
    const isWaiting = mockChance() < 0.5;
    if (!isWaiting) mockDoubled += 1;
    const answer = isWaiting ? wait : send;
    if (mockThinks) setTimeout(() => answer?.onPress?.(), mockThinks);
    else answer?.onPress?.();
  },
}));

const REFUSED = 'There is one';

/** A service behind a line on which everything can happen to a request. */
function newService(kind: Kind, chance: () => number) {
  let things: Thing[] = [];
  const marks = new Set<string>();
  let count = 0;
  let isGood = false;
  let isFirst = true;
  const apply = (text: string, mark: string) => {
    if (kind.repeat === 'refused' && things.length > 0) return REFUSED;
    if (kind.isStrict && things.some(thing => thing.text === text)) return REFUSED;
    if (kind.repeat === 'marked' && marks.has(mark)) return;
    marks.add(mark);
    count += 1;
    if (kind.repeat === 'sets') things = [{ id: 'one', text, mark }];
    else things.push({ id: String(count), text, mark });
    return String(count);
  };
  /** Some services refuse now what they have taken before, or will take later. */
  const isBusy = () => kind.repeat === 'named' && !isGood && chance() < 0.2;
  /** The request takes effect at once, later or never, and its answer comes or doesn't. */
  async function meet(effect: () => unknown): Promise<Outcome> {
    const app = mockPhone.appNow();
    // A first request that gets its answer ends the matter.
    const fate = isGood ? 1 : chance() * (isFirst ? 0.55 : 1);
    isFirst = false;
    await new Promise(rest => setTimeout(rest, 20 + chance() * 200));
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
      signal?.aborted ? { is: 'unclear' } : meet(() => (isBusy() ? REFUSED : apply(text, mark))),
    correct: (found: Thing, text: string) =>
      meet(() => {
        things = things.map(thing => (thing.id === found.id ? { ...thing, text } : thing));
      }),
    takeBack: (found: Thing) =>
      meet(() => {
        things = things.filter(({ id }) => id !== found.id);
        // A service that has it no more takes a late copy for a new one.
        marks.delete(found.mark);
      }),
    async look(_text: string, sent: Sent) {
      const app = mockPhone.appNow();
      // The user can press again meanwhile.
      await new Promise(rest => setTimeout(rest, 20 + chance() * 1000));
      if (!isGood && chance() < 0.2) throw new Error('No answer');
      return mockPhone.whileAlive(
        things.filter(({ mark }) => kind.repeat !== 'marked' || kind.isClosed || mark === sent.mark),
        app,
      );
    },
  };
}

/** A phone on which nothing was ever sent. */
function newPhone(): typeof import('./once') {
  mockPhone.disk.clear();
  mockNews.length = 0;
  mockPhone.killApp();
  return require('./once');
}

/** An app that starts, with what the one before it left on the phone. */
function startApp(kind: Kind, service: ReturnType<typeof newService>) {
  mockPhone.killApp();
  const { once }: typeof import('./once') = require('./once');
  const { begin }: typeof import('./later') = require('./later');
  const { say, unread }: typeof import('../unread') = require('../unread');
  void unread.take().then(news => news.map(each => say(each.text).then(() => unread.read(each))));
  const { repeat } = kind;
  const common = {
    name: 'comment' as const,
    what: (text: string) => `“${text}”`,
    subject: () => 'subject',
    send: service.send,
    says: (thing: Thing | undefined, text: string) => !kind.isClosed && thing?.text === text,
    arrived: (text: string) => void mockArrived.add(text),
  };
  const { look } = service;
  const lookAtIt = async () => (await look('', { mark: '', before: [] }))[0];
  const differs = (could: readonly string[]) => `differs: ${could.map(text => `“${text}”`).join(' or ')}`;
  function rowOf(): Row<string, Thing | undefined> {
    if (repeat === 'sets') return { ...common, repeat, look: kind.isHidden ? undefined : lookAtIt };
    if (repeat === 'refused') return { ...common, repeat, look, differs };
    const lost = (text: string) => void mockLost.add(text);
    if (repeat === 'named') return { ...common, repeat, look, takeBack: service.takeBack, lost };
    return {
      ...common,
      repeat,
      look: kind.isHidden ? undefined : look,
      lost,
      isForm: kind.isForm,
      idIn: kind.isNamed && (reply => text(reply)),
      correct: kind.corrects && service.correct,
      takeBack: kind.takesBack && service.takeBack,
    };
  }
  const share = once(rowOf());
  void begin({});
  return share;
}

const isThere = /^done|has arrived\.$/;
const isOver = /^done|has arrived|^differs/;
const isGone = /didn’t arrive/;
const isStopped = /^stopped/;
const isRefused = /^refused/;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each(Object.entries(kinds))(
  '%s is there once, and as the user was told',
  async (_name, kind) => {
    for (let seed = FIRST_SEED; seed < FIRST_SEED + ROUNDS; seed += 1) {
      const chance = chances(seed);
      const service = newService(kind, chance);
      mockPhone.disk.clear();
      mockNews.length = 0;
      mockArrived.clear();
      mockLost.clear();
      mockDoubled = 0;
      mockChance = chance;
      let share = startApp(kind, service);
      let said = 'v0';
      const presses: string[] = [];
      let isLastStopped = false;
      for (let step = 0; step < 5; step += 1) {
        // What has a name of its own isn't changed on its way.
        if (step > 0 && kind.repeat !== 'named' && chance() < 0.6) said = `v${step}`;
        const text = said;
        presses.push(text);
        isLastStopped = false;
        const app = mockPhone.appNow();
        let isBusy = true;
        const press = new AbortController();
        const canStop = kind.takesBack && !kind.corrects;
        if (canStop && chance() < 0.2) setTimeout(() => press.abort(), chance() * 8000);
        const read = async ({ is }: { is: string }) => {
          const end = press.signal.aborted && is === 'unclear' ? 'stopped' : is;
          await new Promise(rest => setTimeout(rest, mockReading));
          if (app !== mockPhone.appNow()) return;
          isLastStopped = end === 'stopped';
          mockNews.push(`${end} “${text}”`);
          isBusy = false;
        };
        // Whoever has left reads nothing.
        void share(text, { signal: press.signal }).then(read, () => undefined);
        const isKilled = chance() < 0.25;
        if (isKilled) {
          await jest.advanceTimersByTimeAsync(chance() * 10_000);
          if (chance() < 0.3) {
            // Somebody else uses the phone for a while.
            mockUser = 'budi';
            startApp(kind, service);
            await jest.advanceTimersByTimeAsync(chance() * 60_000);
            mockUser = 'siti';
          }
          share = startApp(kind, service);
        } else while (isBusy) await jest.advanceTimersByTimeAsync(500);
        await jest.advanceTimersByTimeAsync(chance() * 15_000);
        // Who reads that it is there is content, or has to be.
        const end = mockNews.findLast(news => isOver.test(news));
        // On its page it can still be corrected after it has come late.
        if (end && !(kind.isForm && isThere.test(end) && !end.startsWith('done'))) break;
      }
      service.mend();
      await jest.advanceTimersByTimeAsync(60 * 60_000);

      const things = service.things();
      const last = mockNews.findLast(news => [isThere, isGone, isStopped].some(end => end.test(news))) ?? '';
      const story = { seed, mockNews, things };
      const told = /“(.*?)”/.exec(last)?.[1] ?? '';
      const end = mockNews.at(-1) ?? '';
      const isSaidThere = isThere.test(last);
      const has = (words: RegExp) => mockNews.some(news => words.test(news));
      const named = mockNews.findLast(news => news.startsWith('differs: '));
      const isKnown = (thing: string) => mockNews.some(news => isThere.test(news) && news.includes(`“${thing}”`));
      const isLost = (thing: string) => mockNews.some(news => isGone.test(news) && news.includes(`“${thing}”`));
      const rules = {
        'nobody else reads of it': !has(/^A stranger/),
        'it is there once': things.length <= 1 + mockDoubled,
        // Who has set something else since, and closed the app, hasn't read of that.
        'what is said to be there is':
          !isSaidThere || things.includes(told) || (kind.repeat === 'sets' && things.includes(said)),
        'what is said to be lost is': !isGone.test(last) || !things.includes(told),
        'its page hears that it is there': !isSaidThere || mockArrived.has(told),
        'its page hears that it is lost':
          !isGone.test(last) || mockLost.has(told) || ['sets', 'refused'].includes(kind.repeat),
        'who is told that another one stands reads which':
          (!named && !has(/^differs “/)) || has(/as you first sent it/) || named?.includes(`${things[0]}`) === true,
        'nothing comes that was said to be lost': presses.every(
          text => presses.indexOf(text) !== presses.lastIndexOf(text) || !isLost(text) || !isKnown(text),
        ),
        'what is refused isn’t there': !isRefused.test(end) || !things.includes(said) || isKnown(said),
        'who has stopped it hears no more of it': !isLastStopped || isStopped.test(end),
        'what had come before it was stopped stays': !isStopped.test(last) || things.every(isKnown),
        // Where nobody can look, there is none.
        'nobody is left waiting for news':
          (kind.repeat === 'adds' && kind.isHidden) ||
          [isOver, isGone, isStopped, isRefused].some(words => words.test(end)),
        'nothing is left on the phone': !mockPhone.disk.has('attempts'),
      };
      const broken = Object.entries(rules).flatMap(([rule, holds]) => (holds ? [] : rule));
      expect({ ...story, broken }).toEqual({ ...story, broken: [] });
    }
  },
  20_000 + ROUNDS * 50,
);

it('what is sent again is there once, whenever the app was closed before', async () => {
  const kind: Kind = { repeat: 'adds', takesBack: true, isForm: true };
  const doubled: number[] = [];
  for (let time = 0; time < 200; time += 10) {
    mockPhone.disk.clear();
    let things: Thing[] = [];
    let isLate = true;
    const service = {
      ...newService(kind, () => 1),
      async send(text: string, mark: string): Promise<Outcome> {
        const arrive = () => void things.push({ id: mark, text, mark });
        if (!isLate) return { is: 'done', reply: arrive() };
        setTimeout(arrive, 60_000);
        return { is: 'unclear' };
      },
      look: async () => things,
      takeBack: async (copy: Thing): Promise<Outcome> => {
        things = things.filter(({ id }) => id !== copy.id);
        return { is: 'done', reply: undefined };
      },
    };
    const share = startApp(kind, service);
    void share('one');
    await jest.advanceTimersByTimeAsync(10_000);
    void share('one');
    await jest.advanceTimersByTimeAsync(time);
    const shareAgain = startApp(kind, service);
    isLate = false;
    void shareAgain('one');
    await jest.advanceTimersByTimeAsync(30 * 60_000);
    if (things.length !== 1) doubled.push(time);
  }
  expect(doubled).toEqual([]);
});

it('what has come by itself isn’t sent again, however closely before', async () => {
  const sentBeside: number[] = [];
  for (let time = 5000; time < 9000; time += 100) {
    mockPhone.disk.clear();
    const things: Thing[] = [];
    const share = startApp(
      { repeat: 'adds', takesBack: true },
      {
        ...newService({ repeat: 'adds' }, () => 1),
        async send(text, mark) {
          if (things.length > 0) sentBeside.push(time);
          setTimeout(() => things.push({ id: mark, text, mark }), 9050);
          return { is: 'unclear' };
        },
        async look() {
          await new Promise(rest => setTimeout(rest, 1000));
          return [...things];
        },
      },
    );
    void share('one');
    await jest.advanceTimersByTimeAsync(time);
    void share('one');
    await jest.advanceTimersByTimeAsync(60_000);
  }
  expect(sentBeside).toEqual([]);
});

it('nothing else waits for a user who is asked and doesn’t answer', async () => {
  mockIsAway = true;
  const { once } = newPhone();
  const things: { id: string; text: string }[] = [];
  const share = once<string, { id: string; text: string }>({
    name: 'comment',
    what: text => `“${text}”`,
    subject: text => text,
    repeat: 'adds',
    send: async () => ({ is: 'unclear' }),
    look: async () => things,
    says: (thing, text) => thing.text === text,
  });
  for (const text of ['one', 'other', 'one']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(5000);
  }
  things.push({ id: '1', text: 'other' });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockNews).toContainEqual(expect.stringMatching(/^“other” has arrived/));
  mockIsAway = false;
});

it.each([{}, { before: [] }])(
  'what comes while its user thinks about sending it again is there once: %j',
  async options => {
    mockChance = () => 1;
    mockThinks = 20_000;
    const { once } = newPhone();
    const things: { id: string; text: string }[] = [];
    const share = once<string, { id: string; text: string }>({
      name: 'comment',
      what: text => text,
      subject: () => 'subject',
      repeat: 'adds',
      async send(text) {
        setTimeout(() => things.push({ id: String(things.length), text }), 15_000);
        return { is: 'unclear' };
      },
      look: async () => [...things],
      says: (thing, text) => thing.text === text,
    });
    void share('one', options);
    await jest.advanceTimersByTimeAsync(6000);
    const again = share('one', options);
    await jest.advanceTimersByTimeAsync(20 * 60_000);
    expect([(await again).is, things.length]).toEqual(['done', 1]);
    mockThinks = 0;
  },
);

it('what stands is corrected later, and not sent anew, where nobody can see it now', async () => {
  mockPhone.disk.clear();
  const kind: Kind = { repeat: 'adds', corrects: true, isForm: true };
  const service = newService(kind, () => 1);
  let isDown = false;
  const share = startApp(kind, {
    ...service,
    async send(text, mark): Promise<Outcome> {
      setTimeout(() => service.send(text, mark, {}), 10_000);
      return { is: 'unclear' };
    },
    look: async (...asked) => {
      if (isDown) throw new Error('No answer');
      return service.look(...asked);
    },
  });
  void share('one', { before: [] });
  await jest.advanceTimersByTimeAsync(60_000);
  isDown = true;
  void share('two', { before: [] });
  await jest.advanceTimersByTimeAsync(60_000);
  isDown = false;
  void share('two', { before: [] });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(service.things()).toEqual(['two']);
});

it('what was sent again and again, and never came, is told of once', async () => {
  const kind: Kind = { repeat: 'adds', takesBack: true };
  mockPhone.disk.clear();
  mockNews.length = 0;
  const share = startApp(kind, { ...newService(kind, () => 1), send: async () => ({ is: 'unclear' }) });
  for (let press = 0; press < 3; press += 1) {
    void share('one');
    await jest.advanceTimersByTimeAsync(60_000);
  }
  await jest.advanceTimersByTimeAsync(60 * 60_000);
  expect(mockNews.filter(news => isGone.test(news))).toHaveLength(1);
});

it('what its user gave up is taken back when it comes after all, and nothing else is', async () => {
  mockPhone.disk.clear();
  jest.resetModules();
  const { once }: typeof import('./once') = require('./once');
  let things: { id: string; text: string }[] = [{ id: 'old', text: 'one' }];
  const gone: string[] = [];
  const arrive = (id: string, text: string) => void things.push({ id, text });
  const share = once<string, { id: string; text: string }>({
    name: 'comment',
    subject: () => 'subject',
    isAgain: (text, former) => text === former,
    repeat: 'adds',
    async send(text) {
      if (text === 'two') return { is: 'done', reply: arrive('two', text) };
      setTimeout(() => arrive('late', text), 15_000);
      return { is: 'unclear' };
    },
    idIn: () => 'two',
    look: async () => [...things],
    async takeBack({ id }) {
      gone.push(id);
      things = things.filter(thing => thing.id !== id);
      return { is: 'done', reply: undefined };
    },
  });
  void share('one');
  await jest.advanceTimersByTimeAsync(6000);
  void share.unsend('one');
  await jest.advanceTimersByTimeAsync(500);
  void share('two');
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(gone).toEqual(['late']);
});

it('what its user has given up goes, though it was there already, and whenever the app is closed', async () => {
  const left: object[] = [];
  for (const isClosed of [false, true]) {
    for (let time = 0; time < 12_000; time += 500) {
      mockPhone.disk.clear();
      const kind: Kind = { repeat: 'named', takesBack: true };
      const service = newService(kind, () => 1);
      const share = startApp(kind, {
        ...service,
        async send(text, mark) {
          await service.send(text, mark, {});
          await new Promise(rest => setTimeout(rest, 3000));
          return { is: 'unclear' };
        },
      });
      void share('one');
      await jest.advanceTimersByTimeAsync(time);
      void share.unsend('one');
      await jest.advanceTimersByTimeAsync(100);
      if (isClosed) startApp(kind, service);
      await jest.advanceTimersByTimeAsync(20 * 60_000);
      if (service.things().length > 0) left.push({ time, isClosed });
    }
  }
  expect(left).toEqual([]);
});

it('nobody goes on with what another user had begun', async () => {
  const { once } = newPhone();
  const { begin }: typeof import('./later') = require('./later');
  const sent: string[] = [];
  const share = once<string>({
    name: 'comment',
    subject: () => 'subject',
    repeat: 'sets',
    isFinal: true,
    async send(text) {
      sent.push(`${mockUser}: ${text}`);
      return { is: 'unclear' };
    },
  });
  void share('mine');
  await jest.advanceTimersByTimeAsync(10_000);
  // Her sign-out hasn't cleared the phone yet.
  mockUser = '';
  await jest.advanceTimersByTimeAsync(60_000);
  mockUser = 'budi';
  void begin({});
  void share('his');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(new Set(sent)).toEqual(new Set(['siti: mine', 'budi: his']));
  mockUser = 'siti';
});

it('what an older version of the app knew to have arrived isn’t told as lost', async () => {
  const { once } = newPhone();
  const former = { user: 'siti', row: 'comment', subject: 'subject', said: 'one', former: [], mark: '1', sentAt: 1 };
  mockPhone.disk.set('attempts', JSON.stringify([{ ...former, isDone: true }]));
  const { begin }: typeof import('./later') = require('./later');
  once<string, { id: string }>({
    name: 'comment',
    what: text => text,
    subject: () => 'subject',
    repeat: 'adds',
    send: async () => ({ is: 'unclear' }),
    look: async () => [],
  });
  void begin({});
  await jest.advanceTimersByTimeAsync(60_000);
  expect([mockNews, mockPhone.disk.get('attempts')]).toEqual([[], undefined]);
});

it('what was set on another phone after a lost answer stays, unless an older copy has won over it', async () => {
  const ends: string[] = [];
  for (const other of ['elsewhere', 'old']) {
    mockPhone.disk.clear();
    mockNews.length = 0;
    mockPhone.killApp();
    const { once }: typeof import('./once') = require('./once');
    let stands = 'first';
    let isGood = false;
    const set = once<string, string>({
      name: 'comment',
      what: text => text,
      subject: () => 'subject',
      repeat: 'sets',
      async send(text) {
        if (isGood) stands = text;
        return isGood ? { is: 'done', reply: undefined } : { is: 'unclear' };
      },
      look: async () => stands,
      shows: now => now,
      says: (now, said) => now === said,
    });
    void set('old');
    await jest.advanceTimersByTimeAsync(5000);
    void set('new');
    await jest.advanceTimersByTimeAsync(5000);
    stands = other;
    isGood = true;
    await jest.advanceTimersByTimeAsync(20 * 60_000);
    ends.push(stands, ...mockNews.filter(news => /arrived?\.$/.test(news)));
  }
  expect(ends).toEqual(['elsewhere', 'new didn’t arrive.', 'new', 'new has arrived.']);
});

it('what was corrected can be changed elsewhere afterwards', async () => {
  const { once } = newPhone();
  const things: { id: string; text: string }[] = [];
  const share = once<string, { id: string; text: string }>({
    name: 'comment',
    subject: () => 'subject',
    repeat: 'adds',
    isForm: true,
    async send(text) {
      setTimeout(() => things.push({ id: '1', text }), 6000);
      return { is: 'unclear' };
    },
    look: async () => things.map(thing => ({ ...thing })),
    says: (thing, text) => thing.text === text,
    async correct(_found, text) {
      things[0] = { id: '1', text };
      return { is: 'done', reply: undefined };
    },
  });
  void share('one');
  await jest.advanceTimersByTimeAsync(6500);
  void share('two');
  await jest.advanceTimersByTimeAsync(1000);
  expect(things).toEqual([{ id: '1', text: 'two' }]);
  things[0] = { id: '1', text: 'three' };
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(things).toEqual([{ id: '1', text: 'three' }]);
});

it.each([
  ['has sent it once', false, 9000],
  ['has sent it once, though something else is looked for first', true, 20_000],
])('who presses again before they read that it has arrived %s', async (_what, hasOther, arrival) => {
  const { once } = newPhone();
  const things: { id: string; text: string }[] = [];
  const share = once<string, { id: string; text: string }>({
    name: 'comment',
    what: text => text,
    subject: () => 'subject',
    isAgain: (text, former) => text === former,
    repeat: 'adds',
    async send(text) {
      if (text !== 'other') setTimeout(() => things.push({ id: String(things.length), text }), arrival);
      return { is: 'unclear' };
    },
    async look() {
      await new Promise(rest => setTimeout(rest, hasOther ? 4000 : 1000));
      return [...things];
    },
    says: (thing, text) => thing.text === text,
  });
  const doubled: string[] = [];
  const { lookNow }: typeof import('./later') = require('./later');
  for (let time = arrival + 500; time < arrival + 20_000; time += 100) {
    mockPhone.disk.clear();
    const text = `sent again after ${time}`;
    if (hasOther) await Promise.all([share('other'), jest.advanceTimersByTimeAsync(30_000)]);
    void share(text);
    await jest.advanceTimersByTimeAsync(time);
    // The line is back.
    if (hasOther) await Promise.all([void lookNow(), jest.advanceTimersByTimeAsync(100)]);
    const isTold = mockNews.includes(`${text} has arrived.`);
    void share(text);
    await jest.advanceTimersByTimeAsync(20 * 60_000);
    if (!isTold && things.filter(thing => thing.text === text).length > 1) doubled.push(text);
  }
  expect(doubled).toEqual([]);
});

it.each<Kind>([{ repeat: 'adds' }, { repeat: 'adds', isHidden: true }, { repeat: 'named' }, { repeat: 'refused' }])(
  'who comes back long after it has arrived, and presses again before they read so, has sent it once: %j',
  async kind => {
    mockPhone.disk.clear();
    const service = newService(kind, () => 1);
    const send = jest.fn(service.send);
    void startApp(kind, { ...service, send })('one');
    await jest.advanceTimersByTimeAsync(2000);
    mockPhone.killApp();
    await jest.advanceTimersByTimeAsync(60 * 60_000);
    const share = startApp(kind, { ...service, send });
    await jest.advanceTimersByTimeAsync(1000);
    const end = share('one');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await end).toMatchObject({ is: 'done' });
    expect([service.things(), send.mock.calls.length]).toEqual([['one'], 1]);
  },
);

it.each(
  (['adds', 'marked', 'named', 'refused'] as const).flatMap(repeat => [
    { repeat, copy: 'is there', ends: ['done'], news: [] },
    { repeat, copy: 'is there unseen', ends: ['unclear'], news: ['“one” has arrived.'] },
    { repeat, copy: 'comes later', ends: ['unclear', 'refused'], news: ['“one” has arrived.'] },
    { repeat, copy: 'comes later unseen', ends: ['unclear', 'unclear'], news: ['“one” has arrived.'] },
  ]),
)('a no says nothing of an earlier copy, which $copy: $repeat', async ({ repeat, copy, ends, news }) => {
  mockPhone.disk.clear();
  mockNews.length = 0;
  mockChance = () => 1;
  const things: Thing[] = [];
  const isLate = copy.includes('later');
  let tries = 0;
  let isLineGood = true;
  const share = startApp(
    { repeat },
    {
      ...newService({ repeat }, () => 1),
      async send(text, mark) {
        tries += 1;
        isLineGood = !copy.includes('unseen');
        if (tries === 1) setTimeout(() => things.push({ id: '1', text, mark }), isLate ? 60_000 : 0);
        return isLate && tries === 1 ? { is: 'unclear' } : { is: 'refused', text: 'Too many', reply: undefined };
      },
      async look() {
        if (!isLineGood) throw new Error('No answer');
        return [...things];
      },
    },
  );
  const read: string[] = [];
  for (const _press of ends) {
    void share('one').then(({ is }) => read.push(is));
    await jest.advanceTimersByTimeAsync(15_000);
  }
  isLineGood = true;
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(read).toEqual(ends);
  expect(mockNews.filter(text => text.endsWith('has arrived.'))).toEqual(news);
});

it('what was stopped and is wanted after all goes anew, since the first can still be taken back', async () => {
  mockPhone.disk.clear();
  const things: Thing[] = [];
  const service = {
    ...newService({ repeat: 'named' }, () => 1),
    async send(text: string, mark: string): Promise<Outcome> {
      things.push({ id: String(things.length), text, mark });
      return { is: 'unclear' };
    },
    look: async () => [...things],
    async takeBack(copy: Thing): Promise<Outcome> {
      setTimeout(() => things.includes(copy) && things.splice(things.indexOf(copy), 1), 20_000);
      return { is: 'unclear' };
    },
  };
  const share = startApp({ repeat: 'named' }, service);
  const press = new AbortController();
  void share('one', { signal: press.signal });
  press.abort();
  await jest.advanceTimersByTimeAsync(10_000);
  void share('one');
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(things).toMatchObject([{ text: 'one' }]);
});

it('what the line brings again goes, also where nobody is told of it, and however late that can be', async () => {
  const { once } = newPhone();
  let things: { id: string }[] = [];
  let isLineGood = false;
  const arrive = (id: string) => void things.push({ id });
  const share = once<string, { id: string }>({
    name: 'comment',
    subject: text => text,
    repeat: 'named',
    async send() {
      setTimeout(() => arrive('again'), 60_000);
      return { is: 'done', reply: arrive('first') };
    },
    look: async () => [...things],
    async takeBack({ id }) {
      if (!isLineGood) return { is: 'unclear' };
      things = things.filter(thing => thing.id !== id);
      return { is: 'done', reply: undefined };
    },
  });
  void share('one');
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  isLineGood = true;
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(things).toEqual([{ id: 'first' }]);
});

it('what is set goes once more at once, so that nobody waits for a lost answer, and a late copy wins over nothing', async () => {
  const { once } = newPhone();
  let stands = '';
  let tries = 0;
  const set = once<string, string>({
    name: 'comment',
    what: text => text,
    subject: () => 'subject',
    repeat: 'sets',
    async send(text) {
      tries += 1;
      if (text === 'taken' && tries > 1) return { is: 'refused', text: 'Somebody has it', reply: undefined };
      const take = () => {
        stands = text;
      };
      if (tries > 1) return { is: 'done', reply: take() };
      if (text !== 'taken') setTimeout(take, 12_000);
      return { is: 'unclear' };
    },
    look: async () => stands,
    says: (now, said) => now === said,
  });
  const ends: string[] = [];
  for (const text of ['old', 'new', 'taken']) {
    if (text === 'taken') tries = 0;
    void set(text).then(end => ends.push(end.is === 'refused' ? end.text : end.is));
    await jest.advanceTimersByTimeAsync(text === 'old' ? 100 : 60_000);
  }
  expect([...ends, stands, ...mockNews]).toEqual(['done', 'done', 'Somebody has it', 'new']);
});

it.each(['sets', 'adds', 'marked', 'named', 'refused'] as const)('a no ends the matter: %s', async repeat => {
  const kind: Kind = { repeat };
  const service = { ...newService(kind, () => 1), look: async () => [] };
  const no: Outcome = { is: 'refused', text: 'Too long', reply: undefined };
  mockPhone.disk.clear();
  mockNews.length = 0;
  const end = startApp(kind, { ...service, send: async () => no })('one');
  const read = jest.fn();
  void end.then(read);
  await jest.advanceTimersByTimeAsync(1000);
  expect(read).toHaveBeenCalledWith(no);
  expect(mockPhone.disk.has('attempts')).toBe(false);
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(mockNews).toEqual([]);
});

it.each(['sets', 'adds', 'marked', 'named', 'refused'] as const)(
  'a phone that can’t store it sends nothing, and says so: %s',
  async repeat => {
    mockPhone.disk.clear();
    const send = jest.fn();
    const share = startApp({ repeat }, { ...newService({ repeat }, () => 1), send });
    const write = jest.spyOn(mockPhone.disk, 'set').mockImplementation(() => {
      throw new Error('The disk is full');
    });
    const end = share('one');
    await jest.advanceTimersByTimeAsync(5000);
    write.mockRestore();
    expect(await end).toMatchObject({ is: 'refused', text: expect.stringMatching('memory may be full') });
    expect(send).not.toHaveBeenCalled();
  },
);

it.each(['adds', 'marked', 'named'] as const)('what is stopped while its service takes it goes: %s', async repeat => {
  mockPhone.disk.clear();
  const kind: Kind = { repeat, takesBack: true };
  const service = newService(kind, () => 1);
  const press = new AbortController();
  const end = startApp(kind, { ...service, send: (text, mark) => service.send(text, mark, {}) })('one', {
    signal: press.signal,
  });
  await jest.advanceTimersByTimeAsync(1100);
  press.abort();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await end).toMatchObject({ is: 'unclear' });
  expect(service.things()).toEqual([]);
});

it('what stands stays where its correction is stopped', async () => {
  mockPhone.disk.clear();
  const kind: Kind = { repeat: 'adds', takesBack: true, isForm: true };
  const service = newService(kind, () => 1);
  const share = startApp(kind, {
    ...service,
    async send(text, mark): Promise<Outcome> {
      setTimeout(() => service.send(text, mark, {}), 10_000);
      return { is: 'unclear' };
    },
  });
  void share('one');
  await jest.advanceTimersByTimeAsync(30_000);
  const press = new AbortController();
  void share('two', { signal: press.signal });
  await jest.advanceTimersByTimeAsync(3000);
  press.abort();
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(service.things()).toEqual(['one']);
});

it('a no to what has come meanwhile is no news', async () => {
  const { once } = newPhone();
  let tries = 0;
  const leave = once<string>({
    name: 'comment',
    what: text => text,
    subject: text => text,
    repeat: 'sets',
    // The first copies arrive right before the last one, which can't do it again.
    send: async () => (++tries <= 2 ? { is: 'unclear' } : { is: 'refused', text: '', reply: undefined }),
    look: async () => tries > 2,
  });
  void leave('Your goodbye');
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(mockNews).toEqual([expect.stringMatching('isn’t known yet'), 'Your goodbye has arrived.']);
});

it('what the line has brought beside the one that its reply names goes, unless it can be another', async () => {
  mockChance = () => 1;
  const gone: string[] = [];
  for (const hasAnother of [false, true]) {
    const { once } = newPhone();
    const things: { id: string; text: string }[] = [];
    const give = once<string, (typeof things)[number]>({
      name: 'points',
      what: text => text,
      subject: () => 'subject',
      repeat: 'adds',
      isAgain: (said, earlier) => said === earlier,
      looksLike: () => true,
      async send(text) {
        if (text === 'to nobody') return { is: 'unclear' };
        things.push({ id: 'first', text: 'points' }, { id: 'twin', text: 'points' });
        return { is: 'done', reply: 'first' };
      },
      look: async () => things,
      idIn: text,
      async takeBack({ id }) {
        gone.push(`${id}, ${hasAnother}`);
        return { is: 'done', reply: undefined };
      },
    });
    if (hasAnother) void give('to nobody');
    await jest.advanceTimersByTimeAsync(10_000);
    void give('to Budi');
    await jest.advanceTimersByTimeAsync(10_000);
  }
  expect(gone).toEqual(['twin, false']);
});

it.each(['refused', 'unclear'] as const)(
  'what was to take its place, and didn’t come, leaves it there: %s',
  async is => {
    mockPhone.disk.clear();
    mockNews.length = 0;
    const kind: Kind = { repeat: 'adds', takesBack: true };
    const service = newService(kind, () => 1);
    const share = startApp(kind, {
      ...service,
      async send(text, mark): Promise<Outcome> {
        if (text === 'two') return { is, text: 'Too long', reply: undefined };
        setTimeout(() => service.send(text, mark, {}), 60_000);
        return { is: 'unclear' };
      },
    });
    void share('one');
    await jest.advanceTimersByTimeAsync(20_000);
    void share('two');
    await jest.advanceTimersByTimeAsync(40 * 60_000);
    expect(service.things()).toEqual(['one']);
    expect(mockNews).toContain('“one” has arrived.');
  },
);

it('what comes late isn’t taken for what was said after it', async () => {
  mockChance = () => 1;
  const { once } = newPhone();
  const marks: string[] = [];
  const fates: Record<string, number | undefined> = { first: 60_000, second: 0 };
  const share = once<string>({
    name: 'comment',
    what: text => text,
    subject: () => 'subject',
    repeat: 'marked',
    async send(text, mark) {
      const time = fates[text];
      // The third never leaves.
      if (time === undefined) return { is: 'unclear' };
      const apply = () => marks.includes(mark) || marks.push(mark);
      if (time === 0) return { is: 'done', reply: apply() };
      setTimeout(apply, time);
      return { is: 'unclear' };
    },
    look: async () => marks.map((_, place) => ({ id: String(place) })),
    // The service doesn't show what it has.
    says: () => false,
  });
  for (const text of ['first', 'second', 'third']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(10_000);
  }
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(marks).toHaveLength(2);
  expect(mockNews).not.toContain('third has arrived.');
});

it('a correction that is half done makes nothing new', async () => {
  mockChance = () => 1;
  const { once } = newPhone();
  const things: { id: string; text: string }[] = [];
  const share = once<{ form: string; text: string }, { id: string; text: string }>({
    name: 'comment',
    what: ({ text }) => text,
    subject: () => 'subject',
    isAgain: (said, former) => said.form === former.form,
    isForm: true,
    repeat: 'adds',
    async send({ text }) {
      // The first never arrives, the others do, and no answer comes.
      if (text !== 'never') things.push({ id: String(things.length), text });
      return { is: 'unclear' };
    },
    look: async () => [...things],
    says: (thing, { text }) => thing.text === text,
    async correct({ id }, { text }) {
      things[Number(id)] = { id, text: `half ${text}` };
      return { is: 'unclear' };
    },
  });
  for (const [form = '', text = ''] of [
    ['1', 'never'],
    ['2', 'other'],
    ['2', 'corrected'],
  ]) {
    void share({ form, text });
    await jest.advanceTimersByTimeAsync(20_000);
  }
  expect(things).toHaveLength(1);
});

it('of two that look alike both are known to have arrived once both are there', async () => {
  const { once } = newPhone();
  const things: { id: string }[] = [];
  const share = once<string, { id: string }>({
    name: 'comment',
    what: text => text,
    subject: () => 'subject',
    isAgain: (said, former) => said === former,
    looksLike: () => true,
    repeat: 'adds',
    async send() {
      setTimeout(() => things.push({ id: String(things.length) }), 30_000);
      return { is: 'unclear' };
    },
    look: async () => [...things],
  });
  for (const text of ['one', 'other']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(6000);
  }
  await jest.advanceTimersByTimeAsync(3 * 60_000);
  expect(mockNews).toEqual(expect.arrayContaining(['one has arrived.', 'other has arrived.']));
});

it('nobody reads that it didn’t arrive where nobody could look', async () => {
  const { once } = newPhone();
  const share = once<string>({
    name: 'comment',
    what: text => text,
    subject: text => text,
    repeat: 'sets',
    send: async () => ({ is: 'unclear' }),
  });
  void share('Your name');
  await jest.advanceTimersByTimeAsync(30 * 60_000);
  expect(mockNews).toEqual([expect.stringMatching('isn’t known yet'), expect.stringMatching('look whether')]);
});

it('what an older version of the app sent is looked for no longer than anybody can', async () => {
  mockPhone.disk.clear();
  startApp(
    { repeat: 'sets', isHidden: true },
    newService({ repeat: 'sets' }, () => 0),
  )('old').catch(() => undefined);
  await jest.advanceTimersByTimeAsync(5000);
  expect(mockPhone.disk.get('attempts')).toContain('old');
  mockPhone.killApp();
  const { begin }: typeof import('./later') = require('./later');
  void begin({});
  await jest.advanceTimersByTimeAsync(5000);
  expect(mockPhone.disk.get('attempts')).toBeUndefined();
});

it('what couldn’t be taken back is taken back later, however late it is', async () => {
  mockPhone.disk.clear();
  let things: Thing[] = [];
  let isGood = false;
  const share = startApp(
    { repeat: 'adds', takesBack: true },
    {
      ...newService({ repeat: 'adds' }, () => 1),
      async send(text, mark) {
        if (text === 'late') setTimeout(() => things.push({ id: mark, text, mark }), 9 * 60_000);
        else things.push({ id: mark, text, mark });
        return text === 'late' ? { is: 'unclear' } : { is: 'done', reply: undefined };
      },
      look: async () => things,
      async takeBack({ id }) {
        if (isGood) things = things.filter(thing => thing.id !== id);
        return { is: 'unclear' };
      },
    },
  );
  for (const text of ['late', 'corrected']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(10_000);
  }
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  isGood = true;
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(things).toMatchObject([{ text: 'corrected' }]);
});

it('what is taken back late isn’t what has been corrected meanwhile', async () => {
  mockPhone.disk.clear();
  const kind: Kind = { repeat: 'adds', corrects: true, takesBack: true, isForm: true };
  let things: Thing[] = [];
  let tries = 0;
  let isLineGood = true;
  const share = startApp(kind, {
    ...newService(kind, () => 1),
    async send(text, mark) {
      tries += 1;
      if (tries === 1) return { is: 'unclear' };
      // The line brings it twice, and breaks: nobody knows which of them it is.
      things = ['a', 'b'].map(id => ({ id, text, mark }));
      isLineGood = false;
      setTimeout(() => (isLineGood = true), 1000);
      return { is: 'done', reply: undefined };
    },
    async look() {
      if (!isLineGood) throw new Error('No answer');
      return things;
    },
    async correct({ id }, text) {
      things = things.map(thing => (thing.id === id ? { ...thing, text } : thing));
      return { is: 'done', reply: undefined };
    },
    async takeBack({ id }) {
      setTimeout(() => (things = things.filter(thing => thing.id !== id)), 20_000);
      return { is: 'unclear' };
    },
  });
  for (const text of ['one', 'one', 'two']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(15_000);
  }
  await jest.advanceTimersByTimeAsync(20 * 60_000);
  expect(things).toMatchObject([{ text: 'two' }]);
});

it('what looks like something given up is never taken back in its place', async () => {
  const { once } = newPhone();
  const things: { id: string }[] = [];
  const gone: string[] = [];
  const share = once<string, { id: string }>({
    name: 'comment',
    subject: () => 'subject',
    isAgain: (said, earlier) => said === earlier,
    looksLike: () => true,
    repeat: 'adds',
    async send(text) {
      if (text === 'wanted') setTimeout(() => things.push({ id: text }), 15_000);
      return { is: 'unclear' };
    },
    look: async () => [...things],
    async takeBack({ id }) {
      gone.push(id);
      return { is: 'done', reply: undefined };
    },
  });
  for (const text of ['given up', 'wanted']) {
    void share(text);
    await jest.advanceTimersByTimeAsync(6000);
  }
  void share.unsend('given up');
  await jest.advanceTimersByTimeAsync(40 * 60_000);
  expect(gone).toEqual([]);
});
