/*
 * Checks the rules of each registration against one complete set of entries, and checks what a
 * draft leaves out. Each case changes a few entries and expects the one text that the form then
 * gives, or undefined if all is well.
 */
import { Form } from '@/components/organism/forms/Form';
import { setLanguage } from '@/platform/locale/language';
import { type SellerEntries, sellerStart, toKeep } from './entries';
import { proSeller, registrations } from './registrations';

const document = { kept: 'draft-proSeller-1', type: 'image/jpeg', name: 'image.JPEG' };
/**
 * The account number ends with a space and its repetition doesn't: the unchanged cases pass only
 * because both are trimmed before they are compared.
 */
const complete = {
  firstName: 'Siti',
  lastName: 'Aminah',
  city: 'Bandung',
  email: 'siti@kavela.test',
  phone: '+62811',
  password: 'rahasia',
  businessType: 'personal',
  business_name: 'Toko Siti',
  business_category: 'GRC',
  business_address: 'Jl. Dago 1',
  business_phone: '0811',
  business_postalcode: '40135',
  provId: '1',
  kotaId: '11',
  receiver_area_code: '111',
  pic_phone: '0812',
  pic_email: 'toko@kavela.test',
  identity_type: 'EKTP',
  identity_name: 'Siti',
  identity_number: '327',
  bank_code: '014',
  bank_account_name: 'Siti',
  bank_account_number: '777 ',
  accountNumberAgain: '777',
  termsAndConditions: 'true',
};
const ways = { ...registrations, proSeller: proSeller('minimart', []) };

// ' 12345 ' has seven characters but only five after trimming, so it is too short. The last case
// breaks two rules and expects the photo's text, whose rule stands before the one for the terms.
test.each<[keyof typeof ways, Partial<SellerEntries>, string | undefined]>([
  ['basicSeller', {}, undefined],
  ['basicSeller', { lastName: '  ' }, 'Please enter your last name'],
  ['basicSeller', { email: 'siti@kavela.indonesia' }, 'Invalid email address'],
  ['merchant', {}, undefined],
  ['merchant', { password: ' 12345 ' }, 'Invalid password, password must be at least 6 characters long'],
  ['merchant', { accountNumberAgain: '778' }, 'Bank account number did not matched'],
  ['proSeller', {}, undefined],
  ['proSeller', { haveCompany: 'true' }, 'Please enter company name'],
  ['proSeller', { kotaId: '' }, 'Please select Kota'],
  ['proSeller', { pic_email: 'toko' }, 'Invalid person in-charge email id'],
  ['proSeller', { document: undefined, termsAndConditions: 'false' }, 'Please enter identity photo'],
])('%s with %j is told "%s"', async (name, change, told) => {
  setLanguage('en');
  // The photo is added afterwards, because `sellerStart` takes one only from a stored draft.
  const form = new Form<SellerEntries>({ ...(await sellerStart('none', complete)), document, ...change });
  expect(form.check(ways[name].checks())).toBe(told);
});

test('no password and no account number lies on the phone', async () => {
  const kept = JSON.stringify(toKeep({ ...(await sellerStart('none', complete)), document }));
  expect(kept).toContain('Toko Siti');
  // The pattern covers the password and both entries of the account number.
  expect(kept).not.toMatch(/rahasia|777/);
});
