import { list, text } from '../../../src/api/read.ts';
import type { Call } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { choice, pageOf } from './fields.ts';
import { postOf, postRecord, postTypes, type Social, visibleTo } from './posts.ts';

/** The lists of posts, and a single one. */
export function feeds(sandbox: Sandbox, social: Social) {
  /** The posts of a user's feed, the newest first. */
  function feedOf({ user, body }: Call) {
    const wanted = choice(body, 'postType', postTypes);
    const hidden = user ? social.accountOf(user.username).hidden : new Set();
    return visibleTo(social, user).filter(
      ({ postId, postType, customFields = {} }) =>
        postType === wanted && ![postId, customFields.category, customFields.source].some(each => hidden.has(each)),
    );
  }

  const page = (call: Call, posts = feedOf(call), fields = call.body) => ({
    success: true,
    feeds: pageOf(posts, fields).map(post => postRecord(social, call, post)),
    ...(call.user && { kavela_username: call.user.profile.kavela_username }),
  });

  sandbox.answer('social.openFeeds', call => page(call));
  sandbox.answer('social.feeds', call => page(call));

  // The app sends the ids of the posts that it has, and gets those that it lacks. There are no pages to skip: posts
  // would be lost.
  sandbox.answer('social.optimizeFeed', call => {
    const known = new Set(list(call.body.feedIds));
    const unseen = feedOf(call).filter(({ postId }) => !known.has(postId));
    return page(call, unseen, { ...call.body, page: 1 });
  });

  sandbox.answer('social.postDetail', call => {
    const postId = text(call.query.postId);
    if (social.posts().deleted.has(postId)) return { success: true, post: { postId, isRemoved: true } };
    return { success: true, post: postRecord(social, call, postOf(social, postId, call.me)) };
  });

  sandbox.answer('social.allBookMarkPosts', call => {
    const posts = new Map(visibleTo(social, call.me).map(post => [post.postId, post]));
    const saved = [...social.accountOf(call.me.username).saved].reverse();
    return page(
      call,
      saved.flatMap(id => posts.get(id) ?? []),
      call.query,
    );
  });
}
