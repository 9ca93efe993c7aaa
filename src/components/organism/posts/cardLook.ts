import { isWebAddress } from '@/platform/webPage/page';
import { inSentence } from '@/translations/inSentence';
import { filmId } from './media';
import { type NewsPost, sourceOf } from './newsPost';
import { type FeedPost, isVideo, type PostPerson } from './post';

type Badge = { name: string; picture: string };

/** What a card shows besides its post's own fields. */
export type CardLook = {
  /** Whose it is. Without a `profile` there is nobody to visit. */
  from: Badge & { profile?: PostPerson };
  place: string;
  media: 'film' | 'video' | 'photos' | 'none';
  film: string;
  /** Laid over the photos. */
  headline: string;
  /** Who had posted it first. */
  repost?: Badge & { isNews: boolean };
  /** Stands where others have their bookmark, if there is one. */
  source: string;
  /** The caption begins with it. */
  signature: string;
  /** Who has the whole article, where a long caption ends with a link to it. */
  article?: string;
  /** Photos fill their box. */
  isCropped: boolean;
};

/** A post is somebody's own, a repost, shared news, on a topic, or some of these at once; each has its look. */
export function cardLookOf({ username, user, post_data, location, customFields }: FeedPost): CardLook {
  const { category = '', source = '', sourceIcon = '', repost, ownerName = '', newsPost, newsDetails } = customFields;
  const film = filmId(newsDetails);
  const [first] = post_data;
  const isTopic = !!category && !repost;
  return {
    from: isTopic
      ? { name: source, picture: sourceIcon }
      : { name: user.data.name, picture: user.data.profileImage, profile: { username, data: user.data } },
    place: location,
    media: film ? 'film' : !first ? 'none' : isVideo(first) && !newsPost ? 'video' : 'photos',
    film,
    headline: customFields.title ?? '',
    repost: repost && {
      name: category ? source : ownerName,
      picture: customFields.profileImage ?? '',
      isNews: !!newsPost,
    },
    source: isTopic || repost ? '' : source,
    signature: source ? '' : inSentence(user.data.name),
    article: !film && isWebAddress(newsDetails ?? '') ? source : undefined,
    isCropped: !!source,
  };
}

/** News have their source at the head, and nothing over their pictures. */
export function newsLook(news: NewsPost): CardLook {
  const film = filmId(news.newsDetails);
  const source = sourceOf(news);
  return {
    from: { name: source, picture: news.newsLogo },
    place: '',
    media: film ? 'film' : news.post_data.length > 0 ? 'photos' : 'none',
    film,
    headline: '',
    source: '',
    signature: inSentence(source),
    isCropped: true,
  };
}

const COLLAPSED = 80;

/** The beginning of a long caption; nothing for one that is shown whole. */
export function captionStart(caption: string): string | undefined {
  if (caption.length <= COLLAPSED) return undefined;
  // Half an emoji would be left as a question mark.
  const end = /[\uD800-\uDBFF]$/.test(caption.slice(0, COLLAPSED)) ? COLLAPSED - 1 : COLLAPSED;
  return `${caption.slice(0, end)}...`;
}

/** The comments under a card, from top to bottom: of the last three those that aren't the third. */
export const previewed = <Comment>(comments: readonly Comment[]): Comment[] =>
  comments.filter((_, place) => place >= comments.length - 3 && place !== 2).reverse();
