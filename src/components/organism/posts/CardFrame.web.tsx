import { color, space } from '@/config/theme';
import { type FrameProps, WIDEST } from './CardFrame.tsx';

export { WIDEST } from './CardFrame.tsx';

/** The browser draws what is contained without a look at what lies around, and keeps it when the list moves it. */
export const CardFrame = ({ label, children }: FrameProps) => (
  <article
    aria-label={label}
    style={{
      contain: 'content',
      display: 'flex',
      flexDirection: 'column',
      boxSizing: 'border-box',
      width: '100%',
      maxWidth: WIDEST,
      alignSelf: 'center',
      paddingBottom: space.l,
      backgroundColor: color.surface,
    }}
  >
    {children}
  </article>
);
