import type { Sandbox } from '../../sandbox.ts';

const missing = () => new Response('No such picture', { status: 404 });

/** The pictures of all goods, drawn when they are asked for: their names tell what is on them. */
export function pictures({ control }: Sandbox) {
  control('GET', '/service/files/marketplace/goods/:name{[^/]+\\.jpg}', async ({ params }) => {
    const [thing = '', colour = '', accent = '', view = '1'] = (params.name ?? '').replace('.jpg', '').split('-');
    // Most runs of the sandbox never need the drawing tools.
    const [{ shopPicture }, { default: sharp }] = await Promise.all([
      import('../../../scripts/draw/goods.ts'),
      import('sharp'),
    ]);
    const drawn = shopPicture(thing, { colour, accent, view: Number(view) });
    if (!drawn) return missing();
    const bytes = await sharp(Buffer.from(drawn)).jpeg({ quality: 82 }).toBuffer();
    const headers = { 'Content-Type': 'image/jpeg', 'Cache-Control': 'max-age=86400' };
    return new Response(new Uint8Array(bytes), { headers });
  });
}
