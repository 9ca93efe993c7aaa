import { amountFor } from './paymentAmount';

it.each([
  ['18000', 3, 54_000],
  ['18000.00', 1, 18_000],
  ['12.500', 1, 12_500],
  ['1.250.000,00', 1, 1_250_000],
  ['12.5', 1, 12],
  ['0', 1, 0],
  ['05', 1, 5],
  ['-5', 1, undefined],
  ['+', 1, undefined],
  // Such a number is written with a point behind its first digit.
  ['123456789012345678901234', 1, undefined],
])('%s for %d people is %s', (typed, people, amount) => {
  expect(amountFor(typed, people)).toBe(amount);
});
