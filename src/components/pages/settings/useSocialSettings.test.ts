/*
 * Holds a save open while the user comes back to the page, and checks that the switch keeps its
 * new state both before and after the save ends.
 */
import { act, renderHook } from '@testing-library/react-native';
import { askChoices, saveSetting } from '@/components/organism/people/ownRecord';
import { useSocialSettings } from './useSocialSettings';

jest.mock('@/components/organism/people/ownRecord', () => ({ askChoices: jest.fn(), saveSetting: jest.fn() }));
jest.mock('@/api/once/useArrivedLate', () => ({ useArrivedLate: () => undefined }));
/**
 * Jest moves the mock factories above the other code and lets them use only outer variables whose
 * names start with "mock".
 */
let mockVisit = () => {};
jest.mock('@/components/organism/useOnVisit', () => ({
  useOnVisit: (come: () => void) => {
    mockVisit = come;
  },
}));

test('a switch stays as its user has set it, also if they come back while that is being saved', async () => {
  const service = { accountPrivateMode: false, notifications_for: { like: false, comment: false, follow: false } };
  jest.mocked(askChoices).mockImplementation(async () => ({ ...service }));
  let save = () => {};
  jest.mocked(saveSetting).mockImplementation(
    ({ value }) =>
      new Promise(end => {
        save = () => {
          service.notifications_for = value as typeof service.notifications_for;
          end({ is: 'done', reply: {} });
        };
      }),
  );
  const { result } = await renderHook(() => useSocialSettings());
  await act(async () => mockVisit());
  await act(async () => void result.current.flip('like', true));
  // The service still says false for like at this point, so a load that did not wait for the save
  // would turn the switch back.
  await act(async () => mockVisit());
  expect(result.current.notification?.like).toBe(true);
  await act(async () => save());
  expect(result.current.notification?.like).toBe(true);
});
