import type { AlertButton } from '@/platform/notices';
import { chances } from '@/test/chances';
import * as mockPhone from '@/test/killedApps';

/** Longer runs find rarer things: ROUNDS=10000 npm run unit -- wallet/points */
const ROUNDS = Number(process.env.ROUNDS ?? 60);
const FIRST_SEED = Number(process.env.SEED ?? 1);

const mockNews: string[] = [];
let mockChance = () => 0;
/** How often the user sent points although earlier ones may still arrive. */
let mockInsisted = 0;

jest.mock('@/store/storage', () => ({
  ...jest.requireActual('@/store/storage'),
  entries: mockPhone.entriesOnDisk(),
}));
jest.mock('@/platform/notices', () => ({
  toast(text: string, _length: string, ended?: (wasSeen: boolean) => void) {
    mockNews.push(text);
    ended?.(true);
  },
  pageSeen: async () => true,
  alert(_title: string, _text: string, [wait, send]: AlertButton[]) {
    const isWaiting = mockChance() < 0.7;
    if (!isWaiting) mockInsisted += 1;
    (isWaiting ? wait : send)?.onPress?.();
  },
}));

type Gift = { username: string; vuzeZovaro: string };
const mockService = {
  gifts: [] as Gift[],
  points: 25,
  isGood: true,
  /** The time in ms that each of the next requests takes longer on its way. */
  delays: [] as number[],
  /**
   * The gifts that the line has sent twice by itself. Nobody can find that out, since the history doesn't say who got
   * them.
   */
  doubled: [] as string[],
};

/** The points' service, behind a line with all kinds of faults. It doesn't say who got what. */
async function mockRequest({ url, body }: { url: string; body?: string }) {
  const app = mockPhone.appNow();
  const fate = mockService.isGood ? 1 : mockChance();
  const answer = (reply: object) =>
    mockPhone.whileAlive({ status: 200, body: JSON.stringify({ success: true, ...reply }) }, app);
  const lose = async (): Promise<never> => {
    await mockPhone.whileAlive(undefined, app);
    throw new Error('No answer');
  };
  await new Promise(rest => setTimeout(rest, (mockService.delays.shift() ?? 0) + 20 + mockChance() * 200));
  if (!url.endsWith('/sendVuzezovaro')) {
    const transactions = mockService.gifts.map(({ vuzeZovaro }) => ({ type: 'sent', vuzeZovaro })).reverse();
    const requests = ['5', '6'].map(points => ({ _id: points, requestByUsername: 'budi', vuzeZovaro: points }));
    return fate < 0.2 ? lose() : answer({ transactions, requests });
  }
  const gift: Gift = JSON.parse(String(body));
  const give = () => {
    const isEnough = mockService.points >= Number(gift.vuzeZovaro);
    if (isEnough) mockService.points -= Number(gift.vuzeZovaro);
    return { success: isEnough && mockService.gifts.push(gift) > 0 };
  };
  if (fate < 0.15) return lose();
  if (fate > 0.55 && fate < 0.7 && give().success) mockService.doubled.push(gift.vuzeZovaro);
  const reply = fate < 0.4 ? void setTimeout(give, 500 + mockChance() * 60_000) : give();
  return fate < 0.55 ? lose() : answer({ ...reply });
}
jest.mock('@/api/request', () => ({
  ...jest.requireActual('@/api/request'),
  request: mockRequest,
}));

