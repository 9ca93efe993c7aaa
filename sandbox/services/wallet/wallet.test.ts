/*
 * Tests the wallet and the points by the calls that a phone makes, against a running sandbox that
 * is reset before each test. The expected balances all build on the sandbox's first state, so a
 * change to its opening payments changes the numbers here. A transfer from a phone takes two
 * posts: prepare gets a pair of ids, and sendMoneyPay sends that pair back. The ledger and the
 * inbox are read through the sandbox's own addresses, to see what no single phone is shown.
 */
import { at, list, record, text } from '../../../src/api/read.ts';
import { testSandbox, type TestWallet as Wallet } from './testWallet.ts';

/**
 * The numbers leave out the country code: usernames put 62 in front of them, and the inbox shows
 * them with +62.
 */
const siti = '8110000111';
const budi = '8110000222';
const dewi = '8110000333';
const rina = '8125550101';

/**
 * Called once at the top level, because it registers the hooks that start, reset and close the
 * sandbox for the whole file.
 */
const { ask, control, signIn, walletOf } = testSandbox();

/**
 * Only the first step, which moves no money. The amount is unknown so that tests can pass text,
 * numbers and nonsense alike.
 */
const prepare = (from: Wallet, to: string, amount: unknown, remarks = '') =>
  from.post('sendMoneyInit', { amount, receiverAccountId: to, remarks });
/**
 * Cuts the first answer down to the two fields that the second step is given.
 */
const pairOf = ({ trackingId, transactionId }: Record<string, unknown>) => ({ trackingId, transactionId });

type Books = {
  accounts: { id: string; balance: number; name?: string }[];
  movements: { id: string; lines: { account: string; amount: number }[]; tried?: number }[];
};
const books = async () => (await ask('GET', '/sandbox/ledger')).reply as Books;

/** Checks that no money was made or lost. */
async function expectBooksToAddUp() {
  const { accounts, movements } = await books();
  // Each movement balances by itself: a transfer of 75,000 has one line of -75,000 and one of
  // 75,000.
  for (const { lines } of movements) expect(lines.reduce((sum, { amount }) => sum + amount, 0)).toBe(0);
  expect(accounts.reduce((sum, { balance }) => sum + balance, 0)).toBe(0);
  // As all balances add up to zero, money held by people means that some other account is below
  // zero. So only accounts with a name have to stay at zero or more.
  for (const { balance, name } of accounts) if (name) expect(balance).toBeGreaterThanOrEqual(0);
  return movements;
}

it('begins with months of true payments, and ends them with the balances that everyone knows', async () => {
  const [a, b, c, d] = await Promise.all([siti, budi, dewi, rina].map(walletOf));
  expect([await a?.balance(), await b?.balance(), await c?.balance(), await d?.balance()]).toEqual([
    2_450_000, 875_000, 120_000, 500_000,
  ]);
  // Replays the ledger from its start with a running balance for each account. A final balance
  // could be right even though somebody had spent money too early, and only the replay would show
  // that.
  const held = new Map<string, number>();
  for (const { lines } of await expectBooksToAddUp()) {
    for (const { account, amount } of lines) {
      held.set(account, (held.get(account) ?? 0) + amount);
      // Nobody has ever spent money before they had it.
      if (/^\d{10}$/.test(account)) expect(held.get(account)).toBeGreaterThanOrEqual(0);
    }
  }
  const rows = (await a?.history()) ?? [];
  // Sets ignore order and repeats, so this asks that each of the four types occurs and that no
  // other does.
  expect(new Set(rows.map(({ type }) => type))).toEqual(new Set(['D', 'C', 'S', 'F']));
  // Newest first. Comparing the dates as text works because they sort the same way as the times
  // they stand for; map makes copies, so sorting leaves the rows alone.
  expect(rows.map(({ date }) => text(date))).toEqual(
    rows
      .map(({ date }) => text(date))
      .sort()
      .reverse(),
  );
  const bought = list((await a?.get('biller/checkActivities'))?.transactions);
  expect(bought.map(row => at(row, 'title', 'id'))).toEqual(expect.arrayContaining(['pulsa', 'Token listrik PLN']));
  const token = bought.find(row => at(row, 'title', 'id') === 'Token listrik PLN');
  expect(at(token, 'billPaymentResponse', 'receipt', 'body', 12)).toMatch(/^TOKEN : (\d{4} ?){5}$/);
});

