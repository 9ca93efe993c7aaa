/*
 * Tests, with only the request layer mocked, how a user's shop and its token are asked for,
 * renewed and stored. `signIn` fills the real store, `serve` decides what each request gets and
 * notes its path in `asked`, and `kept` reads what ended up in the store. `settle` stands between
 * the steps so that requests already begun get as far as they can.
 */
import { AskerLeft } from '@/api/asker';
import { call } from '@/api/call';
import { request } from '@/api/request';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { saveUser, saveUserToken, setMerchantUser, setShopKnown, setShopToken } from '@/store/user';
import { lookForShop } from './shop';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

const asked: string[] = [];

function serve(answer: (path: string, token: string) => unknown) {
  jest.mocked(request).mockImplementation(async ({ url, headers }) => {
    const path = url.replace(/^.*(?=\/(shop|user|order)\/)/, '');
    asked.push(path);
    // Cuts off the seven characters of `Bearer `, so that an answer can depend on the token that
    // was sent.
    return { status: 200, body: JSON.stringify(await answer(path, `${headers.Authorization}`.slice(7))) };
  });
}

const kept = () => {
  const { merchantUser, shopToken } = store.getState().userData;
  return { shop: merchantUser.shop, shopToken };
};
const settle = () => new Promise(resolve => setTimeout(resolve));

function signIn(name: string, shopToken = '') {
  store.dispatch(login());
  store.dispatch(saveUserToken(name));
  store.dispatch(saveUser({ username: name, emails: [{ address: `${name}@kavela.test` }] }));
  store.dispatch(setMerchantUser({}));
  store.dispatch(setShopKnown(false));
  store.dispatch(setShopToken(shopToken));
}

beforeEach(() => {
  asked.length = 0;
});

test('a new token that comes late never makes the next user the owner of the shop', async () => {
  signIn('siti', 'siti-old');
  let answerSiti: (reply: unknown) => void = () => undefined;
  serve((path, token) => {
    // Apart from the shop's login, requests succeed with `budi-new` alone: both old tokens are
    // refused, and a login has to follow.
    if (path !== '/shop/login') return { success: token === 'budi-new', message: 'Unauthorized' };
    // Siti's login stays open until `answerSiti` is called. Budi's finds `budi-old` in the store
    // and is answered at once.
    if (kept().shopToken === 'siti-old') return new Promise(resolve => (answerSiti = resolve));
    return { success: true, shop: { name: 'Budi', token: 'budi-new' } };
  });
  const hers = expect(call('market.shopOrders')).rejects.toThrow(AskerLeft);
  await settle();

  signIn('budi', 'budi-old');
  const his = call('market.shopOrders');
  await settle();
  answerSiti({ success: true, token: 'siti-new', shop: { name: 'Siti' } });
  await hers;
  await expect(his).resolves.toMatchObject({ success: true });
  expect(kept()).toEqual({ shop: { name: 'Budi', token: 'budi-new' }, shopToken: 'budi-new' });
});

test.each([
  ['a shop', { shop: { name: 'Siti', token: 'hers' } }, { shop: { name: 'Siti', token: 'hers' }, shopToken: 'hers' }],
  ['none', { name: 'Budi' }, { shop: undefined, shopToken: '' }],
])('whether there is a shop is asked until somebody says: %s', async (_what, user, expected) => {
  signIn('siti');
  const answers: unknown[] = [{ error: 'Internal' }, { success: true, user }];
  serve(() => answers.shift());
  // The first look gets the error, so nothing is known and the second asks again. That reply
  // settles it, even if it names no shop, and the third look sends nothing: 1, 2 and 2 requests.
  for (const times of [1, 2, 2]) {
    lookForShop();
    await settle();
    expect(asked).toHaveLength(times);
  }
  expect(kept()).toEqual(expected);
});
