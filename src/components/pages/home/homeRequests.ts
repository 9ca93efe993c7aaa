import { call, change } from '@/api/call';
import { at, record, text } from '@/api/read';
import { askNews } from '@/components/organism/news';
import { dayQuery } from '@/components/organism/prayer/prayerQuery';
import { edition } from '@/config/edition';
import { store } from '@/store/store';
import { setMerchantUser, setShopToken } from '@/store/user';
import type { HomeSpec, Slot } from './homeSpec';

type Asking = { home: HomeSpec; slots: readonly Slot[]; moment: Date; signal: AbortSignal };

const isLoggedIn = () => store.getState().auth.isLoggedIn;
const hasShop = () => isLoggedIn() && Boolean(store.getState().userData.merchantUser?.shop);

/** Each hands back nothing where there is nothing to ask. */
const requests: Record<Slot, (asking: Asking) => Promise<unknown> | undefined> = {
  times: ({ home: { daily }, moment, signal }) => {
    const rawQuery = dayQuery(store.getState().prefrences, { moment, daily, appName: edition().variant });
    return call('social.getNovarenPryerTimings', { rawQuery, signal });
  },
  content: ({ signal }) => call('social.getNovarenVideos', { query: { appName: edition().variant }, signal }),
  keys: ({ signal }) => call('social.getGlobalKeys', { signal }),
  news: ({ signal }) => askNews({ signal }),
  plan: ({ home, signal }) =>
    home.planOffer && isLoggedIn() ? call('social.planSubscription', { signal }) : undefined,
  shop: ({ signal }) => (hasShop() ? call('market.shopDetails', { signal }) : undefined),
  videoList: ({ signal }) =>
    call('social.videosList', { body: { page: 1, pageLimit: 3, appName: edition().variant }, signal }),
  nothing: () => undefined,
};

/** Asks for all the slots at once. Each answer comes for itself; one that fails comes as undefined. */
export function askAll(asking: Asking, onAnswer: (slot: Slot, answer: unknown) => void) {
  for (const slot of asking.slots) {
    void requests[slot](asking)
      ?.catch(() => undefined)
      .then(answer => {
        if (!asking.signal.aborted) onAnswer(slot, answer);
      });
  }
}

/** A shop's token runs out; this fetches a new one, for the next load. */
export async function shopLogin(): Promise<void> {
  const { merchantUser, user } = store.getState().userData;
  const email = text(at(merchantUser, 'shop', 'email')) || text(user.emails?.[0]?.address);
  const login = await change('market.shopLogin', { body: { email, username: user.username } });
  if (login.is !== 'done') return;
  store.dispatch(setMerchantUser(record(login.reply)));
  store.dispatch(setShopToken(text(at(login.reply, 'token'))));
}
