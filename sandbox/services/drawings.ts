import { drawing } from '../drawings.ts';
import type { Sandbox } from '../sandbox.ts';

/** Serves the pictures that are drawn when they are asked for. */
export function drawings(sandbox: Sandbox) {
  sandbox.control('GET', '/service/files/drawn/:file', async ({ params, query }) => {
    const picture = await drawing((params.file ?? '').replace(/\.svg$/, ''), query);
    return picture
      ? new Response(picture, {
          headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' },
        })
      : new Response('No such drawing', { status: 404 });
  });
}
