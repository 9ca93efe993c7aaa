/*
 * Runs 500 random steps of preparing and paying between four wallets, while the clock jumps ahead
 * now and then. The test keeps its own record of what each order should cost, and at the end
 * compares it with the wallets' balances and with the sandbox's ledger. An order may be paid
 * several times at once, late or by a stranger, yet must move money once at most.
 */
import { at, list, record, text } from '../../../src/api/read.ts';
import { again, chances } from '../../../src/test/chances.ts';
import { testSandbox, type TestWallet as Wallet } from './testWallet.ts';

afterEach(() => jest.restoreAllMocks());

const { ask, control, walletOf } = testSandbox();

type Reply = Record<string, unknown>;
/**
 * The cost includes any fee. The receiver is set only if it is one of the test's wallets, whose
 * balance must then grow by the cost.
 */
type Prepared = { cost: number; to?: Wallet; pay: (who: Wallet) => Promise<Reply> };

/**
 * Billers' answers spell the field in lower case, the wallet's own in camel case.
 */
const codeOf = (reply: Reply) => text(reply.responsecode) || text(reply.responseCode);
const isReady = (reply: Reply) => codeOf(reply) === '0000';

/** All ways to pay that use ids: one call prepares the payment, another one pays. */
const kinds: ((from: Wallet, to: Wallet, amount: number) => Promise<Prepared | undefined>)[] = [
  async (from, to, amount) => {
    const reply = await from.post('sendMoneyInit', { amount: String(amount), receiverAccountId: to.id, remarks: '' });
    const { trackingId, transactionId } = reply;
    const pay = (who: Wallet) => who.post('sendMoneyPay', { trackingId, transactionId });
    // A refused preparation gives undefined, so it never becomes an order.
    return isReady(reply) ? { cost: amount, to, pay } : undefined;
  },
  async (from, _to, amount) => {
    const reply = await from.order('transferInit', { amount, accountNumber: '1234567890', bankCode: '014' });
    const { trackingId, transactionId } = reply;
    const body = { trackingId, amount: String(amount), type: 'bankTransfer', transactionId, remarks: '' };
    return isReady(reply) ? { cost: amount + 6500, pay: who => who.order('transferPay', body) } : undefined;
  },
  async (from, _to, amount) => {
    const billerId = '9950102';
    const reply = await from.post('utilityInquiry', { billerId, account_number: '531200012345' });
    const bills = list(reply.billdetails).map(record);
    const { billid, totalamount } = bills[amount % 4] ?? {};
    const body = {
      billerId,
      account_number: reply.subscriberid,
      inquiryId: reply.inquiryid,
      amount: totalamount,
      systrace: reply.systrace,
      type: 'prepaidPLN',
      billId: billid,
    };
    // The cost is the bill's own total from the inquiry, not the amount that was drawn.
    return { cost: Number(totalamount), pay: who => who.post('utilityPayment', body) };
  },
];

it(`pays once, whatever becomes of what was prepared (${again})`, async () => {
  const chance = chances();
  const below = (limit: number) => Math.floor(chance() * limit);
  const pick = <Item>(items: readonly Item[]) => items[below(items.length)] as Item;
  // The real clock is kept before it is replaced; calling Date.now inside the mock would call the
  // mock again.
  const now = Date.now;
  let later = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + later);

  const phones = ['8120000001', '8120000002', '8120000003', '8120000004'];
  for (const phone of phones) {
    await control('users', { phone, firstName: phone, wallet: { balance: 1_500_000, type: 'P' } });
  }
  const wallets = await Promise.all(phones.map(walletOf));
  const balances = new Map(wallets.map(({ id }) => [id, 1_500_000]));
  const change = ({ id }: Wallet, amount: number) => balances.set(id, (balances.get(id) ?? 0) + amount);

  const orders: (Prepared & { from: Wallet; codes: Set<string> })[] = [];
  for (let step = 0; step < 500; step += 1) {
    // One step in twelve adds 0, 8, 16 or 24 minutes. Orders lets a payment wait 15 minutes, so
    // some are paid in time and others late.
    later += below(12) ? 0 : below(4) * 8 * 60_000;
    const from = pick(wallets);
    const prepared = await pick(kinds)(from, pick(wallets), (1 + below(40)) * 5_000);
    if (prepared) orders.push({ ...prepared, from, codes: new Set() });
    // Drawing from the last twelve orders repeats some that were already paid or refused in
    // earlier steps.
    const order = pick(orders.slice(-12));
    if (!order) continue;
    // Several copies at once, as from a poor line or a second phone; a stranger's copy moves nothing.
    const copies = Array.from({ length: 1 + below(3) }, () => order.pay(order.from));
    for (const reply of await Promise.all(copies)) order.codes.add(codeOf(reply));
    const stranger = wallets.find(each => each !== order.from);
    if (stranger) expect(isReady(await order.pay(stranger))).toBe(false);
  }

  const paid = orders.filter(({ codes }) => codes.has('0000'));
  // Whatever the first answer was, later copies must repeat it, so an order never shows two codes.
  for (const { codes } of orders) expect(codes.size).toBeLessThanOrEqual(1);
  for (const { from, to, cost } of paid) {
    change(from, -cost);
    if (to) change(to, cost);
  }
  for (const wallet of wallets) expect(await wallet.balance()).toBe(balances.get(wallet.id));
  // The sets must be equal, so a run that never met one of the refusals fails too, instead of
  // passing without having tried it.
  expect(new Set(orders.flatMap(({ codes }) => [...codes]))).toEqual(new Set(['0000', '4101', '4106']));

  const { reply } = await ask('GET', '/sandbox/ledger');
  const lines = list(at(reply, 'movements')).map(movement => list(at(movement, 'lines')).map(record));
  const sumOf = (amounts: unknown[]) => amounts.reduce<number>((sum, amount) => sum + Number(amount), 0);
  // What one account loses others gain, so each movement adds up to zero, and so do all balances
  // together, with the outside account below zero.
  for (const each of lines) expect(sumOf(each.map(({ amount }) => amount))).toBe(0);
  expect(sumOf(list(at(reply, 'accounts')).map(account => at(account, 'balance')))).toBe(0);
  // Movements that take money from a test wallet are counted as well, since a second payment could
  // go unnoticed in balances if something cancelled it out. Refusals noted with amount 0 don't
  // count.
  const spent = lines.filter(each =>
    each.some(({ account, amount }) => balances.has(text(account)) && Number(amount) < 0),
  );
  expect(spent).toHaveLength(paid.length);
}, 240_000);
