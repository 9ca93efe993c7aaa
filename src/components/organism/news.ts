import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { navigate } from '@/navigation/go';
import { store } from '@/store/store';
import type { Card } from './CardStrip';

/** The latest news of one source; guests have an address of their own. */
export function askNews(forApp: string, signal?: AbortSignal) {
  const { auth, prefrences } = store.getState();
  return call(auth.isLoggedIn ? 'social.news' : 'social.openNews', {
    query: { page: 1, pageLimit: 10, countryCode: prefrences.language.country_code, forApp },
    signal,
  });
}

const newsCard = (item: Record<string, unknown>): Card => ({
  text: text(item.caption),
  picture: text(at(item, 'post_data', 0, 'url')),
  item,
});

/** The news of an answer on their cards; nothing from one that failed or has none. */
export function readNews(answer: unknown): Card[] | undefined {
  const feeds = at(answer, 'newsFeeds', 'feeds');
  if (at(answer, 'newsFeeds', 'success') !== true || !Array.isArray(feeds)) return undefined;
  return feeds.filter(isRecord).map(newsCard);
}

/** Opens the article behind a card, with its source's name as the title. */
export function openNews({ item }: Card) {
  navigate('NewsWebView', { url: text(item.newsDetails), title: text(at(item, 'post_data', 0, 'name')), news: item });
}
