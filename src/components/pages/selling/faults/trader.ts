// The market on one phone. Its user sells things, offers prices for things of others, and decides on offers for their
// own.

import { pause, skip, standIn } from '../../../../test/badLine/asPhone.ts';
import type { Told } from './user.ts';

standIn('@/platform/notices', new URL('./user.ts', import.meta.url));

const { TOKEN = '', PHONE = '', USER = '', SHOP = '', ADDRESS = '', PHOTO = '', WANTED = '' } = process.env;

const { AskerLeft, forAsker, unlessLeft } = await import('@/api/asker');
const { at, list } = await import('@/api/read');
const { addToCart, inCart, readCart } = await import('@/components/organism/market/cart');
const { askProducts, readProducts } = await import('@/components/organism/market/catalogue');
const { takeFile } = await import('@/components/organism/drafts/files');
const { ordersOf } = await import('@/components/organism/orders/order');
const { login, onClear } = await import('@/store/session');
const { entries } = await import('@/store/storage');
const { store } = await import('@/store/store');
const { saveAllToken, savePhoneNumber, saveUser, saveUserToken, setMerchantUser, setShopToken } = await import(
  '@/store/user'
);
const { blankListing, entriesOf } = await import('../listingEntries.ts');
const { newestListings } = await import('../ownListings.ts');
const { makeOffer } = await import('../offer.ts');
const { decideOffer, receivedPages } = await import('../received.ts');
const { addListing, changeIn, changeListing } = await import('../submitListing.ts');
const { closePage, readPage, remember, remembered } = await import('./user.ts');
const { attempts, LONGEST_WAY } = await import('@/api/once/attempts');
const { begin, lookNow } = await import('@/api/once/later');
const { sentRows } = await import('@/sentRows');
const { textOf } = await import('@/translations/useText');

/** Signs in, and reads the news that nobody has read yet. */
async function signIn(phone = PHONE) {
  store.dispatch(login());
  store.dispatch(saveUserToken(`${phone} ${Math.random()}`));
  store.dispatch(savePhoneNumber(phone));
  store.dispatch(saveUser({ username: USER }));
  store.dispatch(saveAllToken({ marketplaceAccessToken: TOKEN }));
  store.dispatch(setMerchantUser({ shop: { email: `${PHONE}@kavela.test` } }));
  store.dispatch(setShopToken(SHOP));
  void begin(sentRows);
}
async function signOut() {
  store.dispatch(onClear());
  closePage();
  await entries.clear();
}

/** Another user has the phone for a while. */
async function lend() {
  await signOut();
  const before = remembered().length;
  await signIn('somebody else');
  await pause(50);
  const seen = [...(await attempts.all()), ...remembered().slice(before)];
  if (seen.length > 0) throw new Error(`Others see what was sent: ${JSON.stringify(seen)}`);
  await signOut();
  await signIn();
}

let isOver = false;

const told = remembered();
let count = told.filter(({ is }) => ['begun', 'offering', 'pricing'].includes(is)).length;

async function entriesFor({ what: title, expiryDate = '' }: Told) {
  const photo = () => takeFile('listing', { uri: PHOTO, type: 'image/jpeg', name: 'image.JPEG' });
  const photos = [await photo(), await photo()].map(file => ({ ...file, small: file }));
  return {
    ...blankListing('Rumah'),
    ...{ title, expiryDate, photos, description: 'Buatan sendiri', subCategoryName: 'Lampu & Hiasan' },
    ...{ price: '85.000', quantiy: '2', minimumPurchase: '1', condition: 'Baru', makeOffer: title.includes('lampu') },
    ...{ width: '20', length: '20', height: '30', weight: '0,5', shippingType: ['cod'] },
  };
}

/** Whether the user finds the item among their listings. They look until the market answers. */
async function isListed({ what }: Told): Promise<boolean> {
  const listings = await newestListings('selling').catch(unlessLeft);
  return listings?.some(({ title }) => title === what) ?? isListed({ what, is: 'begun' });
}

/** Presses "Post" until the app tells how it ended. */
async function post(listing: Told) {
  const entries = await forAsker(entriesFor(listing));
  // The form closes when the app has found out that the listing arrived.
  const isTold = () => remembered().some(({ what, is }) => what === listing.what && is === 'added');
  while (!isTold()) {
    const end = await addListing({ form: listing.what, entries, usualAddressId: ADDRESS });
    // Without a line nobody knows what became of the press before.
    const isOpen = end.is === 'unclear' || (end.is === 'refused' && end.text === textOf('app', 'noLine'));
    if (!isOpen) return readPage({ what: listing.what, is: end.is === 'refused' ? 'refused' : 'added' });
  }
}

/** Puts something up for sale: lamps get price offers, chairs get new prices. */
async function sell() {
  count += 1;
  const expiryDate = new Date(Date.now() + 86_400_000 + count * 1000).toISOString();
  const listing = { what: `${PHONE} ${Math.random() < 0.7 ? 'lampu' : 'kursi'} ${count}`, is: 'begun', expiryDate };
  remember(listing);
  await post(listing);
}

