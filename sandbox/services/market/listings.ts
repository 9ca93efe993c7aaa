/*
 * Gives sellers their side of the market: they add, change, withdraw and relist products, page
 * through their own by standing, and get their uploaded photos and films served. Forms for adding
 * and changing both go through taking, which runs the step, turns a thrown Wrong into a refusal in
 * two languages and passes any other error on. Each step reads and checks the form first and
 * touches the product last, so a refused form leaves the market's products as they were. The
 * parsers above listings know nothing of files; the functions inside it need the sandbox's market.
 */
import { isRecord, text } from '../../../src/api/read.ts';
import type { Call, CallAnswer } from '../../calls.ts';
import { thingAt } from '../../drawings.ts';
import { newId } from '../../ids.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { clipFile, inRange } from '../social/clips.ts';
import { addressesOf } from './addresses.ts';
import { no } from './cart.ts';
import { pageOf } from './lists.ts';
import { isExpired, isSoldOut, type PickUp, type Product, type Variant } from './products.ts';

/** The most things that a basic shop may have on sale. */
const mostForBasic = 5;

/** The conditions of used goods; the picture of each is a shirt in that colour. */
const conditions = [
  ['Baru', 'Belum pernah dipakai', '2f8f6b'],
  ['Seperti baru', 'Dipakai beberapa kali, tanpa cacat', '3f74c9'],
  ['Bekas, baik', 'Ada tanda pemakaian, semuanya berfungsi', 'eebc3d'],
  ['Bekas, layak pakai', 'Ada cacat yang terlihat di foto', '8a5a3a'],
] as const;

/**
 * The request's productStatus is compared with these very words in market.myListing, so they are
 * part of what the app sends.
 */
type Standing = 'selling' | 'expired' | 'sold';

/** A listing's state, calculated at each call; undefined for a withdrawn one. */
function standingOf(product: Product): Standing | undefined {
  if (product.isRemoved) return undefined;
  // Sold is tested before expired, so a product that is both counts as sold.
  if (isSoldOut(product)) return 'sold';
  return isExpired(product) ? 'expired' : 'selling';
}

/** The reason why a form is refused, in both languages. */
class Wrong extends Error {
  /**
   * The Indonesian text; the English one is the error's own message, and taking hands both to no.
   */
  readonly id: string;
  constructor(english: string, indonesian: string) {
    super(english);
    this.id = indonesian;
  }
}

type Form = (name: string) => string;

/**
 * The pattern admits one to twelve digits, so a sign, a decimal point or "1e3" is refused although
 * Number could read it, and even 999999999999 is still an exact integer. The default least also
 * refuses "0"; only minimum_purchase passes 0 to admit it.
 */
function amountOf(said: unknown, name: string, least = 1): number {
  const plain = text(said).trim();
  const amount = Number(plain);
  if (!/^\d{1,12}$/.test(plain) || amount < least)
    throw new Wrong(`"${name}" must be a whole number`, `"${name}" harus berupa bilangan bulat`);
  return amount;
}

/**
 * Digits are needed on both sides of the point: "1.5" gives 1.5, while ".5", "1,5" and an empty
 * field are refused. Zero passes.
 */
function measureOf(form: Form, name: string): number {
  const said = form(name).trim();
  if (!/^\d+(\.\d+)?$/.test(said)) throw new Wrong(`"${name}" must be a number`, `"${name}" harus berupa angka`);
  return Number(said);
}

/**
 * Broken JSON and JSON that isn't an array both become an empty list, so callers have one case to
 * refuse and can word it themselves.
 */
function parsed(said: string): unknown[] {
  try {
    const found: unknown = JSON.parse(said);
    return Array.isArray(found) ? found : [];
  } catch {
    return [];
  }
}

/** A listing's only variant; its price follows from the listed price and the discount. */
function variantOf(form: Form, former?: Variant): Variant {
  // Only the first entry is read; an empty list leaves said undefined, which isRecord has to turn
  // away before its fields are used.
  const [said] = parsed(form('variants'));
  if (!isRecord(said)) throw new Wrong('Price and quantity are missing', 'Harga dan jumlah belum diisi');
  const base_price = amountOf(said.base_price, 'base_price');
  // Empty or non-numeric text counts as no discount, because Number gives 0 or NaN and both fall
  // back to 0. Anything above 99 is lowered to 99, not refused.
  const discount_price = Math.min(99, Number(text(said.discount_price)) || 0);
  const quantity = amountOf(said.quantity, 'quantity');
  const minimum_purchase = text(said.minimum_purchase) ? amountOf(said.minimum_purchase, 'minimum_purchase', 0) : 1;
  // Equal amounts pass: with a quantity of 5, a minimum of 5 is accepted and 6 is refused.
  if (minimum_purchase > quantity)
    throw new Wrong('The minimum purchase is more than there is', 'Pembelian minimal melebihi jumlah barang');
  // In spite of its name, original_price is the price after the discount: a base_price of 50000
  // with a discount_price of 20 gives 50000 * 0.8 = 40000. A changed variant keeps its former _id,
  // so whatever refers to it by id still finds it.
  return {
    _id: former?._id ?? newId(),
    size: text(said.size),
    color: text(said.color),
    original_price: Math.round(base_price * (1 - discount_price / 100)),
    ...{ base_price, discount_price, quantity, minimum_purchase },
    isSoldOut: false,
  };
}

