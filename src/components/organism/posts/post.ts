import { at, isRecord, list, number, record, text } from '@/api/read';

export type PostPerson = { username: string; data: { name: string; profileImage: string } };

/** A photo or a video. A video has no address of its own, only a name. */
export type MediaItem = { name: string; url: string; width: number; height: number; type: string };

/** The latest comments are in `comments`, newest first. */
export type Reactions = {
  own_like: boolean;
  likes_count: number;
  bookmark: boolean;
  comments: PostComment[];
  comments_count: number;
};

export type PostComment = {
  _id: string;
  comment: string;
  createdAt: string;
  likes_count: number;
  own_like: boolean;
  from_user: PostPerson;
};

const customTexts = [
  'ownerName',
  'profileImage',
  'repostId',
  'username',
  'source',
  'sourceIcon',
  'newsDetails',
  'title',
  'postId',
  'category',
] as const;

/**
 * The marks of reposts, shared news and posts on a topic. A repost passes them on, so only fields that have a value are
 * kept.
 */
export type CustomFields = { repost?: true; newsPost?: true } & Partial<Record<(typeof customTexts)[number], string>>;

/** A post, as services and chat messages send it. */
export type FeedPost = {
  postId: string;
  username: string;
  user: PostPerson;
  post_data: MediaItem[];
  caption: string;
  reactions: Reactions;
  createdAt: string;
  showComments: boolean;
  taggedUser: (PostPerson & { isFollowing: boolean })[];
  location: string;
  customFields: CustomFields;
};

/** Reads a person. Their picture comes under one of two names. */
export function readPerson(value: unknown): PostPerson {
  const data = record(at(value, 'data'));
  return {
    username: text(at(value, 'username')),
    data: { name: text(data.name), profileImage: text(data.profileImage) || text(data.user_image) },
  };
}

export const readMedia = (value: Record<string, unknown>): MediaItem => ({
  name: text(value.name),
  url: text(value.url),
  // A missing size must not break the page.
  width: Math.max(1, number(value.width) ?? 1),
  height: Math.max(1, number(value.height) ?? 1),
  type: text(value.type),
});

const count = (value: unknown) => Math.max(0, number(value) ?? 0);

const readComment = (value: Record<string, unknown>): PostComment => ({
  _id: text(value._id),
  comment: text(value.comment),
  createdAt: text(value.createdAt),
  likes_count: count(value.likes_count),
  own_like: value.own_like === true,
  from_user: readPerson(value.from_user),
});

export const readComments = (value: unknown): PostComment[] => list(value).filter(isRecord).map(readComment);

function readReactions(value: unknown): Reactions {
  const reactions = record(value);
  const comments = readComments(reactions.comments);
  return {
    own_like: reactions.own_like === true,
    likes_count: count(reactions.likes_count),
    bookmark: reactions.bookmark === true,
    comments,
    comments_count: Math.max(comments.length, count(reactions.comments_count)),
  };
}

function readCustomFields(value: unknown): CustomFields {
  const fields = record(value);
  const found: CustomFields = {};
  if (fields.repost === true) found.repost = true;
  if (fields.newsPost === true) found.newsPost = true;
  for (const name of customTexts) if (text(fields[name])) found[name] = text(fields[name]);
  return found;
}

/** A post from outside. Missing fields are empty; `undefined` if it has no id or no author. */
export function readPost(value: unknown): FeedPost | undefined {
  if (!isRecord(value) || !text(value.postId) || !isRecord(value.user)) return undefined;
  const username = text(value.username);
  return {
    postId: text(value.postId),
    username,
    user: { ...readPerson(value.user), username },
    post_data: list(value.post_data).filter(isRecord).map(readMedia),
    caption: text(value.caption),
    reactions: readReactions(value.reactions),
    createdAt: text(value.createdAt),
    showComments: value.showComments === true,
    taggedUser: list(value.taggedUser)
      .filter(isRecord)
      .map(person => ({ ...readPerson(person), isFollowing: person.isFollowing === true })),
    location: text(value.location),
    customFields: readCustomFields(value.customFields),
  };
}

/** The posts of a page, without records that can't be read. */
export const readPosts = (value: unknown): FeedPost[] =>
  list(value).flatMap(item => {
    const post = readPost(item);
    return post ? [post] : [];
  });

export const isVideo = ({ url }: Pick<MediaItem, 'url'>) => !url;

export const isPortrait = ({ width, height }: Pick<MediaItem, 'width' | 'height'>) => height > width;

/** The posts of a service's page; `undefined` for a refusal. */
export const readFeed = (reply: unknown): FeedPost[] | undefined =>
  at(reply, 'success') === true && Array.isArray(at(reply, 'feeds')) ? readPosts(at(reply, 'feeds')) : undefined;

/** The height of a picture for a width. Upright ones are cut to a square, others keep their shape. */
export const heightOf = (media: MediaItem, width: number) =>
  isPortrait(media) ? width : (width * media.height) / media.width;
