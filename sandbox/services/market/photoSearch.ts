/*
 * Finds goods by a photo: one route names the thing on an image and answers with labels for it,
 * and another turns labels into Indonesian. Two control pages offer drawn photos to try this with,
 * a gallery and the JPEG behind each of its tiles, both fed by the same table. The handlers share
 * no changing state, and the picture tools are loaded inside those that need them.
 */
import { at, text } from '../../../src/api/read.ts';
import { reply } from '../../calls.ts';
import { globalKeysToken } from '../../checks.ts';
import { recognitionKey } from '../../pageSettings.ts';
import { escaped, webPage } from '../../pages/layout.ts';
import type { Sandbox } from '../../sandbox.ts';
import { categories, inIndonesian, kinds } from './kinds.ts';

/** Photos for trying the search: the thing on each, its colours, its view. */
const photos: Record<string, [title: string, thing: string, main: string, accent: string, view: number, how?: 'dark']> =
  {
    'bicycle-at-night': ['A bicycle at night', 'bicycle', '#3f74c9', '#eebc3d', 1, 'dark'],
    bicycle: ['A bicycle', 'bicycle', '#2f8f6b', '#e98a3c', 6],
    honey: ['Honey', 'honey', '#d98a1c', '#3f74c9', 2],
    shirt: ['A batik shirt', 'batik', '#3b4f7d', '#d0443e', 1],
    'prayer-mat': ['A prayer mat', 'prayerMat', '#8c2f3d', '#2f8f6b', 2],
    mango: ['Mangoes', 'mango', '#9fae4a', '#e98a3c', 5],
    teddy: ['A teddy bear', 'teddy', '#b5824a', '#d0443e', 6],
    drill: ['A drill', 'drill', '#e98a3c', '#3f74c9', 1],
    shoe: ['A shoe', 'shoes', '#d0443e', '#343a46', 5],
    plant: ['A plant', 'plant', '#d9835a', '#7d62b3', 1],
    lamp: ['A lamp', 'lamp', '#f4c95d', '#2fa39a', 1, 'dark'],
    cat: ['A cat, which isn’t for sale', 'cat', '#9a8f86', '#3f74c9', 7],
  };

/** The image recognition's labels for a thing, the most certain first. */
function labelsOf(thing: string): string[] {
  // The kind's own labels come before the broader one of its category, and this order decides the
  // scores. A thing without a kind gets no labels, which leads to an empty response and not to an
  // error.
  const kind = kinds.find(each => each.thing === thing);
  return kind ? [...Object.keys(kind.labels), categories[kind.category].label] : [];
}

/** The image recognition and the translation that look for goods by a photo, and a page with photos to try. */
export function photoSearch({ route, control }: Sandbox) {
  route('google', 'POST', '/v1/images:annotate', async ({ body, query }) => {
    if (query.key !== recognitionKey) return reply(400, { error: { code: 400, message: 'API key not valid' } });
    // Only the first image of the request is read.
    const photo = Buffer.from(text(at(body.requests, 0, 'image', 'content')), 'base64');
    // Loaded late: most runs of the sandbox never need these tools.
    const { thingOn } = await import('./recognition.ts');
    // A photo that can't be read is reported inside the responses list, where this API puts the
    // errors of single images. The import stands before the try, so a failure to load the tools
    // isn't taken for a bad photo.
    try {
      const thing = await thingOn(photo);
      // The scores fall by 0.05 from label to label: 0.97, 0.92, 0.87.
      const labels = thing ? labelsOf(thing) : [];
      return {
        responses: [
          labels.length
            ? { labelAnnotations: labels.map((description, n) => ({ description, score: 0.97 - n / 20 })) }
            : {},
        ],
      };
    } catch {
      return { responses: [{ error: { code: 3, message: 'Bad image data.' } }] };
    }
  });

  // This request names neither edition nor versions.
  route('social', 'GET', '/social/translate', ({ query, headers }) => {
    if (headers.authorization !== `Bearer ${globalKeysToken}`)
      return reply(401, { success: false, message: 'Unauthorized' });
    // Each part between commas is translated alone and keeps its place, so the third part of the
    // answer belongs to the third one sent.
    const translatedText = (query.text ?? '').split(',').map(inIndonesian).join(',');
    return { success: true, translation: { data: { translations: [{ translatedText }] } } };
  });

  control('GET', '/pages/photos', call => {
    const tiles = Object.entries(photos).map(
      ([name, [title]]) =>
        `<a href="/pages/photos/${name}.jpg" download><img src="/pages/photos/${name}.jpg" alt="" width="100%">${escaped(title)}</a>`,
    );
    return webPage(call, {
      title: 'Photos to search with',
      body: `<style>
  body { max-width: 60rem; }
  .photos { display: grid; grid-template-columns: repeat(auto-fill, minmax(180px, 1fr)); gap: 20px; }
  .photos a { color: inherit; text-decoration: none; text-align: center; font-size: 14px; line-height: 1.3; }
  .photos img { display: block; border-radius: 12px; margin-bottom: 6px; }
</style>
<h1>Photos to search with</h1><p>Click one to save it. Then choose it behind the camera of the market’s search.</p>
<div class="photos">${tiles.join('')}</div>`,
    });
  });

  control('GET', '/pages/photos/:name', async ({ params }) => {
    // Both mango.jpg and mango lead to the key mango.
    const found = photos[(params.name ?? '').replace('.jpg', '')];
    const [{ isThing, shopPicture }, { default: sharp }] = await Promise.all([
      import('../../../scripts/draw/goods/shopPicture.ts'),
      import('sharp'),
    ]);
    if (!found || !isThing(found[1])) return new Response('No such photo', { status: 404 });
    const [, thing, main, accent, view, how] = found;
    const photo = sharp(Buffer.from(shopPicture(thing, { main, accent, word: 'Enak' }, view)));
    // The photos marked dark, such as the lamp, are dimmed to 40 per cent of their brightness
    // before they are encoded.
    const bytes = await (how === 'dark' ? photo.modulate({ brightness: 0.4 }) : photo).jpeg({ quality: 85 }).toBuffer();
    return new Response(new Uint8Array(bytes), { headers: { 'Content-Type': 'image/jpeg' } });
  });
}
