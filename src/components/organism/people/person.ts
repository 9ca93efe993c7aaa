import { isRecord, list, text } from '@/api/read';
import { type PostPerson, readPerson } from '../posts/post';

/** Somebody as lists of people name them. */
export type Person = PostPerson & {
  /** What posts tag them by. */
  _id: string;
  kavela_username: string;
  /** Whether the user follows them; nothing for the user themself. */
  followed: boolean | null;
};

/** Nobody can do anything with a record that has no user name. */
export const readPeople = (value: unknown): Person[] =>
  list(value)
    .filter(isRecord)
    .filter(({ username }) => text(username))
    .map(person => ({
      ...readPerson(person),
      _id: text(person._id),
      kavela_username: text(person.kavela_username),
      followed: person.followed === null ? null : person.followed === true,
    }));

/** A list in which the user follows somebody, or no longer does. */
export const withFollowed = <Each extends Person>(
  people: readonly Each[],
  username: string,
  followed: boolean,
): Each[] => people.map(person => (person.username === username ? { ...person, followed } : person));
