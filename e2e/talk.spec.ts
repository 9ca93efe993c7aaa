/*
 * Checks that comments and the feed survive a bad line: a comment is stored once, text that wasn't
 * accepted stays in the field, and the feed keeps its place. Faults and the offline switch are set
 * just before the press they are meant for. What the page shows is compared with the requests in
 * `log` where a repeat could go unseen. The second test also acts as another user directly at the
 * service, behind the back of the open page.
 */
import { clientOf } from '../sandbox/testClient.ts';
import { expect, test } from './journey.ts';
import { enterAsGuest, press, signIn } from './steps.ts';

/**
 * Both the button on a card and the text field go by these words, so the locators tell them apart
 * by role.
 */
const box = 'Add a comment...';

test('a comment is there once, whatever the line does, and the card counts it', async ({
  page,
  address,
  control,
  log,
}) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  const card = page.getByRole('article').first();
  const comments = card.getByText(/^View all \d+ comments$/);
  // Takes the digits out of the line on each call, so "View all 12 comments" gives 12.
  const count = async () => Number(/\d+/.exec(await comments.innerText())?.[0]);
  const before = await count();
  const sent = async () => (await log()).filter(({ path }) => path === '/social/comment').length;

  await card.getByRole('button', { name: box }).click();
  await page.getByRole('textbox', { name: box }).fill('Mantap');
  await page.keyboard.press('Enter');
  // The second Enter follows at once, as from a key pressed twice. It must not send the text
  // again, which is why one request is expected below.
  await page.keyboard.press('Enter');
  await expect(card.getByText('Siti Aminah Mantap')).toBeVisible();
  expect([await count(), await sent()]).toEqual([before + 1, 1]);

  // The answer is lost, but the comment is there.
  await control('faults', { match: 'POST /social/comment', times: 1, do: 'lose' });
  await comments.click();
  await page.getByRole('textbox', { name: box }).fill('Sampai jumpa');
  await press(page, 'Post');
  // A count of one rules out both failures: a comment that vanished with its answer, and a second
  // copy made by a repeat.
  await expect(page.getByRole('button', { name: 'Siti Aminah Sampai jumpa' })).toHaveCount(1);
  await expect(page.getByRole('textbox', { name: box })).toHaveValue('');

  // The service refuses: the text returns to the field.
  const reply = { success: false, message: 'Comments are turned off' };
  await control('faults', { match: 'POST /social/comment', times: 1, do: { reply } });
  await page.getByRole('textbox', { name: box }).fill('Sekali lagi');
  await press(page, 'Post');
  await expect(page.getByText('Comments are turned off')).toBeVisible();
  await expect(page.getByRole('textbox', { name: box })).toHaveValue('Sekali lagi');

  await press(page, 'Back');
  // The first two comments count and the refused one doesn't: from 12 the card goes to 13, then
  // 14, and stays there.
  expect(await count()).toBe(before + 2);
});

test('without a line a comment waits for the next press, and under a post that is gone its writer reads why', async ({
  page,
  context,
  address,
  sandbox,
  log,
}) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  // The post has to be by this writer, because the test later signs in as its owner to delete it.
  const card = page.getByRole('article', { name: 'Budi Santoso' }).first();
  await card.getByText(/^View all \d+ comments$/).click();
  const field = page.getByRole('textbox', { name: box });
  await field.fill('Mantap');
  await context.setOffline(true);
  await press(page, 'Post');
  // The short timeout demands that the notice comes soon, not after a long wait for an answer.
  await expect(page.getByText(/check your connection/)).toBeVisible({ timeout: 2000 });
  await expect(field).toHaveValue('Mantap');
  await context.setOffline(false);
  await press(page, 'Post');
  await expect(page.getByRole('button', { name: 'Siti Aminah Mantap' })).toHaveCount(1);

  // The press without a line never reached the service, so the first entry is the comment that got
  // through, and its body holds the id of the post.
  const [sent] = (await log()).filter(({ path }) => path === '/social/comment');
  // Renamed because `signIn` from the steps, which works on a page, is already in use here.
  const { ask, signIn: signInAt } = clientOf(() => sandbox);
  const { social } = await signInAt('8110000222');
  const { postId } = Object(sent?.body);
  // Deletes the post directly at the service, so the open page still offers its field when the
  // next comment is sent.
  const { reply } = await ask('POST', '/service/social/social/deletePost', { postId }, social);
  expect(reply).toMatchObject({ success: true });
  await field.fill('Sampai jumpa');
  await press(page, 'Post');
  await expect(page.getByText('This post no longer exists')).toBeVisible();
  await expect(field).toHaveValue('Sampai jumpa');
});

test('a guest with a link to a post signs in first, and then sees the post', async ({ page, address }) => {
  await enterAsGuest(page, address());
  // The wait starts before the click, since a quick answer could otherwise be missed. It is
  // awaited afterwards, or the test would hang.
  const feed = page.waitForResponse(/open\/feeds/);
  await page.getByRole('tab', { name: 'Social' }).click();
  const { feeds } = await (await feed).json();
  // The question for guests on the tab beside it doesn't cover the posts.
  await expect(page.getByRole('article').first()).toBeVisible();
  // Pages beside the current one can be hidden from the accessibility tree, so `includeHidden` is
  // needed to find the dialog there at all.
  await expect(page.getByRole('dialog', { includeHidden: true })).not.toBeInViewport();
  await page.goto(address('novaren', `/post/novaren?postId=${feeds[0].postId}`));
  await press(page, 'Yes');
  await signIn(page);
  await expect(page.getByRole('article', { name: feeds[0].user.data.name })).toBeVisible();
});

test('the feed keeps its place under other pages and when a post is deleted', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await expect(page.getByRole('article').nth(1)).toBeAttached();
  // The feed scrolls in a `div` and not in the window, so this takes the largest offset of them
  // all. It stands for the feed as long as no other `div` is scrolled further.
  const scrolled = () =>
    page.evaluate(() => Math.max(...[...document.querySelectorAll('div')].map(({ scrollTop }) => scrollTop)));
  // The wheel acts on what lies under the pointer, so the pointer has to be over the feed first.
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 3200);
  await expect.poll(scrolled).toBe(3200);
  await page.evaluate('device.visit("Search")');
  await page.getByRole('textbox', { name: 'Search' }).fill('wulan');
  await expect(page.getByRole('button', { name: 'Follow Rina Wulandari' })).toBeVisible();
  await press(page, 'Back');
  await expect.poll(scrolled).toBe(3200);

  const own = page.getByRole('article', { name: 'Siti Aminah' });
  await own.getByRole('button', { name: 'More', exact: true }).click();
  // Measured after the click on More, because Playwright may scroll the post into view for that
  // click.
  const place = await scrolled();
  await press(page, 'Delete Post');
  await press(page, 'Delete');
  await expect(own).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await scrolled()).toBe(place);
});
