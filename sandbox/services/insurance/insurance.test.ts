/*
 * Tests the insurer through its HTTP calls, with real sign-ins and wallet balances. `trip` gives a
 * request that is accepted as it stands, and the tests change single fields of it to see what is
 * refused. The balances show that each test starts afresh: the first one spends money from Siti's
 * wallet, yet later ones find 2,450,000 in it again.
 */
import { at, list, record } from '../../../src/api/read.ts';
import { testSandbox } from '../wallet/testWallet.ts';

const siti = '8110000111';
const budi = '8110000222';
const { ask, control, signIn, walletOf } = testSandbox();

/**
 * Days are counted from today, so that the trips stay in the future whenever the tests run.
 */
const day = (days: number) => `${new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)}T10:00:00Z`;

/** Two people, four days in Indonesia, with one cover. */
const trip = () => ({
  name: 'Siti Nur Aini',
  identityNumber: '3273015203900001',
  email: 'siti@mail.id',
  phone: '0811000011',
  dateOfBirth: '1990-03-12T00:00:00Z',
  address: 'Jl. Melati 5',
  beneficiaryName: 'Dodi',
  beneficiaryPhone: '0811000022',
  startDate: day(5),
  endDate: day(9),
  destinationCountry: 'Indonesia',
  departureCity: 'Bandung',
  travellers: 'duo',
  numberOfTravellers: 2,
  planFor: 'domestic',
  plan: 'silver',
  planPrice: 104_000,
  adminFee: 1225,
  totalPrice: 123_725,
  paymentMode: 'wallet',
  addOns: [{ name: 'Extreme Activity', price: 18_500 }],
  secondaryUsers: [{ name: 'Dodi', relationship: 'Pasangan', gender: 'Male', identityNumber: '3273011203880002' }],
});

/**
 * Signs in and returns a function that sends calls with that person's market token.
 */
async function market(phone: string) {
  const { market: own } = await signIn(phone);
  return async (method: string, path: string, body?: unknown) =>
    record((await ask(method, `/service/market/insurance/${path}`, body, own)).reply);
}

it('insures a trip once, for the price of its tables', async () => {
  const send = await market(siti);
  const wallet = await walletOf(siti);
  const first = await send('POST', 'h2h/createInsurance', trip());
  expect(first).toMatchObject({ success: true, insurance: { policyNumber: expect.stringMatching(/^TR-/) } });
  expect(await send('POST', 'h2h/createInsurance', trip())).toMatchObject({
    success: false,
    message: { en: expect.stringContaining(String(at(first, 'insurance', 'policyNumber'))) },
  });
  // 104,000 for the plan and 18,500 for the extra make 122,500; with the fee of 1,225, one
  // percent, that is 123,725. Taken once from 2,450,000, it leaves 2,326,275.
  expect(await wallet.balance()).toBe(2_326_275);
});

it('takes the same sum of cents in rupiah', async () => {
  const send = await market(budi);
  // The second traveller has to go, since this trip is for one.
  const { secondaryUsers, ...alone } = trip();
  const abroad = {
    ...alone,
    ...{ destinationCountry: 'Malaysia', planFor: 'international', plan: 'gold', travellers: 'single' },
    ...{ numberOfTravellers: 1, planPrice: 1660, adminFee: 19, totalPrice: 1919 },
    addOns: [{ name: 'Technology Lost', price: 240 }],
  };
  expect(await send('POST', 'h2h/createInsurance', abroad)).toMatchObject({ success: true });
  // Prices of this plan are in cents: 1660 + 240 + 19 = 1919. At 160 rupiah a cent that is
  // 307,040.
  expect(await (await walletOf(budi)).balance()).toBe(875_000 - 307_040);
});

// The false price still adds up, 1 + 18,500 + 1,225 = 19,726, so the sum alone doesn't give it
// away. The child is born 5840 days before the trip, a few days short of sixteen years because of
// leap days.
it.each<[string, object]>([
  ['another price', { planPrice: 1, totalPrice: 19_726 }],
  ['a first day that is over', { startDate: day(-3), endDate: day(1) }],
  ['no day at all', { startDate: 'abc' }],
  ['a child', { dateOfBirth: day(5 - 16 * 365) }],
  ['two people with one number', { secondaryUsers: [{ name: 'Dodi', identityNumber: '3273015203900001' }] }],
  ['a plan for elsewhere', { destinationCountry: 'Malaysia' }],
  ['an empty name', { name: '  ' }],
])('refuses %s, and takes nothing', async (_what, changes) => {
  const send = await market(siti);
  expect(await send('POST', 'h2h/createInsurance', { ...trip(), ...changes })).toMatchObject({ success: false });
  expect(await (await walletOf(siti)).balance()).toBe(2_450_000);
});

it('takes a claim once, with documents that are some', async () => {
  const send = await market(siti);
  const claim = (content: string, submissionDate = 'now') => {
    const form = new FormData();
    const fields = {
      name: 'Siti',
      phone: '0811',
      policyNumber: 'TR-2412-100231',
      beneficiaryName: 'Dodi',
      submissionDate,
    };
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    // The file's name says PDF each time, so only the content can make the difference.
    form.append('claimDocument', new Blob([content]), 'KWITANSI.PDF');
    return form;
  };
  expect(await send('POST', 'claim', claim('<html>'))).toMatchObject({ success: false });
  const before = list((await send('GET', 'claim/list')).claimInsurances).length;
  // Both are sent before either is answered. Both succeed, but the list may grow by one only.
  const atOnce = [1, 2].map(() => send('POST', 'claim', claim('%PDF-1.4')));
  expect(await Promise.all(atOnce)).toMatchObject([{ success: true }, { success: true }]);
  expect((await send('GET', 'claim/list')).claimInsurances).toHaveLength(before + 1);
});

it('asks for what a plan costs now', async () => {
  const send = await market(siti);
  await control('plans', { plan: 'silver', timePeriod: '1-4', name: 'duo', price: 99_000 });
  // The trip still offers 104,000, the price before the change.
  expect(await send('POST', 'h2h/createInsurance', trip())).toMatchObject({ success: false });
  // Each `{}` matches any object, but the length has to agree: eight periods in all.
  expect(await send('GET', 'plans?planFor=domestic&plan=silver')).toMatchObject({
    plans: [
      { timePeriod: '1-4', prices: [{ price: 61_200 }, { price: 99_000 }, { price: 156_000 }] },
      ...Array(7).fill({}),
    ],
  });
});
