/*
 * Checks that a picked photo reaches only the draft that asked for it. A pick that never settles
 * plays the app's end, because `picking` then never removes its entry.
 */
import { pickedMeanwhile } from '@/platform/imagePicker';
import { keyValue } from '@/platform/storage';
import { pickedFor, picking } from './picking';

jest.mock('@/platform/imagePicker');

test('a file that was picked while the app was closed goes to the form that asked for it, once', async () => {
  const photo = { uri: 'file:///identity.jpg', width: 4, height: 3 } as const;
  jest.mocked(pickedMeanwhile).mockResolvedValue({ photo });
  void picking('mallShop', () => new Promise(() => undefined));
  // The wrong draft returns before the entry is removed, so the right one can still collect.
  expect(await pickedFor('listing')).toEqual({});
  expect(await pickedFor('mallShop')).toEqual({ photo });
  expect(await pickedFor('mallShop')).toEqual({});
  await picking('listing', async () => photo);
  expect(await pickedFor('listing')).toEqual({});
});

test('a full phone picks all the same, and gives nothing to an older form', async () => {
  const photo = { uri: 'file:///identity.jpg', width: 4, height: 3 } as const;
  jest.mocked(pickedMeanwhile).mockResolvedValue({ photo });
  /** The app is ended while its user is in the camera. */
  const begin = (draft: string) =>
    new Promise<void>(begun => {
      // `begun` resolves when the pick starts, which is after the entry was stored or removed.
      void picking(draft, () => new Promise(() => begun()));
    });
  await begin('listing');
  // Without the removal that follows this failure, the entry would still name `listing`.
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('No room is left'));
  await begin('mallShop');
  expect(await pickedFor('listing')).toEqual({});
});
