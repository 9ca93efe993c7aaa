import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { InPlace } from './InPlace';
import { Text } from './Text';

jest.mock('./useOnVisit', () => ({ useOnVisit: jest.fn() }));

const shown = () => screen.queryAllByText(/^[a-z]$/).map(({ props }) => props.children);
const rows = (items: string, isBusy = false) => (
  <View testID="rows">
    <InPlace items={[...items]} keyOf={each => each} isBusy={isBusy} row={each => <Text>{each}</Text>} />
  </View>
);
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 10)));

test('what comes by itself moves no row, and what its user has done may', async () => {
  await render(rows('abc'));
  await settle();
  await screen.rerender(rows('xabc'));
  expect(shown()).toEqual(['a', 'b', 'c', 'x']);
  await screen.rerender(rows('xabc', true));
  // The change is drawn together with the end of its task.
  await screen.rerender(rows('xac'));
  expect(shown()).toEqual(['x', 'a', 'c']);
  expect(screen.getByTestId('rows').children).toHaveLength(3);
  await screen.rerender(rows('ac'));
  // The first place stays empty.
  expect(shown()).toEqual(['a', 'c']);
  expect(screen.getByTestId('rows').children).toHaveLength(3);
});
