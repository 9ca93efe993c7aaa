import type { Route } from '@playwright/test';
import { expect, test } from './journey.ts';
import { press, signIn } from './steps.ts';

test('a shared post stands in the chat once, though its answer was lost', async ({ page, sandbox, address }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  const loseAnswer = async (route: Route) => {
    await route.fetch({ url: route.request().url().replace(address(), `${sandbox.url}/`) });
    await route.abort();
  };
  await page.route('**/chat.sendMessage', loseAnswer, { times: 1 });
  await page.route('**/groups.history?*', loseAnswer, { times: 1 });
  await page.getByRole('button', { name: 'Send to a chat' }).first().click();
  await page.getByRole('textbox', { name: 'Search' }).fill('RIDERS');
  await press(page, 'Send Sunday Riders');
  await expect(page.getByText(/^No answer came/)).toBeVisible();
  await press(page, 'Send Sunday Riders');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByRole('textbox', { name: 'Search' })).toHaveCount(0);

  await page.getByRole('tab', { name: 'Chats' }).click();
  await page.getByRole('button', { name: /^Sunday Riders Siti Aminah sent an attachment$/ }).click();
  const card = page.getByRole('button', { name: /^You, photo, .*Sent$/i });
  await expect(card).toHaveCount(1);
  await card.click();
  await expect(page.getByText('Post', { exact: true })).toBeVisible();
});
