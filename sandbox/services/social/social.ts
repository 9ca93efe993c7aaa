import type { Sandbox } from '../../sandbox.ts';
import { account, accountsOf } from './accounts.ts';
import { feeds } from './feeds.ts';
import { firstPosts } from './firstPosts.ts';
import { people } from './people.ts';
import { postActions } from './postActions.ts';
import type { Posts, Social } from './posts.ts';

/** People, and the posts by which they see each other. */
export function social(sandbox: Sandbox) {
  const shared: Social = {
    users: sandbox.users,
    accountOf: accountsOf(sandbox),
    posts: sandbox.state((): Posts => ({ all: firstPosts(sandbox.users), deleted: new Set() })),
  };
  account(sandbox, shared.accountOf);
  people(sandbox, shared);
  feeds(sandbox, shared);
  postActions(sandbox, shared);
}
