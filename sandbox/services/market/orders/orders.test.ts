/*
 * Tests the path from cart to settled order through the sandbox's HTTP answers, with the wallet's
 * balances and the shop's stock as witnesses. `shopper` signs a person in and offers the app's
 * steps: `put` fills the cart, `wanted` sets the address, fetches quotes and builds the items of
 * an order request, and `post` sends it. The tests then repeat, spoil or cancel such requests and
 * check that goods and money move once or not at all.
 */
import { at, list, record, text } from '../../../../src/api/read.ts';
import { testSandbox } from '../../wallet/testWallet.ts';

/**
 * Several tests count on Budi having 875,000 at their start, so what one test spends must not
 * carry over to the next.
 */
const { ask, signIn, control, walletOf, address } = testSandbox();

type Reply = Record<string, unknown>;
const records = (value: unknown) => list(value).map(record);

/** A person with their phone, who buys things by their names. */
async function shopper(phone: string) {
  const { balance } = await walletOf(phone);
  const tokens = await signIn(phone);
  // The service is chosen by comparing the headers by identity: pass `tokens.wallet` itself, since
  // a copy of it would go to the market.
  const post = async (path: string, body: Reply, headers = tokens.market) =>
    record(
      (await ask('POST', `/service/${headers === tokens.wallet ? 'wallet' : 'market'}${path}`, body, headers)).reply,
    );
  const get = async (path: string) =>
    record((await ask('GET', `/service/market${path}`, undefined, tokens.market)).reply);
  const goods = records((await ask('GET', '/sandbox/products')).reply);

  async function put(title: string, quantity = 1) {
    // A title that isn't on sale leaves these fields undefined instead of failing here, so a
    // misspelt name only shows up in a later check.
    const { _id: productId, original_price: price, shopId } = goods.find(each => each.title === title) ?? {};
    const { cart } = await post('/cart/createCart', { productId, quantity, price, shopId });
    return record(list(cart)[0]);
  }

  /** The app's request for these items of the cart: by courier with his first offer, except those paid at the door. */
  async function wanted(half: 'mall' | 'minimart', inCash: string[] = []) {
    const cart = record(list((await get('/cart/getCart')).cart)[0]);
    const items = records(cart[`${half}Items`]);
    const address = record(at(await get('/user/detail'), 'user', 'address', 0));
    // Must come before the order is placed, as checkout takes the buyer's address from here. The
    // cart's id has to be the present one, or the address is refused.
    await post('/cart/setAddress', { ...address, cartId: cart._id });
    const destination = address.receiver_area_code;
    // Goods paid at the door need no courier's quote, so they are left out of the request for
    // prices.
    const sent = items.filter(({ product }) => !inCash.includes(text(at(product, 'title'))));
    const quotes = await post('/logistics/ncs/prices', {
      items: sent.map(({ _id: itemId }) => ({ itemId, destination })),
      pricesFor: half,
    });
    // The chosen courier of each shop, kept so that all its items name the same one.
    const shops = new Map<unknown, unknown>();
    return items.map(item => {
      const { _id, price } = item;
      if (!sent.includes(item)) return { _id, price, paymentMode: 'cod' };
      const shop = at(item, 'shop', 'name');
      // Only a shop's first item carries the charge. Its later items repeat the courier and the
      // price but set `useShippingPrice` to false, so the shop's parcel is paid for once.
      const isFirst = !shops.has(shop);
      const quote = records(quotes.items).find(({ itemId }) => itemId === _id);
      if (isFirst) shops.set(shop, at(quote, 'price', 'data', 0));
      const shipping = shops.get(shop);
      const service_price = at(shipping, 'TotalPrice');
      return { _id, price, paymentMode: 'online', shipping, service_price, useShippingPrice: isFirst };
    });
  }

  return {
    tokens,
    post,
    get,
    put,
    wanted,
    orders: async () => records((await post('/order/list', { page: 1, pageLimit: 100 })).orders),
    balance,
  };
}

const fromWallet = { paymentMode: 'online_wallet' };
const mallPath = '/v2/order/h2h/placeOrder';
const minimartPath = '/v3/order/h2h/placeOrder';

/**
 * Money only moves between accounts, so all balances together must be 0; a sum other than that
 * means a payment was booked on one side only.
 */
async function booksAddUp() {
  const { reply } = await ask('GET', '/sandbox/ledger');
  const balances = records(at(reply, 'accounts')).map(({ balance }) => Number(balance));
  expect(balances.reduce((a, b) => a + b, 0)).toBe(0);
  return (id: string) => Number(records(at(reply, 'accounts')).find(account => account.id === id)?.balance ?? 0);
}

