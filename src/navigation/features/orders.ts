/*
 * Covers the path from basket to payment and on to past orders, with the address pages in between.
 * The rows import their page when `screen` is called, and most param types come from the page
 * modules through type-only imports. Two rows are written once and used under two names each, so
 * the shop and the mall share the address form and the payment page. The confirmation and history
 * pages instead have separate exports for the mall.
 */
import type { Half } from '@/components/organism/market/halves';
import type { AddressFormParams } from '@/components/pages/addresses/AddressForm';
import type { AddressBookParams } from '@/components/pages/addresses/ShippingAddress';
import type { CartParams } from '@/components/pages/checkout/Cart';
import type { ConfirmationParams } from '@/components/pages/checkout/Confirmation';
import type { InstalmentParams } from '@/components/pages/checkout/InstallmentPlan';
import type { PaymentParams } from '@/components/pages/checkout/PaymentMethod';
import type { DemoParams } from '@/components/pages/checkout/VendaroProductInfo';
import type { OrderPageParams } from '@/components/pages/orders/MallPurchaseHistryItem';
import type { ItemPageParams } from '@/components/pages/orders/PurchaseHistoryDetails';
import type { ReviewParams } from '@/components/pages/orders/Review';
import type { Feature, Screen } from '../page.ts';

/**
 * One row for both `AddAddress` and `AddAddressForMall`, so a change here changes both routes. The
 * object is declared outside the `satisfies` check, where `'titleText'` would widen to `string`;
 * `as const` keeps it a literal type.
 */
const addressForm = {
  title: { param: 'titleText' },
  screen: async (): Screen<AddressFormParams> => (await import('@/components/pages/addresses/AddressForm')).AddressForm,
} as const;

/**
 * Serves `PaymentMethod` and `PaymentMethodForMall`. A setting meant for one of them needs a row
 * of its own, because both keys hold this same object.
 */
const payment = {
  header: 'none',
  screen: async (): Screen<PaymentParams> => (await import('@/components/pages/checkout/PaymentMethod')).PaymentMethod,
} as const;

export const orderRoutes = {
  MyBasket: {
    title: 'My Basket',
    screen: async (): Screen<{ from: Half }> => (await import('@/components/pages/basket/MyBasket')).MyBasket,
  },
  ProductConfirmation: {
    title: 'Confirmation',
    // Has the same params and module as `MallProductConfirmation` but picks another export, so the
    // route name decides which of the two confirmation pages opens.
    screen: async (): Screen<ConfirmationParams> =>
      (await import('@/components/pages/checkout/Confirmation')).ProductConfirmation,
  },
  PaymentMethod: payment,
  InstallmentPlan: {
    header: 'none',
    screen: async (): Screen<InstalmentParams> =>
      (await import('@/components/pages/checkout/InstallmentPlan')).InstallmentPlan,
  },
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
    screen: async (): Screen<ItemPageParams> =>
      (await import('@/components/pages/orders/PurchaseHistoryDetails')).PurchaseHistoryDetails,
  },
  VendaroProductInfo: {
    title: { param: 'titleText' },
    // The header reads `titleText` here, as on the address form, whereas `PurchaseHistoryDetails`
    // and `MallPurchaseHistryItem` read `title`; callers have to use the matching key.
    screen: async (): Screen<DemoParams> =>
      (await import('@/components/pages/checkout/VendaroProductInfo')).VendaroProductInfo,
  },
  Cart: {
    title: 'Cart',
    screen: async (): Screen<CartParams> => (await import('@/components/pages/checkout/Cart')).Cart,
  },
  MallProductConfirmation: {
    title: 'Confirmation',
    screen: async (): Screen<ConfirmationParams> =>
      (await import('@/components/pages/checkout/Confirmation')).MallProductConfirmation,
  },
  MallPurchaseHistory: {
    title: { key: 'purchaseHistory' },
    oneFor: 'from',
    // `oneFor` names the `from` param, so the two must keep the same name. `PurchaseHistory` also
    // takes a `from` but sets no `oneFor`.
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
    // `item` is an open record whose fields are `unknown`, so the page must check a value's type
    // before using it.
    screen: async (): Screen<{ item: Record<string, unknown> }> =>
      (await import('@/components/pages/orders/OrderTracking')).OrderTracking,
  },
  PaymentMethodForMall: payment,
} satisfies Feature;
