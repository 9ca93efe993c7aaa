/** @jest-environment node */
import { at, list, text } from '../../../src/api/read.ts';
import { testSandbox } from '../wallet/testWallet.ts';

const { ask, signIn, control, address } = testSandbox();
const market = '/service/market';
const [siti, budi, rina] = ['8110000111', '8110000222', '8125550101'] as const;

/**
 * One day is 86,400,000 milliseconds. The zone's name in brackets is cut off, which leaves the
 * form "Tue Mar 05 2024 14:03:00 GMT+0700".
 */
const tomorrow = () => new Date(Date.now() + 86_400_000).toString().replace(/ \(.*/, '');
const variant = {
  color: '',
  minimum_purchase: '1',
  status: true,
  size: '',
  base_price: '85000',
  quantity: '5',
  discount_price: 0,
};

/** A person with their phone. Each call hands back its English error message, or "done". */
async function person(phone: string) {
  const { market: buyer, user } = await signIn(phone);
  // Asks for the user's record at each call, so that the token and the address are those of the
  // present shop, even if it was opened or changed after signing in.
  const own = async () => {
    const { reply } = await ask('GET', `${market}/user/detail`, undefined, buyer);
    return {
      token: text(at(reply, 'user', 'shop', 'token')),
      pickUp: text(at(reply, 'user', 'pickUpAddress', 0, '_id')),
    };
  };
  // The shop's token takes the place of the buyer's `Authorization`, because it is spread last;
  // the other headers stay.
  const seller = async () => ({ ...buyer, Authorization: `Bearer ${(await own()).token}` });
  // Only a `success` of exactly true counts as done. A reply without it yields its English
  // message, so one comparison checks both the refusal and its reason.
  const ended = (reply: unknown) => (at(reply, 'success') === true ? 'done' : text(at(reply, 'message', 'en')));
  // Sends the buyer's headers unless others are given. Calls that act for the shop must pass those
  // of `seller`.
  const post = async (path: string, body: unknown, headers: Record<string, string> = buyer) =>
    (await ask('POST', `${market}${path}`, body, headers)).reply;

  async function sendForm(path: string, fields: Record<string, string>, files: [string, Blob][] = []) {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    // `append` keeps several files under one name, where `set` would leave only the last. The file
    // name is the same whatever the content, so even plain text arrives as "image.JPEG".
    for (const [name, file] of files) form.append(name, file, 'image.JPEG');
    return post(path, form, await seller());
  }
  const photo = async () => new Blob([await (await fetch(`${address()}/pages/photos/lamp.jpg`)).arrayBuffer()]);

  return {
    ...{ username: text(user.username), post, ended, sendForm, photo },
    buys: async (path: string, body: unknown) => ended(await post(path, body)),
    // Puts a lamp up for sale with a complete form. A test passes only the fields that it wants to
    // differ, and two photos are the fewest that are accepted.
    async list(fields: Record<string, string> = {}, photos = 2) {
      const file = await photo();
      const files = Array.from({ length: photos }, (): [string, Blob] => ['productImages', file]);
      const usual = {
        ...{ title: 'Lampu tidur kayu', category: 'Rumah', subCategory: 'Lampu & Hiasan', condition: 'Baru' },
        ...{
          expiryDate: tomorrow(),
          description: 'Buatan sendiri',
          weight: '0.5',
          length: '20',
          width: '20',
          height: '30',
        },
        ...{ productsFrom: 'minimart', pickUpAddressId: (await own()).pickUp, variants: JSON.stringify([variant]) },
        ...{ shipping: '["ncs","cod"]', makeOffer: 'true', sellToMerchant: 'false' },
      };
      // The given fields come last and so replace the usual ones.
      return ended(await sendForm('/shop/product/v2/create', { ...usual, ...fields }, files));
    },
    change: async (fields: Record<string, string>) => ended(await sendForm('/shop/product/v2/update', fields)),
    async listing(productStatus: string) {
      const reply = await post('/shop/product/myListing', { page: 1, pageLimit: 100, productStatus }, await seller());
      return list(at(reply, 'products')).map(product => ({
        title: text(at(product, 'title')),
        _id: text(at(product, '_id')),
      }));
    },
  };
}

async function find(name: string) {
  const body = { page: 1, pageLimit: 10, name, category: '', productsFrom: 'minimart', appName: 'novaren' };
  const { reply } = await ask('POST', `${market}/open/product/list`, body);
  return list(at(reply, 'products'));
}

it('shows buyers at once what somebody puts up for sale, with its pictures, and no longer when it is withdrawn', async () => {
  const seller = await person(siti);
  expect(await seller.list()).toBe('done');
  const [lamp] = await find('lampu tidur kayu');
  // The price was sent as the text "85000" under `base_price` and comes back as a number under
  // `original_price`.
  expect([at(lamp, 'title'), at(lamp, 'variants', 0, 'original_price')]).toEqual(['Lampu tidur kayu', 85_000]);
  // Both uploads were the same photo, so the second picture must equal it byte for byte.
  const picture = await fetch(`${address()}/service/files/marketplace/${text(at(lamp, 'images', 1))}`);
  expect(await picture.arrayBuffer()).toEqual(await (await seller.photo()).arrayBuffer());

  const [mine] = await seller.listing('selling');
  expect(mine?.title).toBe('Lampu tidur kayu');
  expect(await seller.change({ isRemoved: 'true', _id: mine?._id ?? '', productId: mine?._id ?? '' })).toBe('done');
  // Compares ids rather than titles, so another lamp with the same name wouldn't disturb the
  // check.
  expect((await find('lampu tidur kayu')).map(product => at(product, '_id'))).not.toContain(mine?._id);
  expect((await seller.listing('selling'))[0]?.title).not.toBe('Lampu tidur kayu');
});

it('refuses a listing that nobody could buy', async () => {
  const seller = await person(siti);
  const priced = (more: object) => ({ variants: JSON.stringify([{ ...variant, ...more }]) });
  expect(await seller.list({}, 1)).toBe('Please add at least two photos');
  // `Number('15.000')` would be 15, a whole number, so a price written with a dot for thousands
  // must be refused by its text.
  expect(await seller.list(priced({ base_price: '15.000' }))).toBe('"base_price" must be a whole number');
  // Six is one more than the quantity of five in `variant`.
  expect(await seller.list(priced({ minimum_purchase: '6' }))).toBe('The minimum purchase is more than there is');
  expect(await seller.list({ expiryDate: 'Tue Mar 05 2024 14:03:00 GMT+0700' })).toBe('The expiry date has passed');
  expect(await seller.list({ pickUpAddressId: 'somebody else’s' })).toBe('Please choose one of your pickup addresses');
  // Within this test, `text` is this Blob and not the imported reader.
  const text = new Blob(['not a picture']);
  const form = { ...priced({}), title: 'x' };
  expect(seller.ended(await seller.sendForm('/shop/product/v2/create', form, [['productImages', text]]))).not.toBe(
    'done',
  );

  const basic = await person('8125550109');
  expect(await basic.list()).toBe('done');
  expect(await basic.list()).toBe('done');
  // Two listings fit and the third doesn't, so this shop must start with three things on sale: 3 +
  // 2 = 5.
  expect(await basic.list()).toContain('A basic shop can have 5 things on sale');
  // The product belongs to the first seller, and the basic shop then tries to withdraw it.
  const [stranger] = await seller.listing('selling');
  expect(await basic.change({ isRemoved: 'true', productId: stranger?._id ?? '' })).toBe('This isn’t your product');
});

it('puts sold and expired things on sale again', async () => {
  const seller = await person(siti);
  for (const state of ['sold', 'expired']) {
    const [old] = await seller.listing(state);
    // One form serves both states: the variants bring a new stock of five for what was sold out,
    // and the date renews what had expired.
    const again = { isRemoved: 'false', isSoldOut: 'false', expiryDate: tomorrow(), productId: old?._id ?? '' };
    expect(await seller.change({ ...again, variants: JSON.stringify([variant]) })).toBe('done');
    expect((await seller.listing('selling')).map(({ _id }) => _id)).toContain(old?._id);
  }
});

it('accepts one offer for one thing, and tells buyers only their own', async () => {
  const seller = await person(siti);
  const [bicycle] = await find('sepeda lipat');
  const productId = text(at(bicycle, '_id'));
  async function offer(phone: string, price: string) {
    const buyer = await person(phone);
    const goods = { productId, quantity: 1, price, shopId: at(bicycle, 'shopId') };
    const reply = await buyer.post('/cart/createCart', goods);
    // The cart keeps offers behind the other items, so the last one is the item just added.
    const item = list(at(reply, 'cart', 0, 'minimartItems')).at(-1);
    const items = [{ _id: at(item, '_id'), price }];
    expect(await buyer.buys('/order/makeOffer', { productsFrom: 'minimart', items })).toBe('done');
    return buyer;
  }
  const first = await offer(budi, '1100000');
  await offer(budi, '1150000');
  await offer(rina, '1200000');
  // The buyer sees both of their own offers, the oldest first, but not the 1,200,000 of the other
  // buyer.
  const history = list(at(await first.post('/order/offer/history', { productId }), 'orders'));
  expect(history.map(order => at(order, 'items', 0, 'price'))).toEqual([1_100_000, 1_150_000]);

  const headers = (await signIn(siti)).market;
  const shopToken = text(
    at((await ask('GET', `${market}/user/detail`, undefined, headers)).reply, 'user', 'shop', 'token'),
  );
  const received = { page: 1, pageLimit: 2, orderFor: 'minimart' };
  const reply = await seller.post('/order/shopOrders', received, { ...headers, Authorization: `Bearer ${shopToken}` });
  // Three offers were made, but the page holds two and begins with the newest, so the 1,100,000
  // isn't among them.
  const [rinas, budis] = list(at(reply, 'orders'));
  expect([rinas, budis].map(order => [at(order, 'status'), at(order, 'price')])).toEqual([
    ['offer', 1_200_000],
    ['offer', 1_150_000],
  ]);
  const decide = (order: unknown, status: string) =>
    seller.buys('/order/updateOfferStatus', { orderId: at(order, '_id'), status });
  // The buyer who made the offer must not be able to accept it in the seller's place.
  expect(await first.buys('/order/updateOfferStatus', { orderId: at(budis, '_id'), status: 'accept' })).not.toBe(
    'done',
  );
  // The order of these decisions matters. Accepting the first offer uses up the only bicycle, so
  // the second can't be accepted any more. That failed attempt leaves it undecided, which is why
  // it can still be rejected.
  expect(await decide(rinas, 'accept')).toBe('done');
  expect(await decide(rinas, 'reject')).toBe('This offer was decided already');
  expect(await decide(budis, 'accept')).toBe('There is nothing left to sell');
  expect(await decide(budis, 'reject')).toBe('done');
  expect((await seller.listing('sold')).map(({ _id }) => _id)).toContain(productId);
});

it('opens one shop for each user, and repeats no secret', async () => {
  const buyer = await person(budi);
  const contact = { firstName: 'Budi', lastName: 'Santoso', email: 'budi@kavela.test', username: buyer.username };
  const form = {
    ...{ ...contact, city: 'Jakarta', business_name: 'Kedai Budi', business_address: 'Jl. Melati 1', phone: '0811' },
    ...{
      password: 'rahasia-1',
      identity_type: 'EKTP',
      identity_name: 'Budi',
      identity_number: '3174',
      bank_code: '014',
    },
    ...{ bank_account_number: '998877665544', bank_account_name: 'Budi' },
  };
  // All other fields are filled, so the empty one is named. The refusal opens no shop, or the next
  // call would fail.
  expect(await buyer.buys('/shop/register', { ...form, bank_code: '' })).toBe('"bank_code" is missing');
  const reply = await buyer.post('/shop/register', form);
  expect([at(reply, 'shop', 'shop_account_type'), at(reply, 'shop', 'name')]).toEqual(['merchant', 'Kedai Budi']);
  // Searches the whole reply as text, so the password and the account number would be found at any
  // depth.
  expect(JSON.stringify(reply)).not.toMatch(/rahasia-1|998877665544/);
  // These fields are complete for a basic shop, so only the shop opened above can be the reason
  // for the refusal.
  expect(await buyer.buys('/shop/register/basic', contact)).toBe('You have a shop already');
  // Takes away the shop opened above, so that the same user can register once more. They sign in
  // again afterwards.
  await control('reset');
  const again = await person(budi);
  // The wrong name is spread last and replaces the right one. The following call differs only in
  // that name and succeeds, which shows that the refusal opened no shop.
  expect(await again.buys('/shop/register/basic', { ...contact, username: 'somebody' })).toBe(
    'This isn’t your account',
  );
  expect(await again.buys('/shop/register/basic', contact)).toBe('done');
});
