import { createHash } from 'node:crypto';
import { firstShops } from '../../firstShops.ts';
import { idFrom } from '../../ids.ts';
import type { User } from '../../people.ts';
import { spots } from '../places.ts';
import { type ExactGoods, exactGoods, favouritesOfSiti } from './exactGoods.ts';
import { categories, colours, type Kind, kinds } from './kinds.ts';
import type { Half, PickUp, Product, Variant } from './products.ts';

/** Always the same number below `sides` for the same words, so that the market is the same after each start. */
const dice = (sides: number, ...words: (string | number)[]): number =>
  createHash('sha256').update(words.join('/')).digest().readUInt32BE() % sides;

const pick = <Item>(items: readonly Item[], fallback: Item, ...words: (string | number)[]): Item =>
  items[dice(items.length || 1, ...words)] ?? fallback;

/** As people here price things. */
const rounded = (price: number): number => {
  const step = price < 50_000 ? 500 : price < 200_000 ? 1000 : price < 1_000_000 ? 5000 : 50_000;
  return Math.max(step, Math.round(price / step) * step);
};

export const pictureOf = (thing: string, colour: string, accent: string, view: number): string =>
  `goods/${thing}-${colour}-${accent}-${view}.jpg`;

/** What the price was from which a discount leads to this one. */
const beforeDiscount = (price: number, percent: number): number =>
  percent ? Math.round(price / (1 - percent / 100) / 100) * 100 : price;

const priced = (price: number, discount_price: number) => ({
  original_price: price,
  base_price: beforeDiscount(price, discount_price),
  discount_price,
});

export function pickUpOf({ profile, phone }: User, district: string): PickUp {
  const [place = district, city = '', region = '', postal = ''] = spots.find(([name]) => name === district) ?? [];
  const street = pick(['Melati', 'Kenanga', 'Pahlawan', 'Cempaka', 'Sudirman', 'Anggrek'], '', phone);
  return {
    _id: idFrom('pick-up', phone),
    fullName: profile.name,
    phone,
    address1: `Jl. ${street} No. ${dice(90, phone) + 1}`,
    address2: `Kec. ${place}`,
    city,
    region,
    postal,
  };
}

/** What nobody sells second-hand. */
const fresh = ['Makanan', 'Minuman', 'Sembako', 'Tanaman'];

type Draft = { kind: Kind; sort: string; title: string; half: Half; owner: User; more?: ExactGoods['more'] };

/** Variants by size, by colour, by both or by neither; the minimart mostly sells things as they are. */
function variantsOf({ kind, title, half }: Draft, price: number, percent: number): Variant[] {
  const all = half === 'mall' ? 3 : dice(4, title, 'form');
  const sizes = all > 0 ? Object.entries(kind.sizes ?? {}) : [];
  const tones = all > 1 ? (kind.colours ?? []) : [];
  // Without either there is one variant or none, which means the same.
  if (!sizes.length && !tones.length && dice(2, title, 'plain')) return [];
  const soldOut = dice(14, title, 'first gone') === 0;
  return (sizes.length ? sizes : [['', 1] as const]).flatMap(([size, factor]) =>
    (tones.length ? tones : ['']).map((tone, n) => ({
      _id: idFrom('variant', half, title, size, tone),
      size,
      color: tone.toLowerCase(),
      ...priced(rounded(price * factor), percent),
      minimum_purchase: dice(15, title, 'least') ? 1 : 3,
      quantity: soldOut && n === 0 && size === (sizes[0]?.[0] ?? '') ? 0 : 4 + dice(60, title, size, tone),
      isSoldOut: false,
    })),
  );
}

