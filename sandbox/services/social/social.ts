/*
 * Puts the social service together: it creates the state that its parts share and lets each part
 * register its answers with the sandbox. The parts work on the same posts and videos through
 * `shared`. A control request can lengthen the feed for tests.
 */
import type { Sandbox } from '../../sandbox.ts';
import { account, accountsOf } from './accounts.ts';
import { clips } from './clips.ts';
import { feeds } from './feeds.ts';
import { whole } from './fields.ts';
import { firstPosts, olderPosts } from './firstPosts.ts';
import { teller } from './notices.ts';
import { people } from './people.ts';
import { photos } from './photos.ts';
import { postActions } from './postActions.ts';
import { type Posts, type Social, visibleTo } from './posts.ts';
import { sharing } from './sharing.ts';

/** People, and the posts by which they see each other. */
export function social(sandbox: Sandbox) {
  const accountOf = accountsOf(sandbox);
  // `posts` and `videos` are functions that return the current state. Call them where the state is
  // needed rather than keeping the result.
  const shared: Social = {
    users: sandbox.users,
    accountOf,
    tell: teller(sandbox, accountOf),
    posts: sandbox.state((): Posts => ({ all: firstPosts(sandbox.users), deleted: new Set() })),
    videos: sandbox.state(() => new Map()),
  };
  account(sandbox, accountOf);
  people(sandbox, shared);
  feeds(sandbox, shared);
  postActions(sandbox, shared);
  photos(sandbox);
  clips(sandbox, shared);
  sharing(sandbox, shared);

  sandbox.control('POST', '/sandbox/posts', ({ body }) => {
    const posts = shared.posts();
    const inEveryFeed = visibleTo(shared).filter(({ postType }) => postType === 'normal');
    // New posts are put at the front of the list, so older ones are added at its end.
    posts.all = [...posts.all, ...olderPosts(inEveryFeed, whole(body, 'count', 10_000))];
    return { success: true, posts: posts.all.length };
  });
}
