import { useNews } from '@/platform/useNews';
import { useOnVisit } from '../useOnVisit';
import { orderChanged } from './orderChanged';

/** Brings a page of orders up to date, without a word, whenever one may have changed. */
export function useOrderEvents(look: () => void) {
  useNews(orderChanged, look);
  useOnVisit(look);
}
