import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useDeferredValue, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CurvedSheet } from '@/components/Layout/CurvedSheet';
import { EmptyNote } from '../EmptyNote';
import { PagedList } from '../loading/PagedList';
import type { PagedItems } from '../loading/usePagedList';
import { NativeAdCard } from '../NativeAdCard';
import { useInView, useIsInView } from './inView';
import type { FeedPost } from './post';

/** An advertisement stands above every post whose row is a multiple of this. */
const AD_EVERY = 7;
const hasAd = (row: number) => row > 0 && row % AD_EVERY === 0;

type Draw<Post> = (post: Post, isInView: boolean) => ReactElement;

type Props<Post> = {
  list: PagedItems<Post>;
  /** Draws a post's card. Only the card in view may play its video. */
  card: Draw<Post>;
  /** Cards of the same type can show each other's posts with the least drawing. */
  typeOf: (post: Post) => string;
  /** The text of an empty list. */
  nothing: string;
  header?: ReactElement;
  /** The height of what floats over the list's lower end. */
  below?: number;
};

/** Posts one below the other, with an advertisement now and then. */
export function PostRows<Post extends FeedPost>({ list, card, typeOf, nothing, header, below = 0 }: Props<Post>) {
  const inView = useInView();
  const rows = useRef<FlashListRef<Post>>(null);
  const { hasNews } = list;
  useEffect(() => {
    // The new posts are shown now, so the list goes to its top.
    if (!hasNews) rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [hasNews]);
  return (
    <PagedList
      ref={rows}
      list={list}
      contentContainerStyle={{ paddingBottom: below }}
      ListHeaderComponent={header}
      row={(post, index) => (
        <>
          {hasAd(index) && <NativeAdCard />}
          <Row post={post} card={card} inView={inView} />
        </>
      )}
      getItemType={typeOf}
      hasNewsButton
      empty={<EmptyNote text={nothing} />}
      viewabilityConfig={{ viewAreaCoveragePercentThreshold: 50, minimumViewTime: 250 }}
      onViewableItemsChanged={({ viewableItems: [first] }) => {
        if (!first) return;
        inView.set(first.item.postId);
        list.read((first.index ?? 0) > 0);
      }}
    />
  );
}

type RowProps<Post> = { post: Post; card: Draw<Post>; inView: ReturnType<typeof useInView> };

const Row = <Post extends FeedPost>({ post, card, inView }: RowProps<Post>) =>
  card(post, useIsInView(inView, post.postId));

type SheetProps = { children: ReactNode; above: ReactNode };

/** The ground of a page of posts. `above` is drawn over it. */
export function PostSheet({ children, above }: SheetProps) {
  // Drawn later: at first nobody sees what opens over the posts.
  const isAboveDue = useDeferredValue(true, false);
  return (
    <View style={styles.page}>
      <CurvedSheet>{children}</CurvedSheet>
      {isAboveDue && above}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
