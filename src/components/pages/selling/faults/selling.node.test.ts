import { join } from 'node:path';
import sharp from 'sharp';
import { at, list, number, text } from '../../../../api/read.ts';
import { memoryOf } from '../../../../test/badLine/memory.ts';
import { again, lasting, pause, trial } from '../../../../test/badLine/trial.ts';
import type { Told } from './user.ts';

/** The duration of the trial. On a slow machine it takes longer, until everything has happened often enough. */
const TIME = lasting(30);
const LONGEST = 4 * TIME;
jest.setTimeout(LONGEST + 120_000);
const least = { added: 20, priced: 10, 'offer done': 5, accept: 1 };

const names = ['Ana', 'Budi', 'Citra', 'Dodi'];

/** Faults of the market itself, besides those of its line. */
const troubles = [
  { match: 'POST /shop/product/v2/create', do: { late: 300 } },
  { match: 'POST /shop/product/v2/update', do: { late: 300 } },
  { match: 'POST /shop/product/v2/create', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'POST /order/makeOffer', do: { late: 100 } },
  { match: 'POST /order/makeOffer', do: { late: 1500 }, times: 2 },
  { match: 'POST /cart/addToCart', do: { late: 100 } },
  { match: 'POST /cart/addToCart', do: { late: 700 } },
  { match: 'POST /cart/removeFromCart', do: { late: 300 } },
  { match: 'POST /order/updateOfferStatus', do: { late: 100 } },
  { match: 'POST /shop/product/myListing', do: { status: 503, reply: {} } },
  // The line repeats a request by itself.
  { match: 'POST /shop/product/v2/create', do: 'twice' },
  { match: 'POST /shop/product/v2/update', do: 'twice' },
  { match: 'POST /order/makeOffer', do: 'twice' },
  { match: 'POST /order/updateOfferStatus', do: 'twice' },
  { match: 'POST /cart/addToCart', do: 'twice' },
  { match: 'POST /cart/removeFromCart', do: 'twice' },
];

const market = '/service/market';
/** A product without variants. A cart can have it twice: to be bought, and at the buyer's own price. */
const WANTED = 'Tas Anyaman Pandan';

