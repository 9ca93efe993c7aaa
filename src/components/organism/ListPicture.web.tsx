import type { CSSProperties } from 'react';
import type { ListPictureProps } from './ListPicture.tsx';

const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
const hidden: CSSProperties = { opacity: 0, transition: 'opacity 300ms' };

/**
 * A picture outside the screen appears without fading in: the fade would cost a drawing each frame, and nobody sees it.
 */
function show(picture: HTMLImageElement) {
  const { top, bottom } = picture.getBoundingClientRect();
  if (bottom < 0 || top > window.innerHeight) picture.style.transition = 'none';
  picture.style.opacity = '1';
}

/** A picture that can't be loaded stays invisible; browsers would show a sign of their own. */
function hide({ style }: HTMLImageElement) {
  style.opacity = '0';
}

/** A picture that the browser already has appears at once. */
function showAtOnce(picture: HTMLImageElement | null) {
  if (!picture?.complete || !picture.naturalWidth) return;
  picture.style.transition = 'none';
  picture.style.opacity = '1';
}

/** Uses the browser's own element: lists draw many pictures anew while they scroll, and it costs them the least. */
export function ListPicture({ uri, small, fit = 'cover', smallFit = fit, onLoad }: ListPictureProps) {
  const picture = (
    <img
      // Another picture gets a new element; the old one would show the former picture until the new one has loaded.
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
