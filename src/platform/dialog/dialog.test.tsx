import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Dialog } from '.';

const shown = () => ['first', 'second', 'inside'].filter(text => screen.queryByText(text));

test('dialogs side by side wait for each other; one that opens from inside another does not', async () => {
  const onClosed = jest.fn();
  const page = (first: boolean, second: boolean) => (
    <>
      <Dialog isVisible={first} onClosed={onClosed}>
        <Text>first</Text>
        <Dialog isVisible>
          <Text>inside</Text>
        </Dialog>
      </Dialog>
      <Dialog isVisible={second}>
        <Text>second</Text>
      </Dialog>
    </>
  );
  await render(page(false, true));
  expect(shown()).toEqual(['second']);
  await screen.rerender(page(true, true));
  expect(shown()).toEqual(['second']);
  await screen.rerender(page(true, false));
  expect(shown()).toEqual(['first', 'inside']);
  expect(onClosed).not.toHaveBeenCalled();
  await screen.rerender(page(false, true));
  expect(shown()).toEqual(['second']);
  expect(onClosed).toHaveBeenCalledTimes(1);
});
