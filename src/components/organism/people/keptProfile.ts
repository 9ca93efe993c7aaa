import { at, list, number, record } from '@/api/read';
import { readPerson, readPosts } from '../posts/post';
import { type Person, readPeople } from './person';

/** The most followed people that the phone keeps. The others show once the service has answered. */
const MOST_FOLLOWED = 100;

/** The number of people. Services send them all, and the phone keeps only their number. */
export const countOf = (people: unknown): number => number(people) ?? list(people).length;

/**
 * The part of the user's own profile that the phone keeps, for pages to show at once next time. It has the same fields as
 * the answer, but the answer itself names every follower, and grows without end.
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

/** The people whom the user follows, from an answer or from what was kept of it. */
export const followedBy = (reply: unknown): Person[] =>
  readPeople(at(reply, 'user', 'followed') ?? at(reply, 'user', 'following'));
