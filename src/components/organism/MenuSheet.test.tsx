/*
 * Checks that a chosen entry's `does` runs in any case, while its `opens` runs only if the menu is
 * still there to report that it has closed. The small menu and page below stand around the real
 * hook and dialog.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dialog } from '@/platform/dialog';
import { useChoice } from './MenuSheet';
import { Text } from './Text';

const deletes = jest.fn();
const asks = jest.fn();

function Menu({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const { choose, onClosed } = useChoice(onClose);
  return (
    <Dialog isVisible={isOpen} onClosed={onClosed}>
      <Text onPress={() => choose({ does: deletes })}>Delete</Text>
      <Text onPress={() => choose({ opens: asks })}>Leave</Text>
    </Dialog>
  );
}

/** A page that its user can leave before the menu has closed. */
function Page({ isLeft }: { isLeft: boolean }) {
  const [isOpen, setOpen] = useState(true);
  // On a page that is left, closing removes the menu at once, so `onClosed` has nobody to call.
  // Otherwise the menu stays and closes normally.
  return (isOpen || !isLeft) && <Menu isOpen={isOpen} onClose={() => setOpen(false)} />;
}

// The last column holds the expected calls of `deletes` and `asks`, in that order.
test.each([
  ['Delete', true, [1, 0]],
  ['Leave', true, [0, 0]],
  ['Delete', false, [1, 0]],
  ['Leave', false, [0, 1]],
])('what was chosen is done, and opens only on a page that is still there: %s, left %s', async (name, isLeft, ends) => {
  jest.clearAllMocks();
  await render(<Page isLeft={isLeft} />);
  await fireEvent.press(screen.getByText(name));
  expect([deletes, asks].map(({ mock }) => mock.calls.length)).toEqual(ends);
});
