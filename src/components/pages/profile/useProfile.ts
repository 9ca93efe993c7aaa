import { useRef, useState } from 'react';
import { at, isRecord, list, number, record, text } from '@/api/read';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { lookForPerson } from '@/components/organism/people/askPerson';
import { countOf } from '@/components/organism/people/keptProfile';
import { type FeedPost, type PostPerson, readPerson, readPosts } from '@/components/organism/posts/post';
import { saysGone } from '@/components/organism/posts/postNow';

const SIZE = 12;

export type Profile = PostPerson & {
  kavela_username: string;
  bio: string;
  number_of_posts: number;
  followers: number;
  following: number;
  isFollowing: boolean;
  isPrivate: boolean;
};

/** Reads a profile; `undefined` for a refusal. */
function readProfile(reply: unknown): Profile | undefined {
  const user = at(reply, 'user');
  if (at(reply, 'success') !== true || !isRecord(user)) return undefined;
  return {
    ...readPerson(user),
    kavela_username: text(user.kavela_username),
    bio: text(user.bio),
    number_of_posts: number(user.number_of_posts) ?? 0,
    followers: countOf(user.followers),
    following: countOf(user.following),
    isFollowing: user.isFollowing === true,
    isPrivate: user.isPrivate === true,
  };
}

const feedsOf = (reply: unknown) => record(at(reply, 'user')).feeds;

function readPage(reply: unknown): FeedPost[] | undefined {
  const profile = readProfile(reply);
  return profile && (profile.isPrivate ? [] : readPosts(feedsOf(reply)));
}

type Kept = {
  /** The first page of the last visit, to begin with. */
  reply: unknown;
  keep: (reply: Record<string, unknown>) => void;
};

/** A person's profile with their posts, which come in the same answers. */
export function useProfile(username: string, kept?: Kept) {
  const [held, setHeld] = useState(() => ({ username, profile: readProfile(kept?.reply) }));
  /** The name of a person whom the service doesn't know. */
  const [gone, setGone] = useState<string>();
  /** The changes made here. An answer that was asked for before them doesn't have them. */
  const changes = useRef<Partial<Profile>[]>([]);
  const posts = usePagedList<FeedPost>(
    {
      size: SIZE,
      key: ({ postId }) => postId,
      async ask(page, _, signal) {
        const known = changes.current.length;
        const answer = await lookForPerson(username, { page, pageLimit: SIZE, signal });
        const { reply } = answer;
        const profile = readProfile(reply);
        setGone(saysGone(answer) ? username : undefined);
        if (profile) setHeld({ username, profile: Object.assign(profile, ...changes.current.slice(known)) });
        if (profile && page === 1 && isRecord(reply)) kept?.keep(reply);
        return reply;
      },
      read: readPage,
      isLast: (_, reply) => list(feedsOf(reply)).length < SIZE,
      stored: () => readPage(kept?.reply),
    },
    username,
  );
  const edit = (change: Partial<Profile>) => {
    changes.current.push(change);
    setHeld(before => ({ ...before, profile: before.profile && { ...before.profile, ...change } }));
  };
  return { posts, profile: held.username === username ? held.profile : undefined, isGone: gone === username, edit };
}
