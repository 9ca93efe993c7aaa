import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { storedAnswer } from '@/components/organism/loading/storedPage';
import { useReply } from '@/components/organism/loading/useReply';
import { readCart } from '@/components/organism/market/cart';
import {
  askCategories,
  askMallPage,
  askProducts,
  askStores,
  readProducts,
  readShelves,
  readStores,
} from '@/components/organism/market/catalogue';
import { goodsChanged } from '@/components/organism/market/goodsEvents';
import type { Product } from '@/components/organism/market/product';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { useNews } from '@/platform/useNews';
import { setPostalCode } from '@/store/marketplace';
import { store, useAppSelector } from '@/store/store';
import { textOf } from '@/translations/useText';
import type { MarketHomeSpec } from './marketHomes';

export const forgetPostalCode = () => store.dispatch(setPostalCode(''));

const tellNoProducts = () =>
  alert(
    textOf('MarketPlaceHome', 'noProducts'),
    textOf('MarketPlaceHome', 'noProductsMsg'),
    [
      { text: 'OK', onPress: () => openPage('SetLocationScreen') },
      { text: 'Cancel', style: 'cancel', onPress: forgetPostalCode },
    ],
    { cancelable: false },
  );

/** Tells the user that nothing is sold around their place, once after each load and while they look at the page. */
function useNothingNear(found: readonly Product[] | undefined, postalCode = '') {
  const isFocused = useIsFocused();
  const told = useRef<readonly Product[]>(undefined);
  useEffect(() => {
    if (!isFocused || !postalCode || found?.length !== 0 || told.current === found) return;
    told.current = found;
    tellNoProducts();
  }, [isFocused, postalCode, found]);
}

/** Asks while the page is first drawn, not after it. So most answers come together, and are drawn at once. */
function useEarlyReply<Data>(ask: (signal: AbortSignal) => Promise<Data | undefined>, subject?: string) {
  const [takeFirst] = useState(() => {
    const ending = new AbortController();
    let first: ReturnType<typeof ask> | undefined = ask(ending.signal);
    // The first request may fail before anything waits for it.
    first.catch(() => undefined);
    return (signal: AbortSignal) => {
      const taken = first;
      first = undefined;
      // From now on the request ends with the load that has taken it.
      if (taken) signal.addEventListener('abort', () => ending.abort());
      return taken;
    };
  });
  return useReply(signal => takeFirst(signal) ?? ask(signal), subject);
}

/** The stored data of the last visit; `undefined` until they are read. */
function useStored<Data>(stored: () => Data | undefined | Promise<Data | undefined>) {
  const [atOnce] = useState(stored);
  const [data, setData] = useState(atOnce instanceof Promise ? undefined : atOnce);
  useEffect(() => {
    if (atOnce instanceof Promise) void atOnce.then(setData);
  }, [atOnce]);
  return data;
}

/** The data of a market home. Each answer comes for itself: one that fails or is late holds up no other. */
export function useMarket({ half, mallName, hasStores }: MarketHomeSpec) {
  const isMinimart = half === 'minimart';
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  const postalCode = useAppSelector(({ marketplace }) => marketplace.userPostalCode);
  const zipCode = isMinimart ? postalCode : undefined;
  const query = { productsFrom: half, mallName, zipCode };

  const products = useEarlyReply(async signal => readProducts(await askProducts(query, signal)), zipCode);
  const topRated = useEarlyReply(
    async signal => (isMinimart ? readProducts(await askProducts(query, signal, 'topRated')) : []),
    zipCode,
  );
  const [kept] = useState(() =>
    storedAnswer(`shelves ${half} ${mallName ?? ''}`, answer => readShelves(answer, mallName)),
  );
  const lastShelves = useStored(kept.stored);
  const newShelves = useEarlyReply(async signal => {
    const answer = await (isMinimart ? askCategories(signal) : askMallPage(mallName, signal));
    const read = readShelves(answer, mallName);
    if (read) kept.keep(answer);
    return read;
  });
  const shelves = { ...newShelves, data: newShelves.data ?? lastShelves };
  const stores = useEarlyReply(async signal => (hasStores && isLoggedIn ? readStores(await askStores(signal)) : []));

  useNews(goodsChanged, () => {
    if (isMinimart) products.reload();
  });

  /** The answer goes into the store, where every basket reads it. */
  const cart = useEarlyReply(async signal => {
    if (isLoggedIn) await readCart(signal);
    return true;
  });

  useNothingNear(products.data, zipCode);
  useEffect(() => {
    if (isMinimart) reportEvent('open_zazeziru');
  }, [isMinimart]);

  const replies = [products, topRated, newShelves, stores, cart];
  return {
    products,
    topRated,
    shelves,
    stores,
    /** Asks again for the answers that failed. */
    retry: () => {
      for (const { hasFailed, reload } of replies) if (hasFailed) reload();
    },
    isRefreshing: replies.some(({ data, isLoading }) => data !== undefined && isLoading),
    refresh: () => {
      for (const { reload } of replies) reload();
    },
  };
}

export type Market = ReturnType<typeof useMarket>;
