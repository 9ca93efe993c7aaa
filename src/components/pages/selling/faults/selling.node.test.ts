import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { at, list, number, text } from '../../../../api/read.ts';
import { pause, trial } from '../../../../test/badLine/trial.ts';

const TIME = 30_000;
const names = ['Ana', 'Budi', 'Citra', 'Dodi'];

/** What goes wrong with the market itself, beside its line. */
const troubles = [
  { match: 'POST /shop/product/v2/create', do: { late: 300 } },
  { match: 'POST /shop/product/v2/create', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'POST /order/makeOffer', do: { late: 100 } },
  { match: 'POST /order/updateOfferStatus', do: { late: 100 } },
  { match: 'POST /shop/product/myListing', do: { status: 503, reply: {} } },
];

const market = '/service/market';

test('each listing is there once, and no more is sold than there was, whatever becomes of lines and apps', async () => {
  const { chance, line, startPhone, ask, signIn, control } = await trial();
  const picture = await sharp({ create: { width: 40, height: 40, channels: 3, background: '#c63' } })
    .jpeg()
    .toBuffer();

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
        SPEED: '50',
        TOKEN: text(headers.Authorization).replace('Bearer ', ''),
        PHONE: phone,
        USER: text(user.username),
        SHOP: shopToken,
        ADDRESS: text(at(reply, 'user', 'pickUpAddress', 0, '_id')),
        PHOTO: `data:image/jpeg;base64,${picture.toString('base64')}`,
      });
      return { ...started, phone, headers, seller: { ...headers, Authorization: `Bearer ${shopToken}` } };
    }),
  );

  const until = Date.now() + TIME;
  for (let round = 0; Date.now() < until; round += 1) {
    await pause(200);
    const trouble = troubles[Math.floor(chance() * troubles.length)];
    if (trouble) await control('faults', { ...trouble, times: 1 });
    if (round % 5 === 4) await phones[Math.floor(chance() * phones.length)]?.restart();
  }
  line.mend();
  await Promise.all(phones.map(({ ask: say }) => say('finish')));

  const wrong: unknown[] = [];
  const count = { added: 0, refused: 0, offers: 0, unclear: 0, accept: 0, reject: 0 };
  for (const { folder, phone, seller, headers } of phones) {
    const all = async (path: string, more: object) =>
      list(
        at(
          (await ask('POST', `${market}${path}`, { page: 1, pageLimit: 1000, ...more }, seller)).reply,
          Object.keys(more)[0] === 'orderFor' ? 'orders' : 'products',
        ),
      );
    const listed = (
      await Promise.all(['selling', 'sold'].map(productStatus => all('/shop/product/myListing', { productStatus })))
    ).flat();
    const orders = await all('/order/shopOrders', { orderFor: 'minimart' });
    const news = readFileSync(join(folder, 'told.jsonl'), 'utf8')
      .split('\n')
      .filter(Boolean)
      .map((said): { what: string; is: string; productId?: string } => JSON.parse(said));

    for (const { what, is, productId } of news) {
      if (is === 'added' || is === 'refused') {
        const times = listed.filter(product => at(product, 'title') === what).length;
        if (times !== (is === 'added' ? 1 : 0)) wrong.push({ phone, what, is, times });
        count[is] += 1;
      }
      if (is === 'accept' || is === 'reject') {
        const order = orders.find(each => at(each, '_id') === what);
        const isCancelled = at(order, 'items', 0, 'status') === 'cancelled';
        if (isCancelled !== (is === 'reject') || (at(order, 'status') === 'offer' && is === 'accept'))
          wrong.push({ phone, what, is, order });
        count[is] += 1;
      }
      if (is.startsWith('offer ')) {
        const { reply } = await ask('POST', `${market}/order/offer/history`, { productId }, headers);
        const times = list(at(reply, 'orders')).filter(each => text(at(each, 'items', 0, 'price')) === what).length;
        // Where no look succeeds, the user only hears that something went wrong.
        if (is === 'offer unclear') count.unclear += times;
        else if (times !== (is === 'offer done' ? 1 : 0)) wrong.push({ phone, what, is, times });
        if (is === 'offer done') count.offers += 1;
      }
    }
    // Every piece was there from the beginning, or went to one accepted offer.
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
  console.log(count);
  expect(wrong).toEqual([]);
  expect(count.added).toBeGreaterThan(20);
  expect(count.unclear).toBeLessThan(Math.max(3, count.offers / 5));
}, 120_000);
