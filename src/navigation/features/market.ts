import type { Feature } from '../page.ts';

export const market = {
  PoductScreen: { header: 'none' },
  ProductSearch: { title: 'Product Search' },
  ScanProduct: { title: 'Scan Product' },
  Toolbar: {},
  MiniMartScreen: {},
  ProductsByCategory: {},
  FavouritesScreen: {},
  NewMiniMartScreen: {},
  MarketPlace: { place: 'tab' },
  VendaroMallHome: { place: 'tab' },
  Services: { place: 'tab' },
} satisfies Feature;
