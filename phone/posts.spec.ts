/*
 * Shares two photos as one post while the phone's set of photos changes, then checks in the log
 * what was uploaded and posted. The names contain spaces, `#`, `%` and letters outside ASCII,
 * which must arrive unchanged.
 */
import { at } from '../src/api/read.ts';
import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

test('two photos become one post, each under its own name, though a third was deleted meanwhile', async ({
  phone,
  log,
}) => {
  await signIn(phone);
  const photos = ['Café #1 – 50%.jpg', 'Di sawah.jpg'];
  await phone.holds({ photos: ['Buram.jpg', ...photos] });
  await phone.visit('AddPost');
  await phone.press('Choose several photos');
  await phone.press('Photo 2');
  await phone.press('Photo 3');
  // The first photo goes, so the two chosen ones move from places 2 and 3 to 1 and 2.
  await phone.holds({ photos });
  await phone.press('Next');
  await phone.sees(/^This photo can’t be used/);
  await phone.press('Photo 1');
  await phone.press('Next');
  await phone.press('Continue');
  await phone.press('Embun');
  await phone.press('Next');
  await phone.type('Write Caption...', 'Panen – 50% lebih');
  await phone.press('Share');
  await phone.sees('Your post was shared successfully');
  await phone.press('OK');
  await phone.sees(/Panen – 50% lebih/);

  const asked = await log();
  // Both photos must travel in a single request, named `0_Café #1 – 50%.jpg` and `1_Di sawah.jpg`.
  const [sent, ...others] = asked.filter(({ path }) => path === '/social/multipleImage/cloud/upload');
  expect(others).toEqual([]);
  expect(sent?.body).toMatchObject({
    attachments: photos.map((name, place) => ({ name: `${place}_${name}`, type: 'image/jpeg' })),
  });
  const [post] = asked.filter(({ path }) => path === '/social/sharePost');
  expect(at(post?.body, 'postData')).toEqual([
    expect.stringContaining('embun.jpg'),
    expect.stringContaining('original.jpg'),
  ]);
});
