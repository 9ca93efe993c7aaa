import { type HiddenCall, PATIENCE, pageSource } from './page';

export { type HiddenCall, scriptValue } from './page';

/** Empty here: a browser's hidden pages need no place in the app. */
export const HiddenPages = () => null;

/** Opens an invisible page and hands back the one text that it posts; empty when none comes. */
export async function askHiddenPage(asked: HiddenCall): Promise<string> {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.setAttribute('sandbox', 'allow-scripts');
  frame.srcdoc = await pageSource(asked);
  const over = new AbortController();
  const ends = [over.signal, AbortSignal.timeout(PATIENCE), ...(asked.signal ? [asked.signal] : [])];
  return new Promise<string>(resolve => {
    const hear = ({ source, data }: MessageEvent) => {
      if (source && source === frame.contentWindow) resolve(typeof data === 'string' ? data : '');
    };
    window.addEventListener('message', hear, { signal: over.signal });
    for (const end of ends) end.addEventListener('abort', () => resolve(''), { signal: over.signal });
    if (asked.signal?.aborted) resolve('');
    else document.body.append(frame);
  }).finally(() => {
    over.abort();
    frame.remove();
  });
}