it('takes items, goods and money once, however often it is asked', async () => {
  const budi = await shopper('8110000222');
  await budi.put('Madu Hutan', 2);
  await budi.put('Kurma Ajwa');
  await budi.put('Sajadah Beludru');
  const before = await budi.orders();
  const items = await budi.wanted('mall');
  // The first two items share a shop and so a courier's price: 18,000 + 14,000 makes the 32,000 of
  // shipping below, not 50,000.
  expect(items.map(item => at(item, 'service_price'))).toEqual([18_000, 18_000, 14_000]);
  // The same request is sent three times at once. All are answered with success, but a single
  // order and a single payment may come of them.
  const answers = await Promise.all([1, 2, 3].map(() => budi.post(mallPath, { items, ...fromWallet })));
  expect(answers).toMatchObject([{ success: true }, { success: true }, { success: true }]);
  // 875,000 less the order's 473,500, which is 440,000 for the goods, 32,000 for shipping and a
  // fee of 1,500.
  expect(await budi.balance()).toBe(401_500);
  const orders = await budi.orders();
  expect(orders).toHaveLength(before.length + 1);
  expect(orders[0]).toMatchObject({ status: 'new', totalPrice: 473_500, adminFees: 1500, totalServicePrice: 32_000 });
  expect(at(await budi.get('/cart/getCart'), 'cart', 0, 'mallItems')).toEqual([]);
  await booksAddUp();
});

// Each case spoils one field that the app sends, to show that prices, couriers and items are
// checked against the sandbox's own records.
it.each<[string, (item: Reply) => Reply]>([
  ['another price', item => ({ ...item, price: 1000 })],
  ['a courier who asked for more', item => ({ ...item, service_price: 1000 })],
  ['a service that nobody offered', item => ({ ...item, shipping: { Service: 'Gratis', TotalPrice: 0 } })],
  ['a shop whose courier nobody pays', item => ({ ...item, useShippingPrice: false })],
  ['an item that was removed', item => ({ ...item, _id: 'gone' })],
])('refuses %s, and then nothing has moved', async (_what, spoil) => {
  const budi = await shopper('8110000222');
  await budi.put('Madu Hutan');
  const items = await budi.wanted('mall');
  expect(await budi.post(mallPath, { items: items.map(spoil), ...fromWallet })).toMatchObject({ success: false });
  expect(await budi.balance()).toBe(875_000);
  // The unspoilt request still works afterwards, so the refusal has left the cart as it was.
  expect(await budi.post(mallPath, { items, ...fromWallet })).toMatchObject({ success: true });
});

it('makes two orders of what is paid now and what is paid at the door', async () => {
  const budi = await shopper('8110000222');
  await budi.put('Kopi Gayo');
  await budi.put('Beras Pandan Wangi', 2);
  const items = await budi.wanted('minimart', ['Beras Pandan Wangi']);
  // Without a payment mode the item that goes by courier has no way to be paid, and the whole
  // request is refused, the cash item included. The next request needs the cart untouched.
  expect(await budi.post(minimartPath, { items })).toMatchObject({ success: false });
  await budi.post(minimartPath, { items, ...fromWallet });
  const [first, second] = await budi.orders();
  // Compared as sets, because both orders come from one request and which is listed first doesn't
  // matter.
  expect(new Set([first?.totalPrice, second?.totalPrice])).toEqual(new Set([60_500, 150_000]));
  // Only the order paid now leaves the wallet; the 150,000 are due at the door.
  expect(await budi.balance()).toBe(875_000 - 60_500);
});

