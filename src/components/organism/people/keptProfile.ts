import { at, list, number, record } from '@/api/read';
import { readPerson, readPosts } from '../posts/post';
import { type Person, readPeople } from './person';

/** Whoever follows more finds the others once the service has answered. */
const MOST_FOLLOWED = 100;

/** How many people there are: services send them all, and the phone keeps their number. */
export const countOf = (people: unknown): number => number(people) ?? list(people).length;

/**
 * What the phone keeps of an answer about its user: what pages show at once next time, in the answer's form. The answer
 * itself names every follower, and grows without end.
 */
export function keptProfile(reply: unknown) {
  const user = record(at(reply, 'user'));
  const { kavela_username, bio, number_of_posts, isPrivate } = user;
  return {
    success: at(reply, 'success'),
    user: {
      ...readPerson(user),
      ...{ kavela_username, bio, number_of_posts, isPrivate },
      followers: countOf(user.followers),
      following: countOf(user.following),
      followed: readPeople(user.following).slice(0, MOST_FOLLOWED),
      feeds: readPosts(user.feeds),
    },
  };
}

/** Whom the user follows, as an answer says or what was kept of it. */
export const followedBy = (reply: unknown): Person[] =>
  readPeople(at(reply, 'user', 'followed') ?? at(reply, 'user', 'following'));
