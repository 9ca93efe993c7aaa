/*
 * Plays random rounds of registering a shop over a bad line, with apps killed halfway, and checks
 * that the last thing the owner was told about the bank account is true. `mockRequest` is the
 * marketplace, `startApp` a fresh start of the app on the same disk, and `mockNews` gathers what
 * the user is told. All chances of a round come from its seed, so a failed round can be played
 * again. At the end the line is good, and the news is compared with the shop that stands.
 */
import { chances } from '@/test/chances';
import * as mockPhone from '@/test/killedApps';

/** Longer runs find rarer things: ROUNDS=10000 npm run unit -- shops/registering */
const ROUNDS = Number(process.env.ROUNDS ?? 60);
/**
 * A failure prints its seed: with SEED=17 and ROUNDS=1 only round 17 is played.
 */
const FIRST_SEED = Number(process.env.SEED ?? 1);

/**
 * Jest lifts `jest.mock` above the other code and lets its factories use outside variables only if
 * their names begin with `mock`, hence the prefix on all that the mocks share.
 */
const mockNews: string[] = [];
jest.mock('@/store/storage', () => ({
  ...jest.requireActual('@/store/storage'),
  entries: mockPhone.entriesOnDisk(),
}));
jest.mock('@/platform/notices', () => ({
  // Every toast counts as seen at once, so code that waits for `ended` goes on.
  toast(text: string, _length: string, ended?: (wasSeen: boolean) => void) {
    mockNews.push(text);
    ended?.(true);
  },
  pageSeen: async () => true,
  alert: (_title: string, text: string) => void mockNews.push(text),
}));

type Shop = { shop_account_type: string; business_name: string; bank_account_number: string };
const mockMarket: { shop?: Shop; isGood: boolean } = { isGood: true };
let mockChance = () => 0;

/** The marketplace, behind a line with all kinds of faults. It shows a shop, but not where its money goes. */
async function mockRequest({ url, body }: { url: string; body?: string }) {
  // Remembered at the start, so that an answer belongs to the app that asked and not to one
  // started since.
  const app = mockPhone.appNow();
  // Below 0.15 the request is lost; up to 0.4 it takes effect later, without an answer; up to 0.55
  // it takes effect now, but the answer is lost; above that it is answered. A good line has
  // exactly 1, which misses all of these faults and the doubling above 0.9.
  const fate = mockMarket.isGood ? 1 : mockChance();
  const answer = (reply: object) => mockPhone.whileAlive({ status: 200, body: JSON.stringify(reply) }, app);
  const lose = async (): Promise<never> => {
    await mockPhone.whileAlive(undefined, app);
    throw new Error('No answer');
  };
  // Leaves out the account number, so the app can't learn from the service which account won.
  const shown = () => {
    const { bank_account_number: _, ...shop } = mockMarket.shop ?? {};
    return mockMarket.shop && { shop: { ...shop, token: 'token' } };
  };
  const take = () => {
    const isUpgrade = url.endsWith('/updateToPremium');
    // An upgrade needs a basic shop, and a registration needs that there is none. A repeated
    // request is therefore refused although the first one worked.
    if (isUpgrade ? mockMarket.shop?.shop_account_type !== 'basic' : mockMarket.shop)
      return { success: false, message: 'You have a shop already' };
    const shop_account_type = url.endsWith('/basic') ? 'basic' : 'premium';
    mockMarket.shop = { ...JSON.parse(String(body)), shop_account_type };
    // Only about half of the successes bring the shop along; for the others the app has to ask.
    return { success: true, ...(mockChance() < 0.5 && shown()) };
  };
  await new Promise(rest => setTimeout(rest, 20 + mockChance() * 200));
  if (url.endsWith('/user/detail')) return fate < 0.2 ? lose() : answer({ success: true, user: { ...shown() } });
  if (fate < 0.15) return lose();
  // Comes after 0.5 to 60.5 seconds, so an old request can still land after later presses with
  // another account.
  if (fate < 0.4) setTimeout(take, 500 + mockChance() * 60_000);
  // The line can send a request twice by itself, and then the second answer counts.
  if (fate > 0.9 && fate < 1) take();
  const reply = fate < 0.4 ? {} : take();
  return fate < 0.55 ? lose() : answer(reply);
}
jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: mockRequest }));

/**
 * The modules are required on each start, after `killApp`; imports at the top would tie the whole
 * test to those of the first start.
 */
