/*
 * Writes posts from the gallery to the feed and checks what others receive, also when uploads
 * fail, answers get lost or the user cancels. `writePost` opens the editor and `writeCaption` goes
 * on to the sharing step, while the video test first makes its own clip with `filmed` and puts it
 * into the phone's gallery. The request log shows how often a post was sent or deleted, and the
 * profile page shows how many copies remain.
 */
import type { BrowserContext } from '@playwright/test';
import { expect, type Page, test } from './journey.ts';
import { press, signIn } from './steps.ts';

declare global {
  // Gives types to the global that the library's script creates in the browser. Nothing is
  // imported at run time, so it exists only in pages where `filmed` has added that script.
  var Mediabunny: typeof import('mediabunny');
}

const writePost = async (page: Page) => {
  // The app has to be up with its home tab selected before it can be sent to another page.
  await expect(page.getByRole('tab', { name: 'Home', exact: true, selected: true })).toBeVisible();
  await page.evaluate('device.visit("AddPost")');
};

/** Writes a post with a photo that is left as it is, up to the button that shares it. */
const writeCaption = async (page: Page, caption: string) => {
  await writePost(page);
  await press(page, 'Next');
  await press(page, 'Done');
  await press(page, 'Next');
  await page.getByRole('textbox', { name: 'Write Caption...' }).fill(caption);
};

/** The number of a picture's points that are as yellow as the ink. */
const yellowPoints = (page: Page, url: string) =>
  page.evaluate(async address => {
    // Fetched bytes that are decoded to a bitmap leave the canvas readable. An image element from
    // another origin could block `getImageData`.
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d');
    pen?.drawImage(picture, 0, 0);
    const { data = [] } = pen?.getImageData(0, 0, picture.width, picture.height) ?? {};
    let count = 0;
    // Every point takes four values: red, green, blue and opacity. That is why the loop goes on by
    // four and reads three.
    for (let n = 0; n < data.length; n += 4) {
      const [red = 0, green = 0, blue = 0] = data.slice(n, n + 3);
      // The limits leave room for the losses of compression: (250, 240, 30) counts, but white
      // doesn't, as its blue is 255.
      if (red > 235 && green > 235 && blue < 60) count += 1;
    }
    return count;
  }, url);

// Takes one post through all the editor's steps and then looks at it in the feed. The text must be
// part of the picture itself, which is why its yellow points are counted.
test('a photo gets a text, a filter, people and a place, and others see it so', async ({ page, address, log }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await expect(page.getByRole('article').first()).toBeVisible();
  await page.evaluate('device.visit("AddPost")');
  const photo = (number: number) => page.getByRole('button', { name: `Photo ${number}`, exact: true });
  // Holds the button down for 700 milliseconds, a long press and not a tap.
  await photo(1).click({ delay: 700 });
  await photo(2).click();
  await photo(2).click();
  await press(page, 'Next');

  await press(page, 'Text');
  await page.getByRole('textbox', { name: 'Your text' }).fill('Selamat!');
  await page.getByRole('radio', { name: 'Yellow' }).click();
  await press(page, 'Add text');
  await press(page, 'Done');
  await page.getByRole('radio').nth(2).click();
  await press(page, 'Next');

  await press(page, 'Tag People');
  await page.getByRole('textbox', { name: 'Search' }).fill('budi');
  await press(page, 'Tag Budi Santoso');
  await page.getByRole('button', { name: /^Click on/ }).click();
  await expect(page.getByText('1 People')).toBeVisible();
  await press(page, 'Add location');
  await page.getByRole('searchbox').fill('Ubud');
  await press(page, 'Ubud, Kabupaten Gianyar, Bali, Indonesia');
  // A hasty double tap on "Share" must still send a single post, which the log confirms below.
  await page.getByRole('button', { name: 'Share', exact: true }).dblclick();
  await press(page, 'OK');

  const newest = page.getByRole('article').first();
  await expect(newest.getByText('Ubud, Kabupaten Gianyar, Bali, Indonesia')).toBeVisible();
  await expect(newest.getByRole('button', { name: 'Tagged people' })).toBeVisible();
  expect((await log()).filter(({ path }) => path === '/social/sharePost')).toHaveLength(1);
  const picture = (await newest.locator('img[src*="embun"]').first().getAttribute('src')) ?? '';
  // The feed's address names the filter and a small size. Without the size and with "original" for
  // the filter, it leads to a picture whose yellow isn't tinted, with enough points to count.
  expect(await yellowPoints(page, picture.replace(/,w_80/, '').replace('embun', 'original'))).toBeGreaterThan(500);
});

