import type { Hono } from 'hono';
import type { Env } from './sandbox.ts';

/** Apps add this to a picture's address to get it 80 points wide, to show until the full one is loaded. */
const mark = ',w_80';

export function serveSmallPictures(app: Hono<Env>) {
  app.use('/service/files/*', async (c, next) => {
    if (!c.req.path.includes(mark)) return next();
    const whole = await app.request(c.req.url.replace(mark, ''), c.req.raw, c.env);
    if (!whole.ok) return whole;
    // Loaded late: most runs of the sandbox never need it.
    const { default: sharp } = await import('sharp');
    const small = await sharp(await whole.arrayBuffer())
      .resize(80)
      .webp()
      .toBuffer();
    const headers = { 'Content-Type': 'image/webp', 'Cache-Control': 'max-age=86400' };
    return new Response(new Uint8Array(small), { headers });
  });
}
