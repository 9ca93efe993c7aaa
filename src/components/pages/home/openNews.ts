import { at, text } from '@/api/read';
import { navigate } from '@/navigation/go';
import type { Card } from './homeContent';

/** Opens the article behind a card, with its source's name as the title. */
export function openNews({ item }: Card) {
  navigate('NewsWebView', { url: text(item.newsDetails), title: text(at(item, 'post_data', 0, 'name')), news: item });
}