/** A silent clip that shows its seconds, made by the browser itself. */
async function filmed(
  context: BrowserContext,
  address: string,
  clip: { seconds: number; width: number; height: number },
) {
  const studio = await context.newPage();
  // Only pages with a real address may encode videos.
  await studio.goto(address);
  await studio.addScriptTag({ path: 'node_modules/mediabunny/dist/bundles/mediabunny.min.cjs' });
  // The function runs in the browser and can't see variables of the test, so the clip's measures
  // are passed in as its argument.
  const content = await studio.evaluate(async ({ seconds, width, height }) => {
    const { BufferTarget, CanvasSource, Mp4OutputFormat, Output, Quality } = Mediabunny;
    const canvas = new OffscreenCanvas(width, height);
    const pen = canvas.getContext('2d');
    const target = new BufferTarget();
    const output = new Output({ format: new Mp4OutputFormat(), target });
    const source = new CanvasSource(canvas, { codec: 'avc', quality: new Quality({ bitrate: 1_000_000 }) });
    output.addVideoTrack(source);
    await output.start();
    // Draws one picture for each half second: 42 seconds take 84 pictures, the last at 41.5. The
    // colour moves on with the time, by 80 degrees after 10 seconds, so that the pictures differ.
    for (let second = 0; second < seconds; second += 0.5) {
      Object.assign(pen ?? {}, { fillStyle: `hsl(${second * 8} 60% 50%)`, font: '300px sans-serif' });
      pen?.fillRect(0, 0, width, height);
      pen?.strokeText(String(second), 100, 400);
      // Waiting for each picture keeps the drawing from running ahead of the encoder.
      await source.add(second, 0.5);
    }
    // The target has no complete file before this, so the bytes may be read only afterwards.
    await output.finalize();
    // Results travel from the browser to the test as serialised values. A plain list of numbers
    // survives that, and `Buffer.from` turns it back into bytes.
    return [...new Uint8Array(target.buffer ?? new ArrayBuffer())];
  }, clip);
  await studio.close();
  return Buffer.from(content);
}

// One long clip is shared twice: the first time it is cancelled during a slowed upload, the second
// time the answer gets lost. There must be one post in the end, with the shortened and smaller
// video.
test('a video is cut and shrunk, can be cancelled, and comes once when its answer is lost', async ({
  page,
  context,
  address,
  control,
  log,
}) => {
  const [seconds, width, height] = [42, 1280, 720];
  const body = await filmed(context, address('novaren', '/service/files/wide-pawai.jpeg'), { seconds, width, height });
  // Answers the app's request for the clip from memory, so no such file has to exist on the
  // server. It must be set before the app asks for the film.
  await page.route('**/pawai.mp4', route => route.fulfill({ body, contentType: 'video/mp4' }));
  await page.goto(address());
  await signIn(page);
  const clip = { uri: '/pawai.mp4', type: 'video/mp4', filename: '', width, height, playableDuration: seconds };
  await page.evaluate(`device.gallery = [${JSON.stringify(clip)}]`);
  await writePost(page);
  await press(page, 'Next');
  await press(page, 'Next');
  const caption = page.getByRole('textbox', { name: 'Write Caption...' });
  await caption.fill('Pawai obor RW 05');

  const line = await context.newCDPSession(page);
  // The speed is in bytes per second and -1 lifts the limit. At 20,000 the upload lasts long
  // enough to be cancelled on its way.
  const upload = (uploadThroughput: number) =>
    line.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      downloadThroughput: -1,
      uploadThroughput,
    });
  await upload(20_000);
  await press(page, 'Share');
  const progress = page.getByRole('progressbar', { name: 'Sharing your post' });
  await expect.poll(async () => Number(await progress.getAttribute('aria-valuenow'))).toBeGreaterThan(55);
  await press(page, 'Cancel');
  // After cancelling, the user is back at the caption with the words intact and can share again
  // without retyping.
  await expect(caption).toHaveValue('Pawai obor RW 05');
  await expect(progress).toBeHidden();

  await upload(-1);
  await control('faults', { match: 'POST /social/sharePost', times: 1, do: 'lose' });
  await press(page, 'Share');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  await page.evaluate('device.visit("StreamProfilePage")');
  await expect(page.getByRole('button', { name: 'Pawai obor RW 05' })).toHaveCount(1);

  // The lost answer can make the app send the post more than once, so the last request is taken.
  const [sent] = (await log()).filter(({ path }) => path === '/social/sharePost').slice(-1);
  // The body holds the post's media as a JSON text of its own, hence the second parsing. If no
  // request was logged, parsing fails and the test with it.
  const [video] = JSON.parse(String(Object(sent?.body).postData));
  // 1280 by 720 becomes 480 by 270: both sides are divided by the same 2.67, so the shape is kept.
  expect(video).toMatchObject({ width: 480, height: 270, url: '' });
  const played = await page.evaluate(async name => {
    const film = document.createElement('video');
    film.src = `/service/files/${name}.mp4`;
    // Length and size are known once the metadata is there, so the film needn't load fully or
    // play.
    await new Promise(resolve => film.addEventListener('loadedmetadata', resolve));
    return [Math.round(film.duration), film.videoWidth, film.videoHeight];
  }, video.name);
  // The 42 seconds have been cut to 30. The length is rounded because an encoded film rarely ends
  // on the exact second.
  expect(played).toEqual([30, 480, 270]);
});

