/*
 * Tests how films and photos of a post behave when the user taps, swipes, leaves the page or hides
 * the app. Both tests open one of the user's own posts by its caption, then act through presses,
 * raw touches or the page's `device` object. The film's state is read from the video element
 * itself and not from the buttons around it.
 */
import { expect, type Page, test } from './journey.ts';
import { hideApp, press, signIn } from './steps.ts';

async function openOwnPost(page: Page, address: string, caption: string) {
  await page.goto(address);
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.evaluate(() => window.device?.visit('StreamProfilePage'));
  await page.getByRole('button', { name: caption }).click();
  await expect(page.getByRole('article')).toBeVisible();
}

test('a film plays only while its page and the app are in front, and one tap gives it its sound', async ({
  page,
  address,
}) => {
  await openOwnPost(page, address(), 'Kue pesanan Bu Ratna');
  const film = page.locator('video');
  // Playing and sound change a moment after a press, so this is polled until it fits.
  const now = () => film.evaluate((video: HTMLVideoElement) => ({ plays: !video.paused, isMuted: video.muted }));
  await expect.poll(now).toEqual({ plays: true, isMuted: true });
  await press(page, 'Turn sound on');
  await expect.poll(now).toEqual({ plays: true, isMuted: false });

  // The film's element stays in the document beneath the new page, so it can still be asked
  // whether it plays. The sound that was turned on has to survive the pause.
  await page.evaluate(() => window.device?.visit('AboutUs'));
  await expect.poll(now).toEqual({ plays: false, isMuted: false });
  await press(page, 'Back');
  await expect.poll(now).toEqual({ plays: true, isMuted: false });

  await hideApp(page, true);
  await expect.poll(now).toMatchObject({ plays: false });
  await hideApp(page, false);
  await expect.poll(now).toMatchObject({ plays: true });
});

test('photos fill the screen, follow the finger and close by a swipe down or the back key', async ({
  page,
  address,
}) => {
  await openOwnPost(page, address(), 'Pesanan Jumat sudah dibuka.');
  const phone = await page.context().newCDPSession(page);
  // Moves one finger from (320, 400) in ten steps: with -280 it is at x = 180 after five and at 40
  // after the last. The steps let the viewer follow the finger, which a single jump wouldn't show.
  const swipe = async (x: number, y: number) => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
      phone.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x: 320 + x * part, y: 400 + y * part }],
      });
    await touch('touchStart');
    for (let step = 1; step <= 10; step += 1) await touch('touchMove', step / 10);
    await touch('touchEnd');
  };
  const viewer = page.getByRole('dialog', { name: 'Photos' });

  await page.getByRole('button', { name: /^Photo 1/ }).click();
  await expect(viewer.getByText('1/4')).toBeVisible();
  // More than half of the width, so that it changes the photo on a slow machine too.
  await swipe(-280, 0);
  await expect(viewer.getByText('2/4')).toBeVisible();
  await press(page, 'Previous photo');
  await expect(viewer.getByText('1/4')).toBeVisible();
  await swipe(0, 200);
  await expect(viewer).toHaveCount(0);

  await page.getByRole('button', { name: /^Photo 1/ }).click();
  await expect(viewer).toBeVisible();
  // The back key may close only the viewer; the article beneath has to stay open.
  await page.evaluate(() => window.device?.back());
  await expect(viewer).toHaveCount(0);
  await expect(page.getByRole('article')).toBeVisible();
});
