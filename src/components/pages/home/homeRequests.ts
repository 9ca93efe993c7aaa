import { call, change } from '@/api/call';
import { at, record, text } from '@/api/read';
import { askNews } from '@/components/organism/news';
import { dayQuery } from '@/components/organism/prayer/prayerQuery';
import { edition } from '@/config/edition';
import { type RootState, store } from '@/store/store';
import { setMerchantUser, setShopToken } from '@/store/user';
import type { Answers } from './homeContent';
import type { HomeSpec, Slot } from './homeSpec';

/** Stands where nothing was asked. */
const NOT_ASKED = '';

type Request = (home: HomeSpec, state: RootState, moment: Date) => unknown;

const shopOf = ({ auth, userData }: RootState) => (auth.isLoggedIn ? userData.merchantUser?.shop : undefined);

const requests: Record<Slot, Request> = {
  times: ({ daily }, { prefrences }, moment) =>
    call('social.getNovarenPryerTimings', {
      rawQuery: dayQuery(prefrences, { moment, daily, appName: edition().variant }),
    }),
  content: () => call('social.getNovarenVideos', { query: { appName: edition().variant } }),
  keys: () => call('social.getGlobalKeys'),
  news: ({ newsFor }, state) => askNews(newsFor, state),
  plan: ({ planOffer }, { auth }) => (planOffer && auth.isLoggedIn ? call('social.planSubscription') : NOT_ASKED),
  shop: (_, state) => (shopOf(state) ? call('market.shopDetails') : NOT_ASKED),
  videoList: () => call('social.videosList', { body: { page: 1, pageLimit: 3, appName: edition().variant } }),
  nothing: () => NOT_ASKED,
};

/** Asks for everything at once; if one request fails, all do. The answers come in the order of the home's slots. */
export const askAll = (home: HomeSpec, moment: Date): Promise<unknown[]> => {
  const state = store.getState();
  return Promise.all(home.slots.map(slot => requests[slot](home, state, moment)));
};

/** The answers by what was asked, from a list in the order of the home's slots. */
export const named = ({ slots }: HomeSpec, answers: readonly unknown[]): Answers & { plan?: unknown; shop?: unknown } =>
  Object.fromEntries(slots.map((slot, index) => [slot, answers[index]]));

/** A shop's token runs out; this fetches a new one, for the next load. */
export async function shopLogin(): Promise<void> {
  const { merchantUser, user } = store.getState().userData;
  const email = text(at(merchantUser, 'shop', 'email')) || text(user.emails?.[0]?.address);
  const login = await change('market.shopLogin', { body: { email, username: user.username } });
  if (login.is !== 'done') return;
  store.dispatch(setMerchantUser(record(login.reply)));
  store.dispatch(setShopToken(text(at(login.reply, 'token'))));
}
