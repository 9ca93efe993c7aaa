/*
 * Checks when the rows of a list may change places, and when they take presses. The hook for
 * visits is mocked, so a visit happens only when a test calls the callback that the component
 * handed to it. Fake timers hold the arrival phase open until `settle` moves the clock, which is
 * why each test settles before it expects rows to stay put.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { InPlace } from './InPlace';
import { Text } from './Text';
import { useOnVisit } from './useOnVisit';

jest.mock('./useOnVisit', () => ({ useOnVisit: jest.fn() }));

/**
 * Reads the rows in the order they are drawn. An empty place has no text, so it is missing here
 * and shows only in the count of children.
 */
const shown = () => screen.queryAllByText(/^[a-z]$/).map(({ props }) => props.children);
const press = jest.fn();
const rows = (items: string, state: { isBusy?: boolean; isLoading?: boolean } = {}) => (
  <View testID="rows">
    <InPlace items={[...items]} keyOf={each => each} {...state} row={each => <Text onPress={press}>{each}</Text>} />
  </View>
);
const settle = (time = 10) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('news move no row, but the user’s own actions may', async () => {
  await render(rows('abc'));
  await settle();
  await screen.rerender(rows('xabc'));
  expect(shown()).toEqual(['a', 'b', 'c', 'x']);
  await screen.rerender(rows('xabc', { isBusy: true }));
  // The change is drawn together with the end of its task.
  await screen.rerender(rows('xac'));
  // The list was free in the render before, so the new order is taken whole: b's place goes too,
  // which leaves three.
  expect(shown()).toEqual(['x', 'a', 'c']);
  expect(screen.getByTestId('rows').children).toHaveLength(3);
  await screen.rerender(rows('ac'));
  // The first place stays empty.
  expect(shown()).toEqual(['a', 'c']);
  expect(screen.getByTestId('rows').children).toHaveLength(3);
});

test('at a visit all rows are in their order, and take presses once they are there', async () => {
  await render(rows('abc'));
  await settle();
  // Runs the callback from the latest render, as a visit would, and makes the list free to move
  // again.
  await act(() => jest.mocked(useOnVisit).mock.lastCall?.[0]());
  await screen.rerender(rows('abc', { isLoading: true }));
  await fireEvent.press(screen.getByText('a'));
  expect(press).not.toHaveBeenCalled();
  await screen.rerender(rows('xabc'));
  expect(shown()).toEqual(['x', 'a', 'b', 'c']);
  await settle(500);
  await fireEvent.press(screen.getByText('a'));
  expect(press).toHaveBeenCalledTimes(1);
});
