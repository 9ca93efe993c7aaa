import type { EmbedProps } from './embed';

export type { EmbedProps } from './embed';

/** A page of another site that stands inside ours. It fills the box around it. */
export const Embed = ({ url, title }: EmbedProps) => (
  <iframe
    src={url}
    title={title}
    allow="autoplay; fullscreen"
    sandbox="allow-scripts allow-same-origin allow-popups"
    style={{ position: 'absolute', width: '100%', height: '100%', border: 0 }}
  />
);
