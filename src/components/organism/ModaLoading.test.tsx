/*
 * Checks with fake timers that the loading box stays hidden for its first 300 ms: nothing is drawn
 * after 250 ms, and the text is there after 350.
 */
import { act, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ModaLoading } from './ModaLoading';

test('a request that is answered at once darkens no screen', async () => {
  jest.useFakeTimers();
  const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));
  // With metrics given, the provider draws its children at once and needn't wait for a
  // measurement.
  const metrics = { frame: { x: 0, y: 0, width: 412, height: 892 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <ModaLoading isVisible desc="Loading ..." />
    </SafeAreaProvider>,
  );
  await wait(250);
  expect(screen.queryByText('Loading ...')).toBeNull();
  await wait(100);
  expect(screen.getByText('Loading ...')).toBeTruthy();
});