function expiryOf(form: Form): Date {
  const date = new Date(form('expiryDate'));
  // The comparison is negated because an unreadable date becomes NaN, and NaN > Date.now() is
  // false; testing with <= instead would let such a date through.
  if (!(Number(date) > Date.now())) throw new Wrong('The expiry date has passed', 'Tanggal berakhir sudah lewat');
  return date;
}

/**
 * The search covers only the seller's own pickup addresses, so another user's address id is
 * refused like an unknown one.
 */
function pickUpFor(me: User, id: string): PickUp {
  const found = addressesOf(me).pickUpAddress.find(({ _id }) => _id === id);
  if (!found) throw new Wrong('Please choose one of your pickup addresses', 'Pilih salah satu alamat penjemputan Anda');
  const { fullName = '', phone = '', address1 = '', address2 = '', postal = '', kota = '', provinsi = '' } = found;
  // The defaults apply only to undefined: an address without city takes its kota, but one whose
  // city is an empty string keeps that.
  const { city = kota, region = provinsi } = found;
  return { ...found, fullName, phone, address1, address2, city, region, postal };
}

function fieldsOf(form: Form, me: User, isKnownCategory: (name: string) => boolean) {
  // Throws at the first empty field, so the seller hears of one missing field at a time; blanks
  // alone count as empty.
  const said = (name: string, what: [string, string]) => {
    const value = form(name).trim();
    if (!value) throw new Wrong(`${what[0]} is missing`, `${what[1]} belum diisi`);
    return value;
  };
  const category = said('category', ['The category', 'Kategori']);
  if (!isKnownCategory(category)) throw new Wrong('There is no such category', 'Kategori tidak ditemukan');
  const shipping = parsed(form('shipping')).map(text);
  // The length is tested as well because every is true for an empty list.
  if (!shipping.length || !shipping.every(way => way === 'cod' || way === 'ncs'))
    throw new Wrong('Please choose how it is delivered', 'Pilih cara pengiriman');
  return {
    title: said('title', ['The title', 'Judul']),
    description: said('description', ['The description', 'Deskripsi']),
    condition: form('condition'),
    subCategory: form('subCategory'),
    weight: measureOf(form, 'weight'),
    length: measureOf(form, 'length'),
    width: measureOf(form, 'width'),
    height: measureOf(form, 'height'),
    pickUpAddress: [pickUpFor(me, form('pickUpAddressId'))],
    makeOffer: form('makeOffer') === 'true',
    sellToMerchant: form('sellToMerchant') === 'true',
    ...{ category, shipping },
  };
}

