import { at, isRecord, list, record, text } from '@/api/read';
import { type FeedPost, type MediaItem, readMedia, readPost } from './post';

/** A news picture has an id and a link of its own, which aren't the item's. A share in the feed takes the picture's. */
type NewsMedia = MediaItem & { _id: string; newsDetails: string };

export type NewsPost = FeedPost & {
  newsTitle: string;
  /** The address of the source's picture. */
  newsLogo: string;
  /** The address of the article, or of a film. */
  newsDetails: string;
  post_data: NewsMedia[];
};

/** A news item from outside. Missing fields are empty; `undefined` if it has no id. */
export function readNewsPost(value: unknown): NewsPost | undefined {
  // An item may come without an author, since none is shown.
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

/** The name of the source, which comes with the first picture. */
export const sourceOf = ({ post_data: [first] }: NewsPost) => first?.name ?? '';
