import type { IconName } from '../Icon';

/** The market has two halves, with a basket and a checkout each. Both baskets together are the cart. */
export const halves = {
  mall: {
    /** The field of the cart that has this half's items. */
    items: 'mallItems',
    basket: { empty: 'storefront-outline', filled: 'cart' },
    /** Texts of `MarketPlaceHome`. */
    add: 'addToCart',
    added: 'alertText1',
    checkout: 'MallProductConfirmation',
    payment: 'PaymentMethodForMall',
    /** How its orders are paid from the wallet. */
    order: 'mallOrder',
    /** The page for other ways to pay. */
    payPage: '/v2/order/placeOrder',
  },
  minimart: {
    items: 'minimartItems',
    basket: { empty: 'basket-outline', filled: 'basket' },
    add: 'addToBasket',
    added: 'alertText',
    checkout: 'ProductConfirmation',
    payment: 'PaymentMethod',
    order: 'minimartOrder',
    payPage: '/v3/order/placeOrder',
  },
} as const satisfies Record<string, { basket: Record<'empty' | 'filled', IconName> } & Record<string, unknown>>;

export type Half = keyof typeof halves;

export const isHalf = (value: unknown): value is Half => value === 'mall' || value === 'minimart';

/** The number on a basket; nothing on an empty one. */
export const countText = (count: number, most: 9 | 99) => (count > most ? `${most}+` : count > 0 ? String(count) : '');
