/*
 * Shows a topic's picture, text and facts as a web page, with the texts escaped for HTML.
 */
import { escaped, webPage } from '../pages/layout.ts';
import { topicAt } from '../pages/partners.ts';
import type { Sandbox } from '../sandbox.ts';

/** The web pages that icons and banners lead to. */
export function infoPages(sandbox: Sandbox) {
  sandbox.control('GET', '/pages/info/:topic', call => {
    // No 404 is made here, so `topicAt` has to return a full topic for unknown and empty names
    // too.
    const { title, picture, text, facts } = topicAt(call.params.topic ?? '');
    const rows = facts.map(
      ([name, what]) => `<div class="row"><b>${escaped(name)}</b><span>${escaped(what)}</span></div>`,
    );
    return webPage(call, {
      title,
      body: `<img class="top" src="/service/files/pictures/${picture}.webp" alt="">
<h1>${escaped(title)}</h1><p>${escaped(text)}</p>${rows.length ? `<div class="card">${rows.join('')}</div>` : ''}`,
    });
  });
}
