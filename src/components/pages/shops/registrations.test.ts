import { record } from '@/api/read';
import { request } from '@/api/request';
import { Form } from '@/components/organism/forms/Form';
import { changeShop, lookForShop } from '@/components/organism/session/shop';
import { speak } from '@/platform/locale/language';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { saveUser, saveUserToken, setMerchantUser, setShopToken } from '@/store/user';
import { chances } from '@/test/chances';
import { onOwnClock } from '@/test/onOwnClock';
import { type SellerEntries, sellerStart, toKeep } from './entries';
import { proSeller, registrations } from './registrations';

jest.mock('@/api/request');

const document = { kept: 'draft-proSeller-1', type: 'image/jpeg', name: 'image.JPEG' };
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
  speak('en');
  const form = new Form<SellerEntries>({ ...(await sellerStart('none', complete)), document, ...change });
  expect(form.check(ways[name].checks())).toBe(told);
});

test('no password and no account number lies on the phone', async () => {
  const kept = JSON.stringify(toKeep({ ...(await sellerStart('none', complete)), document }));
  expect(kept).toContain('Toko Siti');
  expect(kept).not.toMatch(/rahasia|777/);
});

test('over a bad line, whoever is told that their shop is open has it, once, on their phone as well', () =>
  onOwnClock(async () => {
    const chance = chances();
    let shops: { token: string; shop_account_type: string }[] = [];
    const answer = (url: string) => {
      if (url.endsWith('/user/detail')) return { success: true, user: { ...(shops[0] && { shop: shops[0] }) } };
      const isUpgrade = url.endsWith('/updateToPremium');
      if (isUpgrade ? shops[0]?.shop_account_type !== 'basic' : shops[0]) return { success: false, message: 'No' };
      const shop = { token: `token${url.length}`, shop_account_type: isUpgrade ? 'premium' : 'basic' };
      shops = isUpgrade ? [shop] : [...shops, shop];
      return chance() < 0.5 ? { success: true, shop } : { success: true };
    };
    let isBad = true;
    jest.mocked(request).mockImplementation(async ({ url }) => {
      if (isBad && chance() < 0.3) throw new Error('No line');
      const body = JSON.stringify(answer(url));
      if (isBad && chance() < 0.4) throw new Error('No answer');
      return { status: 200, body };
    });

    for (let round = 0; round < 100; round += 1) {
      shops = [];
      isBad = true;
      store.dispatch(login());
      store.dispatch(saveUserToken(`user${round}`));
      store.dispatch(saveUser({ username: `user${round}` }));
      store.dispatch(setMerchantUser({}));
      store.dispatch(setShopToken(''));
      for (const { by, makes, body } of [registrations.basicSeller, registrations.upgrade]) {
        const entries = await sellerStart('none', complete);
        let presses = 0;
        while ((await changeShop(by, makes, body(entries))).is !== 'done' && presses < 50) presses += 1;
        expect(presses).toBeLessThan(50);
        expect(shops).toHaveLength(1);
        expect(makes(record(shops[0]))).toBe(true);
      }
      isBad = false;
      lookForShop();
      await new Promise(resolve => setTimeout(resolve));
      const { merchantUser, shopToken } = store.getState().userData;
      expect([merchantUser.shop, shopToken]).toEqual([shops[0], shops[0]?.token]);
    }
  }));
