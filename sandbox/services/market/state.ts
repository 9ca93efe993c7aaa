import { idFrom, newId } from '../../ids.ts';
import type { People, User } from '../../people.ts';
import { firstFavourites, firstProducts } from './firstProducts.ts';
import { isSoldOut, left, type Piece, type Product, pieceOf, reviewsOf } from './products.ts';

export type CartItem = {
  _id: string;
  productId: string;
  variantId?: string;
  quantity: number;
  /** The buyer's own price for one piece. Such an item waits to be offered, and can't be checked out. */
  offer?: number;
};

/** The goods that an order or a cart takes from the stock. */
export type Wanted = Pick<CartItem, 'productId' | 'variantId' | 'quantity'>;

/** All goods, with each user's cart and favourites. */
export class Market {
  #users: People;
  #products: Map<string, Product>;
  #carts = new Map<string, CartItem[]>();
  /** Product ids by user name, the newest last. */
  #favourites: Map<string, Set<string>>;

  /** Photos and films of listings, by file name. */
  #files = new Map<string, Uint8Array>();

  constructor(users: People) {
    this.#users = users;
    const products = firstProducts(users.all());
    this.#products = new Map(products.map(product => [product._id, product]));
    this.#favourites = firstFavourites(users.all(), products);
  }

  /** All products, the newest first. */
  all = (): Product[] => [...this.#products.values()].sort((a, b) => Number(b.listedAt) - Number(a.listedAt));

  productById = (id: string): Product | undefined => this.#products.get(id);

  add = (product: Product) => this.#products.set(product._id, product);

  /** Stores an upload, and returns its new name. */
  keepFile(bytes: Uint8Array, ending: 'jpg' | 'mp4'): string {
    const name = `${newId()}.${ending}`;
    this.#files.set(name, bytes);
    return name;
  }

  fileOf = (name: string): Uint8Array | undefined => this.#files.get(name);

  /** The shop's record for buyers. */
  shopOf({ seller }: Product) {
    const owner = this.#users.byName(seller);
    const { name = '', shop_account_type = 'basic' } = owner?.shop ?? {};
    const { phone = '' } = owner ?? {};
    return { _id: shopIdOf(seller), name, business_name: name, username: seller, phone, shop_account_type };
  }

  /** The product's record for the apps; `viewer` is the signed-in user who asks. */
  recordOf(product: Product, viewer?: User) {
    const { seller, mallName, words, listedAt, earlier, reviews, expiryDate, ...record } = product;
    return {
      ...record,
      ...(expiryDate && { expiryDate: expiryDate.toISOString() }),
      isSoldOut: isSoldOut(product),
      variants: product.variants.map(variant => ({ ...variant, status: true, isSoldOut: left(variant) < 1 })),
      createdAt: listedAt.toISOString(),
      ...reviewsOf(product),
      shopId: shopIdOf(seller),
      shop: this.shopOf(product),
      addedToFavorites: viewer !== undefined && this.favouritesOf(viewer).has(product._id),
    };
  }

  /** The goods that aren't in stock in the wanted number. */
  missingOf(wanted: readonly Wanted[]): Wanted[] {
    const sums = new Map<Piece, number>();
    return wanted.filter(({ productId, variantId, quantity }) => {
      const product = this.productById(productId);
      const piece = product && !product.isRemoved && pieceOf(product, variantId);
      if (!piece) return true;
      const sum = (sums.get(piece) ?? 0) + quantity;
      sums.set(piece, sum);
      return sum > left(piece);
    });
  }

  /** Takes goods from the stock, all or none; returns those that are missing. */
  takeFromStock(wanted: readonly Wanted[]): Wanted[] {
    const missing = this.missingOf(wanted);
    if (!missing.length) this.#addToStock(wanted, -1);
    return missing;
  }

  /** Returns the goods of a cancelled order to the stock. */
  putBack = (goods: readonly Wanted[]) => this.#addToStock(goods, 1);

  #addToStock(goods: readonly Wanted[], times: 1 | -1) {
    for (const { productId, variantId, quantity } of goods) {
      const product = this.productById(productId);
      const piece = product && pieceOf(product, variantId);
      if (piece) piece.quantity += times * quantity;
    }
  }

  /** A second review by the same user replaces the first. */
  review(productId: string, { username }: User, stars: number) {
    this.productById(productId)?.reviews.set(username, stars);
  }

  favouritesOf({ username }: User): Set<string> {
    const known = this.#favourites.get(username) ?? new Set();
    this.#favourites.set(username, known);
    return known;
  }

  /** Every item in the user's cart, of both halves. */
  cartOf = ({ username }: User): readonly CartItem[] => this.#carts.get(username) ?? [];

  cartIdOf = ({ username }: User): string => idFrom('cart', username);

  /** Adds goods to the cart: to the item that has them already, or as a new one. */
  addToCart(user: User, { quantity, ...goods }: Omit<CartItem, '_id'>) {
    const item = this.itemWith(user, goods);
    if (item) {
      item.quantity += quantity;
      return;
    }
    const cart = [...this.cartOf(user)];
    // Offers come last: after an offer, the app takes the last item of the product for it.
    const end = goods.offer === undefined ? cart.findIndex(({ offer }) => offer !== undefined) : -1;
    cart.splice(end < 0 ? cart.length : end, 0, { _id: newId(), ...goods, quantity });
    this.#carts.set(user.username, cart);
  }

  itemWith = (user: User, goods: Pick<CartItem, 'productId' | 'variantId' | 'offer'>): CartItem | undefined =>
    this.cartOf(user).find(
      item => item.productId === goods.productId && item.variantId === goods.variantId && item.offer === goods.offer,
    );

  /** Takes items out of the user's cart, by their ids. */
  removeItems(user: User, ids: readonly string[]) {
    this.#carts.set(
      user.username,
      this.cartOf(user).filter(({ _id }) => !ids.includes(_id)),
    );
  }

  /** An item's record at today's price; undefined when its product was removed. */
  itemRecordOf(item: CartItem, viewer: User) {
    const product = this.productById(item.productId);
    if (!product) return undefined;
    const { offer, ...rest } = item;
    const price = offer ?? (pieceOf(product, item.variantId) ?? product).original_price;
    const record = this.recordOf(product, viewer);
    return { ...rest, price, shopId: record.shopId, product: record, shop: record.shop };
  }

  /** The cart's record; undefined if the user has never put anything in. */
  cartRecordOf(user: User) {
    if (!this.#carts.has(user.username)) return undefined;
    const items = this.cartOf(user).flatMap(item => this.itemRecordOf(item, user) ?? []);
    return {
      _id: this.cartIdOf(user),
      mallItems: items.filter(({ product }) => product.productsFrom === 'mall'),
      minimartItems: items.filter(({ product }) => product.productsFrom === 'minimart'),
    };
  }
}

const shopIdOf = (username: string) => `shop-${username}`;