function startApp() {
  mockPhone.killApp();
  const { givePoints }: typeof import('./points') = require('./points');
  const { begin }: typeof import('@/api/once/later') = require('@/api/once/later');
  void begin({});
  return givePoints;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const numbers = ['5', '5', '7'];
const friends = ['agus', 'budi', 'citra'];

it(
  'points go as often as the user was told, whoever gets them',
  async () => {
    for (let seed = FIRST_SEED; seed < FIRST_SEED + ROUNDS; seed += 1) {
      const chance = chances(seed);
      mockChance = chance;
      const oneOf = (all: readonly string[]) => all[Math.floor(chance() * all.length)] ?? '';
      Object.assign(mockService, { gifts: [], points: 25, isGood: false, doubled: [] });
      mockPhone.disk.clear();
      mockNews.length = 0;
      mockInsisted = 0;
      /** Points that were sent when the app was ended can't be told any more. */
      let killed = 0;
      let give = startApp();
      for (let step = 0; step < 5; step += 1) {
        const [username, points] = [oneOf(friends), oneOf(numbers)];
        const app = mockPhone.appNow();
        let isBusy = true;
        const what = `${points} Lumi points to ${username}`;
        const known = mockNews.length;
        void give({ username, name: username, points }).then(({ is }) => {
          if (app !== mockPhone.appNow()) return;
          // Presses before the user could read this meant the same gift.
          if (!mockNews.slice(known).includes(`Your gift of ${what} has arrived.`)) mockNews.push(`${is}: ${what}`);
          isBusy = false;
        });
        if (chance() < 0.15) {
          await jest.advanceTimersByTimeAsync(chance() * 5000);
          if (isBusy) killed += 1;
          give = startApp();
        } else while (isBusy) await jest.advanceTimersByTimeAsync(500);
        await jest.advanceTimersByTimeAsync(chance() * 20_000);
      }
      mockService.isGood = true;
      await jest.advanceTimersByTimeAsync(40 * 60_000);

      const story = { seed, mockNews, gifts: mockService.gifts, mockInsisted, killed };
      for (const username of friends) {
        for (const points of ['5', '7']) {
          const what = `${points} Lumi points to ${username}`;
          const news = mockNews.filter(text => text.includes(what));
          const told = news.filter(text => text.startsWith('done') || text.includes(`${username} has arrived`)).length;
          const unknown = news.filter(text => text.includes('nobody can look')).length;
          const went = mockService.gifts.filter(
            gift => gift.username === username && gift.vuzeZovaro === points,
          ).length;
          const doubled = mockService.doubled.filter(number => number === points).length;
          const most = told + unknown + killed + mockInsisted + doubled;
          const isTrue = told <= went + doubled && went <= most;
          expect({ ...story, what, told, went, isTrue }).toEqual({ ...story, what, told, went, isTrue: true });
        }
      }
    }
  },
  20_000 + ROUNDS * 200,
);

it('two equal requests are both answered, also if the line repeats one and too little is left for the copy', async () => {
  mockPhone.disk.clear();
  Object.assign(mockService, { gifts: [], points: 9, isGood: false, doubled: [] });
  const give = startApp();
  const ends: string[] = [];
  for (const [points, fate] of [
    ['5', 0.3],
    ['6', 0.6],
  ] as const) {
    mockChance = () => fate;
    void give({ username: 'budi', name: 'Budi', points, requestId: points }).then(({ is }) => ends.push(is));
    await jest.advanceTimersByTimeAsync(8000);
  }
  mockService.points = 9;
  await jest.advanceTimersByTimeAsync(60_000);
  expect([ends, mockService.gifts.map(({ vuzeZovaro }) => vuzeZovaro)]).toEqual([
    ['unclear', 'done'],
    ['6', '5'],
  ]);
});

it('a request that another phone has answered gets no points again', async () => {
  mockPhone.disk.clear();
  Object.assign(mockService, { gifts: [], points: 9, isGood: true });
  const end = startApp()({ username: 'budi', name: 'Budi', points: '5', requestId: 'answered' });
  await jest.advanceTimersByTimeAsync(2000);
  expect(await end).toMatchObject({ is: 'refused', text: 'This request is no longer open. No points were sent.' });
  expect(mockService.gifts).toEqual([]);
});

it.each([
  ['twice, hears of it', 0.6, 1],
  ['once, hears nothing', 0.8, 0],
])('whose gift the line has brought %s', async (_what, fate, news) => {
  mockPhone.disk.clear();
  mockNews.length = 0;
  Object.assign(mockService, { gifts: [], points: 12, isGood: false });
  mockChance = () => fate;
  const end = startApp()({ username: 'budi', name: 'Budi', points: '5' });
  await jest.advanceTimersByTimeAsync(8000);
  expect((await end).is).toBe('done');
  expect(mockNews.filter(text => text.startsWith('Your history shows 5 Lumi points twice'))).toHaveLength(news);
});

it('the next gift isn’t taken for a copy when the history is slow', async () => {
  mockPhone.disk.clear();
  mockNews.length = 0;
  Object.assign(mockService, { gifts: [], points: 12, isGood: true, delays: [0, 0, 10_000] });
  const give = startApp();
  for (const username of ['budi', 'citra']) {
    const end = give({ username, name: username, points: '5' });
    await jest.advanceTimersByTimeAsync(2000);
    expect((await end).is).toBe('done');
  }
  await jest.advanceTimersByTimeAsync(20_000);
  expect(mockNews).toEqual([]);
});

it('a gift that was sent again can come twice, so an equal one to somebody else waits', async () => {
  mockPhone.disk.clear();
  Object.assign(mockService, { gifts: [], points: 25, isGood: false });
  const give = startApp();
  const ends: string[] = [];
  // The first gift comes after 18 seconds. Its sender is asked whether to send it again, and does.
  for (const [username, fate] of [
    ['citra', 0.3],
    ['citra', 0.8],
    ['budi', 0.8],
  ] as const) {
    mockChance = () => fate;
    void give({ username, name: username, points: '5' }).then(({ is }) => ends.push(is));
    await jest.advanceTimersByTimeAsync(6000);
  }
  expect(ends).toEqual(['unclear', 'done', 'refused']);
});