function startApp() {
  mockPhone.killApp();
  const changes: typeof import('@/components/organism/session/changeShop') = require('@/components/organism/session/changeShop');
  const shops: typeof import('@/components/organism/session/shop') = require('@/components/organism/session/shop');
  const { begin }: typeof import('@/api/once/later') = require('@/api/once/later');
  const { sellerStart }: typeof import('./entries') = require('./entries');
  const { changeBy, registrations }: typeof import('./registrations') = require('./registrations');
  const { login }: typeof import('@/store/session') = require('@/store/session');
  const { store }: typeof import('@/store/store') = require('@/store/store');
  void begin({});
  return {
    async register(way: keyof typeof registrations, business_name: string, account: string) {
      const entries = { ...(await sellerStart('none', {})), business_name };
      if (way !== 'basicSeller') entries.bank_account_number = account;
      return changes.changeShop(changeBy(registrations[way], entries));
    },
    openDrawer() {
      store.dispatch(login());
      shops.lookForShop();
    },
    token: () => store.getState().userData.shopToken,
  };
}

/**
 * The first alternative matches the outcome that `press` notes itself, such as "done: 9001"; the
 * others match texts of the app.
 */
const isOver = /^done|has arrived|is registered/;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it(
  'a shop is paid into the account that its owner was told',
  async () => {
    for (let seed = FIRST_SEED; seed < FIRST_SEED + ROUNDS; seed += 1) {
      const chance = chances(seed);
      mockChance = chance;
      Object.assign(mockMarket, { shop: undefined, isGood: false });
      mockPhone.disk.clear();
      let app = startApp();
      /** Presses a few times, and changes the entries in between. */
      async function press(way: Parameters<typeof app.register>[0]) {
        // Emptied in place, because the mocks write to this same array.
        mockNews.length = 0;
        let [name, account] = ['Toko 0', '9000'];
        for (let step = 0; step < 4 && !mockNews.some(news => isOver.test(news)); step += 1) {
          if (step > 0 && chance() < 0.3) name = `Toko ${step}`;
          if (step > 0 && chance() < 0.5) account = `900${step}`;
          const started = mockPhone.appNow();
          let isBusy = true;
          void app.register(way, name, account).then(({ is }) => {
            // An outcome that reaches a killed app is told to nobody, so it is no news.
            if (started !== mockPhone.appNow()) return;
            mockNews.push(`${is}: ${account}`);
            isBusy = false;
          });
          // One press in five is cut off by a new start within 5 seconds; otherwise the time runs
          // until the outcome is there.
          if (chance() < 0.2) {
            await jest.advanceTimersByTimeAsync(chance() * 5000);
            app = startApp();
          } else while (isBusy) await jest.advanceTimersByTimeAsync(500);
          await jest.advanceTimersByTimeAsync(chance() * 20_000);
        }
      }
      const isSmall = chance() < 0.3;
      if (isSmall) await press('basicSeller');
      // Asks the marketplace and not the outcome, since the basic shop may have been registered
      // without an answer, or not at all.
      const isUpgrade = mockMarket.shop?.shop_account_type === 'basic';
      await press(isUpgrade ? 'upgrade' : 'merchant');
      mockMarket.isGood = true;
      // Far longer than the 60.5 seconds that a late request can take, so nothing is still on its
      // way when the drawer is opened.
      await jest.advanceTimersByTimeAsync(40 * 60_000);
      app.openDrawer();
      await jest.advanceTimersByTimeAsync(1000);

      const { shop } = mockMarket;
      const story = { seed, mockNews, shop };
      const told = mockNews.findLast(news => isOver.test(news) || news.includes('didn’t arrive')) ?? '';
      // The accounts run from 9000 to 9003, while names such as "Toko 2" have a single digit, so
      // four digits in a row are an account.
      const accounts: string[] = told.match(/\d{4}/g) ?? [];
      const stands = `${shop?.bank_account_number}`;
      // With the shop paid into 9001, "done: 9001" is true and "done: 9000" is not. News that
      // something didn't arrive mustn't name the account that stands, and other news without a
      // number claims nothing.
      const isTrue = told.includes('didn’t arrive')
        ? !accounts.includes(stands)
        : accounts.length === 0 || accounts.includes(stands);
      // Compares the whole story, so that a failure shows the seed, the news and the shop and not
      // just false.
      expect({ ...story, told, isTrue }).toEqual({ ...story, told, isTrue: true });
      expect({ ...story, token: app.token() }).toEqual({ ...story, token: shop ? 'token' : '' });
    }
  },
  20_000 + ROUNDS * 200,
);
