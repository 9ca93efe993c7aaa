import { ownShopOf } from '@/api/shopToken';
import type { Category, CategoryPart } from '@/components/organism/market/catalogue';
import { askForAccount } from '@/components/organism/session/requireAccount';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { type RootState, store } from '@/store/store';
import { textOf } from '@/translations/useText';
import type { MarketHomeSpec } from './marketHomes';

const hasShop = ({ userData }: RootState) => userData.shopToken !== '';

/** The conditions of some links, and what the user is told if they aren't met. */
const needs = {
  account: { isMet: ({ auth }: RootState) => auth.isLoggedIn, otherwise: askForAccount },
  shop: { isMet: hasShop, otherwise: () => alert('Note', 'You are not merchant') },
  ownShop: { isMet: hasShop, otherwise: () => alert('You are not merchant') },
  noMallShop: {
    isMet: (state: RootState) => ownShopOf(state)?.shopFor !== 'mall',
    otherwise: () => alert('Error', textOf('MarketPlaceHome', 'cannotSellOnMinimart')),
  },
};

/** A link from a home to another page, whatever it looks like there. */
export type WayOut = {
  needs?: readonly (keyof typeof needs)[];
  open: () => void;
  /** The event for the analytics, with its category. */
  event?: string;
  category?: string;
};

export function takeWay({ needs: asked = [], open, event, category }: WayOut) {
  const state = store.getState();
  const lacking = asked.find(need => !needs[need].isMet(state));
  if (lacking) return needs[lacking].otherwise();
  open();
  if (event) reportEvent(event, category === undefined ? undefined : { category });
}

export function buyingEntries({ half: from, mallName, orders }: MarketHomeSpec) {
  /** Only the minimart reports these events. */
  const report = (event: string) => (from === 'minimart' ? `open_zazeziru_${event}` : undefined);
  const openList = (list: { name: string; subCategory?: string; desc?: 'products' | 'topRated' }) => () =>
    openPage('ProductsByCategory', { from, mallName, ...list });

  const fixed = {
    place: { open: () => openPage('SetLocationScreen'), event: 'open_zazeziru_set_location' },
    search: { open: () => openPage('ProductSearch', { from, mallName }), event: report('search') },
    favourites: {
      needs: ['account'],
      open: () => openPage('FavouritesScreen', { from }),
      event: report('favourites'),
    },
    orders: { needs: ['account'], open: () => openPage(orders, { from }), event: report('orders') },
  } satisfies Record<string, WayOut>;

  /** The service can send a category with the same name as one of the buttons. */
  const byName: Record<string, WayOut | undefined> = { Favourites: fixed.favourites, Orders: fixed.orders };
  const named = (name: string) => (Object.hasOwn(byName, name) ? byName[name] : undefined);

  return {
    ...fixed,
    more: (desc?: 'products' | 'topRated'): WayOut => ({ open: openList({ name: '', desc }) }),
    category: ({ name }: CategoryPart): WayOut =>
      named(name) ?? { open: openList({ name }), event: report('buy_category'), category: name },
    part: ({ name, categoryName, type }: CategoryPart): WayOut =>
      type === 'express'
        ? { open: () => alert('coming soon') }
        : {
            open: openList({ name: categoryName, subCategory: name }),
            event: report('buy_category'),
            category: name,
          },
    partOfStore: ({ name, categoryName }: CategoryPart): WayOut =>
      named(name) ?? { open: openList({ name: categoryName }) },
  };
}

export type BuyingEntries = ReturnType<typeof buyingEntries>;

/** The categories are passed on to the selling pages, for their choices. */
export function sellingEntries(categories: readonly CategoryPart[]) {
  const openMyListing = () => openPage('MyListing', { screen: 'Selling', params: { categories } });
  const sell = (item?: Category): WayOut => ({
    needs: ['account', 'noMallShop'],
    open: () => openPage('ListingDetails', { item, categories }),
  });
  return {
    listing: { needs: ['shop'], open: openMyListing },
    /** On a home with buying and selling, guests are asked to sign in first. */
    ownListing: { needs: ['account', 'ownShop'], open: openMyListing },
    received: { needs: ['account'], open: () => openPage('OrderRecieved') },
    sell,
    /** Only sales of shops are reported. */
    sellIn: (category: Category): WayOut => ({
      ...sell(category),
      event: hasShop(store.getState()) ? 'open_zazeziru_sell' : undefined,
      category: category.name,
    }),
  } satisfies Record<string, WayOut | ((category: Category) => WayOut)>;
}