it('keeps the money until the goods have arrived, and gives it to the shop once', async () => {
  const budi = await shopper('8110000222');
  const siti = await shopper('8110000111');
  const before = await siti.balance();
  await budi.put('Madu Hutan Sumbawa');
  await budi.post(minimartPath, { items: await budi.wanted('minimart'), ...fromWallet });
  const [order] = await budi.orders();
  const item = { orderId: order?._id, itemId: at(order, 'items', 0, '_id') };
  // Before the goods have arrived the buyer can't even ask to release the money.
  expect(await budi.post('/remit/inquiry', item, budi.tokens.wallet)).toMatchObject({ success: false });
  // Moves the item on by the sandbox's control instead of waiting for its steps.
  await control('orders', { ...item, status: 'delivered' });
  const inquiry = await budi.post('/remit/inquiry', item, budi.tokens.wallet);
  const release = { ...item, inquiryId: at(inquiry, 'inquiry', 'inquiry', 'idToken') };
  // The seller holds a valid inquiry here and is still refused: only the buyer's account can
  // release the money.
  expect(await siti.post('/remit/payment', release, siti.tokens.wallet)).toMatchObject({ success: false });
  // The repeated release is answered with success too, so a retry does no harm; the balance below
  // shows that the shop was paid just once.
  for (const _time of [1, 2]) {
    expect(await budi.post('/remit/payment', release, budi.tokens.wallet)).toMatchObject({ success: true });
  }
  expect(await siti.balance()).toBe(before + 92_000);
  const { order: now } = await budi.get(`/order/detail?orderId=${order?._id}`);
  // Releasing the money leaves the status at 'delivered'; only the settled mark tells the
  // difference.
  expect(now).toMatchObject({ status: 'delivered', items: [{ remitTransactionInitiated: true }] });
});

it('gives goods and money back when an order is cancelled before it is sent', async () => {
  const budi = await shopper('8110000222');
  const stockOf = async () =>
    records((await ask('GET', '/sandbox/products')).reply).find(({ title }) => title === 'Madu Hutan')?.quantity;
  const stock = Number(await stockOf());
  await budi.put('Madu Hutan', 3);
  await budi.post(mallPath, { items: await budi.wanted('mall'), ...fromWallet });
  expect(await stockOf()).toBe(stock - 3);
  const [order] = await budi.orders();
  // The first cancellation succeeds and the second is refused. A second refund or return of stock
  // would show in the sums below.
  for (const success of [true, false]) {
    expect(await budi.post('/mall/cancelOrder', { orderId: order?._id })).toMatchObject({ success });
  }
  // The wallet is back at its full 875,000, so shipping and fee were returned along with the
  // goods' price.
  expect([await stockOf(), await budi.balance()]).toEqual([stock, 875_000]);
  await booksAddUp();
});

it('takes a card’s payment on its page, which changes nothing before', async () => {
  const budi = await shopper('8110000222');
  await budi.put('Madu Hutan');
  const items = await budi.wanted('mall');
  // A page is opened by its address alone, without the app's headers, so the token and the items,
  // as JSON, travel in the query.
  const query = new URLSearchParams({
    access_token: budi.tokens.market.Authorization,
    paymentMode: 'credit card',
    productsFrom: 'mall',
    items: JSON.stringify(items),
  });
  const page = `${address()}/service/market/v2/order/placeOrder?${query}`;
  const count = (await budi.orders()).length;
  // Opening the page shows the goods but must not create an order; the count is compared before
  // anything is posted.
  expect(await (await fetch(page)).text()).toContain('Madu Hutan');
  expect(await budi.orders()).toHaveLength(count);
  // Posting twice stands for a second press of the button: both succeed, and one order results.
  for (const _time of [1, 2])
    expect(await (await fetch(page, { method: 'POST' })).json()).toMatchObject({ success: true });
  expect(await budi.orders()).toHaveLength(count + 1);
  // The card pays, so the wallet keeps its balance.
  expect(await budi.balance()).toBe(875_000);
});

it('tells Siti’s orders in pages and by what has become of them, the minimart’s first', async () => {
  const siti = await shopper('8110000111');
  const orders = await siti.orders();
  const from = orders.map(({ items }) => at(items, 0, 'product', 'productsFrom'));
  // Relies on the ages in `firstOrders`, where Siti's oldest minimart order is newer than her
  // newest mall order.
  expect(from.slice(0, 20)).not.toContain('mall');
  expect(from.slice(20, 40)).not.toContain('minimart');
  const statuses = new Set(orders.flatMap(({ items }) => records(items).map(({ status }) => status)));
  // Offers and received orders add no status of their own, as their items are stored as 'new' and
  // 'delivered'.
  expect([...statuses].sort()).toEqual(['cancelled', 'completed', 'delivered', 'failed', 'new', 'on shipping']);
  const filtered = await siti.post('/order/list', {
    page: 1,
    pageLimit: 50,
    isFilter: true,
    name: '',
    itemStatus: 'Arrived',
  });
  // In a filtered list `items` holds a single item rather than an array, so its status is read
  // directly. Comparing with a set of one also fails when the list is empty.
  expect(new Set(records(filtered.orders).map(({ items }) => at(items, 'status')))).toEqual(new Set(['delivered']));
});
