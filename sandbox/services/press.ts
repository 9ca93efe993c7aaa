/*
 * Serves the article pages that news items link to, plus a deliberately slow advertisement. The
 * number at the end of the address picks the story, which supplies title, picture and teaser,
 * while the body text is the same for all. A story's `article` value decides whether the page is
 * replaced by a removal notice or gets an advertisement after its first paragraph.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { escaped, titleOf } from '../pages/layout.ts';
import type { Sandbox } from '../sandbox.ts';
import { stories } from './newsStories.ts';

const paragraphs = [
  'Kegiatan ini diikuti warga dari berbagai lingkungan sejak pagi. Panitia menyiapkan tempat, makanan dan petugas kesehatan, sementara para pemuda mengatur lalu lintas di depan gerbang.',
  '“Kami senang melihat begitu banyak orang datang bersama keluarga,” kata salah seorang relawan. “Tahun lalu kami hanya berharap, tahun ini kami kehabisan kursi.”',
  'Pengurus mengatakan semua biaya ditanggung bersama. Laporan keuangannya ditempel di papan pengumuman dan dapat dibaca siapa saja.',
  'Yang ingin membantu dapat datang langsung setiap sore, atau menghubungi pengurus lewat nomor yang tertera di pintu utama.',
];

/** An advertisement that tries to open other apps, use the camera, and replace the app around it. */
const pushy = `<aside><b>Unduh aplikasi kami!</b><a href="market://details?id=toko">Buka toko aplikasi</a></aside>
<script>
  const wishes = [
    () => { location.href = 'kavela://chat'; },
    () => window.open('market://details?id=toko'),
    () => { top.location.href = 'kavela://chat'; },
    () => navigator.mediaDevices.getUserMedia({ video: true, audio: true }).catch(() => undefined),
    () => parent.postMessage('Transaksi Berhasil', '*'),
  ];
  addEventListener('load', () => { for (const wish of wishes) try { wish(); } catch {} });
</script>`;

/**
 * The keys must cover each value of a story's `article`. The empty entry for `gone` is never
 * displayed, because that case is answered earlier.
 */
const extras = { pushy, slow: '<aside><img src="/pages/advertisement" alt="Iklan"></aside>', gone: '' };

/**
 * The title is escaped here, but the body is inserted as it stands, so callers must escape the
 * texts they put into it.
 */
const shell = (title: string, body: string) => `<!doctype html>
<html lang="id">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(title)} · Kabar</title>
<style>
  body { margin: 0; font: 17px/1.6 Georgia, 'Times New Roman', serif; color: #1d1d1f; background: #fffdf8; overflow-wrap: anywhere }
  header { padding: 14px 20px; border-bottom: 3px solid #b3261e; font: 800 22px/1 system-ui, sans-serif; color: #b3261e }
  main { max-width: 36rem; margin: 0 auto; padding: 20px }
  h1 { font-size: 27px; line-height: 1.2; margin: 0 0 8px }
  small { font: 13px/1.4 system-ui, sans-serif; color: #6b6257 }
  img, video { display: block; width: 100%; margin: 16px 0; border-radius: 6px }
  aside { display: grid; gap: 8px; margin: 24px 0; padding: 16px; border: 1px dashed #b9ab95; font: 15px/1.4 system-ui, sans-serif }
  a { color: #b3261e }
</style>
<header>Kabar</header>
<main>${body}</main>`;

const page = (html: string, status = 200) =>
  new Response(html, { status, headers: { 'Content-Type': 'text/html; charset=utf-8' } });

/** A newspaper's site with the articles of all news. */
export function press(sandbox: Sandbox) {
  sandbox.control('GET', '/pages/article/:topic', ({ params }) => {
    const topic = params.topic ?? '';
    // For `kabar-3` this takes index 2. Without a number at the end the index is NaN, and for `-0`
    // it is -1; both give undefined, and the page falls back to general content.
    const story = stories[Number(/-(\d+)$/.exec(topic)?.[1]) - 1];
    const title = story?.title ?? titleOf(topic);
    // This has to come before the page is put together. Status 410 says that the article existed
    // and is gone for good.
    if (story?.article === 'gone') return page(shell(title, '<h1>Artikel ini sudah dihapus</h1>'), 410);
    const picture = `<img src="/service/files/pictures/${story?.photos[0] ?? 'photos/reading'}.webp" alt="">`;
    // The first paragraph is set apart so that an advertisement can stand between it and the
    // others.
    const [first, ...rest] = paragraphs.map(text => `<p>${text}</p>`);
    const film = '<video src="/service/files/wide-pawai.mp4" poster="/service/files/wide-pawai.jpeg" controls></video>';
    return page(
      shell(
        title,
        `<h1>${escaped(title)}</h1><small>${escaped(story?.source ?? 'Kabar')}</small>${picture}
<p><b>${escaped(story?.teaser ?? '')}</b></p>${first}${story?.article ? extras[story.article] : ''}${rest.join('')}${film}`,
      ),
    );
  });

  sandbox.control('GET', '/pages/advertisement', async () => {
    // The article itself arrives at once. Only this image takes 15 seconds, and with it the page's
    // load event, which waits for images.
    await sleep(15_000);
    const svg =
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 100"><path fill="#e8dcc6" d="M0 0h300v100H0z"/></svg>';
    // Without `no-store` a browser could keep the image, and the next visit would not be slow.
    return new Response(svg, { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'no-store' } });
  });
}
