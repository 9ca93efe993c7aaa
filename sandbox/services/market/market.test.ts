/** @jest-environment node */
import { isThing } from '../../../scripts/draw/goods/shopPicture.ts';
import { at, list, number, record, text } from '../../../src/api/read.ts';
import { testSandbox } from '../wallet/testWallet.ts';
import { kinds } from './kinds.ts';

const { ask, signIn, control, address } = testSandbox();
const market = '/service/market';

/**
 * The fields of a list request that find sends unless a test overrides them; by default it asks
 * for the minimart's goods.
 */
const asked = { page: 1, pageLimit: 10, name: '', category: '', productsFrom: 'minimart', appName: 'novaren' };
async function find(fields: Record<string, unknown>, path = 'open/product/list') {
  const { reply } = await ask('POST', `${market}/${path}`, { ...asked, ...fields });
  return list(at(reply, 'products')).map(record);
}
const titles = (products: Record<string, unknown>[]) => products.map(({ title }) => text(title));

/**
 * Takes the best match and throws when there is none, so a missing product fails under its own
 * name and not later as an undefined id.
 */
async function first(name: string, fields = {}) {
  const [product] = await find({ name, ...fields });
  if (!product) throw new Error(`No ${name}`);
  return product;
}

// The second search has stray blanks, capitals, swapped words and mere beginnings: "gay" earns 14
// and "kop" 15, enough to put the same product first.
it('finds goods by the beginnings of words in any order, the best match first', async () => {
  expect(titles(await find({ name: 'kopi gayo' }))[0]).toBe('Kopi Gayo');
  expect(titles(await find({ name: ' GAY kop ' }))[0]).toBe('Kopi Gayo');
  const bicycles = titles(await find({ name: 'Sepeda' }));
  expect(bicycles[0]).toBe('Sepeda Lipat');
  // Products that only share the category come later, and partial matches aren't found.
  expect(await find({ name: 'kopi sepeda' })).toEqual([]);
});

it('shows each edition, place and partner mall its own goods, page by page and once each', async () => {
  // Forty pages of ten have room for 400 products. There must be fewer than 391, because the last
  // page is expected to be empty.
  const pages = await Promise.all(Array.from({ length: 40 }, (_, n) => find({ page: n + 1 })));
  const ids = pages.flat().map(({ _id }) => _id);
  // Without a lower bound, the test for duplicates would also pass on an empty market.
  expect(ids.length).toBeGreaterThan(250);
  // A product that appears on two pages would make the set smaller than the list.
  expect(new Set(ids).size).toBe(ids.length);
  expect(pages.at(-1)).toEqual([]);

  const nearby = await find({ zipCode: '80571' });
  // Comparing sets checks two things at once: all products found have this postal code, and there
  // is at least one, since an empty list would give an empty set.
  expect(new Set(nearby.map(product => at(product, 'pickUpAddress', 0, 'postal')))).toEqual(new Set(['80571']));
  expect(await find({ zipCode: '97124' })).toEqual([]);
  const partner = await find({ productsFrom: 'mall', mallName: 'trevik' });
  expect(new Set(partner.map(product => at(product, 'shop', 'name')))).toEqual(new Set(['Trevik Store']));
});

