/*
 * Handles what people do with posts: react, comment, save, hide, report, delete. Posts are looked
 * up through `postOf`, which refuses those that the caller may not see, and `ownPost` also demands
 * that the caller wrote the post. Personal choices go into the caller's account, while changes for
 * everybody go into the shared posts.
 */
import { text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { choice } from './fields.ts';
import { postOf, type Social } from './posts.ts';
import { answerResponses } from './responses.ts';

/** People's actions on posts. A repeated request changes nothing. */
export function postActions(sandbox: Sandbox, social: Social) {
  const postIn = ({ body, me }: Call) => postOf(social, text(body.postId), me);

  function ownPost(call: Call) {
    const post = postIn(call);
    if (post.by !== call.me.username) throw new Refused('This is not your post');
    return post;
  }

  answerResponses(
    sandbox,
    {
      reaction: 'social.postReaction',
      comment: 'social.comment',
      commentReaction: 'social.reaction',
      commentReport: 'social.reportComment',
      allComments: 'social.allComments',
      allLikes: 'social.allLikes',
    },
    (id, me) => postOf(social, id, me),
    (what, { by, postId }, me) => social.tell(by, what, me, postId),
  );

  sandbox.answer('social.bookmarkPost', call => {
    const { postId } = postIn(call);
    const { saved } = social.accountOf(call.me.username);
    // `choice` turns the word into true or false and refuses other words before the set is
    // touched.
    if (choice(call.body, 'reaction', { addBookmark: true, removeBookmark: false })) saved.add(postId);
    else saved.delete(postId);
    return { success: true };
  });

  sandbox.answer('social.deletePost', call => {
    const post = ownPost(call);
    const posts = social.posts();
    posts.all = posts.all.filter(other => other !== post);
    // The id is remembered so that `social.postDetail` can answer that the post was removed,
    // instead of refusing.
    posts.deleted.add(post.postId);
    return { success: true, message: 'Post deleted' };
  });

  sandbox.answer('social.toggleComments', call => {
    const post = ownPost(call);
    if (typeof call.body.showComments !== 'boolean') throw new Refused('"showComments" must be true or false');
    post.showComments = call.body.showComments;
    return { success: true };
  });

  sandbox.answer('social.reportPost', call => {
    // Called only for its refusal when the post is gone or not visible to the caller.
    postIn(call);
    return { success: true };
  });

  sandbox.answer('social.hidePost', call => {
    const { hidden } = social.accountOf(call.me.username);
    // Gives the name of the field to read: type `category` takes its value from `hidePostsFor`.
    // Ids and topics share one set, which the feed checks against a post's id, category and
    // source.
    const kind = choice(call.body, 'type', { post: 'postId', category: 'hidePostsFor' });
    const what = text(call.body[kind]);
    if (!what) throw new Refused(`"${kind}" is missing`);
    hidden.add(what);
    return { success: true };
  });
}
