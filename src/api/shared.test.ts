import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { shared } from './shared';

test('who asks meanwhile shares what is under way, but not what a user before them has begun', () => {
  const work = jest.fn(() => new Promise(() => {}));
  const run = shared(work);
  store.dispatch(saveUserToken('siti'));
  expect(run()).toBe(run());
  store.dispatch(saveUserToken('budi'));
  void run();
  expect(work).toHaveBeenCalledTimes(2);
});
