/*
 * Takes the name dialog through its three ends in one go: an empty name, a refusal by the server
 * and a success. The steps build on each other, as the name typed before the refusal is sent again
 * unchanged.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { call, change } from '@/api/call';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { encryptAtOnce } from '@/test/encryptAtOnce';
import { UserNameModal } from './UserNameModal';

jest.mock('@/api/call');
// With this the dialog doesn't move, wherever it is on its way in.
jest.useFakeTimers();
encryptAtOnce();

test('a name goes out in small letters and in one piece, and a refusal is shown until it is mended', async () => {
  store.dispatch(saveUser({ username: 'siti' }));
  jest.mocked(call).mockResolvedValue({ user: {} });
  const saved = jest.fn();
  await render(<UserNameModal isVisible onPress={saved} />);
  const field = screen.getByPlaceholderText('add username...');
  const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Submit' }));

  // Spaces alone count as no name, so the error appears and no request is made.
  await fireEvent.changeText(field, '   ');
  await submit();
  expect(screen.getByText('username cannot be blank.')).toBeTruthy();
  expect(change).not.toHaveBeenCalled();

  jest.mocked(change).mockResolvedValueOnce({ is: 'refused', text: 'It is taken', reply: {} });
  await fireEvent.changeText(field, 'Siti Aminah');
  // Typing is enough to clear the old error, before anything is sent again.
  expect(screen.queryByText('username cannot be blank.')).toBeNull();
  await submit();
  expect(await screen.findByText('It is taken')).toBeTruthy();
  expect(saved).not.toHaveBeenCalled();

  // Each answer is queued for one request only, so this second try gets its own.
  jest.mocked(change).mockResolvedValueOnce({ is: 'done', reply: {} });
  await submit();
  await waitFor(() => expect(saved).toHaveBeenCalled());
  // "Siti Aminah" has lost its capitals and its space on the way out.
  expect(change).toHaveBeenLastCalledWith('social.setUserName', { body: { kavela_username: 'sitiaminah' } });
});
