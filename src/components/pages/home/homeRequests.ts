import { call } from '@/api/call';
import { ownShopOf } from '@/api/shopToken';
import { askNews } from '@/components/organism/news';
import { dayQuery } from '@/components/organism/prayer/prayerQuery';
import { edition } from '@/config/edition';
import type { Day } from '@/platform/days';
import { store } from '@/store/store';
import type { HomeSpec, Slot } from './homeSpec';

type Asking = { home: HomeSpec; day: Day; signal: AbortSignal };

const isLoggedIn = () => store.getState().auth.isLoggedIn;
const hasShop = () => isLoggedIn() && ownShopOf(store.getState()) !== undefined;

/** The request for each slot; `undefined` where there is nothing to ask. */
const requests: Record<Slot, (asking: Asking) => Promise<unknown> | undefined> = {
  times: ({ home: { daily }, day, signal }) => {
    const rawQuery = dayQuery(store.getState().prefrences, { day, daily, appName: edition().variant });
    return call('social.getNovarenPryerTimings', { rawQuery, signal });
  },
  content: ({ signal }) => call('social.getNovarenVideos', { query: { appName: edition().variant }, signal }),
  keys: ({ signal }) => call('social.getGlobalKeys', { signal }),
  news: ({ signal }) => askNews({ signal }),
  plan: ({ home, signal }) =>
    home.planOffer && isLoggedIn() ? call('social.planSubscription', { signal }) : undefined,
  // Asking for the shop renews its token if that has expired.
  shop: ({ signal }) => (hasShop() ? call('market.shopDetails', { signal }) : undefined),
  videoList: ({ signal }) =>
    call('social.videosList', { body: { page: 1, pageLimit: 3, appName: edition().variant }, signal }),
  nothing: () => undefined,
};

/** Asks for a slot. Its answer is `undefined` if the request failed; a request that was ended brings none. */
export function askFor(slot: Slot, asking: Asking, onAnswer: (answer: unknown) => void) {
  void requests[slot](asking)
    ?.catch(() => undefined)
    .then(answer => {
      if (!asking.signal.aborted) onAnswer(answer);
    });
}
