import { pickedMeanwhile } from '@/platform/imagePicker';
import { pickedFor, picking } from './picking';

jest.mock('@/platform/imagePicker');

test('what was picked behind an ended app goes to the form that asked for it, once', async () => {
  const photo = { uri: 'file:///identity.jpg', width: 4, height: 3 } as const;
  jest.mocked(pickedMeanwhile).mockResolvedValue({ photo });
  void picking('mallShop', () => new Promise(() => undefined));
  expect(await pickedFor('listing')).toEqual({});
  expect(await pickedFor('mallShop')).toEqual({ photo });
  expect(await pickedFor('mallShop')).toEqual({});
  await picking('listing', async () => photo);
  expect(await pickedFor('listing')).toEqual({});
});