it('puts into the cart only what is there, at its present price', async () => {
  const budi = (await signIn('8110000222')).market;
  const coffee = await first('kopi gayo');
  const shirt = await first('kemeja batik tulis', { productsFrom: 'mall' });
  // A request that is valid as it stands. Each call below changes one or two fields, so the
  // refusal can be traced to them.
  const goods = { productId: coffee._id, quantity: 1, price: 48_000, shopId: coffee.shopId };
  // Reduces an answer to "added" or the English reason for the refusal.
  const add = async (fields: Record<string, unknown>, path = 'cart/addToCart') => {
    const { reply } = await ask('POST', `${market}/${path}`, { ...goods, ...fields }, budi);
    return at(reply, 'success') ? 'added' : text(at(reply, 'message', 'en'));
  };
  expect(at((await ask('GET', `${market}/cart/getCart`, undefined, budi)).reply, 'cart')).toEqual([]);
  expect(await add({}, 'cart/createCart')).toBe('added');
  expect(await add({ price: 47_000 })).toBe('The price has changed to Rp 48.000');
  // One is in the cart already, so 35 more would make 36 while the shop has 35.
  expect(await add({ quantity: 35 })).toBe('Only 35 left');
  expect(await add({ quantity: 0 })).toBe('How many do you want?');
  // The variant belongs to the shirt, but the request is still for the coffee.
  expect(await add({ variantId: at(shirt, 'variants', 0, '_id') })).toBe('Please choose a variant of this product');
  // The opposite case: the shirt comes in variants, and the request names none.
  expect(await add({ productId: shirt._id, price: 185_000 })).toBe('Please choose a variant of this product');
  // The default price of 48,000 is now out of date, so the very request that succeeded at first is
  // refused.
  await control('products', { _id: coffee._id, original_price: 52_000 });
  expect(await add({})).toBe('The price has changed to Rp 52.000');
  // From here on requests carry the new price, so that a stale price can't be the cause of the
  // refusal.
  await control('products', { _id: coffee._id, quantity: 0 });
  expect(await add({ price: 52_000 })).toBe('This product is sold out');
  // The product is now both sold out and withdrawn, and the answer has to name the withdrawal.
  await control('products', { _id: coffee._id, isRemoved: true });
  expect(await add({ price: 52_000 })).toBe('This product is no longer for sale');

  // The price in the cart follows the shop's.
  const { reply } = await ask('GET', `${market}/cart/getCart`, undefined, budi);
  // The quantity is still 1 because none of the refused requests changed the cart, while the price
  // went from 48,000 to 52,000 by itself.
  expect(list(at(reply, 'cart', 0, 'minimartItems')).map(item => [at(item, 'quantity'), at(item, 'price')])).toEqual([
    [1, 52_000],
  ]);
});

it('keeps items apart by variant, and takes them out again', async () => {
  const budi = (await signIn('8110000222')).market;
  const shirt = await first('kemeja batik tulis', { productsFrom: 'mall' });
  const [small, large] = list(shirt.variants);
  // Sends one change to the cart and gives back the id and quantity of each mall item that is left
  // in it.
  const change = async (path: string, variant: unknown, quantity: number) => {
    const body = {
      productId: shirt._id,
      variantId: at(variant, '_id'),
      quantity,
      price: 185_000,
      shopId: shirt.shopId,
    };
    const { reply } = await ask('POST', `${market}/cart/v2/${path}`, body, budi);
    return list(at(reply, 'cart', 0, 'mallItems')).map(item => [at(item, '_id'), at(item, 'quantity')]);
  };
  // The default makes lasting undefined when the cart comes back empty, so the expectations below
  // fail instead of the destructuring. lasting is the id of the cart's item for the small variant.
  const [[lasting] = []] = await change('createCart', small, 1);
  await change('addToCart', large, 2);
  // The second small shirt joins the first, 1 + 1 = 2, under the same id; the large ones form an
  // item of their own.
  expect(await change('addToCart', small, 1)).toEqual([
    [lasting, 2],
    [expect.any(String), 2],
  ]);
  // Taking out the whole quantity removes the item; taking one of two leaves the item with its id.
  expect(await change('removeFromCart', large, 2)).toEqual([[lasting, 2]]);
  expect(await change('removeFromCart', small, 1)).toEqual([[lasting, 1]]);
});

