/*
 * Gathers the pages for listing goods and for becoming a seller, each imported when its `screen`
 * is called. `MyListing` comes from `../tabs`, and `Selling`, `Expired` and `Sold` are tab rows
 * that share one object and one page. The registration pages take an optional `fromHamburger` that
 * tells where the new seller came from. Several rows replace the left header button with an icon,
 * some with a label beside it.
 */
import type { ListingFormParams } from '@/components/pages/selling/ListingDetails';
import type { ListingsParams } from '@/components/pages/selling/Listings';
import type { BasicSellerParams } from '@/components/pages/shops/BasicSellerAccount';
import type { SellerOptionsParams } from '@/components/pages/shops/SellerOptions';
import type { Photo } from '@/platform/photos';
import type { Feature, Screen } from '../page.ts';

/**
 * Used under three route names, so this row can't tell the page which list to show; that has to
 * come from the params or the route itself. `as const` keeps `'tab'` from widening to `string`.
 */
const listings = {
  place: 'tab',
  screen: async (): Screen<ListingsParams> => (await import('@/components/pages/selling/Listings')).Listings,
} as const;

/** The page from which a new seller came. */
type From = { fromHamburger?: string } | undefined;

export const sellingRoutes = {
  ProSellerRegistration: {
    title: { key: 'proSeller', when: { param: 'fromHamburger', is: 'SellerOptions', key: 'updateToMall' } },
    // The title depends on `fromHamburger`: "SellerOptions" gives the text under `updateToMall`,
    // while another value, or no params, gives the one under `proSeller`.
    screen: async (): Screen<From> =>
      (await import('@/components/pages/shops/ProSellerRegistration')).ProSellerRegistration,
  },
  ProSellerStatus: {
    screen: async (): Screen => (await import('@/components/pages/shops/ProSellerStatus')).ProSellerStatus,
  },
  MyListing: {
    title: 'My Listing',
    titleStyle: { fontSize: 20, fontWeight: '400' },
    // The params are nested: `screen` names the tab and `params` is what that tab receives. The
    // literal type allows just 'Selling', so `Expired` and `Sold` can't be asked for this way.
    screen: async (): Screen<{ screen: 'Selling'; params: ListingsParams } | undefined> =>
      (await import('../tabs/MyListing')).MyListing,
  },
  Selling: listings,
  Expired: listings,
  Sold: listings,
  OrderRecieved: {
    title: { key: 'orderRecieved' },
    screen: async (): Screen => (await import('@/components/pages/selling/OrderRecieved')).OrderRecieved,
  },
  RelistItem: {
    title: '',
    left: { icon: 'close', label: 'Relist Item' },
    // `item` is `unknown`, so the compiler accepts whatever a caller passes, and the page must
    // narrow it before use.
    screen: async (): Screen<{ item: unknown }> => (await import('@/components/pages/selling/RelistItem')).RelistItem,
  },
  MakeOffer: {
    title: 'Make Offer',
    screen: async (): Screen<{ item: unknown }> => (await import('@/components/pages/selling/MakeOffer')).MakeOffer,
  },
  ListingDetails: {
    title: '',
    left: { icon: 'close', label: 'Listing Details' },
    screen: async (): Screen<ListingFormParams> =>
      (await import('@/components/pages/selling/ListingDetails')).ListingDetails,
  },
  TakePhoto: {
    title: '',
    left: { icon: 'arrow-left', label: 'Take Photo' },
    right: 'market',
    // The photo goes back through `addMedia`, a function that the opening page supplies. It is
    // required, so the page can't be opened by its name alone.
    screen: async (): Screen<{ addMedia: (photo: Photo) => void }> =>
      (await import('@/components/pages/selling/TakePhoto')).TakePhoto,
  },
  MerchantRegistrationSuccess: {
    title: 'Merchant Registration',
    screen: async (): Screen<From> =>
      (await import('@/components/pages/shops/MerchantRegistrationSuccess')).MerchantRegistrationSuccess,
  },
  MerchantRegistration: {
    title: 'Merchant Registration',
    screen: async (): Screen<From> =>
      (await import('@/components/pages/shops/MerchantRegistration')).MerchantRegistration,
  },
  SellerOptions: {
    title: { key: 'sellerOptions' },
    left: { icon: 'close' },
    screen: async (): Screen<SellerOptionsParams | undefined> =>
      (await import('@/components/pages/shops/SellerOptions')).SellerOptions,
  },
  BasicSellerAccount: {
    title: { param: 'title' },
    left: { icon: 'arrow-left' },
    screen: async (): Screen<BasicSellerParams> =>
      (await import('@/components/pages/shops/BasicSellerAccount')).BasicSellerAccount,
  },
} satisfies Feature;
