/*
 * Follows people, edits the user's own profile, and saves and deletes posts, checking that a
 * change on one page reaches the others. The tests start with open, which signs in and jumps to
 * the search or to the profile. Refusals, delays and a lost connection are brought in midway, and
 * the same action is then repeated to show that the page is still usable. Numbers such as 7
 * followers or 30 posts are compared before and after a change.
 */
import { expect, type Page, test } from './journey.ts';
import { press, signIn, visit } from './steps.ts';

/**
 * Anchored at the start, so it matches the entry that begins with the name, but not the button
 * whose name begins with "Follow".
 */
const rina = /^Rina Wulandari/;

async function open(page: Page, address: string, name: 'Search' | 'StreamProfilePage') {
  await page.goto(address);
  await signIn(page);
  // The jump waits for the Home tab, which shows that the sign-in is through.
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.evaluate(opened => window.device?.visit(opened), name);
}

test('people are followed once the service agrees, and all their buttons show it', async ({
  page,
  address,
  control,
}) => {
  await open(page, address(), 'Search');
  await page.getByRole('textbox', { name: 'Search' }).fill('wulan');
  // The service answers, but refuses. The button must still offer to follow and be enabled, and as
  // the fault works once, the next attempt counts.
  await control('faults', {
    match: 'POST /social/follow',
    times: 1,
    do: { reply: { success: false, message: 'Not now' } },
  });
  await press(page, 'Follow Rina Wulandari');
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Follow Rina Wulandari', exact: true })).toBeEnabled();

  // The number and its label share a parent, whose text has no space between them: "7followers".
  const followers = page.getByText('followers', { exact: true }).locator('..');
  await page.getByRole('button', { name: rina }).first().click();
  await expect(followers).toHaveText('7followers');
  await press(page, 'Follow');
  // Following somebody leads back to the search, where the button has changed too.
  await expect(page.getByRole('button', { name: 'UnFollow Rina Wulandari' })).toBeVisible();
  await page.getByRole('button', { name: rina }).first().click();
  await expect(followers).toHaveText('8followers');
  await press(page, 'Message');
  await page.getByRole('textbox').fill('Halo Rina');
  await press(page, 'Send');
  await expect(page.getByRole('button', { name: /Halo Rina.*Sent$/ })).toBeVisible();
});

test('the page of somebody who is no longer there says so, and leads back', async ({ page, address }) => {
  await open(page, address(), 'Search');
  await visit(page, 'PeopleProfilePage', { username: 'nobody', name: 'Nobody' });
  await expect(page.getByText('This profile is no longer there')).toBeVisible();
  await press(page, 'Go back');
  await expect(page.getByRole('textbox', { name: 'Search' })).toBeVisible();
});

test('the text of a profile stays while posts arrive, and is saved', async ({ page, address, control }) => {
  // Set before the profile opens, so its posts load slowly enough for the second page to arrive
  // during the editing.
  await control('faults', { match: 'GET /social/user', do: { delay: 2500 } });
  await open(page, address(), 'StreamProfilePage');
  await press(page, 'Edit: Bio');
  const bio = page.getByRole('textbox', { name: 'Bio' });
  // The wait begins before the typing, so the response can't slip by unnoticed. The text is
  // checked after it, when new posts could have overwritten the field.
  const nextPosts = page.waitForResponse(/social\/user\?.*page=2/);
  await bio.fill('Kue basah');
  await nextPosts;
  await expect(bio).toHaveValue('Kue basah');
  await bio.fill('Kue basah tiap Jumat');
  await press(page, 'Save: Bio');
  await press(page, 'Edit: Bio');
  // Typed without a click into the field: "Edit" itself has to focus it and put the caret behind
  // the saved text, or " pagi" lands elsewhere.
  await page.keyboard.type(' pagi');
  await press(page, 'Save: Bio');
  await expect(page.getByText('Kue basah tiap Jumat pagi')).toBeVisible();

  await press(page, 'Edit: Username');
  const username = page.getByRole('textbox', { name: 'Username' });
  // The field corrects the input while it is typed: capitals become small and the space goes, so
  // "Budi. Santoso" turns into "budi.santoso".
  await username.fill('Budi. Santoso');
  await expect(username).toHaveValue('budi.santoso');
  await press(page, 'Save: Username');
  await expect(page.getByText('"budi.santoso" is taken. Please choose another username.')).toBeVisible();
  await press(page, 'OK');
  // The refused name stays in the field, to be corrected.
  await username.fill('budi.santoso2');
  await press(page, 'Save: Username');
  await expect(page.getByText('budi.santoso2')).toBeVisible();
});

test('a post that was given back or deleted on its own page is gone from the grids', async ({
  page,
  context,
  address,
}) => {
  await open(page, address(), 'StreamProfilePage');
  const post = page.getByRole('button', { name: 'Lengkap. Jarang-jarang.' });
  const openPost = async () => {
    await post.click();
    await expect(page.getByRole('article')).toBeVisible();
  };
  const save = page.getByRole('button', { name: 'Save', exact: true });
  // Waits for the button's pressed state, so a test leaves the page only after the change shows.
  const isSaved = (saved: boolean) => expect(save).toHaveAttribute('aria-pressed', String(saved));

  await openPost();
  await save.click();
  await isSaved(true);
  await press(page, 'Back');
  await press(page, 'saved');
  await expect(page.getByRole('heading', { name: 'Saved Posts' })).toBeVisible();
  await openPost();
  await save.click();
  await isSaved(false);
  await press(page, 'Back');
  // The grid lay behind the post while it was given back, so it has to drop the post without being
  // opened anew.
  await expect(post).toHaveCount(0);
  await expect(page.getByText(/^Nothing here yet/)).toBeVisible();

  await press(page, 'Back');
  const posts = page.getByText('posts', { exact: true }).locator('..');
  await expect(posts).toHaveText('30posts');
  await openPost();
  await press(page, 'More');
  await press(page, 'Delete Post');
  // The connection goes after the dialog is open, so just the deletion fails. The post must still
  // be there for the second attempt, which brings 30 down to 29.
  await context.setOffline(true);
  await press(page, 'Delete');
  await expect(page.getByText(/check your connection/)).toBeVisible();
  await context.setOffline(false);
  await press(page, 'Delete Post');
  await press(page, 'Delete');
  await expect(posts).toHaveText('29posts');
  await expect(post).toHaveCount(0);
});
