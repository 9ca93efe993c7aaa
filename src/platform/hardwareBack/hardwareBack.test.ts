/*
 * Adds three handlers and presses the key twice, removing the middle handler in between.
 */
import { onHardwareBack } from '@/platform/hardwareBack';
import { pressBack } from './index.web';

test('the key goes to the last handler first, until one keeps it', () => {
  const asked: string[] = [];
  const handler = (name: string, keeps: boolean) => () => {
    asked.push(name);
    return keeps;
  };
  const stop = [
    onHardwareBack(handler('app', false)),
    onHardwareBack(handler('page', true)),
    onHardwareBack(handler('dialog', false)),
  ];
  expect(pressBack()).toBe(true);
  expect(asked.splice(0)).toEqual(['dialog', 'page']);
  stop[1]?.();
  // A second stop changes nothing: splicing at -1 would remove 'dialog', which must still be
  // asked.
  stop[1]?.();
  expect(pressBack()).toBe(false);
  expect(asked).toEqual(['dialog', 'app']);
});
