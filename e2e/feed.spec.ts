/*
 * Checks the feed: which posts it shows and in what order, new posts, likes, saved posts and
 * drags. The list loads and places its cards while it is scrolled, so the helpers scroll step by
 * step, wait until the cards stand still, and remember them by their place in the list. What the
 * app shows is then compared with the service's own answer or with an earlier look at the cards.
 * Faults stand for pages that get lost, refusals and late answers.
 */
import { clientOf } from '../sandbox/testClient.ts';
import { at, list, record } from '../src/api/read.ts';
import { expect, type Page, test } from './journey.ts';
import { press, signIn, visit } from './steps.ts';

async function openFeed(page: Page, address: string) {
  await page.goto(address);
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await expect(page.getByRole('article').first()).toBeVisible();
}

/** Scrolls the feed by that many points, as far as it goes; false if it didn't move. */
const scroll = (page: Page, points: number) =>
  page
    .getByRole('article')
    .first()
    .evaluate((card, way) => {
      // Climbs to the nearest ancestor whose content is taller than itself, which is the one that
      // scrolls. If there is none, both readings of `scrollTop` are undefined and the result is
      // false.
      let list = card.parentElement;
      while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement;
      const before = list?.scrollTop;
      list?.scrollBy(0, way);
      return list?.scrollTop !== before;
    }, points);

/** The visible cards with their places in the list, once the list has placed them all. */
const cardsInPlace = (page: Page) =>
  page.evaluate(async () => {
    const measure = () =>
      [...document.querySelectorAll('article')].flatMap(card => {
        const { top, bottom } = card.getBoundingClientRect();
        if (bottom < 0 || top > innerHeight) return [];
        let list = card.parentElement;
        while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement;
        // Adding the scrolled distance makes the place independent of scrolling: a card 150 points
        // down the screen, in a list scrolled by 600, stands at 750.
        return [[Math.round(top + (list?.scrollTop ?? 0)), card.ariaLabel ?? ''] as const];
      });
    // Measures every 50 ms until two looks in a row are equal. The first look is compared with an
    // empty string, so even an empty list is measured twice.
    for (let before = ''; ; ) {
      const now = measure();
      if (JSON.stringify(now) === before) return now;
      before = JSON.stringify(now);
      await new Promise(resolve => setTimeout(resolve, 50));
    }
  });

/** The authors of the first posts, from the top; each card is read while scrolling down. */
async function authors(page: Page, count: number) {
  // Goes up until nothing moves any more, so the reading starts at the first post.
  while (await scroll(page, -100_000));
  const seen = new Map<number, string>();
  await expect(async () => {
    const cards = await cardsInPlace(page);
    // Forgets all that was remembered from the topmost visible card downwards, then enters the
    // visible cards anew. With cards remembered at 0, 700 and 1400 and the first visible one at
    // 700, only the one at 0 is kept. Otherwise a card that moved would be counted at its old and
    // its new place.
    const first = Math.min(...cards.map(([top]) => top));
    // The cards below may have moved since they were last seen.
    for (const top of seen.keys()) if (top >= first) seen.delete(top);
    for (const [top, name] of cards) seen.set(top, name);
    await scroll(page, 600);
    expect(seen.size).toBeGreaterThan(count);
  }).toPass({ intervals: [150] });
  // A map keeps the order of insertion, so the places have to be sorted before the first ones are
  // taken.
  return [...seen]
    .sort(([one], [other]) => one - other)
    .slice(0, count)
    .map(([, name]) => name);
}

