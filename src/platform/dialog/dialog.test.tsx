import { act, render, screen } from '@testing-library/react-native';
import { dismiss, drawnAlert } from '../notices/noticeBoard';
import { Text } from '../Text';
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

test('a dialog waits for a message that has to be read, unless it waits under another page itself', async () => {
  const { unmount } = await render(
    <Dialog isVisible>
      <Text>first</Text>
    </Dialog>,
  );
  await act(async () => {
    drawnAlert('', 'Paid');
    drawnAlert('', 'Sure?', [{ text: 'No' }, { text: 'Yes' }], { page: 'covered' });
  });
  expect(shown()).toEqual(['first']);
  await unmount();

  await render(
    <Dialog isVisible>
      <Text>second</Text>
    </Dialog>,
  );
  expect(shown()).toEqual([]);
  await act(async () => dismiss(1));
  expect(shown()).toEqual(['second']);
});
