/*
 * Ties the shop and product-search route names to their header settings and to `screen` functions
 * that import the page on demand. Three rows are marked `place: 'tab'`; of these, `MarketPlace`
 * takes its screen from `../tabs` and not from the pages folder. `MiniMartScreen`,
 * `NewMiniMartScreen` and `VendaroMallHome` are exports of one module, so the first of them to
 * open loads the code of all three.
 */
import type { Half } from '@/components/organism/market/halves';
import type { ProductParams } from '@/components/pages/product/PoductScreen';
import type { SearchPlace } from '@/components/pages/productSearch/ProductSearch';
import type { ProductsAskedFor } from '@/components/pages/productSearch/ProductsByCategory';
import type { ScannedPhoto } from '@/components/pages/productSearch/ScanProduct';
import type { ToolbarParams } from '@/components/pages/productSearch/Toolbar';
import { type Feature, type Screen, slimTitle } from '../page.ts';

export const marketRoutes = {
  PoductScreen: {
    header: 'none',
    oneFor: 'item',
    // The `item` in `oneFor` is the name of a param, as `rid` is for `ChatPage`, so renaming the
    // param means changing it here too.
    screen: async (): Screen<ProductParams> => (await import('@/components/pages/product/PoductScreen')).PoductScreen,
  },
  ProductSearch: {
    title: 'Product Search',
    titleStyle: slimTitle,
    screen: async (): Screen<SearchPlace> =>
      (await import('@/components/pages/productSearch/ProductSearch')).ProductSearch,
  },
  ScanProduct: {
    title: 'Scan Product',
    screen: async (): Screen<ScannedPhoto> =>
      (await import('@/components/pages/productSearch/ScanProduct')).ScanProduct,
  },
  Toolbar: {
    screen: async (): Screen<ToolbarParams | undefined> =>
      (await import('@/components/pages/productSearch/Toolbar')).Toolbar,
  },
  MiniMartScreen: { screen: async (): Screen => (await import('@/components/pages/market/pages')).MiniMartScreen },
  ProductsByCategory: {
    screen: async (): Screen<ProductsAskedFor> =>
      (await import('@/components/pages/productSearch/ProductsByCategory')).ProductsByCategory,
  },
  FavouritesScreen: {
    // `from` has the type `Half`, which `MyBasket` in the order routes also takes, so a change to
    // `Half` reaches both pages.
    screen: async (): Screen<{ from: Half }> =>
      (await import('@/components/pages/favourites/FavouritesScreen')).FavouritesScreen,
  },
  NewMiniMartScreen: {
    screen: async (): Screen => (await import('@/components/pages/market/pages')).NewMiniMartScreen,
  },
  MarketPlace: {
    place: 'tab',
    isNear: true,
    screen: async (): Screen => (await import('../tabs/MarketTabs')).MarketTabs,
  },
  VendaroMallHome: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/market/pages')).VendaroMallHome,
  },
  Services: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/market/Services')).Services,
  },
} satisfies Feature;
