import { join } from 'node:path';
import { at, list, number, record, text } from '../../../../../api/read.ts';
import { memoryOf } from '../../../../../test/badLine/memory.ts';
import { again, lasting, pause, tellCounts, trial } from '../../../../../test/badLine/trial.ts';
import { clubFee } from '../clubFee.ts';
import type { Told } from './user.ts';

const TIME = lasting(40);
/** On a slow machine it takes longer until everything has happened at least once. */
const LONGEST = 4 * TIME;
jest.setTimeout(LONGEST + 120_000);
/** An app is ended only after so many messages to its user, or a slow machine would never get beyond the start. */
const LEAST_SAID = 6;
const names = ['Ana', 'Budi', 'Citra', 'Dodi', 'Eka', 'Fitri', 'Gilang'];
const RICH = 50_000_000;
/**
 * Amounts of requests are larger than those that people send by themselves, so an amount tells which payment it was.
 */
const ASKED = 100_000;
/** Goods of the market are cheap, so that the number of pieces tells the orders apart. */
const PRICE = 10;
const STOCK = 1_000_000;
const SHOP = 'Toko Buku Cahaya';
const CLUB = clubFee.to.name;
const INSURER = 'Prasolo Travel Insurance';

/** Faults of the wallet itself, besides those of its line. */
const troubles = [
  { match: 'POST /wallet/sendMoneyPay', do: { late: 100 } },
  { match: 'POST /wallet/sendMoneyPay', do: { late: 1500 } },
  { match: 'POST /wallet/sendMoneyPay', do: { status: 502, reply: 'Bad gateway' } },
  // The line repeats a request by itself. Not for payments at a shop: there nobody could notice it.
  { match: 'POST /wallet/sendMoneyPay', do: 'twice' },
  { match: 'POST /wallet/transferPay', do: 'twice' },
  { match: 'POST /wallet/utilityPayment', do: 'twice' },
  { match: 'POST /v2/order/h2h/placeOrder', do: 'twice' },
  { match: 'POST /insurance/h2h/createInsurance', do: 'twice' },
  { match: 'POST /wallet/code/paymentQR', do: { late: 300 } },
  { match: 'POST /wallet/transferPay', do: { late: 300 } },
  { match: 'POST /wallet/checkActivities', do: { status: 503, reply: {} } },
  { match: 'POST /wallet/utilityPayment', do: { late: 100 } },
  { match: 'POST /wallet/utilityPayment', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'GET /wallet/biller/checkActivities', do: { status: 503, reply: {} } },
  { match: 'POST /wallet/payment', do: { late: 100 } },
  { match: 'POST /wallet/updateRequest', do: 'drop' },
  { match: 'POST /wallet/updateRequest', do: { late: 1500 } },
  { match: 'POST /v2/order/h2h/placeOrder', do: { late: 100 } },
  { match: 'POST /v2/order/h2h/placeOrder', do: { late: 1500 } },
  { match: 'POST /v2/order/h2h/placeOrder', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'POST /cart/setAddress', do: { late: 30 } },
  { match: 'POST /cart/setAddress', do: { late: 600 } },
  { match: 'POST /order/list', do: { status: 503, reply: {} } },
  { match: 'GET /cart/getCart', do: { status: 503, reply: {} } },
  { match: 'POST /insurance/h2h/createInsurance', do: { late: 300 } },
  { match: 'POST /insurance/h2h/createInsurance', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'GET /insurance/list', do: { status: 503, reply: {} } },
];

type Policy = { name: string; policyNumber: string };

const toldIn = (folder: string) => memoryOf<Told>(folder).remembered();

/** The messages about each payment to a phone's user, in order. */
function newsIn(folder: string, policies: readonly Policy[]): Map<string, string[]> {
  const news = new Map<string, string[]>();
  for (const { what: told, is } of toldIn(folder)) {
    const what = policies.find(({ policyNumber }) => policyNumber === told)?.name ?? told;
    if (what) news.set(what, [...(news.get(what) ?? []), is]);
  }
  return news;
}

const customerIn = (line: unknown) => text(line).replace(/\D/g, '').replace(/^0+/, '');

/**
 * Whether the user was told of one attempt both that it was paid and that it wasn't. The next attempt starts with
 * "begun".
 */
const contradicts = (news: readonly string[]) => /paid[^b]*refused|refused[^b]*paid/.test(news.join(' '));

