import { signal } from '@/platform/signal';

/** A comment has arrived, perhaps long after it was sent. */
export const commentIsThere = signal<{ postId: string; comment: string }>();
