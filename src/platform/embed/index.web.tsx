import { useStage } from '../stage';
import type { EmbedProps } from './embed';

export type { EmbedProps } from './embed';

/** A film of another site that plays inside ours, and fills the box around it. While it can't play it isn't there. */
export const Embed = ({ url, title }: EmbedProps) =>
  useStage(true) && (
    <iframe
      src={url}
      title={title}
      allow="autoplay; fullscreen"
      style={{ position: 'absolute', width: '100%', height: '100%', border: 0 }}
    />
  );
