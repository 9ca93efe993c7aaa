/*
 * Fixes the names and order of the query fields in the addresses made for the market's payment
 * page. `payOnPage` is mocked, so no page opens and the address is read from its last call.
 */
import { payOnPage } from '@/components/organism/wallet/payments/payOnPage';
import { payByBank, payByInstalments } from './payPage';

jest.mock('@/components/organism/wallet/payments/payOnPage', () => ({ payOnPage: jest.fn() }));

const purchase = { half: 'mall' as const, isSingle: false, items: [] };
const plan = { installmentAcquirer: 300, tenor: '06', promoId: '006' };

// Neither list has `itemId`, because the purchase isn't single. The area code has quotation marks
// of its own only for instalments.
test.each([
  [
    'a bank',
    () => payByBank(purchase, 0, 'Transfer Banking', 41),
    'paymentMode paymentChannel productsFrom',
    'DKA00001',
  ],
  [
    'instalments',
    () => payByInstalments(purchase, plan),
    'paymentChannel productsFrom installment_acquirer promoId tenor',
    '"DKA00001"',
  ],
])('the page of %s gets its fields in the order that it has always had', (_who, open, own, area) => {
  void open();
  const [, page] = jest.mocked(payOnPage).mock.lastCall ?? [];
  const { searchParams } = new URL(page?.url ?? '', 'http://market');
  expect([...searchParams.keys()].join(' ')).toBe(`cartId access_token ${own} items receiver_area_code`);
  expect(searchParams.get('receiver_area_code')).toBe(area);
});
