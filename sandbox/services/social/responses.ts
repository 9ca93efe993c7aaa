/*
 * Registers the answers to requests about likes and comments, and builds the records that clients
 * get for them. A handler looks up its thing through `find`, then lists or changes that thing's
 * `likes` and `comments` in place, so the thing itself is the store. Comments reach clients
 * through `commentRecord`, whether in a preview, after a new comment or on a page. Stored lists
 * run oldest first and are turned round on copies where the newest should lead.
 */
import type { EndpointName } from '../../../src/api/call.ts';
import { text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import { newId } from '../../ids.ts';
import type { People, User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { cardOf } from './cards.ts';
import { choice, pageOf, writing } from './fields.ts';

export type Comment = {
  _id: string;
  by: string;
  comment: string;
  createdAt: Date;
  /**
   * Usernames, in a set, so that a second like by the same person changes nothing.
   */
  likedBy: Set<string>;
};

/** The likes and comments of a post, or of anything else that has them. */
export type Responses = {
  /** The people who like it, with the time. */
  likes: Map<string, Date>;
  /** Oldest first. */
  comments: Comment[];
  /**
   * Stops new comments only: existing ones are still listed and can still be liked.
   */
  showComments: boolean;
};

type Place = Pick<Call, 'user' | 'origin'>;

const longestComment = 1000;
/** The number of comments under a post in a list. */
const previewed = 2;

export const newComment = (by: string, comment: string, createdAt: Date, _id = newId()): Comment => ({
  _id,
  by,
  comment,
  createdAt,
  likedBy: new Set(),
});

/**
 * A guest has no `user`, so `own_like` is false for them. The usernames in `likedBy` leave only as
 * a count.
 */
const commentRecord = (users: People, { user, origin }: Place, { by, likedBy, ...comment }: Comment) => ({
  _id: comment._id,
  comment: comment.comment,
  createdAt: comment.createdAt.toISOString(),
  likes_count: likedBy.size,
  own_like: user !== undefined && likedBy.has(user.username),
  from_user: cardOf(users, origin, by),
});

/** The part of a record under a post in a list: the counts and the newest comments. */
export const responsesRecord = (users: People, place: Place, { likes, comments }: Responses) => ({
  own_like: place.user !== undefined && likes.has(place.user.username),
  likes_count: likes.size,
  comments: comments
    .slice(-previewed)
    .reverse()
    .map(comment => commentRecord(users, place, comment)),
  comments_count: comments.length,
});

const reactions = { like: true, unlike: false };

/**
 * The id is compared strictly, so a missing one, or one of another type, matches nothing and is
 * refused. A comment of a different post isn't found either.
 */
function commentOf({ comments }: Responses, id: unknown): Comment {
  const comment = comments.find(({ _id }) => _id === id);
  if (!comment) throw new Refused('This comment no longer exists');
  return comment;
}

type Endpoints = Record<
  'reaction' | 'comment' | 'commentReaction' | 'commentReport' | 'allComments' | 'allLikes',
  EndpointName
>;

/**
 * Answers all requests about likes and comments. `find` refuses things that the caller may not see; `tell` hears of
 * each new like and comment.
 */
export function answerResponses<Thing extends Responses>(
  sandbox: Sandbox,
  endpoints: Endpoints,
  find: (id: string, me: User) => Thing,
  tell?: (what: 'like' | 'comment', thing: Thing, me: User) => void,
) {
  const { users } = sandbox;
  // The body's `postId` wins; the query is read only where the body has none, as in the requests
  // for lists.
  const found = ({ me, body, query }: Call) => find(text(body.postId ?? query.postId), me);

  sandbox.answer(endpoints.reaction, call => {
    const thing = found(call);
    const { likes } = thing;
    const { username } = call.me;
    // Repeating a like keeps its first time and tells nobody. Unliking removes the entry, so a
    // later like goes to the end of the map, which `allLikes` reads as the newest.
    if (!choice(call.body, 'reaction', reactions)) likes.delete(username);
    else if (!likes.has(username)) {
      likes.set(username, new Date());
      tell?.('like', thing, call.me);
    }
    return { success: true, likes_count: likes.size };
  });

  sandbox.answer(endpoints.comment, call => {
    const thing = found(call);
    const comment = writing(call.body, 'comment', longestComment);
    // Only this check trims; the comment is stored with the spaces that it came with.
    if (!comment.trim()) throw new Refused('Please write something');
    if (!thing.showComments) throw new Refused('Comments are turned off');
    thing.comments.push(newComment(call.me.username, comment, new Date()));
    tell?.('comment', thing, call.me);
    return { success: true, comments: thing.comments.map(each => commentRecord(users, call, each)) };
  });

  sandbox.answer(endpoints.commentReaction, call => {
    const { likedBy } = commentOf(found(call), call.body.commentId);
    if (choice(call.body, 'reaction', reactions)) likedBy.add(call.me.username);
    else likedBy.delete(call.me.username);
    return { success: true, likes_count: likedBy.size };
  });

  sandbox.answer(endpoints.commentReport, call => {
    // Looked up for the refusal alone, when the post or comment is unknown.
    commentOf(found(call), call.body.commentId);
    return { success: true };
  });

  // `toReversed` makes a copy; reversing in place would upset the stored order, on which the
  // previews and new comments rely.
  sandbox.answer(endpoints.allComments, call => ({
    success: true,
    comments: pageOf(found(call).comments.toReversed(), call.query).map(each => commentRecord(users, call, each)),
  }));

  sandbox.answer(endpoints.allLikes, call => ({
    success: true,
    likes: pageOf([...found(call).likes].reverse(), call.query).map(([username, since]) => ({
      from_user: cardOf(users, call.origin, username),
      likedAt: since.toISOString(),
    })),
  }));
}
