/*
 * Sends likes, unlikes and reports through one `once` action, with the endpoint given by the
 * caller.
 */
import { type ChangeEndpoint, change } from '@/api/call';
import { once } from '@/api/once/once';
import { wordOf } from '@/translations/words';
import { words } from '../posts/words';

type Said = { by: ChangeEndpoint; body: { postId: string; commentId: string; reaction?: 'like' | 'unlike' } };

const called = { like: 'liking', unlike: 'unliking' } as const;

/** Likes a comment, takes that back, or reports it. */
export const actOnComment = once<Said>({
  name: 'commentAction',
  what: ({ body: { reaction } }) => wordOf(words, reaction ? called[reaction] : 'report'),
  // The reaction isn't part of the subject, so a like and an unlike of the same comment share one.
  subject: ({ by, body }) => `${by} ${body.commentId}`,
  repeat: 'sets',
  send: ({ by, body }) => change(by, { body }),
});
