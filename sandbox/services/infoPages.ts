import { escaped, titleOf, webPage } from '../pages/layout.ts';
import type { Sandbox } from '../sandbox.ts';

const kinds: Record<string, string> = {
  info: '<p>Halaman ini berdiri di tempat situs mitra yang dibuka oleh aplikasi.</p>',
  article:
    '<p>Kegiatan ini diikuti warga dari berbagai lingkungan sejak pagi. Panitia menyiapkan tempat, makanan dan petugas kesehatan.</p><p>“Kami senang melihat begitu banyak orang datang bersama keluarga,” kata salah seorang relawan.</p>',
};

/** The web pages that icons, news and banners lead to. */
export function infoPages(sandbox: Sandbox) {
  for (const [kind, body] of Object.entries(kinds))
    sandbox.control('GET', `/pages/${kind}/:topic`, call => {
      const title = titleOf(call.params.topic ?? '');
      return webPage(call, { title, body: `<h1>${escaped(title)}</h1>${body}` });
    });
}
