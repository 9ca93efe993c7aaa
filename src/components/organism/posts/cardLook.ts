import { isWebAddress } from '@/platform/webPage/page';
import { inSentence } from '@/translations/inSentence';
import { filmId } from './media';
import { type NewsPost, sourceOf } from './newsPost';
import { type FeedPost, isVideo, type PostPerson } from './post';

type Badge = { name: string; picture: string };

/** The parts of a card that aren't simply fields of its post. */
export type CardLook = {
  /** The name and picture at the head. Without a `profile` there is nobody to visit. */
  from: Badge & { profile?: PostPerson };
  place: string;
  media: 'film' | 'video' | 'photos' | 'none';
  film: string;
  /** Laid over the photos. */
  headline: string;
  /** The person or source that had posted it first. */
  repost?: Badge & { isNews: boolean };
  /** The name of a source, shown in place of the bookmark. */
  source: string;
  /** The name with which the caption begins. */
  signature: string;
  /** The site that has the whole article: a long caption ends with a link to it. */
  article?: string;
  /** Whether photos fill their box. */
  isCropped: boolean;
};

/**
 * Finds the look of a post. It can be somebody's own, a repost, shared news, on a topic, or several of these at once.
 */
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

/** The look of news: the source at the head, and nothing over the pictures. */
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

/** The beginning of a long caption; `undefined` for one that is shown whole. */
export function captionStart(caption: string): string | undefined {
  if (caption.length <= COLLAPSED) return undefined;
  // An emoji isn't cut in half: that would leave a question mark.
  const end = /[\uD800-\uDBFF]$/.test(caption.slice(0, COLLAPSED)) ? COLLAPSED - 1 : COLLAPSED;
  return `${caption.slice(0, end)}...`;
}

/** The comments under a card, from top to bottom: the last three of the list, but never its third one. */
export const previewed = <Comment>(comments: readonly Comment[]): Comment[] =>
  comments.filter((_, place) => place >= comments.length - 3 && place !== 2).reverse();
