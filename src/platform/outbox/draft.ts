/** Files of unfinished forms lie among those that the chat still sends. The chat leaves them alone. */
export const DRAFT_PREFIX = 'draft-';

export const isDraftFile = (name: string) => name.startsWith(DRAFT_PREFIX);