test('a photo is cut and gets the phone’s own filters, and a refused post keeps its words', async ({
  page,
  address,
  control,
}) => {
  await page.goto(address());
  await signIn(page);
  // Both the first upload and the one after "Try again" fail. Only then does the test turn to the
  // phone's own filters, which have to do without the service.
  await control('faults', { match: 'POST /social/image/cloud/upload', times: 2, do: { status: 500, reply: {} } });
  await writePost(page);
  await press(page, 'Next');
  await press(page, 'Crop');
  await press(page, '1:1');
  await press(page, 'Done');
  await press(page, 'Try again');
  await press(page, 'Use the filters of this phone');
  await page.getByRole('radio', { name: 'sepia' }).click();
  await press(page, 'Next');

  const caption = page.getByRole('textbox', { name: 'Write Caption...' });
  await caption.fill('Seperti dulu');
  const refusal = { success: false, message: 'Enough for today' };
  // The service answers properly but says no, unlike a lost or late answer. The app must show the
  // reason given and keep the caption for another attempt.
  await control('faults', { match: 'POST /social/sharePost', times: 1, do: { reply: refusal } });
  await press(page, 'Share');
  await expect(page.getByText('Enough for today')).toBeVisible();
  await press(page, 'OK');
  await expect(caption).toHaveValue('Seperti dulu');
  await press(page, 'Share');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  const newest = page.getByRole('article').first();
  await expect(newest.getByText('Seperti dulu')).toBeVisible();
  const picture = newest.locator('img[src*="original"]').first();
  await expect(picture).toBeVisible();
  const shape = await picture.evaluate(async (image: HTMLImageElement) => {
    // Before the picture is decoded its natural sides can both be 0, and their ratio would be no
    // number.
    await image.decode();
    return image.naturalWidth / image.naturalHeight;
  });
  // A ratio of 1 shows that the 1:1 crop is in the shared picture and not just in the editor's
  // preview.
  expect(shape).toBe(1);
});

// The first request is held for five seconds and cancelled meanwhile, yet it still arrives. The
// app has to delete that copy without touching the second post, though both have the same caption.
test('a post that was cancelled on its way is removed, and the one that is shared after it stays', async ({
  page,
  address,
  control,
  log,
}) => {
  await page.goto(address());
  await signIn(page);
  await writeCaption(page, 'Seperti dulu');
  await control('faults', { match: 'POST /social/sharePost', times: 1, do: { late: 5000 } });
  await press(page, 'Share');
  await press(page, 'Cancel');
  await expect(page.getByText('Your post isn’t shared.')).toBeVisible();
  await press(page, 'Share');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  // The deletion can follow some time after the success message, so the log is polled and not read
  // once.
  await expect.poll(async () => (await log()).filter(({ path }) => path === '/social/deletePost')).toHaveLength(1);
  await page.evaluate('device.visit("StreamProfilePage")');
  await expect(page.getByRole('button', { name: 'Seperti dulu' })).toHaveCount(1);
});

// The first copy is held for 15 seconds, so it arrives after the second was shared and perhaps
// already deleted. Deleting the post has to cover both copies.
test('a post that is deleted stays away, also when its first copy arrives later', async ({
  page,
  address,
  control,
  log,
}) => {
  await page.goto(address());
  await signIn(page);
  await writeCaption(page, 'Salah kirim');
  await control('faults', { match: 'POST /social/sharePost', times: 1, do: { late: 15_000 } });
  await press(page, 'Share');
  await expect(page.getByText(/^Your post “Salah kirim”: no answer came/)).toBeVisible();
  await press(page, 'Share');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  const own = page.getByRole('article').first();
  await expect(own.getByText('Salah kirim')).toBeVisible();
  await own.getByRole('button', { name: 'More', exact: true }).click();
  await press(page, 'Delete Post');
  await press(page, 'Delete');
  await expect(page.getByText('Salah kirim')).toHaveCount(0);
  const deleted = async () => (await log()).filter(({ path }) => path === '/social/deletePost');
  // One deletion is for the post on screen and one for the late copy. The 30 seconds outlast the
  // 15 for which that copy is held.
  await expect.poll(deleted, { timeout: 30_000 }).toHaveLength(2);
  await page.evaluate('device.visit("StreamProfilePage")');
  // Waits for one of the user's other posts first. On a page that is still empty, the count of 0
  // below would be met at once and prove nothing.
  await expect(page.getByRole('button', { name: /pasar|kue/i }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Salah kirim' })).toHaveCount(0);
});
