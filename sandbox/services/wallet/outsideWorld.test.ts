/*
 * Tests the wallet's dealings with the world outside it: merchants, banks, deposits, the car club
 * and a student's data plan. The tests send requests as an app would and then compare answers,
 * balances and history rows. The expected sums build on the opening balances of the first people.
 */
import { at } from '../../../src/api/read.ts';
import { testSandbox } from './testWallet.ts';

/**
 * Siti starts with 2,450,000 and Budi with 875,000. Each test counts from these sums, so no
 * payment may carry over from one test to the next.
 */
const siti = '8110000111';
const budi = '8110000222';

const { ask, control, signIn, walletOf } = testSandbox();

it('pays merchants by their codes, as often as asked', async () => {
  const wallet = await walletOf(siti);
  const qrCodeValue = 'OVRA:MERCHANT:1001';
  const merchantData = await wallet.post('code/inquiryQR', { qrCodeValue });
  expect(merchantData).toMatchObject({ merchantName: 'Warung Melati', merchantCity: 'Bandung', amount: 18_000 });
  const pay = (amount: string) => wallet.post('code/paymentQR', { qrCodeValue, type: 'qrCode', amount, merchantData });
  // One person, three people, an amount that is no multiple of the price, and nothing at all. The
  // first two move 18,000 and 54,000, which make the 72,000 below.
  const answers = [await pay('18000'), await pay('54000'), await pay('17000'), await pay('0')];
  expect(answers.map(({ responseCode }) => responseCode)).toEqual(['0000', '0000', '4403', '4100']);
  expect(await wallet.balance()).toBe(2_450_000 - 72_000);
  // A closed merchant, a code of another kind, a very long text and a name that objects inherit
  // must all be refused without an error.
  for (const other of ['OVRA:MERCHANT:1004', 'https://example.com', 'x'.repeat(20_000), '__proto__', '']) {
    expect(await wallet.post('code/inquiryQR', { qrCodeValue: other })).toMatchObject({ success: false });
  }
});

describe('a bank transfer', () => {
  const quote = (amount: unknown, accountNumber: string, bankCode = '014') => ({ amount, accountNumber, bankCode });

  it('is quoted with its holder and its fee, and takes both', async () => {
    const wallet = await walletOf(siti);
    const quoted = await wallet.order('transferInit', quote('100000', '1234567890'));
    expect(quoted).toMatchObject({
      senderDisclosure: { amountToTransfer: 100_000, fee: 6500 },
      receiverDisclosure: { receiverName: expect.stringMatching(/\w+ \w+/), receiverAccountId: '1234567890' },
    });
    const { trackingId, transactionId } = quoted;
    const body = { trackingId, transactionId, type: 'bankTransfer', remarks: '' };
    // A wrong amount fails but doesn't use up the order, as the right amount under the same ids
    // still succeeds afterwards.
    expect(await wallet.order('transferPay', { ...body, amount: '1' })).toMatchObject({ result: 'FAILED' });
    expect(await wallet.order('transferPay', { ...body, amount: '100000' })).toMatchObject({
      result: 'SUCCESS',
      responseCode: '0000',
    });
    // The history shows one row for the amount and the fee together, 100,000 + 6,500, under the id
    // from the quote.
    expect((await wallet.history())[0]).toMatchObject({ type: 'D', amount: 106_500, transactionId });
  });

  it('reaches a wallet where the bank keeps one', async () => {
    const [a, b] = [await walletOf(siti), await walletOf(budi)];
    const { trackingId, transactionId } = await a.order('transferInit', quote('5000', b.id, '899'));
    await a.order('transferPay', { trackingId, transactionId, amount: '5000', type: 'bankTransfer', remarks: '' });
    // No fee is taken on this way: 5,000 leaves one wallet and the same 5,000 arrives in the
    // other.
    expect([await a.balance(), await b.balance()]).toEqual([2_445_000, 880_000]);
  });

  it('isn’t offered to unknown accounts, and not from basic ones', async () => {
    const [a, b] = [await walletOf(siti), await walletOf(budi)];
    // In order: a number ending in 000, which has no holder; an unknown bank code; the sender's
    // own account; and a sender with a basic wallet. The codes below follow the same order.
    const refused = [
      await a.order('transferInit', quote('5000', '1234567000')),
      await a.order('transferInit', quote('5000', '1234567890', '001')),
      await a.order('transferInit', quote('5000', a.id, '899')),
      await b.order('transferInit', quote('5000', '1234567890')),
    ];
    expect(refused.map(({ responseCode }) => responseCode)).toEqual(['4501', '4501', '4102', '4009']);
  });
});

