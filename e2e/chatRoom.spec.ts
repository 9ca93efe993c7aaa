/*
 * Checks a room as people use it: mentions, replies, threads, drafts, reading far back, and
 * messages with odd content. Two browser contexts play the two people in the first test; in the
 * others `control` puts messages into the chat directly. An open thread has its own text field
 * beside the room's, so the order of the matches decides which one a step uses.
 */
import { expect, type Page, test } from './journey.ts';
import { openChat, press, webPage } from './steps.ts';

/** The last message with this text for screen readers. */
const said = (page: Page, name: RegExp) => page.getByRole('button', { name }).last();
/**
 * Matches the room's field and, while a thread is open, the thread's as well. Steps in a thread
 * therefore add `.last()`.
 */
const field = (page: Page) => page.getByRole('textbox', { name: 'Type your message here' });

test('people are called, answered and heard in threads, and what is typed waits for them', async ({
  page: siti,
  browser,
  address,
}) => {
  test.slow();
  const budi = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await Promise.all([
    openChat(siti, address(), '8110000111', 'Sunday Riders'),
    openChat(budi, address(), '8110000222', 'Sunday Riders'),
  ]);

  await field(siti).pressSequentially('Jadi, @bud');
  await press(siti, 'Budi Santoso');
  await expect(field(siti)).toHaveValue('Jadi, @628110000222 ');
  await field(siti).pressSequentially('besok?');
  await expect(budi.getByText('Siti Aminah is typing...')).toBeVisible();
  await press(siti, 'Send');
  await expect(said(budi, /^Siti Aminah, Jadi, You besok\?/)).toBeVisible();

  await said(budi, /besok\?/).click({ button: 'right' });
  await press(budi, 'Reply');
  await expect(field(budi)).toBeFocused();
  await field(budi).fill('Jadi, jam 6');
  await press(budi, 'Send');
  await expect(budi.getByRole('button', { name: 'Don’t reply' })).toHaveCount(0);
  const answer = /^Budi Santoso, Reply to You: Jadi, .*, Jadi, jam 6/;
  await expect(said(siti, answer)).toBeVisible();

  // A tap on the quoted message opens its thread.
  await said(siti, answer).getByText('You').click();
  await expect(siti.getByRole('heading', { name: 'Reply Message' })).toBeVisible();
  await field(siti).last().fill('Bawa jas hujan');
  await press(siti, 'Back');
  // The room and the thread keep separate drafts: the thread's text must not show up here, yet be
  // back when the thread is opened again.
  await expect(field(siti)).toHaveValue('');
  await said(siti, answer).getByText('You').click();
  await expect(field(siti).last()).toHaveValue('Bawa jas hujan');
  await siti.getByRole('button', { name: 'Send', exact: true }).last().click();
  await expect(said(budi, /^Siti Aminah, Reply to .*Bawa jas hujan/)).toBeVisible();
  // A text that was written before choosing "Reply" can be sent at once.
  await field(budi).fill('Dan lampu');
  await said(budi, /^Siti Aminah, Jadi/).click({ button: 'right' });
  await press(budi, 'Reply');
  await press(budi, 'Send');
  await expect(said(siti, /^Budi Santoso, Reply to .*Dan lampu/)).toBeVisible();
});

test('readers of old messages keep their place when new ones come, and get back to the newest', async ({
  page,
  address,
  control,
}) => {
  await openChat(page, address(), '8110000111', 'Arisan (RT 05)');
  await expect(said(page, /Iurannya jadi 70.000/)).toBeVisible();
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, -1500);
  const old = said(page, /Yang cokelat masih ada/);
  await old.scrollIntoViewIfNeeded();
  let place = await old.boundingBox();
  // Waits until the list rests: two readings half a second apart must agree. `place` is updated
  // before the comparison, so a failed round still gives the next one a fresh start.
  await expect(async () => {
    const before = place;
    await page.waitForTimeout(500);
    place = await old.boundingBox();
    expect(place).toEqual(before);
  }).toPass();
  for (const msg of ['Satu', 'Dua', 'Tiga']) await control('chat', { from: '628110000222', to: 'Arisan (RT 05)', msg });
  await page.waitForTimeout(1000);
  // The same box after three new messages means that the view didn't move under the reader.
  expect(await old.boundingBox()).toEqual(place);
  await press(page, 'Newest messages');
  await expect(said(page, /^Budi Santoso, Tiga/)).toBeInViewport();
});

test('a linked page shows what it is and opens; broken and crafted messages leave the room standing', async ({
  page,
  address,
  control,
}) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  const say = (msg: string, more = {}) => control('chat', { from: '628110000222', to: '628110000111', msg, ...more });
  await say('a'.repeat(100_000));
  // Seven characters repeated 14,000 times give 98,000 without a space, full of pieces that look
  // like the beginning of a link.
  await say('aa.bb/#'.repeat(14_000));
  for (const attachments of [[{}], [{ type: 'file', image_url: '.other.host/a.png' }], [{ postImageUrl: 'file:///a' }]])
    await say('', { attachments });
  await say(`ya @all harganya 150.000 ${address('novaren', '/pages/info/jadwal')}`);
  // This message comes after the odd ones, so finding it shows that the room still displays new
  // messages.
  const last = said(page, /^Budi Santoso, ya all harganya 150.000 .*, Jadwal,/);
  await last.getByText('Jadwal', { exact: true }).click();
  await expect(webPage(page).getByRole('heading', { name: 'Jadwal' })).toBeVisible();
});
