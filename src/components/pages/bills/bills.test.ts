/*
 * Checks the path of a bill from typed number to payment order, and the reading of a receipt
 * afterwards. The payment cases share one reply and run it through billsIn, requestFor and
 * billOrder in the order in which the pages use them. Requests are compared as JSON text, so the
 * order of their fields counts as well as their values.
 */
import { type BillName, billOrder, billsIn, requestFor } from '@/components/organism/wallet/payments/bills';
import { tokenIn } from '@/components/organism/wallet/receipt';
import { kFormatter, powerReceipt } from './billLines';
import { isTooShort, numberIn, operatorOf } from './operators';

// In the first row the cleaning leaves +6285712345678, and then the country code goes. In the
// fourth all leading zeros go, not just one, and the operator is found again under 0999.
it.each<[string, string, string | undefined]>([
  ['+62 857-1234-5678', '85712345678', '9900007'],
  ['0812 3456 789', '8123456789', '9900002'],
  // Address books add invisible marks, and dashes of their own.
  ['\u202a+62 857\u20111234\u20115678\u202c', '85712345678', '9900007'],
  ['00999000000', '999000000', '9900010'],
  ['0214567890', '214567890', '9900005'],
  // Without its plus, this isn't a country code.
  ['62857123456', '62857123456', undefined],
])('%s is the number %s', (typed, number, code) => {
  expect(numberIn(typed)).toBe(number);
  expect(operatorOf(number)?.code).toBe(code);
});

it('asks nobody before the ninth digit', () => {
  // The limit lies between eight digits and nine; the page starts to ask for offers at the ninth.
  expect([isTooShort('85712345'), isTooShort('857123456')]).toEqual([true, false]);
});

it('writes sums in short', () => {
  // 500 stays whole because only sums above 999 are shortened. 5000 becomes 5.0 and then 5, so no
  // empty decimal is shown, and a million stays in thousands.
  expect([500, 5000, 12_500, 1_000_000].map(kFormatter)).toEqual(['500', '5k', '12.5k', '1000k']);
});

/**
 * The second bill has no amount that can be read as a number, so it must not be offered.
 */
const reply = {
  systrace: 7,
  inquiryid: 'i1',
  subscriberid: '531200012345',
  billdetails: [{ billid: 'PLN 5312 2027-01', totalamount: '26500.00', adminfee: '1500.00' }, { totalamount: 'free' }],
};

/** The service has always got the fields in these orders. */
it.each<[BillName, object, string]>([
  [
    'credit',
    { billerId: '9900007', account: '85712345678' },
    '{"systrace":7,"billerId":"9900007","account_number":"085712345678","inquiryId":"i1","amount":"26500.00","billId":"PLN 5312 2027-01","additionalData1":"","additionalData2":"","additionalData3":"","latitude":"","longitude":"","type":"pulsa"}',
  ],
  [
    'token',
    {},
    '{"billerId":"9950102","account_number":"531200012345","inquiryId":"i1","amount":"26500.00","systrace":7,"type":"prepaidPLN","billId":"PLN 5312 2027-01"}',
  ],
  [
    'electricity',
    {},
    '{"billerId":"9950101","account_number":"531200012345","inquiryId":"i1","amount":"26500.00","billId":"PLN53122027-01","systrace":7,"type":"postpaidPLN"}',
  ],
])('pays %s with what was asked before', (name, more, sent) => {
  const [detail, ...others] = billsIn(reply);
  if (!detail) throw new Error('Nothing is offered');
  // Proves that the bill with the amount "free" was left out and not merely moved behind the
  // first.
  expect(others).toEqual([]);
  const body = requestFor(name, { reply, detail, ...more });
  // The rows differ in more than their names: credit puts the leading zero back before the number,
  // and electricity takes the spaces out of the bill's id while the token keeps them.
  expect(JSON.stringify(body)).toBe(sent);
  // The request keeps the amount as the text 26500.00, but the order holds it as a number.
  expect(billOrder(name, body).amount).toBe(26_500);
});

// The spread text adds six lines of one dot each, so the token line lands at index 12, far behind
// the lines that are read by position.
it('finds the token, and what else a receipt tells', () => {
  const lines = [
    'STRUK',
    'IDPEL : 5312 0001',
    'REF',
    'NAMA : SITI',
    'TARIF/DAYA : R1/1300 VA',
    'NO METER : 3-07',
    ...'......',
  ];
  expect(powerReceipt(lines)).toEqual({
    customer: '53120001',
    name: 'SITI',
    meter: '307',
    tariff: 'R1/1300 VA',
  });
  // The space after the colon stays with the token, and a label without a value gives an empty
  // text, which the receipt page takes as no token.
  expect(['TOKEN : 4947 1368', 'TOKEN : '].map(line => tokenIn([...lines, line]))).toEqual([' 4947 1368', '']);
});