it.each(['', '0', '51490', '890700', '856666', '013856666', '506904401'])(
  'takes deposits for the account number %s and the wallet’s digits',
  async code => {
    const wallet = await walletOf(budi);
    // Without "from" the control call pays money in from outside, and without a note the title
    // falls back to "Isi saldo".
    await control('money', { to: `${code}${wallet.id}`, amount: 50_000 });
    expect(await wallet.balance()).toBe(925_000);
    expect((await wallet.history())[0]).toMatchObject({ type: 'C', amount: 50_000, title: { id: 'Isi saldo' } });
  },
);

it.each(['wallet', 'page'])('makes a member of the car club who pays by %s', async way => {
  const phone = '8119990001';
  // The wallet holds exactly the fee of Rp1. For the page no wallet is set up, since that way
  // doesn't draw on a balance.
  await control('users', { phone, ...(way === 'wallet' && { wallet: { balance: 1 } }) });
  const { chat, wallet, user } = await signIn(phone, 'lintro');
  expect(user).toMatchObject({ lintroRegistered: false, clubMembership: false });
  const car = { color: 'red', chapter: '1', vantrel_type: 'Lintro', license_plate_number: 'D 1234 AB' };
  const form = {
    name: 'Ani Putri',
    firstName: 'Ani',
    lastName: 'Putri',
    email: 'ani@mail.test',
    version: 'v2',
    ...car,
  };
  await ask('POST', '/service/chat/api/v1/setName', form, chat);

  // The page takes its token from the address, not from a header, so the space after "bearer" has
  // to be encoded.
  const token = encodeURIComponent(wallet.Authorization.replace('Bearer', 'bearer'));
  const page = `/service/wallet/ovra/v1/payment?access_token=${token}&amount=1&type=clubmembership&paymentChannel=15`;
  const fee = { amount: '1', type: 'clubmembership', basket: 'clubmembership,1,1,1' };
  const pay = () => (way === 'page' ? ask('POST', page) : ask('POST', '/service/wallet/wallet/payment', fee, wallet));
  expect((await pay()).reply).toMatchObject({ success: true });
  // The first sign-in's answer is from before the payment, so the flags are read from a new one.
  expect((await signIn(phone, 'lintro')).user).toMatchObject({ lintroRegistered: true, clubMembership: true });
  // The same address with an empty token names no payer and is refused, even though the fee was
  // just paid.
  expect((await ask('POST', page.replace(token, ''))).status).toBe(400);
});

it('gives a student’s data plan to one user only', async () => {
  const [a, b] = [await signIn(siti), await signIn(budi)];
  const claim = async ({ social }: typeof a, studentId: string) =>
    at((await ask('POST', '/service/social/student/verifyId', { studentId }, social)).reply, 'success');
  // A blank id is refused, the first claim succeeds and may be repeated by the same user, but
  // another user can't have the same id.
  expect([
    await claim(a, '   '),
    await claim(a, '20210042'),
    await claim(a, '20210042'),
    await claim(b, '20210042'),
  ]).toEqual([false, true, true, false]);
  const plan = await ask('GET', '/service/social/student/planSubscription', undefined, a.social);
  expect(plan.reply).toMatchObject({
    user: { dataPackActivated: true, operatorLogo: expect.stringContaining('http') },
  });
});
