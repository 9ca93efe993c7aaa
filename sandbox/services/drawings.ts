import { drawing } from '../drawings.ts';
import type { Sandbox } from '../sandbox.ts';

/** Serves the pictures that are drawn when they are asked for. */
export function drawings(sandbox: Sandbox) {
  sandbox.control('GET', '/service/files/drawn/:name/:detail', async ({ params }) => {
    const picture = await drawing(params.name ?? '', (params.detail ?? '').replace(/\.svg$/, ''));
    const headers = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' };
    return picture ? new Response(picture, { headers }) : new Response('No such drawing', { status: 404 });
  });
}
