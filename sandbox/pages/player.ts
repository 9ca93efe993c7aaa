import { escaped } from './layout.ts';

type Shown = {
  /** One of the sandbox's own films. */
  clip: string;
  title: string;
  /** A live channel, which can't be wound forward or back. */
  isLive?: boolean;
};

/** A page filled by a film, which starts by itself, with sound if the browser allows it. */
export function playerPage({ clip, title, isLive = false }: Shown): Response {
  const html = `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(title)}</title>
<style>
  html, body { margin: 0; height: 100%; background: #000; overflow: hidden }
  video { width: 100%; height: 100%; display: block }
  b { position: absolute; left: 16px; bottom: 16px; padding: 2px 10px; border-radius: 6px; background: #d92d20; color: #fff; font: 600 13px/20px system-ui, sans-serif }
</style>
<video src="/service/files/${clip}.mp4" poster="/service/files/${clip}.jpeg" aria-label="${escaped(title)}" autoplay loop playsinline ${isLive ? '' : 'controls'}></video>
${isLive ? '<b>LIVE</b>' : ''}
<script>
  const film = document.querySelector('video');
  film.play().catch(() => { film.muted = film.controls = true; film.play().catch(() => undefined); });
</script>`;
  return new Response(html, { headers: { 'Content-Type': 'text/html; charset=utf-8' } });
}

export const noPlayer = (status: 404 | 503): Response =>
  new Response(status === 404 ? 'No such film' : 'Off air', { status });