test(`money moves as often as the user was told, whatever happens to lines and apps (${again})`, async () => {
  const { chance, mend, startPhone, ask, signIn, control } = await trial();

  const people: { phone: string; name: string; accountId: string }[] = [];
  for (const [place, name] of names.entries()) {
    const phone = `812000000${place}`;
    // The last one has too little for most of what he wants to pay.
    const balance = place === names.length - 1 ? 2000 : RICH;
    const { reply } = await control('users', { phone, firstName: name, wallet: { balance, type: 'P' } });
    people.push({ phone, name, accountId: text(at(reply, 'user', 'wallet', 'ovraId')) });
  }

  // Each phone buys another product, and there is enough of each.
  const { market: budi } = await signIn('8110000222');
  const { reply: known } = await ask('GET', '/service/market/user/detail', undefined, budi);
  const { _id: _own, ...address } = record(at(known, 'user', 'address', 0));
  const { reply: all } = await ask('GET', '/sandbox/products');
  const goods = list(all)
    .map(record)
    .filter(
      ({ productsFrom, variants, isRemoved, sellToMerchant, expiryDate }) =>
        productsFrom === 'mall' && !list(variants).length && !isRemoved && !sellToMerchant && !expiryDate,
    )
    .map(({ _id, shopId }) => ({ productId: text(_id), shopId: text(shopId), price: PRICE, address }));
  const stock = { original_price: PRICE, quantity: STOCK, isSoldOut: false, weight: '0.001' };
  for (const { productId } of goods.slice(0, people.length + 1)) {
    await control('products', { _id: productId, ...stock });
  }

  const accountOf = Object.fromEntries(people.map(({ phone, accountId }) => [phone, accountId]));
  // Ana has two phones.
  const owners = [...people, ...people.slice(0, 1)];
  const phones = await Promise.all(
    owners.map(async ({ phone }, place) => {
      const { wallet, market } = await signIn(phone);
      const wanted = goods[place];
      const started = startPhone(join(__dirname, 'payer.ts'), {
        SPEED: '25',
        TOKEN: text(wallet.Authorization).replace('Bearer ', ''),
        MARKET: text(market.Authorization).replace('Bearer ', ''),
        WANTED: JSON.stringify(wanted),
        PHONE: phone,
        PEOPLE: JSON.stringify(people.filter(each => each.phone !== phone)),
        FIRST: String(place < people.length ? 1 : 2),
        STEP: '2',
      });
      return { ...started, phone, wanted, market, said: 0 };
    }),
  );

  const hasAll = async () => {
    const { reply } = await ask('GET', '/sandbox/ledger');
    const moved = list(at(reply, 'movements')).map(record);
    return (
      moved.some(({ title, lines }) => text(title).startsWith('Pesanan') && list(lines).some(isOfPhone)) &&
      moved.some(({ note }) => Number(text(note).split(' ')[1]) >= ASKED) &&
      moved.some(({ title }) => title === INSURER)
    );
  };
  const isOfPhone = (line: unknown) => Object.values(accountOf).includes(text(at(line, 'account')));
  const since = Date.now();
  const isGoingOn = async () => {
    const time = Date.now() - since;
    return time < TIME || (time < LONGEST && !(await hasAll()));
  };
  for (let round = 0; await isGoingOn(); round += 1) {
    await pause(200);
    const trouble = troubles[Math.floor(chance() * troubles.length)];
    if (trouble) await control('faults', { ...trouble, times: 1 });
    const [by, asked] = [0, 1].map(() => people[1 + Math.floor(chance() * (people.length - 2))]);
    if (by && asked && by !== asked) {
      await control('money', { from: by.phone, to: asked.phone, ask: true, amount: ASKED + round });
    }
    const phone = phones[Math.floor(chance() * phones.length)];
    const said = phone ? toldIn(phone.folder).length : 0;
    if (phone && round % 3 === 2 && said >= phone.said + LEAST_SAID) {
      await phone.restart();
      phone.said = said;
    }
  }
  await mend();
  await Promise.all(phones.map(phone => phone.ask('finish')));

  const { reply } = await ask('GET', '/sandbox/ledger');
  const moved = list(at(reply, 'movements')).map(record);
  const wrong: unknown[] = [];
  const open: string[] = [];
  /** Shops only get the amount, and each phone pays an amount only once. */
  const isShopping = ({ title, lines }: Record<string, unknown>, phone: string, what: string) =>
    title === (what === CLUB ? CLUB : SHOP) &&
    list(lines).some(
      line => at(line, 'account') === accountOf[phone] && at(line, 'amount') === -(what === CLUB ? 1 : Number(what)),
    );
  /** Bills are told apart by the customer on their receipts, everything else by its note. */
  const isNoted = ({ bill, note }: Record<string, unknown>, phone: string, what: string) =>
    bill ? customerIn(at(bill, 'receipt', 'body', 1)) === what : note === `${phone} ${what}`;
  const { reply: placed } = await ask('GET', '/sandbox/orders');
  const orders = list(placed).map(record);
  const isOrdered = (order: Record<string, unknown>, phone: string, what: string) =>
    text(at(order, 'user', 'phone')).endsWith(phone) && at(order, 'totalPrice') === Number(what);
  const isPaidOrder = ({ title, lines }: Record<string, unknown>, phone: string, what: string) =>
    text(title).startsWith('Pesanan') &&
    list(lines).some(line => at(line, 'account') === accountOf[phone] && at(line, 'amount') === -Number(what));
  const policies: Policy[] = [];
  // Ana has two phones, but one list of orders.
  for (const { market } of phones.slice(0, people.length)) {
    const { reply: own } = await ask('GET', '/service/market/insurance/list', undefined, market);
    for (const policy of list(at(own, 'insurances')).map(record)) {
      policies.push({ name: text(policy.name), policyNumber: text(policy.policyNumber) });
    }
  }
  expect(policies).not.toEqual([]);
  expect(moved.filter(({ title }) => title === INSURER)).toHaveLength(policies.length);

  const count = { begun: 0, paid: 0, refused: 0, unclear: 0 };
  for (const { folder, phone } of phones) {
    for (const [what, news] of newsIn(folder, policies)) {
      const noted = moved.filter(movement => isNoted(movement, phone, what)).length;
      const atShop = moved.filter(movement => isShopping(movement, phone, what)).length;
      const own = orders.filter(order => isOrdered(order, phone, what));
      const ordered = own.length;
      const to = toldIn(folder).findLast(told => told.what === what && told.to)?.to;
      const went = own.map(order => at(order, 'address', 0, 'address1'));
      // Ana's two phones share a cart, and its address.
      if (phone !== people[0]?.phone && went.some(address => address !== to))
        wrong.push({ phone, what, to, went, said: toldIn(folder).filter(told => told.what === what) });
      if (moved.filter(movement => isPaidOrder(movement, phone, what)).length !== ordered)
        wrong.push({ what, ordered });
      const insured = policies.filter(({ name }) => name === what).length;
      const times = noted + atShop + ordered + insured;
      // If the history wasn't read before the payment, nobody can find out how a payment at a shop ended.
      const isOpen = atShop === 1 && !news.includes('paid') && !news.includes('refused') && !news.includes('absent');
      if (isOpen) open.push(what);
      else if (times !== (news.includes('paid') ? 1 : 0) || contradicts(news)) wrong.push({ phone, what, times, news });
      for (const is of Object.keys(count) as (keyof typeof count)[]) if (news.includes(is)) count[is] += 1;
    }
  }
  tellCounts({
    ...count,
    open: open.length,
    orders: orders.filter(({ items }) => at(items, 0, 'price') === PRICE).length,
  });
  expect(wrong).toEqual([]);
  // Comparing thousands of payments takes seconds, and idle connections to the sandbox close meanwhile. A request right
  // after that would fail.
  await pause(500);
  // On a slower machine more of them are interrupted; if there are few, that can be all.
  const atShops = moved.filter(({ title }) => title === SHOP).length;
  if (atShops >= 10) expect(open.length).toBeLessThan(atShops);

  // Only ordered goods have left the stock and the carts.
  const { reply: left } = await ask('GET', '/sandbox/products');
  let sold = 0;
  for (const { wanted, market } of phones) {
    const bought = orders
      .flatMap(({ items }) => list(items))
      .filter(item => at(item, 'productId') === wanted?.productId && at(item, 'price') === PRICE);
    const pieces = bought.reduce<number>((sum, item) => sum + Number(at(item, 'quantity')), 0);
    const product = list(left).find(each => at(each, '_id') === wanted?.productId);
    expect(at(product, 'quantity')).toBe(STOCK - pieces);
    const { reply: cart } = await ask('GET', '/service/market/cart/getCart', undefined, market);
    const item = list(at(cart, 'cart', 0, 'mallItems')).find(each => at(each, 'productId') === wanted?.productId);
    const sums = bought.map(item => at(item, 'quantity'));
    if (item) expect(sums).not.toContain(at(item, 'quantity'));
    sold += bought.length;
  }

  expect(sold).toBeGreaterThan(0);

  const paidRequests = moved.flatMap(({ note }) => Number(text(note).split(' ')[1]) || []).filter(sum => sum >= ASKED);
  expect(paidRequests).not.toEqual([]);
  expect(new Set(paidRequests).size).toBe(paidRequests.length);
  for (const { phone } of people) {
    const { wallet } = await signIn(phone);
    const { reply: open } = await ask('GET', '/service/wallet/wallet/getRequests?username=', undefined, wallet);
    for (const request of list(at(open, 'requests'))) expect(paidRequests).not.toContain(at(request, 'amount'));
  }
  const balances = list(at(reply, 'accounts')).map(account => number(at(account, 'balance')) ?? Number.NaN);
  expect(balances.reduce((sum, balance) => sum + balance, 0)).toBe(0);
});
