import { store } from '@/store/store';
import { saveUserToken, setMerchantUser, setShopToken } from '@/store/user';
import { AskerLeft } from './asker';
import { call, change } from './call';
import { type Answer, request } from './request';

jest.mock('./request', () => ({ ...jest.requireActual('./request'), request: jest.fn() }));

const done: Answer = { status: 200, body: '{"success":true}' };
const asked = () => jest.mocked(request).mock.lastCall?.[0];

beforeEach(() => {
  jest.mocked(request).mockResolvedValue(done);
  store.dispatch(saveUserToken('Siti'));
});

test('one key can read and change: who calls it says which', async () => {
  await call('social.createRequest');
  expect(asked()?.method).toBe('GET');
  await change('social.createRequest');
  expect(asked()?.method).toBe('POST');
  // @ts-expect-error This one changes something.
  await expect(call('wallet.createPin')).rejects.toThrow('No endpoint');
});

test('an answer for one user never reaches the next', async () => {
  let answer: (answer: Answer) => void = () => undefined;
  const start = (ask: () => Promise<unknown>) => {
    jest.mocked(request).mockReturnValue(new Promise(resolve => (answer = resolve)));
    return ask();
  };
  const shop = start(() => change('market.shopLogin', { body: {} }));
  store.dispatch(saveUserToken('Budi'));
  answer(done);
  await expect(shop).rejects.toThrow(AskerLeft);

  const news = start(() => call('social.news'));
  store.dispatch(saveUserToken([]));
  answer(done);
  await expect(news).rejects.toThrow(AskerLeft);
});

test('a shop gets one new token for all calls that its old one fails, and they go again', async () => {
  store.dispatch(setMerchantUser({ shop: { email: 'siti@kavela.test' } }));
  store.dispatch(setShopToken('old'));
  const sent: string[] = [];
  jest.mocked(request).mockImplementation(async ({ url, headers }) => {
    const path = url.slice(url.indexOf('/shop/'));
    sent.push(`${path} ${headers.Authorization}`);
    if (path === '/shop/login') return { status: 200, body: '{"success":true,"token":"new","shop":{"name":"Siti"}}' };
    return headers.Authorization === 'Bearer new'
      ? done
      : { status: 401, body: '{"success":false,"message":"Unauthorized"}' };
  });
  const ends = await Promise.all([change('market.createProductVariant'), call('market.myListing')]);
  expect(ends).toEqual([{ is: 'done', reply: { success: true } }, { success: true }]);
  expect(sent.filter(line => line.startsWith('/shop/login'))).toHaveLength(1);
  expect(sent).toHaveLength(5);
});
