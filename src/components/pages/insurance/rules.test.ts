import { greenwichText } from '@/platform/days';
import { countriesWith } from './countries';
import { failingField, personalFields } from './personalFields';
import { amountText, offerFor, type Plan, plansIn } from './plans';
import { atPricesOf, infoIn, noInfo, type PolicyPurchase, policyFields, policyQuery } from './purchase';
import { bookableDays, dayOfMoment, hasBegun, tripAfterTap } from './tripDays';

test('a trip begins today at the earliest, and within a year', () => {
  const night = new Date(2028, 1, 29, 23, 58);
  expect(bookableDays(night)).toEqual(['2028-02-29', '2029-03-01']);
  const trip = { selectedStartDate: '2028-02-29', selectedEndDate: '2028-03-04' };
  expect([night, new Date(2028, 2, 1, 0, 3)].map(now => hasBegun(trip, now))).toEqual([false, true]);
});

test('two taps make a trip, and a third begins a new one', () => {
  const days = ['2027-03-05', '2027-03-05', '2027-03-04', '2027-03-09', '2027-03-12'];
  let trip = { selectedStartDate: '', selectedEndDate: '' };
  const seen = days.map(day => {
    trip = tripAfterTap(trip, day);
    return `${trip.selectedStartDate.slice(8)}-${trip.selectedEndDate.slice(8)}`;
  });
  expect(seen).toEqual(['05-', '05-', '04-', '04-09', '12-']);
});

test('moments are written in the phone’s time, and read without harm', () => {
  expect(greenwichText(new Date(2021, 2, 5, 14, 2, 9))).toBe('2021-03-05T14:02:09Z');
  expect(dayOfMoment(new Date(2021, 2, 5, 10).toISOString(), 'MMM DD YYYY')).toBe('Mar 05 2021');
  expect([dayOfMoment('', 'MMM DD YYYY'), dayOfMoment('soon', 'MMM-DD-YYYY')]).toEqual(['', '']);
});

const prices = (single: unknown) => [
  { name: 'single', price: single },
  { name: 'duo', price: 104_000 },
  { name: 'family', price: '156000' },
];
const extreme = { name: 'Extreme Activity', price: 18_500 };
const plans: Plan[] = plansIn([
  { timePeriod: 'abc', prices: prices(1) },
  { timePeriod: '1-4', prices: prices('soon') },
  { timePeriod: '1-4' },
  { timePeriod: '1-4', prices: prices(61_200), addOns: [extreme, { name: 'Home Insurance' }] },
  { timePeriod: '6-9', prices: prices(80_000) },
  { timePeriod: '11-12', prices: prices('soon') },
  'none',
]);

test.each([
  ['the last day of a period', 4, 'Single', 61_200],
  ['a family', 1, 'Family', 156_000],
  ['who has one in half a list', 11, 'Duo', 104_000],
  ['who has none there', 11, 'Single', undefined],
  ['no day', 0, 'Single', undefined],
  ['a gap between two periods', 5, 'Single', undefined],
  ['a trip that is too long', 10, 'Duo', undefined],
] as const)('the price for %s', (_what, days, travellers, price) =>
  expect(offerFor(plans, days, travellers)?.price).toBe(price),
);

test('every amount says which currency it is in', () => {
  expect([61_200, 1_234_567, 999, 2.5].map(amount => amountText(amount, 'domestic'))).toEqual([
    ...['61.200', '1.234.567', '999', '2'],
  ]);
  expect([1660, 60, 12_345, 19.9].map(amount => amountText(amount, 'international'))).toEqual([
    ...['$16,60', '$0,60', '$123,45', '$0,19'],
  ]);
});

test('countries are found by a part of their name, with or without accents', () => {
  expect(countriesWith('ind').map(({ name }) => name)).toEqual([
    ...['Indonesia', 'India', 'British Indian Ocean Territory'],
  ]);
  expect(['KOREA', 'turkiye', 'xyz', ''].map(typed => countriesWith(typed).length)).toEqual([2, 1, 0, 249]);
  expect(countriesWith('taiw')).toMatchObject([{ code: 'TW', name: 'Taiwan' }]);
});

