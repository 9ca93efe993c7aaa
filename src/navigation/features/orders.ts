import type { Half } from '@/components/organism/market/halves';
import type { AddressFormParams } from '@/components/pages/addresses/AddressForm';
import type { AddressBookParams } from '@/components/pages/addresses/ShippingAddress';
import type { Feature, Screen } from '../page.ts';

const addressForm = {
  title: { param: 'titleText' },
  screen: async (): Screen<AddressFormParams> => (await import('@/components/pages/addresses/AddressForm')).AddressForm,
} as const;

export const orders = {
  MyBasket: {
    title: 'My Basket',
    screen: async (): Screen<{ from: Half }> => (await import('@/components/pages/basket/MyBasket')).MyBasket,
  },
  ProductConfirmation: { title: 'Confirmation' },
  PaymentMethod: { header: 'none' },
  InstallmentPlan: { header: 'none' },
  ShippingAddress: {
    title: 'Address',
    screen: async (): Screen<AddressBookParams> =>
      (await import('@/components/pages/addresses/ShippingAddress')).ShippingAddress,
  },
  AddAddress: addressForm,
  AddAddressForMall: addressForm,
  PurchaseHistory: { title: { key: 'purchaseHistory' } },
  Review: {},
  PurchaseHistoryDetails: { title: { param: 'title' } },
  VendaroProductInfo: { title: { param: 'titleText' } },
  Cart: { title: 'Cart' },
  MallProductConfirmation: { title: 'Confirmation' },
  MallPurchaseHistory: { title: { key: 'purchaseHistory' } },
  MallPurchaseHistryItem: { title: { param: 'title' } },
  OrderTracking: { title: 'Shipping Details' },
  PaymentMethodForMall: { header: 'none' },
} satisfies Feature;