/** The listings of sellers: they add, change, withdraw and relist them. */
export function listings({ answer, market, control }: Sandbox, withdrawn: (product: Product) => void) {
  const bytesOf = async (file: File) => new Uint8Array(await file.arrayBuffer());

  async function photosIn(form: FormData): Promise<string[]> {
    const files = form.getAll('productImages').filter(file => file instanceof File);
    if (files.length < 2) throw new Wrong('Please add at least two photos', 'Tambahkan minimal dua foto');
    // Imported here, so the library is loaded when photos first need checking and not at start;
    // later calls get the module already loaded.
    const { default: sharp } = await import('sharp');
    const photos = await Promise.all(files.map(bytesOf));
    const known = await Promise.all(
      photos.map(photo =>
        sharp(photo)
          .metadata()
          .catch(() => undefined),
      ),
    );
    // No file is kept until all photos have proved readable, so one bad photo leaves none of the
    // others behind.
    if (known.includes(undefined)) throw new Wrong('A photo can’t be read', 'Ada foto yang tidak bisa dibaca');
    return photos.map(photo => market().keepFile(photo, 'jpg'));
  }

  // Without a film the result has no videos field at all. Spread or assigned over a product, it
  // then leaves the present videos alone, which update relies on.
  async function filmIn(form: FormData): Promise<{ videos?: string[] }> {
    const film = form.get('productVideos');
    return film instanceof File ? { videos: [market().keepFile(await bytesOf(film), 'mp4')] } : {};
  }

  const ownedBy = ({ username }: User) =>
    market()
      .all()
      .filter(({ seller }) => seller === username);

  /** Whether the shop may have one more thing on sale. */
  function checkShop(me: User) {
    if (me.shop?.shopFor === 'mall')
      throw new Wrong('Mall shops can’t sell in the minimart', 'Toko mall tidak dapat berjualan di minimart');
    // Sold, expired and withdrawn products take up no place: a basic shop with five selling and
    // three expired is full, and has room again once one of the five sells out.
    const onSale = ownedBy(me).filter(product => standingOf(product) === 'selling').length;
    if (me.shop?.shop_account_type === 'basic' && onSale >= mostForBasic)
      throw new Wrong(
        `A basic shop can have ${mostForBasic} things on sale. Upgrade it to sell more.`,
        `Toko basic dapat menjual ${mostForBasic} barang. Tingkatkan akun untuk menambah barang.`,
      );
  }

  // A category is known if a product of the market already has it, so a listing can't introduce a
  // new one.
  const isKnownCategory = (name: string) =>
    market()
      .all()
      .some(({ category }) => category === name);

  async function create(me: User, form: FormData, field: Form) {
    checkShop(me);
    const fields = fieldsOf(field, me, isKnownCategory);
    const variant = variantOf(field);
    const expiryDate = expiryOf(field);
    const images = await photosIn(form);
    // These four belong to the variant alone; what remains in piece is the price and stock, which
    // the product carries too.
    const { _id, size, color, minimum_purchase, ...piece } = variant;
    // Order matters among the spreads: filmIn comes after the empty videos list so that an
    // uploaded film replaces it.
    market().add({
      ...piece,
      ...fields,
      _id: newId(),
      subtitle: [fields.subCategory, me.shop?.name].filter(Boolean).join(' · '),
      ...{ images, videos: [], expiryDate, variants: [variant] },
      ...(await filmIn(form)),
      ...{ isRemoved: false, size: '', productsFrom: 'minimart', seller: me.username, mallName: '' },
      words: fields.subCategory,
      listedAt: new Date(),
      earlier: { stars: 0, count: 0 },
      reviews: new Map(),
    });
  }

  async function update(me: User, form: FormData, field: Form) {
    const product = ownedBy(me).find(({ _id }) => _id === field('productId'));
    if (!product) throw new Wrong('This isn’t your product', 'Ini bukan produk Anda');
    // Withdrawing needs only the productId, so it returns before the other fields are checked. The
    // product stays in the market with its flag set, which is why it can be relisted later.
    if (field('isRemoved') === 'true') {
      product.isRemoved = true;
      return withdrawn(product);
    }
    // A product already on sale counts among the five itself, so checking it here would stop a
    // full basic shop from editing its own listing.
    if (standingOf(product) !== 'selling') checkShop(me);
    const [former, ...others] = product.variants;
    // Relisting sends only the fields that change.
    const fields = field('title') ? fieldsOf(field, me, isKnownCategory) : {};
    // Price, quantity and expiry date are required on each change, even on relisting, when fields
    // stays empty.
    const variant = variantOf(field, former);
    const expiryDate = expiryOf(field);
    const film = await filmIn(form);
    const { original_price, base_price, discount_price, quantity } = variant;
    // Price and stock are copied to the product so that it agrees with its first variant.
    Object.assign(product, fields, film, { original_price, base_price, discount_price, quantity, expiryDate });
    Object.assign(product, { isRemoved: false, isSoldOut: false, variants: [variant, ...others] });
  }

  // Adapts a step to a call. A call without a form gets an empty one, so the step's own checks
  // refuse it instead of a crash.
  const taking =
    (step: typeof create) =>
    async ({ me, form }: Call): Promise<CallAnswer> => {
      try {
        await step(me, form ?? new FormData(), name => text(form?.get(name)));
        return { success: true, message: { en: 'Saved', id: 'Tersimpan' } };
      } catch (error) {
        if (error instanceof Wrong) return no(error.message, error.id);
        throw error;
      }
    };
  answer('market.createProductVariant', taking(create));
  answer('market.updateProductVariant', taking(update));

  answer('market.myListing', ({ me, body }) => ({
    success: true,
    products: pageOf(
      ownedBy(me).filter(product => standingOf(product) === body.productStatus),
      body,
    ).map(product => market().recordOf(product, me)),
  }));

  answer('market.productCondition', ({ origin }) => ({
    success: true,
    productConditions: conditions.map(([name, description, colour]) => ({
      name,
      description,
      icon: thingAt(origin, 'shirt', colour),
    })),
  }));

  // Uploaded files are served at the same address as those of all other goods.
  for (const [folder, ending, type] of [
    ['', 'jpg', 'image/jpeg'],
    ['/videos', 'mp4', 'video/mp4'],
  ] as const) {
    // The name may hold no slash and must have the folder's ending. The backslash is doubled so
    // that one is left in the pattern and the dot is taken literally.
    control('GET', `/service/files/marketplace${folder}/:name{[^/]+\\.${ending}}`, ({ params, headers }) => {
      const file = market().fileOf(params.name ?? '') ?? clipFile(params.name ?? '');
      return file ? inRange(file, type, headers.range) : new Response('No such file', { status: 404 });
    });
  }
}
