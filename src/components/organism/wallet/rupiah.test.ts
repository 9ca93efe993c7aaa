import { grouped, inMoney, inRupiah } from './rupiah';

it.each([
  [0, '0'],
  [999, '999'],
  [1_000_000, '1.000.000'],
  // A fee that was calculated as a share.
  [13_688.200000000012, '13.688'],
  ['5000.00', '5.000'],
  ['', ''],
  ['free', 'free'],
])('%p is written %p', (amount, written) => {
  expect(grouped(amount)).toBe(written);
});

it('names the currency', () => {
  expect([inRupiah(12_500), inRupiah(12_500, 'Rp. ')]).toEqual(['Rp 12.500', 'Rp. 12.500']);
  expect(inMoney({ amount: 166_005, currency: 'USD' })).toBe('$1.660,05');
});
