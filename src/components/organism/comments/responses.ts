/*
 * Builds the sources from which the lists of comments and likes get their pages. Both use one
 * helper, and differ only in the endpoint, the reply's field, its reader and the key of an item.
 */
import { call, type ReadEndpoint } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';
import type { PageSource } from '../loading/Pages';
import { type PostComment, type PostPerson, readComments, readPerson } from '../posts/post';
import type { Talk } from './talks';

type PostLike = { from_user: PostPerson; likedAt: string };

/**
 * The search for a lost comment uses this size too: it takes a shorter page for the last one.
 */
const SIZE = 15;

/** Pages of the comments or likes of a post, read from the reply's field of that name. */
const responses = <Item>(
  name: ReadEndpoint,
  postId: string,
  field: string,
  read: (value: unknown) => Item[],
  key: (item: Item) => string,
): PageSource<Item> => ({
  size: SIZE,
  key,
  ask: (page, _, signal) => call(name, { query: { postId, page, pageLimit: SIZE }, signal }),
  // An empty array is a valid page. `undefined` marks a reply that failed or has no array, so it
  // can't pass for a post without responses.
  read: reply =>
    at(reply, 'success') === true && Array.isArray(at(reply, field)) ? read(at(reply, field)) : undefined,
});

const readLikes = (value: unknown): PostLike[] =>
  list(value)
    .filter(isRecord)
    .map(like => ({ from_user: readPerson(like.from_user), likedAt: text(like.likedAt) }));

export const commentsOf = ({ allComments }: Talk, postId: string): PageSource<PostComment> =>
  responses(allComments, postId, 'comments', readComments, ({ _id }) => _id);

/**
 * A like is read without an id, so name and time together make its key.
 */
export const likesOf = ({ allLikes }: Talk, postId: string): PageSource<PostLike> =>
  responses(allLikes, postId, 'likes', readLikes, ({ from_user, likedAt }) => `${from_user.username} ${likedAt}`);
