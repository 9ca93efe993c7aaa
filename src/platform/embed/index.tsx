import { lazy, Suspense } from 'react';
import type { EmbedProps } from './embed';

export type { EmbedProps } from './embed';

const Frame = lazy(async () => ({ default: (await import('./Frame')).Frame }));

/** A page of another site that stands inside ours. It fills the box around it. */
export const Embed = (props: EmbedProps) => (
  <Suspense>
    <Frame {...props} />
  </Suspense>
);