test('no post is lost when a page fails or one is deleted, and none comes twice', async ({
  page,
  address,
  control,
  log,
}) => {
  // Triples the time limit, as reading thirty posts by scrolling takes long.
  test.slow();
  await openFeed(page, address());
  const pages = async () => (await log()).filter(({ path }) => path === '/social/feeds');
  const before = (await pages()).length;
  // Two requests get lost: the one made by scrolling and the one made by the first "Try again".
  // The second "Try again" is the first to get through.
  await control('faults', { match: 'POST /social/feeds', times: 2, do: 'drop' });
  for (let time = 0; time < 2; time += 1) {
    // The next page is only asked for further down the list, so the scrolling is repeated until
    // the failure shows.
    await expect(async () => {
      await scroll(page, 2000);
      await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible({ timeout: 500 });
    }).toPass();
    await press(page, 'Try again');
  }
  await expect.poll(async () => (await pages()).length).toBeGreaterThan(before);

  const own = page.getByRole('article', { name: 'Siti Aminah' });
  await scroll(page, -100_000);
  await expect(async () => {
    await scroll(page, 300);
    await expect(own.first()).toBeInViewport({ timeout: 200 });
  }).toPass();
  await own.first().getByRole('button', { name: 'More', exact: true }).click();
  await press(page, 'Delete Post');
  await press(page, 'Delete');
  await expect(page.getByRole('button', { name: 'Delete Post' })).toHaveCount(0);
  const shown = await authors(page, 30);

  // The service's posts, in a single page.
  const [asked] = await pages();
  const { feeds } = await page.evaluate(
    async ({ headers, body }) => {
      const reply = await fetch('/service/social/social/feeds', { method: 'POST', headers, body });
      return (await reply.json()) as { feeds: { user: { data: { name: string } }; customFields?: unknown }[] };
    },
    { headers: asked?.headers ?? {}, body: JSON.stringify({ ...Object(asked?.body), page: 1, pageLimit: 30 }) },
  );
  expect(shown).toEqual(feeds.map(({ user }) => user.data.name));
});

/** Budi posts a photo that others have posted before. */
async function postAsBudi(sandbox: { url: string }, caption: string) {
  const { ask, signIn: signInAt } = clientOf(() => sandbox);
  const { social } = await signInAt('8110000222');
  const common = { countryCode: 'id', appName: 'novaren' };
  const wanted = { ...common, page: 1, pageLimit: 9, postType: 'normal' };
  const { reply } = await ask('POST', '/service/social/social/feeds', wanted, social);
  const photo = list(at(reply, 'feeds')).flatMap(post =>
    list(at(post, 'post_data')).find(media => at(media, 'url')),
  )[0];
  // Uses a photo that the service already has, under a name that the current time makes different
  // for each post.
  const postData = JSON.stringify([{ ...record(photo), name: `628110000222_${Date.now()}` }]);
  const form = new FormData();
  const fields = { ...common, caption, postData, taggedUser: '[]', showComments: 'true' };
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  expect((await ask('POST', '/service/social/social/sharePost', form, social)).reply).toMatchObject({ success: true });
}

// One edition's feed comes in pages; in the other the service sends the posts that the user doesn't have.
for (const [edition, tab] of [
  ['novaren', 'Social'],
  ['vendaro', 'Feed'],
] as const) {
  test(`new posts are told in ${edition}, and come on top when they are wanted`, async ({ page, address, sandbox }) => {
    await page.goto(address(edition));
    await signIn(page);
    await page.getByRole('tab', { name: tab, exact: true }).click();
    const cards = page.getByRole('article');
    await expect(cards.first()).toBeVisible();
    const before = await cardsInPlace(page);
    await postAsBudi(sandbox, 'Baru saja matang');
    // Leaves the feed and returns to it, upon which the app must offer the new post.
    await page.getByRole('tab', { name: 'Chats' }).click();
    await page.getByRole('tab', { name: 'Feed', exact: true }).click();
    const news = page.getByRole('button', { name: 'New Post' });
    await expect(news).toBeVisible();
    // The offer alone may not move anything: the same cards stand at the same places until the
    // button is pressed.
    expect(await cardsInPlace(page)).toEqual(before);
    await news.click();
    await expect(cards.first().getByText('Baru saja matang')).toBeVisible();
    await expect(news).toHaveCount(0);
    // Compares the label of the second card with that of the former first one: the new post
    // belongs right above it.
    expect((await cardsInPlace(page))[1]?.[1]).toBe(before[0]?.[1]);
  });
}