it('lists what a user likes, and marks it wherever it is shown', async () => {
  const siti = (await signIn('8110000111')).market;
  const liked = async () => {
    // Five pages of ten hold up to 50 likes, so all 34 fit and the fifth page is empty.
    const pages = [1, 2, 3, 4, 5].map(page =>
      ask('GET', `${market}/user/getFavoritesProduct?productsFrom=mall&page=${page}&pageLimit=10`, undefined, siti),
    );
    return (await Promise.all(pages)).flatMap(({ reply }) => list(at(reply, 'products')).map(record));
  };
  const before = await liked();
  expect(before).toHaveLength(34);
  const third = { productId: before[2]?._id, productFrom: 'mall', action: 'RemoveFromFavorites' };
  await ask('POST', `${market}/user/productFavorites`, third, siti);
  // toSpliced leaves before untouched and gives a copy without its third entry, so the test also
  // proves that the others keep their order.
  expect(await liked()).toEqual(before.toSpliced(2, 1));
});

it('knows things on dark, small and turned photos, and says so in Indonesian', async () => {
  // Sends a photo for recognition, then has the labels translated as one comma-separated text, so
  // the result is a single string.
  const look = async (bytes: ArrayBuffer) => {
    const requests = [{ image: { content: Buffer.from(bytes).toString('base64') }, features: [] }];
    const { reply } = await ask('POST', '/service/google/v1/images:annotate?key=sandbox-recognition', { requests });
    const labels = list(at(reply, 'responses', 0, 'labelAnnotations')).map(label => text(at(label, 'description')));
    const translate = `/service/social/social/translate?text=${encodeURIComponent(labels.join(','))}&source=en&target=id`;
    const answer = await ask('GET', translate, undefined, { Authorization: 'Bearer sandbox-global-keys' });
    return text(at(answer.reply, 'translation', 'data', 'translations', 0, 'translatedText'));
  };
  const photo = async (path: string) => (await fetch(`${address()}${path}`)).arrayBuffer();
  expect(await look(await photo('/pages/photos/bicycle-at-night.jpg'))).toBe('Sepeda,Kendaraan,Olahraga');
  expect(await look(await photo('/pages/photos/mango.jpg'))).toBe('Mangga,Buah,Sembako');
  // A photo in which nothing for sale is recognised must give no labels, and therefore an empty
  // translation.
  expect(await look(await photo('/pages/photos/cat.jpg'))).toBe('');
  expect(await look(await photo('/service/files/pictures/photos/market.webp'))).toBe('');
}, 120_000);

it.each(['novaren', 'zuduzedu', 'orvane'])('has something for sale behind every tile of %s', async appName => {
  const { reply } = await ask('GET', `${market}/open/category/list?forApp=${appName}`);
  const food = list(at(reply, 'foodCategories')).flatMap(category => list(at(category, 'subCategories')));
  const express = list(at(reply, 'expressCategories')).filter(tile => at(tile, 'type') !== 'express');
  // The loop below would pass without a single tile, so their number is checked first.
  expect(express.length).toBeGreaterThan(5);
  for (const tile of [...food, ...express]) {
    // A tile's own name is the subcategory to search for; its category stands in categoryName.
    const { name: subCategory, categoryName: category } = record(tile);
    expect(await find({ category, subCategory, appName })).not.toEqual([]);
  }
});

it('can draw everything that is for sale', async () => {
  // Collects the things that can't be drawn, so that a failure lists them by name.
  expect(kinds.flatMap(({ thing }) => (isThing(thing) ? [] : thing))).toEqual([]);
  const { reply } = await ask('GET', `${market}/open/category/list?forApp=novaren`);
  const icons = list(at(reply, 'categories')).flatMap(category =>
    list(record(category).subCategories).map(each => text(at(each, 'icon'))),
  );
  // The icons' links carry a host of their own; it is replaced by the address where this test's
  // sandbox listens.
  const answers = await Promise.all(icons.map(icon => fetch(icon.replace(/^http:\/\/[^/]+/, address()))));
  // Comparing whole lists shows which icon failed, not just that one did.
  expect(answers.map(({ status }) => status)).toEqual(icons.map(() => 200));
  const [product = {}] = await find({});
  const picture = await fetch(`${address()}/service/files/marketplace/${text(at(product, 'images', 0))}`);
  expect([picture.headers.get('Content-Type'), number(product.original_price)]).toEqual([
    'image/jpeg',
    expect.any(Number),
  ]);
});