it('moves money to the other user, who hears of it', async () => {
  const [a, b] = [await walletOf(siti), await walletOf(budi)];
  const pair = pairOf(await prepare(a, b.id, '75000', 'Arisan Januari'));
  // Preparing must leave the balance as it was.
  expect(await a.balance()).toBe(2_450_000);

  expect(await a.post('sendMoneyPay', pair)).toMatchObject({ responseCode: '0000' });

  // 2,450,000 - 75,000 = 2,375,000 for the payer, and 875,000 + 75,000 = 950,000 for the receiver.
  expect([await a.balance(), await b.balance()]).toEqual([2_375_000, 950_000]);
  const id = pair.transactionId;
  expect((await a.history())[0]).toMatchObject({ type: 'D', amount: 75_000, transactionId: id });
  expect((await b.history())[0]).toMatchObject({
    type: 'C',
    amount: 75_000,
    title: { id: 'Transfer dari Siti Aminah' },
    transactionId: id,
  });
  // The note has to appear in the curly quotation marks that transfer puts around it.
  const [message] = list((await ask('GET', '/sandbox/inbox')).reply);
  expect(message).toMatchObject({ to: `+62${budi}`, text: expect.stringContaining('“Arisan Januari”') });
});

it('finds the receiver by e-mail address, with blanks around it too', async () => {
  const [a, b] = [await walletOf(siti), await walletOf(budi)];
  // The address has a capital letter as well as blanks, and the amount is a number here instead of
  // text. The receiver ends with 875,000 + 1,000.
  await a.post('sendMoneyPay', pairOf(await prepare(a, ' Budi@kavela.test ', 1000)));
  expect(await b.balance()).toBe(876_000);
});

// Each row gives a name, the payer, the receiver, the amount and the Indonesian reason. The first
// amount is just one rupiah above the payer's 2,450,000. All these refusals come from the first
// step.
it.each<[string, string, string, unknown, string]>([
  ['more than there is', siti, budi, '2450001', 'Saldo kamu tidak cukup. Isi saldo, lalu mulai lagi.'],
  ['half a rupiah', siti, budi, '12.5', 'Nominal tidak valid'],
  ['less than nothing', siti, budi, -5, 'Nominal tidak valid'],
  ['nothing', siti, budi, '0', 'Nominal tidak valid'],
  ['to oneself', siti, siti, 1, 'Kamu tidak bisa membayar ke akun sendiri'],
  ['to nobody', siti, '', 1, 'Penerima tidak ditemukan'],
  ['from a locked wallet', dewi, budi, 1, 'Akun kamu terkunci'],
])('refuses to send %s', async (_what, from, to, amount, reason) => {
  const [payer, receiver] = [await walletOf(from), to ? (await walletOf(to)).id : to];
  const answer = await prepare(payer, receiver, amount);
  expect(answer).toMatchObject({ success: false, responseMessage: { id: reason } });
  // Without an id there is nothing that the second step could pay.
  expect(answer).not.toHaveProperty('transactionId');
});

describe('a request for money', () => {
  // The first wallet asks the second for money. The fields of more come last, so a test can
  // replace a valid part with a wrong one.
  const askFor = (from: Wallet, to: Wallet, more: object = {}) =>
    from.post('createRequest', {
      amount: '35000',
      requestBy: { ovraId: from.id, username: from.username },
      requestTo: { ovraId: to.id, username: to.username },
      note: 'Bensin',
      ...more,
    });
  // Without a third wallet argument this reads the list and marks nothing; naming a person would
  // mark their requests as read.
  const received = async (by: Wallet, from = '') => list((await by.get(`getRequests?username=${from}`)).requests);

  it('waits for the one who was asked, until it is answered', async () => {
    const [a, b] = [await walletOf(siti), await walletOf(budi)];
    await askFor(b, a);
    const [request] = await received(a);
    expect(request).toMatchObject({
      amount: '35000',
      note: 'Bensin',
      isRead: false,
      requestBy: { name: 'Budi Santoso', username: b.username, ovraId: b.id },
    });
    // The call that marks the request still shows it as unread; the plain list after it shows the
    // change.
    expect(await a.get(`getRequests?username=${b.username}`)).toMatchObject({
      ovraId: b.id,
      name: 'Budi Santoso',
      requests: [{ isRead: false }],
    });
    expect(await received(a)).toMatchObject([{ isRead: true }]);

    const answer = (who: Wallet, status: string) =>
      who.post('updateRequest', { requestId: at(request, '_id'), status });
    // The one who asked can't accept for the other. After the right person has accepted, the same
    // answer succeeds again, as a phone may repeat it, but a cancellation comes too late.
    expect(await answer(b, 'accept')).toMatchObject({ success: false });
    expect(await answer(a, 'accept')).toMatchObject({ success: true });
    expect(await answer(a, 'accept')).toMatchObject({ success: true });
    expect(await answer(b, 'cancel')).toMatchObject({ success: false });
    // Both lists hold open requests only, so an accepted one leaves both sides.
    expect([await received(a), (await b.get('requestsSent')).requests]).toEqual([[], []]);
  });

  it('can’t be made in the name or for the wallet of somebody else', async () => {
    const [a, b, c] = [await walletOf(siti), await walletOf(budi), await walletOf(rina)];
    // Each call breaks one rule: another person's username, another person's wallet for the asker,
    // a wallet that is not the asked person's, a request to oneself, and a fraction of a rupiah.
    const refusals = await Promise.all([
      askFor(b, a, { requestBy: { username: c.username, ovraId: b.id } }),
      askFor(b, a, { requestBy: { username: b.username, ovraId: c.id } }),
      askFor(b, a, { requestTo: { username: a.username, ovraId: c.id } }),
      askFor(b, b),
      askFor(b, a, { amount: '12.5' }),
    ]);
    expect(refusals.map(({ success }) => success)).toEqual(refusals.map(() => false));
    expect(await received(a)).toEqual([]);
  });

  it('finds nobody who has no wallet', async () => {
    const a = await walletOf(siti);
    const message = 'No ovra Id associated with this username';
    expect(await a.get('getRequests?username=628999999999')).toMatchObject({ message });
    // Only the exact text "true" selects the other kind of answer, so "false" behaves as if the
    // field were left out.
    expect(await a.get('ovraId?username=628999999999&walletTransferCheck=false')).toMatchObject({ message });
    expect(await a.get('ovraId?username=628999999999&walletTransferCheck=true')).toMatchObject({
      success: true,
      user: { responseCode: '5000' },
    });
    expect(await a.get(`ovraId?username=62${budi}&walletTransferCheck=true`)).toMatchObject({
      user: { responseCode: '0000', customer: { name: 'Budi Santoso' } },
    });
  });
});

