const drafts = new Map<string, string>();

/** What was typed and not sent, by the room or the thread that it is for. It outlives the page, but not the sign-in. */
export const DraftCache = {
  getcacheText: (place: string): string => drafts.get(place) ?? '',

  cacheText(place: string, text: string) {
    if (text) drafts.set(place, text);
    else drafts.delete(place);
  },

  clear: () => drafts.clear(),
};
