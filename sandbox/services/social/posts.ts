import { type Call, Refused } from '../../calls.ts';
import { strangersAt } from '../../hostNames.ts';
import type { People, User } from '../../people.ts';
import { type Accounts, maySee } from './accounts.ts';
import { cardOf } from './cards.ts';
import type { Tell } from './notices.ts';
import { type Responses, responsesRecord } from './responses.ts';

/** A photo has an address; a video is found by its name. */
export type Media = { name: string; url: string; width: number; height: number; type: 'image' | 'video' };

export type Post = Responses & {
  postId: string;
  by: string;
  media: Media[];
  caption: string;
  createdAt: Date;
  /** User names. */
  tagged: string[];
  location: string;
  postType: keyof typeof postTypes;
  /** Marks a repost, shared news or a topic post. */
  customFields?: Record<string, unknown>;
};

export type Posts = {
  /** Newest first. */
  all: Post[];
  /** The ids of deleted posts. */
  deleted: Set<string>;
};

/** The data that the feed's modules share. */
export type Social = {
  users: People;
  accountOf: Accounts;
  posts: () => Posts;
  tell: Tell;
  /** Uploaded videos by name. */
  videos: () => Map<string, Uint8Array>;
};

export const postTypes = { normal: 'normal', dua: 'dua' } as const;

/** Stands for the sandbox's own address in stored data, since each reader knows it by another name. */
export const here = 'http://here';

export const kept = <Value>(value: Value, origin: string): Value =>
  JSON.parse(JSON.stringify(value).replaceAll(origin, here));

export const isOwnFile = (address: string) => address.startsWith(`${here}/service/files/`);

/** A post's record for the apps. */
export function postRecord({ users, accountOf }: Social, { user, origin }: Pick<Call, 'user' | 'origin'>, post: Post) {
  const card = (username: string) => cardOf(users, origin, username);
  const kept = JSON.stringify({ post_data: post.media, customFields: post.customFields });
  const addressed = kept.replaceAll(`${here}/pages/`, `${strangersAt(origin)}/pages/`).replaceAll(here, origin);
  return {
    postId: post.postId,
    username: post.by,
    user: card(post.by),
    caption: post.caption,
    reactions: {
      ...responsesRecord(users, { user, origin }, post),
      bookmark: user !== undefined && accountOf(user.username).saved.has(post.postId),
    },
    createdAt: post.createdAt.toISOString(),
    showComments: post.showComments,
    taggedUser: post.tagged.map(username => ({
      ...card(username),
      isFollowing: user?.follows.includes(username) ?? false,
    })),
    location: post.location,
    ...JSON.parse(addressed),
  };
}

/** The posts that someone may see. */
export const visibleTo = ({ accountOf, posts }: Social, viewer?: User) =>
  posts().all.filter(({ by }) => maySee(accountOf, viewer, by));

/** A post by its id. Somebody else's private post gets the same answer as one that doesn't exist. */
export function postOf({ accountOf, posts }: Social, id: string, viewer: User): Post {
  const post = posts().all.find(({ postId }) => postId === id);
  if (!post || !maySee(accountOf, viewer, post.by)) throw new Refused('This post no longer exists');
  return post;
}
