import { at, isRecord, list, record, text } from '@/api/read';
import { type FeedPost, type MediaItem, readMedia, readPost } from './post';

/** A picture's id and link aren't the item's own; a share in the feed takes the picture's. */
type NewsMedia = MediaItem & { _id: string; newsDetails: string };

/** A post of a news source. */
export type NewsPost = FeedPost & {
  newsTitle: string;
  /** The source's picture. */
  newsLogo: string;
  /** The address of the article, or of a film. */
  newsDetails: string;
  post_data: NewsMedia[];
};

/** An item from outside, complete whatever is missing; nothing when it can't be told from others. */
export function readNewsPost(value: unknown): NewsPost | undefined {
  // Nobody sees through whose account an item came.
  const post = readPost(isRecord(value) && { ...value, user: record(value.user) });
  return (
    post && {
      ...post,
      newsTitle: text(at(value, 'newsTitle')),
      newsLogo: text(at(value, 'newsLogo')),
      newsDetails: text(at(value, 'newsDetails')),
      post_data: list(at(value, 'post_data'))
        .filter(isRecord)
        .map(media => ({ ...readMedia(media), _id: text(media._id), newsDetails: text(media.newsDetails) })),
    }
  );
}

/** The name of the source: it stands with the first picture. */
export const sourceOf = ({ post_data: [first] }: NewsPost) => first?.name ?? '';
