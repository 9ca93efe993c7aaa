/*
 * Serves videos and their stills, and a page that plays one clip. A video comes from the uploads
 * in the shared state or else from the clips folder; a still comes from that folder or is drawn
 * for a post's media. Both go through `inRange`, which can answer with a part of the bytes, as
 * players ask for when they seek.
 */
import { existsSync, readFileSync } from 'node:fs';
import type { Sandbox } from '../../sandbox.ts';
import type { Social } from './posts.ts';

const folder = new URL('../../pictures/clips/', import.meta.url);

/** A file that came with the sandbox. */
export function clipFile(name: string): Uint8Array | undefined {
  const file = new URL(name, folder);
  // The name must be word characters or hyphens, one dot and an ending. The test runs before the
  // disk is touched, so a name with a slash finds nothing.
  return /^[\w-]+\.\w+$/.test(name) && existsSync(file) ? new Uint8Array(readFileSync(file)) : undefined;
}

/** The requested part of a file, or all of it. */
export function inRange(bytes: Uint8Array, type: string, range = ''): Response {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes', 'Cache-Control': 'max-age=3600' };
  // `bytes=-200` leaves `from` empty. A header of another form, such as several ranges, matches
  // nothing and gets the whole file with status 200.
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return new Response(new Uint8Array(bytes), { headers });
  // Without a start, the range means that many bytes from the end.
  const start = from ? Number(from) : Math.max(0, bytes.length - Number(to));
  // Both ends are inclusive. Of 1000 bytes, `bytes=900-2000` gives 900 to 999, and `bytes=-200`
  // gives 800 to 999.
  const end = from && to ? Math.min(Number(to), bytes.length - 1) : bytes.length - 1;
  // Reached when the start lies past the last byte, as with `bytes=1000-` for 1000 bytes, or when
  // the range runs backwards.
  if (start > end) return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${bytes.length}` } });
  return new Response(new Uint8Array(bytes.subarray(start, end + 1)), {
    status: 206,
    headers: { ...headers, 'Content-Range': `bytes ${start}-${end}/${bytes.length}` },
  });
}

/** A blurred picture as the still of an uploaded video, since the sandbox can't read videos. */
async function blurredStill(name: string, width: number, height: number) {
  const { default: sharp } = await import('sharp');
  // The colour depends only on the name, so a still looks the same at each request. For `ab`: (97
  // + 98) * 7 = 1365, and 1365 % 360 = 285.
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 7, 0) % 360;
  const spot = (x: number, y: number, size: number, turn: number, light: number) =>
    `<circle cx="${x}" cy="${y}" r="${size}" fill="hsl(${(hue + turn) % 360} 55% ${light}%)"/>`;
  // The 100 by 100 view box is stretched to the video's size, so positions work as percentages of
  // width and height.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 100 100" preserveAspectRatio="none">
<filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="11"/></filter>
<path d="M0 0H100V100H0Z" fill="hsl(${hue} 45% 34%)"/>
<g filter="url(#soft)">${spot(22, 24, 26, 30, 62)}${spot(80, 18, 20, 60, 74)}${spot(64, 70, 32, 330, 26)}${spot(14, 88, 24, 200, 40)}</g></svg>`;
  return sharp(Buffer.from(picture)).jpeg({ quality: 80 }).toBuffer();
}

/** The feed's videos with their stills, and the page that plays films of the big video site. */
export function clips(sandbox: Sandbox, { posts, videos }: Social) {
  const missing = () => new Response('No such file', { status: 404 });

  sandbox.control('GET', '/service/files/:file{[^/]+\\.mp4}', ({ params, headers }) => {
    const file = params.file ?? '';
    // Uploads are stored without the ending, and win over a clip of the same name.
    const bytes = videos().get(file.replace('.mp4', '')) ?? clipFile(file);
    return bytes ? inRange(bytes, 'video/mp4', headers.range) : missing();
  });

  sandbox.control('GET', '/service/files/:file{[^/]+\\.jpeg}', async ({ params }) => {
    const file = params.file ?? '';
    const own = clipFile(file);
    if (own) return inRange(own, 'image/jpeg');
    const name = file.replace('.jpeg', '');
    // A still is drawn only for media in an existing post, which also supplies its size.
    const media = posts()
      .all.flatMap(post => post.media)
      .find(each => each.name === name);
    return media ? inRange(await blurredStill(name, media.width, media.height), 'image/jpeg') : missing();
  });

  // `clipFile` must succeed before the id goes into the page: it limits the id to word characters
  // and hyphens.
  sandbox.control('GET', '/pages/embed/:id', ({ params }) =>
    clipFile(`${params.id}.mp4`)
      ? new Response(
          `<!doctype html><meta name="viewport" content="width=device-width"><title>Video</title>
<style>body { margin: 0; background: #000 } video { width: 100vw; height: 100vh }</style>
<video src="/service/files/${params.id}.mp4" poster="/service/files/${params.id}.jpeg" autoplay muted loop playsinline controls></video>`,
          { headers: { 'Content-Type': 'text/html; charset=utf-8' } },
        )
      : missing(),
  );
}
