/*
 * Checks that a save of `OwnText` which ends late reports the text that was sent and leaves newer
 * letters in the field.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { change } from '@/api/call';
import { store } from '@/store/store';
import { OwnText } from './OwnText';

jest.mock('@/api/call');

test('letters that are typed during the saving stay to be saved', async () => {
  // The mocked call's promise puts its own resolver in here, so the test decides when the saving
  // ends.
  let answer = (_end: Awaited<ReturnType<typeof change>>) => {};
  jest.mocked(change).mockReturnValueOnce(new Promise(done => (answer = done)));
  const onSaved = jest.fn();
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <OwnText label="Bio" value="" field="bio" onSaved={onSaved} />
      </NavigationContainer>
    </Provider>,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Edit: Bio' }));
  await fireEvent.changeText(screen.getByLabelText('Bio'), 'Guru');
  await fireEvent.press(screen.getByRole('button', { name: 'Save: Bio' }));
  // The save is still open here, so from now on the sent text, 'Guru', and the text in the field
  // differ.
  await fireEvent.changeText(screen.getByLabelText('Bio'), 'Guru di Bandung');
  await act(async () => answer({ is: 'done', reply: {} }));
  await waitFor(() => expect(onSaved).toHaveBeenCalledWith('Guru', {}));
  expect(screen.getByLabelText('Bio')).toHaveDisplayValue('Guru di Bandung');
});
