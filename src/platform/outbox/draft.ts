/**
 * The beginning of names for files of unfinished forms. They are in the same folder as the chat's, which leaves them
 * alone.
 */
export const DRAFT_PREFIX = 'draft-';

export const isDraftFile = (name: string) => name.startsWith(DRAFT_PREFIX);
