/*
 * Tests the two steps of paying bills through the same requests that the app sends. A helper asks
 * for bills and returns the reply together with functions that build or send a matching payment,
 * so a test can hold several inquiries open and pay them in any order. Each test begins with a
 * wallet of 2,450,000, and the balances expected below are counted from that sum.
 */
import { at, list, record, text } from '../../../../src/api/read.ts';
import { type TestWallet, testSandbox } from '../testWallet.ts';

const { walletOf } = testSandbox();
let siti: TestWallet;
beforeEach(async () => {
  siti = await walletOf('8110000111');
});

const noExtras = { additionalData1: '', additionalData2: '', additionalData3: '' };
const paymentExtras = { ...noExtras, latitude: '', longitude: '' };

/** Asks for bills as the app does, and prepares the payment that its pages would send for one of them. */
async function inquire(billerId: string, account: string, { months = '' } = {}) {
  // Codes that aren't listed count as phone credit, even one that no biller has.
  const [type, extras] =
    {
      9950102: ['prepaidPLN', false] as const,
      9950101: ['postpaidPLN', false] as const,
      3200001: ['bpjs', true] as const,
    }[billerId] ?? (['pulsa', true] as const);
  // Only insurance needs this field: the username and the number of months, joined by a bar. The
  // biller refuses any other username.
  const additionalData3 = months && `${siti.username}|${months}`;
  const asked = { billerId, account_number: account, ...(extras && { ...noExtras, additionalData3 }) };
  const reply = await siti.post('utilityInquiry', asked);
  const bills = list(reply.billdetails).map(record);
  // Payments differ from inquiries in two ways. Billers with extra fields get the account with a
  // leading zero, 085712345678 for 85712345678, and electricity bills get their id without blanks.
  // An inquiry without bills still gives a payment, with no amount or id.
  const paymentFor = (bill = bills[0] ?? {}) => ({
    systrace: reply.systrace,
    billerId,
    account_number: extras ? `0${account}` : reply.subscriberid,
    inquiryId: reply.inquiryid,
    amount: bill.totalamount,
    billId: type === 'postpaidPLN' ? text(bill.billid).replace(/\s/g, '') : bill.billid,
    ...(extras && paymentExtras),
    type,
  });
  return { reply, bills, paymentFor, pay: (bill = bills[0]) => siti.post('utilityPayment', paymentFor(bill)) };
}

const credit = () => inquire('9900007', '85712345678');
const power = () => inquire('9950102', '531200012345');
const receipt = (reply: unknown) => list(at(reply, 'receipt', 'body')).map(text);

it('sells phone credit: once for an inquiry, and again for the next one', async () => {
  const first = await credit();
  // A credit of 25,000 plus the operator's fee of 1,500.
  const tile = first.bills.find(({ totalamount }) => totalamount === '26500.00');
  expect(text(at(tile, 'body', 0))).toMatch(/^25000\b/);
  const paid = await first.pay(tile);
  expect(paid).toMatchObject({ responsecode: '0000', hostreferencenumber: expect.stringMatching(/^\d{16}$/) });
  // Repeating the payment brings back the same reply and takes no more money; the balance below
  // has dropped by 26,500 once.
  expect(await first.pay(tile)).toEqual(paid);
  expect(await first.pay(first.bills[0])).toMatchObject({ responsecode: '0014' });
  expect(await siti.balance()).toBe(2_423_500);

  // The old tile works here because only its amount and id are used; the trace and inquiry id come
  // from the new inquiry.
  expect(await (await credit()).pay(tile)).toMatchObject({ responsecode: '0000' });
  expect(await siti.balance()).toBe(2_397_000);
  const rows = list((await siti.get('biller/checkActivities')).transactions);
  // The newest payment comes first, so the first one's reply is found in the second row.
  expect(rows.slice(0, 2)).toMatchObject([
    { title: { id: 'pulsa' }, type: 'S', amount: 26_500 },
    { title: { id: 'pulsa' }, amount: 26_500, billPaymentResponse: paid },
  ]);
});

