import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import type { Accounts } from './accounts.ts';

const notices = {
  like: 'menyukai kirimanmu',
  comment: 'mengomentari kirimanmu',
  tagging: 'menandaimu dalam sebuah kiriman',
  follow: 'mulai mengikutimu',
};

/** Notifies a user's phones of what somebody did, unless they have switched that off or did it themselves. */
export type Tell = (username: string, notice: keyof typeof notices, by: User, postId?: string) => void;

export const teller =
  ({ users, phones }: Sandbox, accountOf: Accounts): Tell =>
  (username, type, { username: by, profile }, postId = '') => {
    const user = users.byName(username);
    if (!user || username === by || accountOf(username).notification_settings[type] === false) return;
    phones.push(user, { type, title: profile.name, message: `${profile.name} ${notices[type]}`, postId });
  };
