import { laterPart } from '../laterPart';
import { useStage } from '../stage';
import type { EmbedProps } from './embed';

export type { EmbedProps } from './embed';

const Frame = laterPart(async () => (await import('./Frame')).Frame);

/** A film of another site that plays inside ours, and fills the box around it. While it can't play it isn't there. */
export const Embed = (props: EmbedProps) => useStage(true) && <Frame {...props} />;