it('moves points in hundredths, and closes the request that they answer', async () => {
  // Points belong to the social service, so these calls use the social part of each sign-in rather
  // than the wallet's.
  const people = await Promise.all([siti, budi].map(phone => signIn(phone)));
  const social = async (who: number, method: string, path: string, body?: unknown) =>
    record((await ask(method, `/service/social/social/${path}`, body, people[who]?.social)).reply);
  const pointsOf = async (who: number, phone: string) =>
    at(await social(who, 'GET', `user?username=62${phone}`), 'user', 'vuzeZovaro');
  // The second user has 50 + 80 - 7.5 + 10 = 132.5. The last value is undefined because one user
  // is not shown the points of another.
  expect([await pointsOf(0, siti), await pointsOf(1, budi), await pointsOf(1, siti)]).toEqual([215, 132.5, undefined]);

  const request = { requestToUsername: `62${siti}`, requestByUsername: `62${budi}`, vuzeZovaro: 12.5 };
  expect(await social(1, 'POST', 'createRequest', request)).toMatchObject({ success: true });
  // The same body from the other user fails, since requestByUsername no longer names the caller.
  expect(await social(0, 'POST', 'createRequest', request)).toMatchObject({ success: false });
  const asked = async () => list((await social(0, 'GET', 'getRequests')).requests);
  expect(await asked()).toMatchObject([{ requestByUsername: `62${budi}`, vuzeZovaro: 12.5 }]);

  const give = (vuzeZovaro: unknown) => social(0, 'POST', 'sendVuzezovaro', { username: `62${budi}`, vuzeZovaro });
  // "." and "1.2.3" are no numbers, "0.001" has too many decimals, and "9999" is valid but more
  // than the 215 points at hand.
  for (const wrong of ['0', '.', '1.2.3', '0.001', '-1', '9999'])
    expect(await give(wrong)).toMatchObject({ success: false });
  // The refused gifts must leave the request open; only the gift of exactly 12.5 closes it.
  expect(await asked()).toHaveLength(1);
  expect(await give('12.5')).toMatchObject({ success: true });
  expect(await asked()).toEqual([]);
  // 215 - 12.5 = 202.5 and 132.5 + 12.5 = 145.
  expect([await pointsOf(0, siti), await pointsOf(1, budi)]).toEqual([202.5, 145]);
  const [row] = list((await social(1, 'GET', 'vuzeZovaro/transactionHistory')).transactions);
  expect(row).toMatchObject({ type: 'received', senderUsername: `62${siti}`, vuzeZovaro: 12.5 });
});

it('lets another user pay and ask by the control call', async () => {
  await control('money', { from: budi, to: siti, amount: 50_000, note: 'Kue' });
  // Unlike createRequest on a phone, this stores an amount that is no valid sum, so the app can be
  // shown one.
  await control('money', { from: budi, to: siti, amount: '-5', ask: true });
  const a = await walletOf(siti);
  expect(await a.balance()).toBe(2_500_000);
  expect((await a.get('getRequests?username=')).requests).toMatchObject([{ amount: '-5' }]);
  // The payer has 875,000 - 50,000 = 825,000 left, far less than this amount.
  expect(await control('money', { from: budi, to: siti, amount: 10_000_000 })).toMatchObject({ status: 400 });
});
