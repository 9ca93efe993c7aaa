import { fireEvent, render, screen } from '@testing-library/react-native';
import { DatePickerModal } from './DatePickerModal';

const birthday = new Date(2000, 1, 29, 12);
const props = {
  hideModal: jest.fn(),
  dob: birthday,
  minimumDate: new Date(1990, 0, 15),
  maximumDate: new Date(2010, 5, 10),
};

const chosen = (confirm: jest.Mock): Date => confirm.mock.lastCall?.[0];

test('a wheel that was not moved gives this moment', async () => {
  const confirm = jest.fn();
  await render(<DatePickerModal label="Birth date" showDatePicker onConfirmClick={confirm} {...props} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(Math.abs(chosen(confirm).getTime() - Date.now())).toBeLessThan(60_000);
});

test('a leap day becomes the last of February, and the bounds hold', async () => {
  const confirm = jest.fn();
  await render(<DatePickerModal label="Birth date" showDatePicker onConfirmClick={confirm} {...props} />);
  await fireEvent.press(screen.getByLabelText('2001'));
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(chosen(confirm)).toEqual(new Date(2001, 1, 28, 12));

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
  const { rerender } = await render(dialog(true));
  await fireEvent.press(screen.getByLabelText('2001'));
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  await rerender(dialog(false));
  await rerender(dialog(true));
  await fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  expect(Math.abs(chosen(confirm).getTime() - Date.now())).toBeLessThan(60_000);
});
