/*
 * Answers the social endpoints for settings, profile and feedback. Each user's settings lie in a
 * map by username, which a reset makes anew; names and friends come from `sandbox.users`.
 * `accountOf` joins the two: whatever `social.saveBio` changes on its result is what the other
 * endpoints read later.
 */
import { isRecord, text } from '../../src/api/read.ts';
import type { User } from '../people.ts';
import type { Sandbox } from '../sandbox.ts';

/**
 * A function, so that each user gets objects of their own. With one shared object, a change to
 * `notification_settings` would reach everybody.
 */
const first = () => ({
  bio: '',
  kavela_username: '',
  accountPrivateMode: false,
  notification_settings: { like: true, comment: true, follow: true },
  /** Topics of posts that the user liked or spoke about. */
  categories: [] as string[],
  showPostsFor: [] as unknown[],
});
type Account = ReturnType<typeof first>;

/** The social side of a user's account: settings, profile and what they tell us. */
export function account(sandbox: Sandbox) {
  const accounts = sandbox.state(() => new Map<string, Account>());

  // Creates the account when it is first asked for, even just to read it. The result is the stored
  // object itself, so changing it is enough to save.
  function accountOf({ username }: User): Account {
    const known = accounts().get(username) ?? first();
    accounts().set(username, known);
    return known;
  }

  sandbox.answer('social.myReport', () => ({
    success: true,
    myReport: { myReportForAndorid: true, myReportForIOS: true },
  }));

  sandbox.answer('social.notification', ({ me }) => {
    const { notification_settings, accountPrivateMode } = accountOf(me);
    return { success: true, notification_settings, accountPrivateMode };
  });

  // One address for several callers: each sends only the fields that it changes.
  sandbox.answer('social.saveBio', ({ me, body }) => {
    const own = accountOf(me);
    // Merged, not replaced: `{ like: false }` leaves `comment` and `follow` as they were.
    if (isRecord(body.notifications_for)) Object.assign(own.notification_settings, body.notifications_for);
    if (typeof body.accountPrivateMode === 'boolean') own.accountPrivateMode = body.accountPrivateMode;
    if (typeof body.bio === 'string') own.bio = body.bio;
    if (Array.isArray(body.showPostsFor)) own.showPostsFor = body.showPostsFor;
    // Topics add up over calls, while `showPostsFor` is replaced as a whole. The set keeps a
    // repeated topic only once.
    if (body.category) own.categories = [...new Set([...own.categories, text(body.category)])];
    return { success: true, message: 'Saved', user: { username: me.username, ...own } };
  });

  sandbox.answer('social.userDetails', ({ me, query, origin }) => {
    // Without a `username` in the query, users see themselves.
    const user = sandbox.users.byName(query.username ?? me.username);
    if (!user) return { success: false, message: 'User not found' };
    const { bio, kavela_username, accountPrivateMode, showPostsFor } = accountOf(user);
    // Friendship stands for both directions, so followers and following are the same list.
    // `isFollowing` below looks at the friends of the one who asks.
    const friends = user.friends.map(username => ({ username }));
    return {
      success: true,
      user: {
        username: user.username,
        kavela_username,
        bio,
        data: { name: user.profile.name, profileImage: `${origin}/service/chat/avatar/${user.username}` },
        number_of_posts: 0,
        followers: friends,
        following: friends,
        isFollowing: me.friends.includes(user.username),
        isPrivate: accountPrivateMode,
        isBlocked: false,
        showPostsFor,
        feeds: [],
      },
    };
  });

  sandbox.answer('social.feedback', () => ({ success: true, message: 'Feedback shared successfully' }));
}
