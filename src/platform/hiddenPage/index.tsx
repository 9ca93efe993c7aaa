import { useSyncExternalStore } from 'react';
import { emitter } from '../emitter';
import { laterPart } from '../laterPart';
import { type HiddenCall, PATIENCE, pageSource } from './page';

export { type HiddenCall, scriptValue } from './page';

type Open = { id: number; html: string; site?: string; answer: (text: string) => void };

let lastId = 0;
let open: readonly Open[] = [];
const changed = emitter();
const show = (next: readonly Open[]) => {
  open = next;
  changed.send();
};

/** Opens an invisible page and hands back the one text that it posts; empty when none comes. */
export async function askHiddenPage(asked: HiddenCall): Promise<string> {
  const html = await pageSource(asked);
  lastId += 1;
  const id = lastId;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return new Promise<string>(answer => {
    if (asked.signal?.aborted) return answer('');
    asked.signal?.addEventListener('abort', () => answer(''));
    timer = setTimeout(() => answer(''), PATIENCE);
    show([...open, { id, html, site: asked.site, answer }]);
  }).finally(() => {
    clearTimeout(timer);
    show(open.filter(page => page.id !== id));
  });
}

const Page = laterPart(async () => (await import('./HiddenPage')).HiddenPage);

/** Holds the open hidden pages: one for each running call. */
export function HiddenPages() {
  const pages = useSyncExternalStore(changed.listen, () => open);
  return pages.map(({ id, ...page }) => <Page key={id} {...page} />);
}
