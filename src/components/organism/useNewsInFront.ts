import { useIsFocused } from '@react-navigation/native';
import type { Emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';

/**
 * Calls `hear` for the events that come while the page is in front. For pages that `useOnVisit` brings up to date:
 * behind another page they would load twice.
 */
export function useNewsInFront<News>(news: Pick<Emitter<News>, 'listen'>, hear: (news: News) => void) {
  const isFocused = useIsFocused();
  useNews(news, event => isFocused && hear(event));
}
