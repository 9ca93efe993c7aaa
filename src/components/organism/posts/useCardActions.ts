import { useLayoutEffect, useRef } from 'react';
import type { FeedPost } from './post';
import type { CardActions } from './usePostActions';

/**
 * The actions on the post of a card. They stay the same when a list draws its next post with the card, so the buttons
 * needn't be drawn anew.
 */
export function useCardActions(post: FeedPost, actions: CardActions) {
  const shown = useRef(post);
  useLayoutEffect(() => {
    shown.current = post;
  });
  return {
    like: () => actions.like(shown.current),
    /** A double tap on a video only likes it, and never takes a like back. */
    likeOnly: () => {
      if (!shown.current.reactions.own_like) actions.like(shown.current);
    },
    save: () => actions.save(shown.current),
    openComments: () => actions.openComments(shown.current),
    openLikes: () => actions.openLikes(shown.current),
    openArticle: () => actions.openArticle(shown.current),
    write: (emoji?: number) => actions.write(shown.current, emoji),
    showOptions: () => actions.showOptions(shown.current),
    showTagged: () => actions.showTagged(shown.current),
    shareToChat: () => actions.shareToChat(shown.current),
    visitAuthor: () => actions.visit(shown.current.user),
    visit: actions.visit,
  };
}

export type OwnActions = ReturnType<typeof useCardActions>;
