/*
 * Shows one PDF page as a canvas, with transparent buttons laid over its links. An observer sets
 * `visible`, which starts the drawing; text and links follow once the picture is done. Until then
 * the canvas keeps a placeholder shape, so that pages further down stay out of view and undrawn.
 */
import type { PDFDocumentProxy, PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { color, space } from '@/config/theme';
import { useSystemWords } from '@/platform/locale/words';

type Props = {
  document: PDFDocumentProxy;
  number: number;
  /** Called when this page becomes visible. */
  onSeen: (page: number) => void;
  onLink?: (url: string) => void;
};

type Link = { url: string; rect: [left: number, top: number, right: number, bottom: number] };

/** A page's links, with places and sizes as fractions of its width and height. */
async function linksOf(page: PDFPageProxy): Promise<Link[]> {
  const { width, height, ...viewport } = page.getViewport({ scale: 1 });
  const annotations: { url?: string; rect: number[] }[] = await page.getAnnotations();
  // PDF places count upwards from the bottom, while CSS counts down from the top, hence the `1 -`.
  // On a page of 600 by 800 with its origin at 0, the rect [60, 700, 180, 720] becomes left 0.1,
  // top 0.1, right 0.3, bottom 0.125.
  return annotations.flatMap(({ url, rect }) => {
    if (!url) return [];
    const [left = 0, bottom = 0, right = 0, top = 0] = rect;
    const [x = 0, y = 0] = viewport.viewBox;
    return [
      { url, rect: [(left - x) / width, 1 - (top - y) / height, (right - x) / width, 1 - (bottom - y) / height] },
    ];
  });
}

/** One page. It is drawn when it first becomes visible, and screen readers can read its text. */
export function PdfPage({ document, number, onSeen, onLink }: Props) {
  const words = useSystemWords();
  const canvas = useRef<HTMLCanvasElement>(null);
  const [visible, setVisible] = useState(false);
  const [text, setText] = useState('');
  const [links, setLinks] = useState<Link[]>([]);
  const seen = useEffectEvent(() => onSeen(number));

  useEffect(() => {
    if (!canvas.current) return;
    const observer = new IntersectionObserver(
      entries => {
        if (!entries.some(entry => entry.isIntersecting)) return;
        // It never goes back to false, so scrolling away and back reports the page again but
        // doesn't redraw it.
        setVisible(true);
        seen();
      },
      { threshold: 0.01 },
    );
    observer.observe(canvas.current);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!visible) return;
    let stop = () => {};
    let gone = false;
    const draw = async () => {
      const page = await document.getPage(number);
      const target = canvas.current;
      // The page may have been removed, or given another document, while `getPage` was waiting.
      if (gone || !target) return;
      // More pixels than the screen shows keep small print sharp, and the cap of 3 limits memory.
      // A canvas 400 wide gets 600 pixels at a ratio of 1, and 1200 at 2 or above.
      const width = target.clientWidth * Math.min(devicePixelRatio * 1.5, 3);
      const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width });
      target.width = viewport.width;
      target.height = viewport.height;
      const drawing = page.render({ canvas: target, viewport });
      // Cancelling makes `drawing.promise` reject, which ends `draw` early; the catch below stays
      // silent because `gone` is already set.
      stop = () => drawing.cancel();
      await drawing.promise;
      const { items } = await page.getTextContent();
      const found = await linksOf(page);
      if (gone) return;
      setText(
        items
          .map(item => ('str' in item ? item.str : ''))
          .join(' ')
          .trim(),
      );
      setLinks(found);
    };
    draw().catch(error => {
      if (!gone) console.warn(`Page ${number} could not be drawn`, error);
    });
    return () => {
      gone = true;
      stop();
    };
  }, [visible, document, number]);

  return (
    <div style={{ position: 'relative', margin: `0 ${space.s}px ${space.s}px`, boxShadow: '0 1px 4px rgba(0,0,0,.2)' }}>
      <canvas
        ref={canvas}
        role="img"
        aria-label={`${words.page} ${number}: ${text}`}
        style={{
          display: 'block',
          width: '100%',
          aspectRatio: visible ? undefined : '1 / 1.414',
          background: color.white,
        }}
      />
      {links.map(({ url, rect: [left, top, right, bottom] }) => (
        <button
          key={`${url} ${left} ${top}`}
          type="button"
          aria-label={url}
          onClick={() => onLink?.(url)}
          style={{
            position: 'absolute',
            left: `${left * 100}%`,
            top: `${top * 100}%`,
            width: `${(right - left) * 100}%`,
            height: `${(bottom - top) * 100}%`,
            border: 0,
            background: 'transparent',
            cursor: 'pointer',
          }}
        />
      ))}
    </div>
  );
}
