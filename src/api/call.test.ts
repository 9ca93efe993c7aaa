import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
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

test('what one user asked for never reaches the next', async () => {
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