const buyer = {
  ...noInfo,
  ...{ name: 'Siti Nur Aini', numId: '3273015203900001', email: 'siti@mail.id', phone: '0811000011' },
  ...{ dob: '1990-03-12T09:00:00Z', address: 'Jl. Melati 5 & 6', bName: 'Nur-Aini', bPhone: '+62811000022' },
  ...{ departureCity: 'Bandung', country: 'Indonesia', countryCode: 'ID' },
  ...{ selectedStartDate: '2027-03-05', selectedEndDate: '2027-03-09' },
};

test.each<[keyof typeof buyer, string[], string[]]>([
  ['name', ['José', 'I Gusti Ngurah Rai', 'D’Arcy O. Brien'], ['', '   ', 'R2 D2', 'Siti_A', '-', 'a@b']],
  ['numId', ['12345678901'], ['1234567890', ' '.repeat(11)]],
  ['email', ['a.b-c_d@e.co.id'], ['a+b@c.id', 'a@b', 'a@b.store']],
  ['phone', ['0811000011', '+62811000011'], ['081100001', '0811 000 011', ' '.repeat(11)]],
  ['departureCity', ['Solo'], ['', '  ']],
])('the wizard looks at the %s', (key, good, bad) => {
  const failing = (text: string) => failingField({ ...buyer, [key]: text })?.key;
  expect(good.map(failing)).toEqual(good.map(() => undefined));
  expect(bad.map(failing)).toEqual(bad.map(() => key));
  expect(personalFields).toHaveLength(9);
});

const husband = { name: 'Dodi', gender: 'Male', relationship: 'Pasangan', id: '3273011203880002' } as const;
const duo: PolicyPurchase = {
  info: { ...buyer, travellers: 'Duo' },
  secondary: [husband],
  travellingDays: 4,
  price: 104_000,
  protectionAdd: [extreme],
};

test('the insurer is told the same by wallet and by page, each in its form', () => {
  const fields = policyFields(duo, { fee: 1225.5, paymentType: 'wallet' });
  expect(fields).toMatchObject({
    ...{ startDate: '2027-03-05T10:00:00Z', travellers: 'duo', numberOfTravellers: 2, planFor: 'domestic' },
    ...{ plan: 'silver', planPrice: 104_000, adminFee: 1225, totalPrice: 123_725, addOns: [extreme] },
    secondaryUsers: [{ name: 'Dodi', relationship: 'Pasangan', gender: 'Male', identityNumber: husband.id }],
  });
  const page = { fee: 2.5, paymentType: 'Credit Card', channel: 15, token: 't(1)' };
  const query = policyQuery(duo, page);
  const read = new URLSearchParams(query);
  expect([...read.keys()]).toEqual([
    ...Object.keys(fields).filter(name => !['paymentMode', 'addOns', 'secondaryUsers'].includes(name)),
    ...['addOns', 'secondaryUsers', 'paymentMode', 'paymentChannel', 'access_token'],
  ]);
  expect(Object.fromEntries(read)).toMatchObject({
    ...{ address: 'Jl. Melati 5 & 6', beneficiaryPhone: '+62811000022', adminFee: '2.5', totalPrice: '122502' },
    ...{ paymentMode: 'credit card', addOns: JSON.stringify([extreme]), access_token: 'bearer t(1)' },
  });
  expect(query).toContain('t%281%29');
});

test('covers and companions are named only where there are some', () => {
  const alone = { ...duo, secondary: [], protectionAdd: undefined };
  const payment = { fee: 0, paymentType: 'wallet', channel: 15, token: '' };
  expect(Object.keys(policyFields(alone, payment)).slice(-1)).toEqual(['paymentMode']);
  expect(policyFields({ ...alone, protectionAdd: [] }, payment)).toMatchObject({ addOns: [] });
  expect(policyQuery({ ...alone, protectionAdd: [] }, payment)).not.toContain('addOns');
});

test('new prices count for covers too, and what isn’t offered any more has none', () => {
  const cheaper = plans.map(plan => ({ ...plan, addOns: [{ ...extreme, price: 9000 }] }));
  expect(atPricesOf(cheaper, duo)).toMatchObject({ price: 104_000, protectionAdd: [{ price: 9000 }] });
  expect(atPricesOf(plans.slice(2), { ...duo, travellingDays: 4 })).toBeUndefined();
});

test('a draft gives back what was typed, and nothing that no page could show', () => {
  expect(infoIn(JSON.parse(JSON.stringify(buyer)))).toEqual(buyer);
  expect(infoIn({ plan: 'Tin', travellers: 5, name: null })).toEqual(noInfo);
});
