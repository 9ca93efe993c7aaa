/*
 * Plays, saves and closes films and web pages in the running app, and checks what is then left on
 * the screen and on the phone. Tests press their way to a screen or jump there through
 * window.device, then look into the iframe that isn't hidden. A fault or a route has to be set
 * before the press whose request it should meet, but after those requests that should still get
 * the usual answer.
 */
import { statSync } from 'node:fs';
import { expect, type Page, test } from './journey.ts';
import { hideApp, openChat, press, signIn } from './steps.ts';

const visit = (page: Page, name: 'TV' | 'VideoListScreen' | 'NewsFeed') =>
  page.evaluate(page => window.device?.visit(page), name);
const films = (page: Page) =>
  page.evaluate(async () => (await window.device?.files())?.filter(({ path }) => path.endsWith('.mp4')));
/**
 * Iframes with the hidden attribute are left out, so a count of 0 means that none is shown, not
 * that none exists.
 */
const frame = (page: Page) => page.locator('iframe:not([hidden])');

test('a film of a chat is saved whole over a line that breaks, and once more only if nobody cancels', async ({
  page,
  address,
  control,
  log,
}) => {
  await openChat(page, address(), '8110000222', 'Arisan');
  const message = page.getByText('Video Attached').last();
  await page.mouse.move(200, 500);
  // The wheel acts on what lies under the mouse, hence the move before. Each round scrolls up by
  // 600 and looks for 300 ms; a miss makes toPass begin the next round.
  await expect(async () => {
    await page.mouse.wheel(0, -600);
    await expect(message).toBeInViewport({ timeout: 300 });
  }).toPass();
  await message.click();
  const film = new URL((await page.locator('video').last().getAttribute('src')) ?? '');
  const path = film.pathname.replace('/service/chat', '');
  await expect(async () => {
    expect(
      await page
        .locator('video')
        .last()
        .evaluate((video: HTMLVideoElement) => video.currentTime),
    ).toBeGreaterThan(0);
  }).toPass();

  // The first answer breaks off after 60% of the film, and times: 1 lets later requests through. A
  // film of 1000 bytes would have to be continued with bytes=600-, so that nothing is fetched
  // twice.
  await control('faults', { match: `POST ${path}`, times: 1, do: { part: 0.6 } });
  await press(page, 'Download');
  await expect(page.getByText('Video saved locally!')).toBeVisible();
  await press(page, 'OK');
  const whole = statSync('sandbox/pictures/clips/wide-pawai.mp4').size;
  const ranges = (await log()).filter(asked => asked.path === path).map(({ headers }) => headers.range);
  expect(ranges).toContain(`bytes=${Math.floor(whole * 0.6)}-`);
  const saved = await films(page);
  // A list of exactly one shows that the broken attempt left no second file; the size shows that
  // no bytes are missing or doubled.
  expect(saved).toEqual([
    { path: expect.stringMatching(/^\/storage\/emulated\/0\/Download\/QX-\d{8}_\d\d_\d\d_\d\d\.mp4$/), size: whole },
  ]);

  await control('faults', { match: `POST ${path}`, times: 1, do: { part: 0.3 } });
  // This fault has no limit, so the download can't get past its first 30% and can be cancelled
  // there.
  await control('faults', { match: `GET ${path}`, do: 'drop' });
  await press(page, 'Download');
  await expect(page.getByText('30%')).toBeVisible();
  await press(page, 'Cancel');
  await expect(page.getByRole('progressbar', { name: 'Download' })).toHaveCount(0);
  expect(await films(page)).toEqual(saved);

  // The status is 200, so it can't tell that this isn't the film. The download must still fail,
  // and no new mp4 may appear.
  await control('faults', {
    match: `POST ${path}`,
    times: 1,
    do: { status: 200, reply: '<html>Sign in to the WLAN</html>' },
  });
  await press(page, 'Download');
  await expect(page.getByText('Failed', { exact: true })).toBeVisible();
  expect(await films(page)).toEqual(saved);
});

