/*
 * Shows one news item by its id, with the same card as the news list. SinglePost gets what is
 * special to news: how to read the item, how to draw it and what to say when it is gone. Sharing
 * to the feed runs beside it, with its own loading cover.
 */
import { StyleSheet, View } from 'react-native';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { postKinds } from '@/components/organism/posts/kinds';
import { readNewsPost } from '@/components/organism/posts/newsPost';
import { SinglePost } from '@/components/organism/posts/SinglePost';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useWords } from '@/translations/words';
import { NewsCard } from './NewsCard';
import { useShareToFeed } from './useShareToFeed';
import { words } from './words';

/** A single news item, opened from a chat. */
export function SingleNewsFeed({ route: { params } }: ScreenProps<'SingleNewsFeed'>) {
  // The key on SinglePost makes it start afresh when the page gets another postId, so nothing of
  // the former item is left.
  const w = useWords(words);
  const page = usePage();
  // The hook is called here and not in the card, so the cover lies over the whole page.
  const { shareToFeed, isSharing } = useShareToFeed();
  return (
    <View style={styles.page}>
      <SinglePost
        key={params.postId}
        postId={params.postId}
        kind={postKinds.news}
        from={['social.singleNewsFeed', 'newsFeed']}
        read={readNewsPost}
        card={(news, actions) => <NewsCard news={news} actions={actions} shareToFeed={shareToFeed} isInView />}
        gone={w('gone')}
        onLeave={() => page.close()}
      />
      <ModaLoading isVisible={isSharing} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
