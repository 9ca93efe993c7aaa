/*
 * Checks how quick taps on "+" and "-" overlap, using cart calls that stay open until the test
 * ends them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { addToCart, type CartItem, removeFromCart } from '@/components/organism/market/cart';
import { useBasketActions } from './useBasketActions';

// The hook's collaborators are replaced before it is loaded; the empty `hearts` will do because no
// tap here saves for later.
jest.mock('@/components/organism/market/cart', () => ({ addToCart: jest.fn(), removeFromCart: jest.fn() }));
jest.mock('@/components/organism/wallet/payments/pay', () => ({ lookUnlessPaying: jest.fn() }));
jest.mock('@/components/organism/market/hearts', () => ({}));

test('each tap on “+” and “-” counts, also while others are under way, but none takes out an item unseen', async () => {
  const ends: (() => void)[] = [];
  const change = () => new Promise<never>(end => ends.push(() => end({ is: 'done' } as never)));
  jest.mocked(addToCart).mockImplementation(change);
  jest.mocked(removeFromCart).mockImplementation(change);
  const { result } = await renderHook(() => useBasketActions('minimart'));
  const tap = (action: 'add' | 'remove', quantity: number) =>
    act(async () =>
      result.current.run(action, { _id: 'rice', product: { variants: [] as object[] }, quantity } as CartItem),
    );

  await tap('add', 2);
  await tap('remove', 2);
  await act(async () => ends[0]?.());
  await tap('remove', 3);
  expect(removeFromCart).toHaveBeenCalledTimes(2);
  // Two removals are still open, so of the 3 pieces shown 1 is left. That tap would take out the
  // last piece and is dropped, hence the count stays at 2.
  await tap('remove', 3);
  expect(removeFromCart).toHaveBeenCalledTimes(2);
});
