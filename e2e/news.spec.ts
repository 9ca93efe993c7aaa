/*
 * Plays the news pages through a real browser: list, comments, sharing and articles, for signed-in
 * users and for a guest. A test signs in or enters as guest, reaches the list through openNews,
 * and works on the card that it returns, which stands for one fixed article. Faults are set
 * through control just before the step they should hit, and the request log shows what was really
 * sent. The expected counts, such as 49 likes and 4 comments, are absolute, so they depend on the
 * data a test starts with.
 */
import { expect, type Page, test } from './journey.ts';
import { enterAsGuest, press, signIn } from './steps.ts';

const title = 'Masjid Raya membuka perpustakaan anak';
const box = 'Add a comment...';

/** Opens the whole list from the home's strip. */
async function openNews(page: Page) {
  // The button has no name to go by here, so it is reached through the heading's parent element.
  const heading = page.getByRole('heading', { name: 'Latest news' }).locator('..');
  await heading.getByRole('button').click();
  const card = page.getByRole('article', { name: title });
  await expect(card).toBeVisible();
  return card;
}

test('one likes and comments on news, another user sees it, and both is there once', async ({
  page,
  address,
  control,
  browser,
}) => {
  await page.goto(address());
  await signIn(page);
  const card = await openNews(page);
  await card.getByRole('button', { name: 'Like', exact: true }).click();
  await expect(card.getByText('49 Likes')).toBeVisible();

  // The fault hits the first posting of the comment. A count of exactly 1 then fails in both bad
  // cases: 0 if the comment vanished, 2 if sending it again doubled it.
  await control('faults', { match: 'POST /newsFeed/comment', times: 1, do: 'lose' });
  await card.getByText(/^View all/).click();
  await page.getByRole('textbox', { name: box }).fill('Semoga bermanfaat');
  await press(page, 'Post');
  await expect(page.getByRole('button', { name: 'Siti Aminah Semoga bermanfaat' })).toHaveCount(1);
  await expect(page.getByRole('textbox', { name: box })).toHaveValue('');
  await press(page, 'Back');
  await expect(card.getByText('View all 4 comments')).toBeVisible();

  // A new context has its own storage, so the second sign-in leaves the first user's session
  // alone.
  const phone = await browser.newContext({ locale: 'en-US' });
  const other = await phone.newPage();
  await other.goto(address());
  await signIn(other, '8110000222');
  const seen = await openNews(other);
  await expect(seen.getByText('49 Likes')).toBeVisible();
  await expect(seen.getByText('Siti Aminah Semoga bermanfaat')).toBeVisible();
  await seen.getByText('49 Likes').click();
  await expect(other.getByRole('button', { name: 'Siti Aminah', exact: true })).toBeVisible();
  await phone.close();
});

test('without a line the news stay, and come again when it is back', async ({ page, address, log, control }) => {
  await page.goto(address('orvane'));
  await signIn(page);
  await openNews(page);
  expect((await log()).findLast(({ path }) => path === '/newsFeed/getNewsFeed')?.query.forApp).toBe('orvane_news');
  await press(page, 'Back');
  // Set after the first opening has loaded, so it drops a request of the second opening. With
  // times at 1, the request that "Try again" makes gets through.
  await control('faults', { match: 'GET /newsFeed/getNewsFeed', times: 1, do: 'drop' });
  await openNews(page);
  // The wheel scrolls whatever lies under the pointer, so the pointer must be over the list first.
  await page.mouse.move(200, 600);
  // One scroll may come too early or not go far enough. The short timeout of 300 ms ends a failed
  // round quickly, and toPass scrolls again.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByRole('button', { name: 'Try again' })).toBeInViewport({ timeout: 300 });
  }).toPass();
  await press(page, 'Try again');
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByRole('article', { name: 'Kebun teh membuka jalur sepeda' })).toBeVisible({ timeout: 300 });
  }).toPass();
});

test('shared news become a post of the user, with their source and article', async ({ page, address, log }) => {
  await page.goto(address());
  await signIn(page);
  const card = await openNews(page);
  await card.getByRole('button', { name: 'Share to the feed' }).click();
  await press(page, 'Yes');
  await expect(page.getByText('Post was shared successfully!')).toBeVisible();
  await press(page, 'OK');
  expect((await log()).filter(({ path }) => path === '/social/sharePost')).toHaveLength(1);
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Social' }).click();
  const post = page.getByRole('article', { name: 'Siti Aminah' }).first();
  await expect(post.getByText(title)).toBeVisible();
  await expect(post.getByText('Source:Kabar Masjid')).toBeVisible();
});

test('guests read news and articles, and sign in for the rest', async ({ page, address }) => {
  await enterAsGuest(page, address());
  const card = await openNews(page);
  await card.getByRole('button', { name: 'Like', exact: true }).click();
  // The prompt is declined, so the guest stays on the list and can go on with the same card.
  await press(page, 'No');
  await card.getByRole('button', { name: 'Share to the feed' }).click();
  await expect(page.getByText('To share news please login')).toBeVisible();
  await press(page, 'Cancel');
  await card.getByRole('link', { name: /^Read More in/ }).click();
  await expect(page.getByRole('heading', { name: 'Kabar Masjid' })).toBeVisible();
});
