import type { People } from '../../people.ts';

/** How a person stands beside what they do. Readers take the picture from either of its fields. */
export function cardOf(users: People, origin: string, username: string) {
  const picture = `${origin}/service/chat/avatar/${encodeURIComponent(username)}`;
  const name = users.byName(username)?.profile.name || username;
  return { username, data: { name, profileImage: picture, user_image: picture } };
}
