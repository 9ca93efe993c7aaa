const drafts = new Map<string, string>();

/**
 * Texts that were typed and not sent, by their room or thread. They are kept when the page closes, but not after a
 * sign-out.
 */
export const DraftCache = {
  getcacheText: (place: string): string => drafts.get(place) ?? '',

  cacheText(place: string, text: string) {
    if (text) drafts.set(place, text);
    else drafts.delete(place);
  },

  clear: () => drafts.clear(),
};