test(`each listing is there once, and no more is sold than there was, whatever becomes of lines and apps (${again})`, async () => {
  const { chance, mend, startPhone, ask, signIn, control } = await trial();
  const picture = await sharp({ create: { width: 40, height: 40, channels: 3, background: '#c63' } })
    .jpeg()
    .toBuffer();

  const { reply: goods } = await ask('GET', '/sandbox/products');
  const wanted = list(goods).find(product => at(product, 'title') === WANTED);
  await control('products', { _id: at(wanted, '_id'), quantity: 1_000_000 });

  const phones = await Promise.all(
    names.map(async (firstName, place) => {
      const phone = `813000000${place}`;
      const email = `${phone}@kavela.test`;
      await control('users', { phone, firstName, email, shop: { shop_account_type: 'merchant', shopFor: 'minimart' } });
      const { market: headers, user } = await signIn(phone);
      const home = {
        fullName: firstName,
        address1: 'Jl. Dago 1',
        address2: '-',
        city: 'Bandung',
        region: 'Jawa Barat',
      };
      const address = { ...home, postal: '40132', phone, email, pickUpAddress: true };
      await ask('POST', `${market}/user/addAddress`, address, headers);
      const { reply } = await ask('GET', `${market}/user/detail`, undefined, headers);
      const shopToken = text(at(reply, 'user', 'shop', 'token'));
      const started = startPhone(join(__dirname, 'trader.ts'), {
        SPEED: '20',
        TOKEN: text(headers.Authorization).replace('Bearer ', ''),
        PHONE: phone,
        USER: text(user.username),
        SHOP: shopToken,
        ADDRESS: text(at(reply, 'user', 'pickUpAddress', 0, '_id')),
        WANTED,
        PHOTO: `data:image/jpeg;base64,${picture.toString('base64')}`,
      });
      return { ...started, phone, headers, seller: { ...headers, Authorization: `Bearer ${shopToken}` } };
    }),
  );

  const toldOn = ({ folder }: { folder: string }) => memoryOf<Told>(folder).remembered();
  const newsOn = (phone: { folder: string }) => toldOn(phone).filter(({ is }) => is !== 'begun' && is !== 'offering');
  const hasAll = () => {
    const news = phones.flatMap(newsOn);
    return Object.entries(least).every(([wanted, times]) => news.filter(({ is }) => is === wanted).length >= times);
  };
  const start = Date.now();
  const before = new Map<unknown, number>();
  for (let round = 0; Date.now() < start + TIME || (Date.now() < start + LONGEST && !hasAll()); round += 1) {
    await pause(200);
    // Faults that no request has met yet would add up until nothing succeeds any more.
    if (round % 20 === 0) await control('faults', { do: 'nothing' });
    const trouble = troubles[Math.floor(chance() * troubles.length)];
    if (trouble) await control('faults', { times: 1, ...trouble });
    const phone = phones[Math.floor(chance() * phones.length)];
    if (round % 5 < 4 || !phone) continue;
    const ended = newsOn(phone).length;
    // On a slow machine, apps would be ended before they have done anything.
    if (ended === (before.get(phone) ?? 0)) continue;
    before.set(phone, ended);
    await phone.restart();
  }
  await mend();
  // Restarting the app removes the offers that were left in a cart.
  await Promise.all(phones.map(({ restart }) => restart()));

  /** The differences between what people were told and what the market has, after everybody has looked once more. */
  async function compare() {
    await Promise.all(phones.map(({ ask: say }) => say('finish')));
    const wrong: unknown[] = [];
    const { reply: log } = await ask('GET', '/sandbox/log');
    // The requests that the line has sent twice by itself. For new things the market can't recognise a copy.
    const copies = list(log).filter(request => at(request, 'isCopy') === true);
    for (const { folder, phone, seller, headers } of phones) {
      const all = async (path: string, more: object) => {
        const { reply } = await ask('POST', `${market}${path}`, { page: 1, pageLimit: 1000, ...more }, seller);
        if (at(reply, 'success') !== true) throw new Error(JSON.stringify(reply));
        return list(at(reply, 'products') ?? at(reply, 'orders'));
      };
      const listed = (
        await Promise.all(['selling', 'sold'].map(productStatus => all('/shop/product/myListing', { productStatus })))
      ).flat();
      const orders = await all('/order/shopOrders', { orderFor: 'minimart' });

      const news = newsOn({ folder });
      for (const what of new Set(news.flatMap(told => (told.is === 'added' ? [told.what] : [])))) {
        const times = listed.filter(product => at(product, 'title') === what).length;
        // Its seller was told that both can be there.
        const insisted = news.filter(told => told.what === what && told.is === 'insisted').length;
        const most = 1 + insisted + copies.filter(copy => at(copy, 'body', 'title') === what).length;
        if (times === 0 || times > most) wrong.push({ phone, what, times, most });
      }
      for (const { what, is } of news) {
        const isGone = is === 'refused' && !news.some(told => told.what === what && told.is === 'added');
        if (isGone && listed.some(product => at(product, 'title') === what)) wrong.push({ phone, what, is });
        if (is === 'accept' || is === 'reject') {
          const order = orders.find(each => at(each, '_id') === what);
          const isCancelled = at(order, 'items', 0, 'status') === 'cancelled';
          if (isCancelled !== (is === 'reject') || (at(order, 'status') === 'offer' && is === 'accept'))
            wrong.push({ phone, what, is, order });
        }
      }
      for (const productId of new Set(toldOn({ folder }).flatMap(told => told.productId ?? []))) {
        const { reply } = await ask('POST', `${market}/order/offer/history`, { productId }, headers);
        const made = list(at(reply, 'orders')).map(order => text(at(order, 'items', 0, 'price')));
        const offered = toldOn({ folder }).filter(told => told.productId === productId);
        const news = newsOn({ folder }).filter(({ what }) => offered.some(told => told.what === what));
        const isWrong = ({ what, is }: Told) =>
          made.filter(price => price === what).length !== (is === 'offer done' ? 1 : 0);
        // The last offer counts. Each price is higher than the one before, so a lower one has arrived late.
        const isLate = made.some((price, place) => price < (made[place - 1] ?? ''));
        if (isLate || news.some(isWrong)) wrong.push({ phone, made, news });
      }
      for (const title of new Set(newsOn({ folder }).flatMap(({ what, price }) => (price ? [what] : [])))) {
        // An app that is ended right at the press can't tell anything about that price.
        const told = newsOn({ folder }).filter(({ what, is }) => what === title && is !== 'pricing');
        const price = told.findLast(news => news.price && news.is !== 'price refused')?.price;
        const stands = at(
          listed.find(product => at(product, 'title') === title),
          'variants',
          0,
          'base_price',
        );
        // Prices only rise.
        if (told.at(-1)?.is === 'priced' && Number(stands) < Number(price)) wrong.push({ phone, title, price, stands });
      }
      const { reply: cart } = await ask('GET', `${market}/cart/getCart`, undefined, headers);
      const prices = list(at(cart, 'cart', 0, 'minimartItems')).map(item => at(item, 'price'));
      const wishes = toldOn({ folder }).filter(({ is }) => is.startsWith('wish'));
      const isIn = wishes.filter(({ is }) => is === 'wish done').length;
      const has = number(at(cart, 'cart', 0, 'minimartItems', 0, 'quantity')) ?? 0;
      /**
       * The number of pieces that the line's copies have added or removed. An app that was ended at once couldn't
       * correct that.
       */
      const copied = (path: string, price: unknown) =>
        copies
          .filter(copy => at(copy, 'path') === path && at(copy, 'headers', 'authorization') === headers.Authorization)
          .filter(copy => at(copy, 'body', 'productId') === at(wanted, '_id') && at(copy, 'body', 'price') === price)
          .reduce<number>((sum, copy) => sum + Number(at(copy, 'body', 'quantity')), 0);
      const fewest = isIn - copied('/cart/removeFromCart', undefined);
      // An app that is ended right at the press can't tell anything.
      const pressed = wishes.filter(({ is }) => is === 'wishing').length;
      const most = pressed + copied('/cart/addToCart', at(wanted, 'original_price'));
      if (prices.some(price => price !== at(wanted, 'original_price')) || has < fewest || has > most)
        wrong.push({ phone, prices, has, fewest, most });
      // Every piece was there from the beginning, or came from one accepted offer.
      for (const product of listed) {
        const left = number(at(product, 'variants', 0, 'quantity')) ?? Number.NaN;
        const sold = orders.filter(
          order =>
            at(order, 'status') !== 'offer' &&
            at(order, 'items', 0, 'status') !== 'cancelled' &&
            at(order, 'items', 0, 'product', '_id') === at(product, '_id'),
        ).length;
        if (left < 0 || (text(at(product, 'title')).startsWith(phone) && left + sold !== 2))
          wrong.push({ title: at(product, 'title'), left, sold });
      }
    }
    return wrong;
  }
  // Requests that were on their way when the line was cut may arrive only now.
  let wrong = await compare();
  for (let looks = 0; wrong.length > 0 && looks < 10; looks += 1) {
    await pause(500);
    wrong = await compare();
  }
  expect(wrong).toEqual([]);
  expect(phones.flatMap(newsOn)).not.toEqual([]);
});