function productOf(draft: Draft, place: number): Product {
  const { kind, sort, title, half, owner, more } = draft;
  const shop = firstShops.get(owner.profile.name);
  const [least, most] = kind.price;
  const price = more?.price ?? rounded((least + dice(1000, title, 'price') * (most - least) * 0.001) * 1000);
  const percent = more ? 0 : pick([0, 0, 0, 0, 10, 15, 25, 40], 0, title, 'off');
  const variants = more?.plain ? [] : variantsOf(draft, price, percent);
  const [length, width, height] = kind.box;
  const colour = kind.sorts[sort] ?? colours.Krem;
  const accent = Object.values(colours)[dice(Object.keys(colours).length, title, 'accent')] ?? colours.Krem;
  const tones = [...new Set(variants.map(variant => variant.color))].flatMap(
    tone => Object.entries(colours).find(([name]) => name.toLowerCase() === tone)?.[1] ?? [],
  );
  const views = 2 + dice(3, title, 'views');
  const byCash =
    half === 'minimart' ? pick([['ncs', 'cod'], ['ncs'], ['cod', 'ncs'], ['cod']], [], title, 'by') : ['ncs'];
  return {
    _id: idFrom('product', half, title),
    title,
    subtitle: `${kind.sub}, ${shop?.name ?? ''}`,
    description: `${kind.about}\n\nDikirim dari ${shop?.place ?? ''} pada hari yang sama untuk pesanan sebelum pukul 14.00.`,
    category: kind.category,
    subCategory: kind.sub,
    ...(half === 'minimart' &&
      !fresh.includes(kind.category) && {
        condition: pick(['Baru', 'Seperti baru', 'Bekas, baik'], '', title, 'condition'),
      }),
    images: tones.length
      ? tones.map((tone, n) => pictureOf(kind.thing, tone, accent, n + 1))
      : Array.from({ length: views }, (_, n) => pictureOf(kind.thing, colour, accent, n + 1)),
    videos: dice(12, title, 'film') ? [] : [`${kind.thing}.mp4`],
    ...priced(price, percent),
    quantity: more?.quantity ?? 3 + dice(60, title, 'stock'),
    isSoldOut: !more && dice(18, title, 'gone') === 0,
    isRemoved: false,
    weight: kind.kilos,
    length,
    width,
    height,
    size: '',
    productsFrom: half,
    shipping: more?.shipping ?? byCash,
    pickUpAddress: !more && dice(20, title, 'no address') === 0 ? [] : [pickUpOf(owner, shop?.place ?? '')],
    makeOffer: more?.makeOffer ?? (half === 'minimart' && dice(3, title, 'offer') === 0),
    sellToMerchant: !more && dice(30, title, 'merchants') === 0,
    variants,
    seller: owner.username,
    mallName: shop?.mallName ?? '',
    words: [...Object.values(kind.labels), kind.sub].join(' '),
    // Sooner or later everything was new; the order mixes all kinds.
    listedAt: new Date(Date.now() - (more ? place : 120 + dice(100_000, title, 'listed')) * 60_000),
    earlier: {
      stars: 3.2 + dice(18, title, 'stars') / 10,
      count: dice(5, title, 'known') ? dice(1 + dice(400, title), title, 'reviews') : 0,
    },
    reviews: new Map(),
  };
}

/** Some 600 products, from crossing kinds, sorts, makes and shops. */
export function firstProducts(users: readonly User[]): Product[] {
  const sellers = users.flatMap(owner => {
    const shop = firstShops.get(owner.profile.name);
    return shop ? [{ owner, ...shop }] : [];
  });
  const sellerOf = (half: Half, category: string, title: string) => {
    const those = sellers.filter(({ shopFor, sells }) => shopFor === half && sells.includes(category));
    return those[dice(those.length || 1, title, 'seller')]?.owner;
  };
  const exact = exactGoods.flatMap(({ kind: name, sort, title, half, seller, more }): Draft[] => {
    const kind = kinds.find(each => each.name === name);
    const owner = users.find(({ profile }) => profile.name === seller);
    if (!kind || !owner) throw new Error(`Nobody can sell ${title}`);
    return [{ kind, sort, title, half, owner, more }];
  });
  const crossed = kinds.flatMap((kind, row) =>
    Object.keys(kind.sorts).flatMap((sort, column) =>
      (['mall', 'minimart'] as const).flatMap((half): Draft[] => {
        const { makes, qualities } = categories[kind.category];
        const further = (half === 'mall' ? makes : qualities).split(', ');
        const title = `${kind.name} ${sort} ${further[(row + column) % further.length]}`;
        const owner = sellerOf(half, kind.category, title);
        return owner ? [{ kind, sort, title, half, owner }] : [];
      }),
    ),
  );
  return [...exact, ...crossed].map(productOf);
}

/** What people have marked before; the newest last. */
export function firstFavourites(users: readonly User[], products: readonly Product[]): Map<string, Set<string>> {
  const siti = users.find(({ profile }) => profile.name === 'Siti Aminah');
  const those = (half: Half, count: number) =>
    products
      .filter(({ productsFrom, seller, mallName }) => productsFrom === half && seller !== siti?.username && !mallName)
      .sort((a, b) => dice(1e6, a.title, 'liked') - dice(1e6, b.title, 'liked'))
      .slice(0, count)
      .map(({ _id }) => _id);
  const liked = [...those('minimart', favouritesOfSiti.minimart), ...those('mall', favouritesOfSiti.mall)];
  return new Map(siti ? [[siti.username, new Set(liked)]] : []);
}
