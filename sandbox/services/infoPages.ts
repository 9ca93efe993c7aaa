import type { Sandbox } from '../sandbox.ts';

const escaped = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

const page = (title: string, body: string) => `<!doctype html><html lang="id"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${escaped(title)}</title>
<style>body{margin:0 auto;max-width:40rem;padding:1.5rem;font:16px/1.6 system-ui,sans-serif;color:#1c1f23}h1{font-size:1.5rem;line-height:1.3}p{color:#4b545d}</style>
<h1>${escaped(title)}</h1>${body}</html>`;

const kinds: Record<string, string> = {
  info: '<p>Halaman ini berdiri di tempat situs mitra yang dibuka oleh aplikasi.</p>',
  article:
    '<p>Kegiatan ini diikuti warga dari berbagai lingkungan sejak pagi. Panitia menyiapkan tempat, makanan dan petugas kesehatan.</p><p>“Kami senang melihat begitu banyak orang datang bersama keluarga,” kata salah seorang relawan.</p>',
  video: '<p>Video contoh. Di sini diputar video yang dipilih.</p>',
};

/** The web pages that icons, news and banners lead to. */
export function infoPages(sandbox: Sandbox) {
  for (const [kind, body] of Object.entries(kinds))
    sandbox.control('GET', `/pages/${kind}/:topic`, ({ params }) => {
      const words = (params.topic ?? '').replace(/[-_]+/g, ' ').trim();
      const html = page(words.charAt(0).toUpperCase() + words.slice(1), body);
      return new Response(html, { headers: { 'Content-Type': 'text/html; charset=utf-8' } });
    });
}
