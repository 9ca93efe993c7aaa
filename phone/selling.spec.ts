/*
 * Sells an item from the empty form to the list of own listings, with two photos. The second photo
 * is picked while the phone is short of memory: on Android the app ends and has to take up the
 * form again, on an iPhone it simply goes on. From there both take the same path.
 */
import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

test('a listing gets its photo though Android ends the app to show its gallery', async ({ phone, os, log }) => {
  await signIn(phone);
  await phone.visit('ListingDetails');
  await phone.type('Title', 'Lampu tidur kayu');
  await phone.holds({ photos: ['Lampu #1.jpg'] });
  await phone.press('Add a photo');
  await phone.press('Gallery');
  await phone.press('Next');
  await phone.press('Add a photo');
  await phone.holds({ photos: ['Menyala.jpg'], isShortOfMemory: true });
  // Not awaited yet, because the outcome differs: on Android this press fails with the end of the
  // app, which is what the test expects.
  const picking = phone.press('Gallery');
  if (os === 'android') {
    await expect(picking).rejects.toThrow('The app has ended');
    await phone.restart();
    await phone.offers('Home');
    await phone.visit('ListingDetails');
    await phone.press('Yes');
  } else {
    await picking;
    await phone.press('Next');
  }
  // A second photo can only be removed if the first one outlived the restart too.
  await phone.offers('Remove Photo 2');

  for (const choice of ['Category: Category', 'Rumah', 'Lampu & Hiasan', 'Expiry Date: Select date', 'Confirm'])
    await phone.press(choice);
  await phone.press('Item Condition: Conditions');
  await phone.press(/^Baru/);
  await phone.press('Close');
  const typed = { Description: 'Kayu jati', 'Minimum Purchase': '1', Price: '85.000', Quantiy: '5' };
  const sizes = { Width: '20', Length: '20', Height: '30', Weight: '0,5' };
  for (const [label, text] of Object.entries({ ...typed, ...sizes })) await phone.type(label, text);
  await phone.press('NCS');
  await phone.press(/Pickup Address/);
  await phone.press(/^Siti Aminah/);
  await phone.press('Select this address');
  await phone.press('Post');
  await phone.sees('Added successfully');
  await phone.press('OK');
  await phone.visit('MyListing', { screen: 'Selling', params: {} });
  await phone.offers(/Lampu tidur kayu/);
  const [listing] = (await log()).filter(({ path }) => path === '/shop/product/v2/create');
  const photo = { type: 'image/jpeg' };
  // Lists must have the same length to match, so this asks for exactly two photos. If no such
  // request was sent, `listing` is undefined and the check fails.
  expect(listing?.body).toMatchObject({ productImages: [photo, photo] });
});