test('a lecture is silent while something covers it, and is there again afterwards', async ({ page, address }) => {
  await page.goto(address('orvane'));
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'TV' }).click();
  await page.getByRole('button', { name: /^Adab Bertetangga \(1\)/ }).click();
  // A locator is looked up anew at each use, so this one still works after the iframe has gone and
  // come back.
  const film = page.frameLocator('iframe:not([hidden])').locator('video');
  await expect(film).toBeVisible();
  await page.setViewportSize({ width: 892, height: 412 });
  await expect(film).toHaveJSProperty('clientWidth', 892);
  await expect(film).toHaveJSProperty('clientHeight', 412);
  await page.setViewportSize({ width: 412, height: 892 });

  await page.evaluate(() => window.device?.visit('AboutUs'));
  await expect(frame(page)).toHaveCount(0);
  await page.evaluate(() => window.device?.back());
  await expect(film).toBeVisible();
  await press(page, 'Back');
  await expect(frame(page)).toHaveCount(0);
});

test('a channel that is off air says so, and comes when it is back', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await visit(page, 'TV');
  await page.getByRole('button', { name: /^TV Pesisir/ }).click();
  await expect(page.getByText('This channel isn’t on air right now.')).toBeVisible();
  // Set only now, so that the first visit finds the channel off air and the second try gets this
  // page.
  await page.route('**/pages/channel/**', route =>
    route.fulfill({ body: '<h1>On air</h1>', contentType: 'text/html' }),
  );
  await press(page, 'Try again');
  await expect(page.frameLocator('iframe:not([hidden])').getByRole('heading', { name: 'On air' })).toBeVisible();
});

test('an article gets no hand on the app or the phone', async ({ page, context, address }) => {
  let opened = 0;
  // The listener is there before the link is pressed, and the test's own page is already open, so
  // it isn't counted.
  context.on('page', () => {
    opened += 1;
  });
  await page.goto(address());
  await signIn(page);
  await visit(page, 'NewsFeed');
  await page.mouse.move(200, 600);
  const card = page.getByRole('article', { name: 'Jadwal keberangkatan umrah bulan depan' });
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(card.getByRole('link', { name: /^Read More in/ })).toBeInViewport({ timeout: 300 });
  }).toPass();
  await card.getByRole('link', { name: /^Read More in/ }).click();
  const article = page.frameLocator('iframe:not([hidden])');
  await article.getByRole('link', { name: 'Buka toko aplikasi' }).click();
  await expect(article.getByRole('heading', { name: 'Jadwal keberangkatan umrah' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Info Haji' })).toBeVisible();
  expect(opened).toBe(0);
  expect(page.url()).toBe(address());
});

test('a film among the news can be played where articles are read', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  const news = {
    postId: 'p',
    post_data: [],
    caption: '',
    user: { username: 'kabar', data: { name: 'Kabar', profileImage: '' } },
  };
  const url = 'https://www.videos.test/watch?v=wide-pawai';
  await page.evaluate(params => window.device?.visit('NewsWebView', params), { url, title: 'Kabar', news });
  await expect(page.frameLocator('iframe:not([hidden])').locator('video')).toBeVisible();
});

test('a film in an article stops when the browser shows another tab, and the article stays where it was', async ({
  page,
  address,
}) => {
  // Addresses that end in .mp4 get the film, all others the article. The tall paragraphs make room
  // to scroll, and loop keeps the film from ending, which would also set paused to true. Being
  // muted, it may start without a press.
  await page.route('http://kabar.test/**', route =>
    route.request().url().endsWith('.mp4')
      ? route.fulfill({ path: 'sandbox/pictures/clips/wide-pawai.mp4' })
      : route.fulfill({
          contentType: 'text/html',
          headers: { 'Access-Control-Allow-Origin': '*' },
          body: '<p style="height: 600px"></p><video src="/film.mp4" muted loop></video><p style="height: 2000px"></p>',
        }),
  );
  await page.goto(address());
  await signIn(page);
  await page.evaluate(() => window.device?.visit('NewsWebView', { url: 'http://kabar.test/', title: 'Kabar' }));
  const film = page.frameLocator('iframe:not([hidden])').locator('video');
  // This runs inside the iframe, so scrollTo moves the article and not the app. Returning the
  // promise of play makes the test wait until the film has started.
  await film.evaluate((video: HTMLVideoElement) => {
    scrollTo(0, 400);
    return video.play();
  });
  await hideApp(page, true);
  await expect(film).toHaveJSProperty('paused', true);
  await hideApp(page, false);
  await expect.poll(() => film.evaluate(() => scrollY)).toBe(400);
});
