/*
 * Serves drawings by name and detail, without the ending `.png`, with a `max-age` of one day; an
 * unknown drawing gives a 404.
 */
import { drawing } from '../drawings.ts';
import { inPixels } from '../pixels.ts';
import type { Sandbox } from '../sandbox.ts';

export function drawings(sandbox: Sandbox) {
  sandbox.control('GET', '/service/files/drawn/:name/:detail', async ({ params }) => {
    const picture = await drawing(params.name ?? '', (params.detail ?? '').replace(/\.png$/, ''));
    return picture ? inPixels(picture, 'max-age=86400') : new Response('No such drawing', { status: 404 });
  });
}
