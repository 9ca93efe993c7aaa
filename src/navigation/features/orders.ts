import type { Feature } from '../page.ts';

export const orders = {
  MyBasket: { title: 'My Basket' },
  ProductConfirmation: { title: 'Confirmation' },
  PaymentMethod: { header: 'none' },
  InstallmentPlan: { header: 'none' },
  ShippingAddress: { title: 'Address' },
  AddAddress: { title: { param: 'titleText' } },
  AddAddressForMall: { title: { param: 'titleText' } },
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
