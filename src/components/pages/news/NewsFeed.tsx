import { useDeferredValue } from 'react';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { newsSource } from '@/components/organism/news';
import { newsLook } from '@/components/organism/posts/cardLook';
import { postKinds } from '@/components/organism/posts/kinds';
import { PostRows, PostSheet } from '@/components/organism/posts/PostRows';
import { usePostActions } from '@/components/organism/posts/usePostActions';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { useEdition } from '@/config/edition';
import type { ScreenProps } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { NewsCard } from './NewsCard';
import { newsPages, storedNews } from './newsPages';
import { useShareToFeed } from './useShareToFeed';
import { words } from './words';

// The home loads this code ahead. Reading the stored news here makes them ready for the page's first drawing.
void storedNews.stored();

/** The news of the edition's own source, or those under the edition's name. */
export function NewsFeed({ route }: ScreenProps<'NewsFeed'>) {
  const w = useWords(words);
  const { variant } = useEdition();
  const source = route.params?.appNews ? newsSource() : variant;
  // News are chosen for the reader's language.
  const language = useAppSelector(state => state.prefrences.language.language);
  const list = usePagedList(newsPages(source), `${source} ${language}`);
  const { actions, sheets } = usePostActions(list, { kind: postKinds.news });
  const { shareToFeed, isSharing } = useShareToFeed();
  // The second item already ends below the screen, so the rest is drawn after what is in sight.
  const isBelowDue = useDeferredValue(true, false);
  return (
    <PostSheet
      above={
        <>
          <SessionValidator />
          {sheets}
          <ModaLoading isVisible={isSharing} />
        </>
      }
    >
      <PostRows
        list={list}
        card={(news, isInView) => (
          <NewsCard
            news={news}
            actions={actions}
            shareToFeed={shareToFeed}
            isInView={isInView}
            showsTopOnly={!isBelowDue && news !== list.items[0]}
          />
        )}
        typeOf={news => newsLook(news).media}
        nothing={w('nothing')}
      />
    </PostSheet>
  );
}