/** Gives a chair a new price, and sometimes another one right after that. */
async function reprice() {
  // Read before the list: a user can only change a listing after the app knows that it has arrived.
  const looked = (await addListing.onTheWay()).map(({ form }) => form);
  const listed = (await newestListings('selling', 100).catch(unlessLeft)) ?? [];
  // A copy that is about to be withdrawn can't be changed.
  const isOne = (title: string) => listed.filter(other => other.title === title).length === 1;
  const isAdded = (title: string) => remembered().some(({ what, is }) => what === title && is === 'added');
  const isKnown = (title: string) => isOne(title) && isAdded(title) && !looked.includes(title);
  const chairs = listed.filter(({ title }) => title.includes('kursi') && isKnown(title));
  const chair = chairs[Math.floor(Math.random() * chairs.length)];
  for (let again = true; chair && again; again = Math.random() < 0.4) {
    count += 1;
    const price = String(50_000 + count);
    remember({ what: chair.title, is: 'pricing', price });
    const { is } = await changeListing(changeIn(chair, { ...entriesOf(chair), price }));
    await readPage({ what: chair.title, is: is === 'done' ? 'priced' : `price ${is}`, price });
  }
}

async function find(name: string) {
  const found = readProducts(await askProducts({ productsFrom: 'minimart', name }).catch(unlessLeft)) ?? [];
  const others = found.filter(
    ({ title, makeOffer: takes }) =>
      takes && (title === WANTED || /^\d+ lampu/.test(title)) && !title.startsWith(PHONE),
  );
  return others[Math.floor(Math.random() * others.length)];
}

/**
 * Offers a price for something. Each price is offered only once, so it tells the offers apart. If no answer comes, the
 * user makes another offer.
 */
async function offer() {
  const product = await find(Math.random() < 0.4 ? WANTED : 'lampu');
  for (let end = 'unclear'; product && end === 'unclear'; ) {
    count += 1;
    const price = String(10_000 + Number(PHONE.at(-1)) * 1000 + count);
    remember({ what: price, is: 'offering', productId: product._id });
    ({ is: end } = await makeOffer(product, price));
    if (end !== 'unclear') await readPage({ what: price, is: `offer ${end}` });
  }
}

/** Puts the same product into the cart, to buy it later at its normal price. */
async function wish() {
  const product = await find(WANTED);
  if (!product?.original_price) return;
  const { _id: productId, shopId, original_price: price } = product;
  remember({ what: productId, is: 'wishing' });
  const { is } = await addToCart({ productId, variantId: '', quantity: 1, price, shopId });
  await readPage({ what: productId, is: `wish ${is}` });
}

async function decideAll() {
  const reply = await receivedPages.ask(1, [], new AbortController().signal).catch(unlessLeft);
  for (const order of ordersOf(at(reply, 'orders')).slice(0, 3)) {
    if (order.status !== 'offer' || list(order.items).length === 0) continue;
    const wish = Math.random() < 0.7 ? 'accept' : 'reject';
    const { is } = await decideOffer({ orderId: order._id, status: wish, place: 0 });
    if (is === 'done') await readPage({ what: order._id, is: wish });
  }
}

/** The form of a listing opens again if the app was closed while it was being sent, unless the list has it. */
async function goOn() {
  const last = remembered().findLast(({ is }) => is === 'begun' || is === 'added' || is === 'refused');
  if (last?.is !== 'begun') return;
  if (await isListed(last)) remember({ what: last.what, is: 'added' });
  else await post(last);
}

async function trade() {
  await signIn();
  await goOn();
  const actions = [sell, reprice, wish, offer, offer, offer, decideAll, decideAll, decideAll];
  while (!isOver) {
    const action = actions[Math.floor(Math.random() * actions.length)] ?? sell;
    const work = action().catch(error => {
      if (!(error instanceof AskerLeft)) throw error;
    });
    if (Math.random() < 0.05) {
      await pause(Math.random() * 100);
      await lend();
      await work;
      await goOn();
    }
    await work;
  }
}
const trading = trade();

/** Whether the end of an offer, or of the last change to a listing, isn't known yet. */
async function isOpen(): Promise<boolean> {
  const changes = (await attempts.all()).filter(({ row }) => ['offer', 'changeListing'].includes(row));
  return [...new Map(changes.map(change => [change.subject, change])).values()].some(({ is }) => is === 'open');
}

/** Ends the trade when nothing can arrive late any more and everything was read. */
process.on('message', async () => {
  if (!isOver) {
    isOver = true;
    await trading;
    await pause(2000);
    skip(LONGEST_WAY);
  }
  // Some sellers couldn't decide before, because of their bad line.
  await decideAll();
  do {
    await lookNow();
    // The user needs time to read the app's messages.
    await pause(20);
  } while (await isOpen());
  const isRead = () =>
    readCart().then(
      () => true,
      () => false,
    );
  while (!(await isRead()));
  await inCart(async () => {});
  process.send?.('over');
});