test('keys and screen readers get the posts in the order in which they stand', async ({ page, address }) => {
  await openFeed(page, address());
  // The cards come in the order of the document, which is the one that keys and screen readers
  // follow. Their places on the screen must therefore already be ascending.
  const places = () =>
    page.getByRole('article').evaluateAll(cards => cards.map(card => Math.round(card.getBoundingClientRect().top)));
  for (const way of [900, 900, 900, 900, 900, -900, -900, -900, -900, -900]) {
    await scroll(page, way);
    // The list may take a moment to put its cards in order after scrolling, so the check is
    // repeated for up to five seconds.
    await expect(async () => {
      const now = await places();
      expect(now).toEqual(now.toSorted((one, other) => one - other));
    }).toPass({ timeout: 5000 });
  }
});

test('a heart shows what the service said', async ({ page, address, control }) => {
  await openFeed(page, address());
  const card = page.getByRole('article').first();
  const heart = card.getByRole('button', { name: 'Like', exact: true });
  const likes = card.getByText(/^\d+ Likes$/);
  const before = await likes.innerText();
  await control('faults', { match: 'POST /social/reaction', times: 1, do: { reply: { success: false } } });
  await heart.click();
  // The message marks the arrival of the refusal. Only after it do the checks say anything about
  // how the heart and the count end up.
  await expect(page.getByRole('status')).toBeVisible();
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  expect(await likes.innerText()).toBe(before);

  // The second of two quick taps doesn't take the like back.
  await heart.dblclick();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  // From "12 Likes", `parseInt` reads 12, and "13 Likes" is expected: two clicks, but one like.
  await expect(likes).toHaveText(`${Number.parseInt(before, 10) + 1} Likes`);
  await likes.click();
  await expect(page.getByRole('button', { name: 'Siti Aminah', exact: true })).toBeVisible();
});

test('a wish to save a post that arrives late brings it to the saved ones, while they are open', async ({
  page,
  address,
  control,
}) => {
  await openFeed(page, address());
  // Holds the answers back long enough for the saved posts to be opened first and to be seen
  // empty.
  await control('faults', { match: 'POST /social/bookmarkPost', times: 2, do: { late: 9000 } });
  await page.getByRole('article').first().getByRole('button', { name: 'Save', exact: true }).click();
  await visit(page, 'Bookmark');
  await expect(page.getByText(/^Nothing here yet/)).toBeVisible();
  // The page isn't opened again in between, so the post has to join the open list by itself.
  await expect(page.getByText(/^Nothing here yet/)).toHaveCount(0);
});

test('a drag turns photos, and elsewhere the tabs', async ({ page, address }) => {
  await openFeed(page, address());
  // Sends touches through the browser's debugging protocol, which only Chromium offers;
  // Playwright's mouse would not produce touch events.
  const phone = await page.context().newCDPSession(page);
  const drag = async (y: number, way: number) => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
      phone.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x: 206 - way / 2 + way * part, y }],
      });
    await touch('touchStart');
    // Moves in ten steps, so the app sees a finger travelling and not a jump.
    for (let step = 1; step <= 10; step += 1) await touch('touchMove', step / 10);
    await touch('touchEnd');
  };
  const tab = (name: string) => page.getByRole('tab', { name, exact: true, selected: true });
  const card = page.getByRole('article').first();
  const photo = await card.getByRole('button', { name: /^Photo 1 of 3/ }).boundingBox();
  const middle = (photo?.y ?? 0) + 100;
  await drag(middle, -300);
  await expect(card.getByText('2/3')).toBeVisible();
  await drag(middle, 300);
  await expect(card.getByText('1/3')).toBeVisible();
  // The drags on the photo turned the photos only; the tab is still the same.
  await expect(tab('Feed')).toBeVisible();

  // This text lies outside the photos, so a drag at its height turns the tabs instead. From the
  // feed it goes to the chats, then to TV, and two drags the other way lead back.
  const text = await card.getByText(/^View all/).boundingBox();
  await drag(text?.y ?? 0, -300);
  await expect(tab('Chats')).toBeVisible();
  await drag(500, -300);
  await expect(tab('TV')).toBeVisible();
  await drag(500, 300);
  await drag(500, 300);
  await expect(tab('Feed')).toBeVisible();
});
