import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { shared } from './shared';

test('callers share work that is running, but not that of the user before them', () => {
  const work = jest.fn(() => new Promise(() => {}));
  const run = shared(work);
  store.dispatch(saveUserToken('siti'));
  expect(run()).toBe(run());
  store.dispatch(saveUserToken('budi'));
  void run();
  expect(work).toHaveBeenCalledTimes(2);
});
