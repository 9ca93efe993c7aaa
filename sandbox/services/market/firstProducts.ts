import { createHash } from 'node:crypto';
import { firstShops } from '../../firstShops.ts';
import { idFrom } from '../../ids.ts';
import type { User } from '../../people.ts';
import { spots } from '../places.ts';
import { type ExactGoods, exactGoods, favouritesOfSiti } from './exactGoods.ts';
import { categories, colours, type Kind, kinds } from './kinds.ts';
import { type Half, type PickUp, type Product, productId, type Variant } from './products.ts';

/** A number below `sides`, always the same for the same words, so that the market is the same after each start. */
const dice = (sides: number, ...words: (string | number)[]): number =>
  createHash('sha256').update(words.join('/')).digest().readUInt32BE() % sides;

const pick = <Item>(items: readonly Item[], fallback: Item, ...words: (string | number)[]): Item =>
  items[dice(items.length || 1, ...words)] ?? fallback;

/** A price as shops here write it; with a discount, the price before it is a round sum. */
const rounded = (price: number, percent: number): number => {
  const usual = price < 50_000 ? 500 : price < 200_000 ? 1000 : price < 1_000_000 ? 5000 : 50_000;
  const step = percent ? Math.max(usual, 5000) : usual;
  return Math.max(step, Math.round(price / step) * step);
};

/** The file name of a picture. It describes the picture, which is drawn when it is first loaded. */
const pictureOf = (thing: string, colour: string, accent: string, view: number, word: string): string =>
  `goods/${thing}-${colour}-${accent}-${view}-${word.toLowerCase().replaceAll(' ', '_')}.jpg`;

/**
 * The views of a product's pictures: four from the mall's photographer, four others from people at home, one of them
 * outdoors.
 */
const viewsOf = (half: Half, title: string): number[] => {
  const all =
    half === 'mall'
      ? [1, 2, 3, 4]
      : pick(
          [
            [5, 8, 6],
            [6, 5, 8],
            [5, 6, 8],
          ],
          [5, 6],
          title,
          'at home',
        );
  return all.slice(0, 2 + dice(3, title, 'views'));
};

