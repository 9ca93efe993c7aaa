import { createContext, use } from 'react';
import type { CardLook } from './cardLook';
import type { FeedPost } from './post';

type Shown = { post: FeedPost; look: CardLook };

/**
 * The post of a card. The card's texts and pictures read it from here: when a list shows its next post with the card,
 * only they are drawn anew, and not the frame around them.
 */
export const ShownPost = createContext<Shown | undefined>(undefined);

export function useShownPost(): Shown {
  const shown = use(ShownPost);
  if (!shown) throw new Error('Only parts of a card show its post');
  return shown;
}
