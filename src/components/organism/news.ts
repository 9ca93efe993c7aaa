import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { edition } from '@/config/edition';
import type { Build } from '@/config/editions';
import { navigate } from '@/navigation/go';
import { store } from '@/store/store';
import type { Card } from './CardStrip';
import { readNewsPost, sourceOf } from './posts/newsPost';

/** The news source of each edition, by its `build`. */
const sources: Record<string, string | undefined> = {
  novaren: 'mosque_novaren_news',
  ov: 'orvane_news',
  silvane: 'silvane_news',
  zuduzedu: 'zuduzedu_news',
} satisfies Partial<Record<Build, string>>;

export const newsSource = () => sources[edition().build] ?? 'mosque_news';

type Asked = { page?: number; pageLimit?: number; forApp?: string; signal?: AbortSignal };

/** The latest news of one source; guests have an address of their own. */
export function askNews({ page = 1, pageLimit = 10, forApp = newsSource(), signal }: Asked = {}) {
  const { auth, prefrences } = store.getState();
  return call(auth.isLoggedIn ? 'social.news' : 'social.openNews', {
    query: { page, pageLimit, countryCode: prefrences.language.country_code, forApp },
    signal,
  });
}

/** The items of an answer, as they came; `undefined` from an answer that failed or has none. */
export function newsFeeds(answer: unknown): Record<string, unknown>[] | undefined {
  const feeds = at(answer, 'newsFeeds', 'feeds');
  return at(answer, 'newsFeeds', 'success') === true && Array.isArray(feeds) ? feeds.filter(isRecord) : undefined;
}

const newsCard = (item: Record<string, unknown>): Card => ({
  text: text(item.caption),
  picture: text(at(item, 'post_data', 0, 'url')),
  item,
});

export const readNews = (answer: unknown): Card[] | undefined => newsFeeds(answer)?.map(newsCard);

/** Opens an article, with its source's name as the title. */
export function openNews({ item }: Pick<Card, 'item'>) {
  const news = readNewsPost(item);
  const title = news ? sourceOf(news) : text(at(item, 'post_data', 0, 'name'));
  navigate('NewsWebView', { url: text(item.newsDetails), title, fromChat: true, news });
}

/** Plays a video: it is named by its address or, on the usual host, by its id alone. */
export function playVideo({ item }: Pick<Card, 'item'>) {
  const video = text(item.video_url) || text(item.videoId);
  const isAddress = /(https?|ftp):\/\/\S/.test(video);
  navigate('PlayYouTubeTV', { name: 'Video', webUrl: isAddress ? video : null, id: isAddress ? null : video });
}
