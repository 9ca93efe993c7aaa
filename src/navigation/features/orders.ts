import type { Half } from '@/components/organism/market/halves';
import type { AddressFormParams } from '@/components/pages/addresses/AddressForm';
import type { AddressBookParams } from '@/components/pages/addresses/ShippingAddress';
import type { OrderPageParams } from '@/components/pages/orders/MallPurchaseHistryItem';
import type { LinePageParams } from '@/components/pages/orders/PurchaseHistoryDetails';
import type { ReviewParams } from '@/components/pages/orders/Review';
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
  PurchaseHistory: {
    title: { key: 'purchaseHistory' },
    screen: async (): Screen<{ from: string }> =>
      (await import('@/components/pages/orders/PurchaseHistory')).PurchaseHistory,
  },
  Review: {
    title: { key: 'review' },
    screen: async (): Screen<ReviewParams> => (await import('@/components/pages/orders/Review')).Review,
  },
  PurchaseHistoryDetails: {
    title: { param: 'title' },
    screen: async (): Screen<LinePageParams> =>
      (await import('@/components/pages/orders/PurchaseHistoryDetails')).PurchaseHistoryDetails,
  },
  VendaroProductInfo: { title: { param: 'titleText' } },
  Cart: { title: 'Cart' },
  MallProductConfirmation: { title: 'Confirmation' },
  MallPurchaseHistory: {
    title: { key: 'purchaseHistory' },
    oneFor: 'from',
    screen: async (): Screen<{ from: string }> =>
      (await import('@/components/pages/orders/MallPurchaseHistory')).MallPurchaseHistory,
  },
  MallPurchaseHistryItem: {
    title: { param: 'title' },
    screen: async (): Screen<OrderPageParams> =>
      (await import('@/components/pages/orders/MallPurchaseHistryItem')).MallPurchaseHistryItem,
  },
  OrderTracking: {
    title: 'Shipping Details',
    screen: async (): Screen<{ item: Record<string, unknown> }> =>
      (await import('@/components/pages/orders/OrderTracking')).OrderTracking,
  },
  PaymentMethodForMall: { header: 'none' },
} satisfies Feature;
