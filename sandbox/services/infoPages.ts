import { escaped, titleOf, webPage } from '../pages/layout.ts';
import type { Sandbox } from '../sandbox.ts';

/** The web pages that icons and banners lead to. */
export function infoPages(sandbox: Sandbox) {
  sandbox.control('GET', '/pages/info/:topic', call => {
    const title = titleOf(call.params.topic ?? '');
    const body = '<p>Halaman ini berdiri di tempat situs mitra yang dibuka oleh aplikasi.</p>';
    return webPage(call, { title, body: `<h1>${escaped(title)}</h1>${body}` });
  });
}
