/*
 * Tests the date dialog through what a user does: pressing rows, turning wheels and confirming.
 * The tests share one starting date and one pair of bounds, and compare the date that the confirm
 * callback got last. They cover wheels that are still turning, dates that don't exist or lie out
 * of bounds, and a choice that was cancelled.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { DatePickerModal } from './DatePickerModal';

/**
 * Months count from 0, so this is 29 February 2000, a leap day. The hour of 12 shows up again in
 * the expected dates, as turning a wheel must keep the time.
 */
const birthday = new Date(2000, 1, 29, 12);
/**
 * The bounds are 15 January 1990 and 10 June 2010. `hideModal` does nothing, so the dialog stays
 * open until a test changes `showDatePicker`.
 */
const props = {
  hideModal: jest.fn(),
  dob: birthday,
  minimumDate: new Date(1990, 0, 15),
  maximumDate: new Date(2010, 5, 10),
};

const noBars = { top: 0, bottom: 0, left: 0, right: 0 };
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={noBars}>{children}</SafeAreaInsetsContext>
);

/**
 * Only the last call counts, so a test can confirm several times and check each result in turn.
 */
const chosen = (confirm: jest.Mock): Date => confirm.mock.lastCall?.[0];

test('the date that the wheels show is the one that counts, moved or not, and while they still turn', async () => {
  const confirm = jest.fn();
  await render(<DatePickerModal label="Birth date" showDatePicker onConfirmClick={confirm} {...props} />, { wrapper });
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(birthday);

  // Touches a row, then scrolls the wheel two levels above it. A row is 40 high, and no event says
  // that the scrolling has ended, so the wheel still counts as turning.
  const turn = async (touched: string, row: number) => {
    const touchedRow = screen.getByLabelText(touched);
    await fireEvent(touchedRow, 'touchStart');
    const wheel = touchedRow.parent?.parent;
    if (wheel) await fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { y: row * 40 } } });
  };
  // 4.1 rows is nearest to row 4, which is May, as January is row 0.
  await turn('February', 4.1);
  // 6.9 rows is nearest to row 7, which is day 8. Together with May that makes 8 May 2000, so the
  // second turn must build on the first.
  await turn('29', 6.9);
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(new Date(2000, 4, 8, 12));
});

test('a leap day becomes the last of February, and the bounds hold', async () => {
  const confirm = jest.fn();
  await render(<DatePickerModal label="Birth date" showDatePicker onConfirmClick={confirm} {...props} />, { wrapper });
  // 2001 has no 29 February, so the day moves back to the 28th.
  await fireEvent.press(screen.getByLabelText('2001'));
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(new Date(2001, 1, 28, 12));

  // The day is still 28 from the step before, and 28 June 2010 lies past the upper bound, so the
  // bound itself comes out, with its own time of midnight.
  await fireEvent.press(screen.getByLabelText('2010'));
  await fireEvent.press(screen.getByLabelText('June'));
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(props.maximumDate);
  expect(screen.queryByLabelText('July')).toBeNull();
});

test('a choice does not outlive its dialog', async () => {
  const confirm = jest.fn();
  const dialog = (shown: boolean) => (
    <DatePickerModal label="Birth date" showDatePicker={shown} onConfirmClick={confirm} {...props} />
  );
  const { rerender } = await render(dialog(true), { wrapper });
  await fireEvent.press(screen.getByLabelText('2001'));
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  // The cancel button only calls the mock, so the test closes and reopens the dialog through the
  // prop, as a caller would.
  await rerender(dialog(false));
  await rerender(dialog(true));
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(birthday);
});
