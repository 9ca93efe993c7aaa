import type { People } from '../../people.ts';

/** A person's name and picture, for posts and comments. Apps read the picture from either of its fields. */
export function cardOf(users: People, origin: string, username: string) {
  const picture = `${origin}/service/chat/avatar/${encodeURIComponent(username)}`;
  const name = users.byName(username)?.profile.name || username;
  return { username, data: { name, profileImage: picture, user_image: picture } };
}