const priced = (price: number, discount_price: number) => ({
  original_price: price - (price * discount_price) / 100,
  base_price: price,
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

const conditionOf = (title: string) =>
  /Bekas|Pindahan/.test(title) ? 'Bekas, baik' : /Preloved|Jarang/.test(title) ? 'Seperti baru' : 'Baru';

/** Drawings for which there are films. */
const filmed = ['lamp', 'mug', 'kite'];

type Draft = { kind: Kind; sort: string; title: string; half: Half; owner: User; more?: ExactGoods['more'] };

/** A product's variants: by size, by colour, by both or by neither. Most things in the minimart have none. */
function variantsOf({ kind, title, half }: Draft, price: number, percent: number): Variant[] {
  const all = half === 'mall' ? 3 : dice(4, title, 'form');
  const sizes = all > 0 ? Object.entries(kind.sizes ?? {}) : [];
  const first = dice(3, title, 'first tone');
  const tones = all > 1 ? [...(kind.colours ?? []).slice(first), ...(kind.colours ?? []).slice(0, first)] : [];
  // Without sizes and colours there is one variant or none, which means the same.
  if (!sizes.length && !tones.length && dice(2, title, 'plain')) return [];
  const soldOut = dice(14, title, 'first gone') === 0;
  return (sizes.length ? sizes : [['', 1] as const]).flatMap(([size, factor]) =>
    (tones.length ? tones : ['']).map((tone, n) => ({
      _id: idFrom('variant', half, title, size, tone),
      size,
      color: tone.toLowerCase(),
      ...priced(rounded(price * factor, percent), percent),
      minimum_purchase: dice(15, title, 'least') ? 1 : 3,
      quantity: soldOut && n === 0 && size === (sizes[0]?.[0] ?? '') ? 0 : 4 + dice(60, title, size, tone),
      isSoldOut: false,
    })),
  );
}

/** The file names of a product's pictures: one for each colour that it comes in, or several views of its only one. */
function imagesOf({ kind, sort, title, half }: Draft, variants: readonly Variant[]): string[] {
  const colour = kind.sorts[sort] ?? '';
  const others = Object.values(colours).filter(each => each !== colour);
  const accent = pick(others, '', title, 'accent');
  const tones = [...new Set(variants.map(variant => variant.color))].flatMap(
    tone => Object.entries(colours).find(([name]) => name.toLowerCase() === tone)?.[1] ?? [],
  );
  const views = viewsOf(half, title);
  const picture = (view: number, tone = colour) => pictureOf(kind.thing, tone, accent, view, sort);
  return tones.length
    ? tones.map((tone, n) => picture(views[n % views.length] ?? 1, tone))
    : views.map(view => picture(view));
}

function productOf(draft: Draft, place: number): Product {
  const { kind, title, half, owner, more } = draft;
  const shop = firstShops.get(owner.profile.name);
  const { least, most } = kind.price;
  const percent = more ? 0 : pick([0, 0, 0, 0, 10, 20, 30, 50], 0, title, 'off');
  const price = more?.price ?? rounded(least + (dice(1000, title, 'price') / 1000) * (most - least), percent);
  const variants = more?.plain ? [] : variantsOf(draft, price, percent);
  const ways = half === 'mall' ? [['ncs']] : [['ncs', 'cod'], ['ncs'], ['cod', 'ncs'], ['cod']];
  // Siti has products in every state.
  const isSitis = owner.profile.name === 'Siti Aminah' && !more;
  const isSoldOut = !more && dice(isSitis ? 5 : 18, title, 'gone') === 0;
  const isExpired = isSitis && dice(3, title, 'expired') === 0;
  const days = 5 + dice(120, title, 'days');
  return {
    _id: productId(half, title),
    title,
    subtitle: `${kind.sub} · ${shop?.name ?? ''}`,
    description: `${kind.about}\n\nDikirim dari ${shop?.place ?? ''} pada hari yang sama untuk pesanan sebelum pukul 14.00.`,
    category: kind.category,
    subCategory: kind.sub,
    // The form for listings always asks for the condition.
    ...(half === 'minimart' && { condition: conditionOf(title) }),
    images: imagesOf(draft, variants),
    videos: filmed.includes(kind.thing) && dice(2, title, 'film') ? [`square-${kind.thing}.mp4`] : [],
    ...priced(price, percent),
    quantity: isSoldOut ? 0 : (more?.quantity ?? 3 + dice(60, title, 'stock')),
    isSoldOut,
    isRemoved: false,
    weight: kind.kilos,
    ...kind.box,
    size: '',
    productsFrom: half,
    shipping: more?.shipping ?? pick(ways, [], title, 'by'),
    pickUpAddress: !more && dice(20, title, 'no address') === 0 ? [] : [pickUpOf(owner, shop?.place ?? '')],
    makeOffer: more?.makeOffer ?? (half === 'minimart' && dice(3, title, 'offer') === 0),
    sellToMerchant: !more && dice(30, title, 'merchants') === 0,
    variants: isSoldOut ? variants.map(variant => ({ ...variant, quantity: 0 })) : variants,
    seller: owner.username,
    mallName: shop?.mallName ?? '',
    words: [...Object.values(kind.labels), kind.sub].join(' '),
    // Products of all kinds are mixed in the list.
    listedAt: new Date(Date.now() - (more ? place : 120 + dice(100_000, title, 'listed')) * 60_000),
    ...(half === 'minimart' && { expiryDate: new Date(Date.now() + (isExpired ? -days : days) * 86_400_000) }),
    earlier: {
      stars: 3.2 + dice(18, title, 'stars') / 10,
      count: dice(5, title, 'known') ? dice(1 + dice(400, title), title, 'reviews') : 0,
    },
    reviews: new Map(),
  };
}

let made: readonly Product[] | undefined;

/** All products that are for sale from the start. They take a while to make, so they are kept for the next reset. */
export function firstProducts(users: readonly User[]): Product[] {
  made ??= productsFor(users);
  return structuredClone([...made]);
}

/** About 600 products, made by combining kinds, sorts, makes and shops. */
function productsFor(users: readonly User[]): Product[] {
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

/** The favourites that people have from the start; the newest last. */
export function firstFavourites(users: readonly User[], products: readonly Product[]): Map<string, Set<string>> {
  const siti = users.find(({ profile }) => profile.name === 'Siti Aminah');
  const those = (half: Half, count: number) =>
    products
      .filter(({ productsFrom, seller, mallName }) => productsFrom === half && seller !== siti?.username && !mallName)
      .map(({ _id, title }) => ({ _id, place: dice(1e6, title, 'liked') }))
      .sort((a, b) => a.place - b.place)
      .slice(0, count)
      .map(({ _id }) => _id);
  const liked = [...those('minimart', favouritesOfSiti.minimart), ...those('mall', favouritesOfSiti.mall)];
  return new Map(siti ? [[siti.username, new Set(liked)]] : []);
}
