import type { CSSProperties } from 'react';
import type { ListPictureProps } from './ListPicture.tsx';

const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
const hidden: CSSProperties = { opacity: 0, transition: 'opacity 300ms' };

/** Lists draw ahead: what faded in below the screen would cost a drawing each frame, and nobody sees it. */
function show(picture: HTMLImageElement) {
  const { top, bottom } = picture.getBoundingClientRect();
  if (bottom < 0 || top > window.innerHeight) picture.style.transition = 'none';
  picture.style.opacity = '1';
}

/** What can't be loaded leaves its place empty; browsers would draw a sign of their own there. */
function hide({ style }: HTMLImageElement) {
  style.opacity = '0';
}

/** What the browser has already needs no fading in. */
function showAtOnce(picture: HTMLImageElement | null) {
  if (!picture?.complete || !picture.naturalWidth) return;
  picture.style.transition = 'none';
  picture.style.opacity = '1';
}

/** The browser's own element: lists draw many pictures anew while they scroll, and it costs them the least. */
export function ListPicture({ uri, small, fit = 'cover', smallFit = fit, onLoad }: ListPictureProps) {
  const picture = (
    <img
      // Another picture is another element, or the one before would stand there until it has come.
      key={uri}
      ref={small ? showAtOnce : undefined}
      src={uri}
      alt=""
      decoding="async"
      draggable={false}
      onLoad={({ currentTarget }) => {
        if (small) show(currentTarget);
        onLoad?.();
      }}
      onError={({ currentTarget }) => hide(currentTarget)}
      style={{ ...whole, objectFit: fit, ...(small && hidden) }}
    />
  );
  if (!small) return picture;
  return (
    <div style={{ ...whole, background: `url(${JSON.stringify(small)}) center / ${smallFit} no-repeat` }}>
      {picture}
    </div>
  );
}
