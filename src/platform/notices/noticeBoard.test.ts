/*
 * Checks the cap on passing texts: 120,000 letters at 50 ms each would take 100 minutes.
 */
import { drawnToast } from './noticeBoard';

test('a text that goes by itself has gone after half a minute, however long it is', async () => {
  jest.useFakeTimers();
  const ended = jest.fn();
  drawnToast('Maaf. '.repeat(20_000), 'long', ended);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(ended).toHaveBeenCalledWith(true);
});
