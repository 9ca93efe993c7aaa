import type { Sandbox } from '../../sandbox.ts';

/** The pictures of all goods, drawn when they are loaded: their names describe them. */
export function pictures({ control }: Sandbox) {
  control('GET', '/service/files/marketplace/goods/:name{[^/]+\\.jpg}', async ({ params }) => {
    const [thing = '', main, accent, view, word = ''] = (params.name ?? '').replace('.jpg', '').split('-');
    // Loaded late: most runs of the sandbox never need the drawing tools.
    const [{ isThing, shopPicture }, { default: sharp }] = await Promise.all([
      import('../../../scripts/draw/goods/shopPicture.ts'),
      import('sharp'),
    ]);
    if (!isThing(thing)) return new Response('No such picture', { status: 404 });
    const look = { main: `#${main}`, accent: `#${accent}`, word: word.replaceAll('_', ' ') };
    const drawn = sharp(Buffer.from(shopPicture(thing, look, Number(view))));
    const headers = { 'Content-Type': 'image/jpeg', 'Cache-Control': 'max-age=86400' };
    return new Response(new Uint8Array(await drawn.jpeg({ quality: 82 }).toBuffer()), { headers });
  });
}
