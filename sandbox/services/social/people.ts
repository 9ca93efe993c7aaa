/*
 * Answers requests for profiles, follower lists and the search for people, and lets users follow
 * each other. Following is stored only in the follower's own `follows`; followers are worked out
 * from it at each request, so there is no second list to keep in step. `named` finds the user that
 * a request means or refuses, and `entries` describes people as the caller sees them.
 */
import { text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import { idFrom } from '../../ids.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { pointsOf } from '../wallet/points.ts';
import { maySee } from './accounts.ts';
import { cardOf } from './cards.ts';
import { pageOf } from './fields.ts';
import { postRecord, type Social } from './posts.ts';

/** The id by which posts tag a person, in place of the user name. */
export const personId = (username: string) => idFrom('social', username);

/** Profiles, followers, and the search for people. */
export function people(sandbox: Sandbox, social: Social) {
  const { users } = sandbox;

  const followersOf = ({ username }: User) => users.all().filter(({ follows }) => follows.includes(username));
  // Usernames that no longer lead to a user are dropped.
  const followedBy = ({ follows }: User) => follows.flatMap(username => users.byName(username) ?? []);

  function named(username: unknown): User {
    const user = users.byName(text(username));
    if (!user) throw new Refused('User not found');
    return user;
  }

  // `followed` is null for the caller, who can't follow themselves. The result keeps the order and
  // length of `people`, on which the search relies.
  const entries = ({ me, origin }: Call, people: User[]) =>
    people.map(({ username }) => ({
      ...cardOf(users, origin, username),
      followed: username === me.username ? null : me.follows.includes(username),
    }));

  sandbox.answer('social.userDetails', call => {
    const { me, query, origin } = call;
    // Without a username, the caller gets their own profile.
    const user = named(query.username ?? me.username);
    const { username, profile } = user;
    const { bio, showPostsFor } = social.accountOf(username);
    const isVisible = maySee(social.accountOf, me, username);
    const posts = social.posts().all.filter(({ by }) => by === username);
    // `isPrivate` tells whether the posts are closed to this viewer, so it is false for the owner
    // and for followers of a private account. Only `feeds` is then withheld; the count and
    // follower lists remain. The query's page and limit replace the defaults of 1 and 12.
    return {
      success: true,
      user: {
        ...cardOf(users, origin, username),
        kavela_username: profile.kavela_username,
        bio,
        number_of_posts: posts.length,
        followers: entries(call, followersOf(user)),
        following: entries(call, followedBy(user)),
        isFollowing: me.follows.includes(username),
        isPrivate: !isVisible,
        isBlocked: profile.isBlocked === true,
        showPostsFor,
        ...(user === me && { vuzeZovaro: pointsOf(sandbox, me) }),
        feeds: isVisible
          ? pageOf(posts, { page: 1, pageLimit: 12, ...query }).map(post => postRecord(social, call, post))
          : [],
      },
    };
  });

  sandbox.answer('social.getFollowersAndFollowing', call => {
    const user = named(call.query.username);
    return { success: true, followers: entries(call, followersOf(user)), following: entries(call, followedBy(user)) };
  });

  sandbox.answer('social.searchUser', call => {
    const wanted = text(call.query.name).trim().toLowerCase();
    // Every text includes the empty one, so a blank search would otherwise list everybody with a
    // name.
    if (!wanted) return { success: true, users: [] };
    const found = users
      .all()
      .filter(
        ({ profile: { name, kavela_username } }) => name && `${name} ${kavela_username}`.toLowerCase().includes(wanted),
      );
    if (!found.length) throw new Refused('No users found');
    // `found[n]` belongs to `entry` because `entries` neither drops nor reorders anyone.
    return {
      success: true,
      users: entries(call, found).map((entry, n) => ({
        _id: personId(entry.username),
        kavela_username: found[n]?.profile.kavela_username,
        ...entry,
      })),
    };
  });

  // Makes the handlers for both directions, so following and unfollowing share the same checks.
  const follow =
    (wanted: boolean) =>
    ({ me, body }: Call) => {
      const target = named(body.target);
      if (body.source !== me.username) throw new Refused('You can only follow in your own name');
      if (target === me) throw new Refused('You cannot follow yourself');
      const others = me.follows.filter(username => username !== target.username);
      if (!wanted) me.follows = others;
      else if (!me.follows.includes(target.username)) {
        // Reached only if the target wasn't followed yet, so a repeated request sends no second
        // notice. A new array replaces the old one.
        me.follows = [...others, target.username];
        social.tell(target.username, 'follow', me);
      }
      return { success: true };
    };
  sandbox.answer('social.follow', follow(true));
  sandbox.answer('social.unfollow', follow(false));
}