it('prints a new token on each receipt, where the screens look for it', async () => {
  const [one, two] = [await power(), await power()];
  const bill = one.bills.find(({ totalamount }) => totalamount === '100000.00');
  const [a, b] = [receipt(await one.pay(bill)), receipt(await two.pay(bill))];
  expect(a[12]).toMatch(/^TOKEN : (\d{4} ){4}\d{4}$/);
  expect(a[12]).not.toBe(b[12]);
  expect([a[1], a[3]]).toEqual(['IDPEL : 531200012345', 'NAMA : SITI AMINAH']);
  // A token's fee is inside its price, so two tokens of 100,000 take exactly 200,000.
  expect(await siti.balance()).toBe(2_250_000);
});

it('asks for a bill only until it is paid, however many had asked before', async () => {
  const open = () => inquire('9950101', '531200012345');
  const [one, two] = [await open(), await open()];
  expect(text(one.bills[0]?.billid)).toContain(' ');
  expect(at(one.bills[0], 'body', 1)).toBe('NAMA : Siti Aminah');
  const paid = receipt(await one.pay());
  // Token receipts have their token at index 12, and a bill's receipt must have no line there.
  expect(paid.length).toBeLessThan(13);
  expect(await two.pay()).toMatchObject({ responsecode: '0088' });
  expect((await open()).reply).toMatchObject({ responsemsg: 'Tidak ada tagihan yang harus dibayar' });
  // The bill's amount depends on the current month, so it is compared with the inquiry and not
  // with a fixed number.
  expect(2_450_000 - (await siti.balance())).toBe(Number(one.bills[0]?.totalamount));
});

it('takes each month of a contribution once', async () => {
  const open = async (months: string) => inquire('3200001', '0001234567890', { months });
  const [three, five] = [await open('3'), await open('5')];
  await three.pay();
  expect((await open('2')).reply).toMatchObject({ responsemsg: 'Tidak ada tagihan yang harus dibayar' });
  // The five months include the three just paid, and one paid month is enough to refuse the whole
  // payment.
  expect(await five.pay()).toMatchObject({ responsecode: '0088' });
  const rest = await open('5');
  const [before, after] = [three, rest].map(({ bills }) => Number(bills[0]?.totalamount) - 2500);
  // Two of the five months are left. Without the fee of 2,500, one member would pay 105,000 for
  // three months and 70,000 for two.
  expect(after).toBe(((before ?? 0) / 3) * 2);
});

// Each row spoils one field of a payment that would otherwise go through, so a failure points to
// the check for that field.
it.each<[string, () => ReturnType<typeof inquire>, object]>([
  ['another amount', credit, { amount: '1.00' }],
  ['another account', credit, { account_number: '085700000001' }],
  ['the account as it was typed', credit, { account_number: '85712345678' }],
  ['another kind', power, { type: 'postpaidPLN' }],
  ['another biller', credit, { billerId: '9900002' }],
  ['a bill that wasn’t offered', power, { billId: 'TOKEN 1' }],
  ['another trace', power, { systrace: '1' }],
])('refuses a payment with %s', async (_what, ask, wrong) => {
  const { paymentFor } = await ask();
  const answer = await siti.post('utilityPayment', { ...paymentFor(), ...wrong });
  expect(answer).toMatchObject({ responsemsg: expect.any(String) });
  expect(answer.responsecode).not.toBe('0000');
  expect(await siti.balance()).toBe(2_450_000);
});

it('knows only an operator’s own numbers, and customers that exist', async () => {
  // In order: a number with another operator's prefix, two customers without a holder, and a code
  // that no biller has.
  const refused = await Promise.all([
    inquire('9900002', '85712345678'),
    inquire('9950102', '531200012000'),
    inquire('9950101', '12'),
    inquire('1', '85712345678'),
  ]);
  for (const { reply } of refused) expect(reply).toMatchObject({ success: false, responsemsg: expect.any(String) });
});
