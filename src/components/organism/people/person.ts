import { isRecord, list, text } from '@/api/read';
import { type PostPerson, readPerson } from '../posts/post';

/** A person in a list. */
export type Person = PostPerson & {
  /** The id by which posts tag them. */
  _id: string;
  kavela_username: string;
  /** Whether the user follows them; `null` for the user themself. */
  followed: boolean | null;
};

/** Records without a user name are left out: nothing can be done with them. */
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

/** The list after the user has begun to follow somebody, or has stopped. */
export const withFollowed = <Each extends Person>(
  people: readonly Each[],
  username: string,
  followed: boolean,
): Each[] => people.map(person => (person.username === username ? { ...person, followed } : person));
