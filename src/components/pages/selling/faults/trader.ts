// The market on one phone. Its user puts things up for sale, offers prices for what others sell, and decides offers.

import { appendFileSync, existsSync, readFileSync } from 'node:fs';
import { standIn } from '../../../../test/badLine/asPhone.ts';

standIn('@/platform/notices', new URL('./user.ts', import.meta.url));

const { TOKEN = '', PHONE = '', USER = '', SHOP = '', ADDRESS = '', PHOTO = '' } = process.env;

const { at, list } = await import('@/api/read');
const { askProducts, readProducts } = await import('@/components/organism/market/catalogue');
const { takeFile } = await import('@/components/organism/drafts/files');
const { ordersOf } = await import('@/components/organism/orders/order');
const { login } = await import('@/store/session');
const { store } = await import('@/store/store');
const { saveAllToken, saveUser, saveUserToken, setMerchantUser, setShopToken } = await import('@/store/user');
const { blankListing: blank } = await import('../entries.ts');
const { newestListings } = await import('../listings.ts');
const { makeOffer } = await import('../offer.ts');
const { decide, receivedPages } = await import('../received.ts');
const { hasArrived, publish, withdrawLate } = await import('../submitListing.ts');

store.dispatch(login());
store.dispatch(saveUserToken(PHONE));
store.dispatch(saveUser({ username: USER }));
store.dispatch(saveAllToken({ marketplaceAccessToken: TOKEN }));
store.dispatch(setMerchantUser({ shop: { email: `${PHONE}@kavela.test` } }));
store.dispatch(setShopToken(SHOP));

let isOver = false;

/** What the user has seen, written at once, so that it outlives a killed app as a memory does. */
type Told = { what: string; is: string; expiryDate?: string; productId?: string };
const memory = `${process.env.DATABASES}/told.jsonl`;
const remember = (told: Told) => appendFileSync(memory, `${JSON.stringify(told)}\n`);
const told: Told[] = existsSync(memory)
  ? readFileSync(memory, 'utf8')
      .split('\n')
      .filter(Boolean)
      .map(line => JSON.parse(line))
  : [];
let count = told.filter(({ is }) => is === 'begun' || is === 'offering').length;

async function entriesFor({ what: title, expiryDate = '' }: Told) {
  const photo = () => takeFile('listing', { uri: PHOTO, type: 'image/jpeg', name: 'image.JPEG' });
  const photos = [await photo(), await photo()].map(file => ({ ...file, small: file }));
  return {
    ...blank('Rumah'),
    ...{ title, expiryDate, photos, description: 'Buatan sendiri', subCategoryName: 'Lampu & Hiasan' },
    ...{ price: '85.000', quantiy: '2', minimumPurchase: '1', condition: 'Baru', makeOffer: true },
    ...{ width: '20', length: '20', height: '30', weight: '0,5', shippingType: ['cod'] },
  };
}

/** Whether the user finds it among their listings; they look until the market tells. */
async function isListed({ what }: Told): Promise<boolean> {
  const listings = await newestListings('selling').catch(() => undefined);
  return listings?.some(({ title }) => title === what) ?? isListed({ what, is: 'begun' });
}

/** Presses "Post" until the app says what has become of it. */
async function post(listing: Told) {
  const entries = await entriesFor(listing);
  for (let end = 'unclear'; end === 'unclear'; ) {
    ({ is: end } = await publish(entries, ADDRESS));
    // What was found can be what the same form had sent before.
    if (end === 'found' && !(await isListed(listing))) end = 'unclear';
    if (end !== 'unclear') remember({ what: listing.what, is: end === 'refused' ? 'refused' : 'added' });
  }
}

async function sell() {
  count += 1;
  const expiryDate = new Date(Date.now() + 86_400_000 + count * 1000).toISOString();
  const listing = { what: `${PHONE} lampu ${count}`, is: 'begun', expiryDate };
  remember(listing);
  await post(listing);
}

/** No price is offered twice, so it tells which offer it was. */
async function offer() {
  const query = { productsFrom: 'minimart', name: 'lampu' } as const;
  const found = readProducts(await askProducts(query).catch(() => undefined)) ?? [];
  const others = found.filter(
    ({ title, makeOffer: takes }) => takes && /^\d+ lampu/.test(title) && !title.startsWith(PHONE),
  );
  const product = others[Math.floor(Math.random() * others.length)];
  if (!product) return;
  count += 1;
  const price = String(10_000 + Number(PHONE.at(-1)) * 1000 + count);
  remember({ what: price, is: 'offering' });
  const { is } = await makeOffer(product, price);
  remember({ what: price, is: `offer ${is}`, productId: product._id });
}

async function decideAll() {
  const reply = await receivedPages.ask(1, [], new AbortController().signal).catch(() => undefined);
  for (const order of ordersOf(at(reply, 'orders')).slice(0, 3)) {
    if (order.status !== 'offer' || list(order.items).length === 0) continue;
    const wish = Math.random() < 0.7 ? 'accept' : 'reject';
    const { said } = await decide(order, wish);
    if (said) remember({ what: order._id, is: wish });
  }
}

async function trade() {
  // The app was killed while a listing was on its way: its form opens again.
  const last = told.findLast(({ is }) => is === 'begun' || is === 'added' || is === 'refused');
  if (last?.is === 'begun') {
    const arrived = await hasArrived().catch(() => undefined);
    // The answer may have come just before the app was killed.
    if (arrived?.title === last.what || (await isListed(last))) remember({ what: last.what, is: 'added' });
    else await post(last);
  }
  while (!isOver) await [sell, offer, offer, decideAll][Math.floor(Math.random() * 4)]?.();
}
const trading = trade();

/** Ends the trade, and looks at the listings as somebody does who comes back to them. */
process.on('message', async () => {
  isOver = true;
  await trading;
  // Some of them never came to it over their bad line.
  await decideAll();
  await withdrawLate().catch(() => undefined);
  process.send?.('over');
});
