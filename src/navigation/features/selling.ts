import type { Feature } from '../page.ts';

export const selling = {
  ProSellerRegistration: {
    title: { key: 'proSeller', when: { param: 'fromHamburger', is: 'SellerOptions', key: 'updateToMall' } },
  },
  ProSellerStatus: {},
  MyListing: { title: 'My Listing', titleStyle: { fontSize: 20, fontWeight: '400' } },
  OrderRecieved: { title: { key: 'orderRecieved' } },
  RelistItem: { title: '', left: { icon: 'close', label: 'Relist Item' } },
  MakeOffer: {},
  ListingDetails: { title: '', left: { icon: 'close', label: 'Listing Details' } },
  TakePhoto: { title: '', left: { icon: 'arrow-left', label: 'Take Photo' }, right: 'market' },
  MerchantRegistrationSuccess: {},
  MerchantRegistration: { title: 'Merchant Registration' },
  SellerOptions: { title: { key: 'sellerOptions' }, left: { icon: 'close' } },
  BasicSellerAccount: { left: { icon: 'arrow-left' } },
} satisfies Feature;
