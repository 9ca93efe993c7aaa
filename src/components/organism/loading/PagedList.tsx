/*
 * Connects the paging state in `list` with a FlashList. Scrolling near the end calls `list.more`,
 * a pull calls `list.refresh`, and the failure notice calls `list.retry`. New items wait behind a
 * button until the user wants them. The caller's props come after the defaults and can replace
 * them, but before the data, keys and callbacks, which belong to `list`.
 */
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { usePull } from '@/components/Layout/usePull';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { Spinner } from '@/components/organism/Spinner';
import { useEdition } from '@/config/edition';
import { space } from '@/config/theme';
import { Announced } from '@/platform/announce';
import { useText } from '@/translations/useText';
import { useWords, type Words } from '@/translations/words';
import { useHasMoved } from './useHasMoved';
import type { PagedItems } from './usePagedList';

type Told = 'data' | 'renderItem' | 'keyExtractor' | 'onEndReached' | 'ListEmptyComponent' | 'ListFooterComponent';

type Props<Item> = Omit<FlashListProps<Item>, Told> & {
  list: PagedItems<Item>;
  row: (item: Item, index: number) => ReactElement | null;
  /** The page has a button of its own that shows new items. */
  hasNewsButton?: boolean;
  /** Shown when the service has no items. */
  empty: ReactElement;
  ref?: Ref<FlashListRef<Item>>;
};

const words = { news: { en: 'Show new ones', id: 'Tampilkan yang baru' } } satisfies Words;

/** Draws a paged list: its rows, that it is loading, and what couldn't be loaded, with a way to try again. */
export function PagedList<Item>({ ref, list, row, hasNewsButton = false, empty, ...props }: Props<Item>) {
  const t = useText('kavela');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const isRefreshing = list.loading === 'refresh';
  // When the pull gesture itself shows the refresh, the indicator above the list is left out.
  const { pull, showsLoading } = usePull(isRefreshing, list.refresh);
  const rows = useRef<FlashListRef<Item>>(null);
  // The component needs a ref of its own to scroll to the top, so the caller's ref is given the
  // same list.
  useImperativeHandle<FlashListRef<Item> | null, FlashListRef<Item> | null>(ref, () => rows.current);
  // Goes to the top first, since the new items are placed above the rows where the reader is now.
  const showNews = () => {
    rows.current?.scrollToOffset({ offset: 0, animated: false });
    list.showNews();
  };
  // Nothing is offered at the top during a load. If that load isn't a refresh and there are rows,
  // the footer has the button instead of a spinner.
  const offersNews = list.hasNews && !list.loading;
  // Decides where a load or failure is told: below the rows if there are some, otherwise in place
  // of the empty list. Thus a failure isn't shown twice.
  const hasItems = list.items.length > 0;
  const hasMoved = useHasMoved(list.items.map(list.keyOf));
  // Presses are ignored while the list is brought up to date on arrival or its rows have moved, so
  // that a finger doesn't hit a row that has just slid under it.
  const takesPresses = !list.isArriving && !hasMoved;
  return (
    <View style={styles.space}>
      <Announced text={offersNews ? w('news') : ''} />
      {/* Comes before the rows, for keys and screen readers. */}
      {offersNews && !hasNewsButton && <Button title={w('news')} isSmall onPress={showNews} style={styles.news} />}
      {isRefreshing && !showsLoading && <ActivityIndicator size="large" color={themeColor} style={styles.footer} />}
      <FlashList
        ref={rows}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onEndReachedThreshold={0.5}
        {...props}
        // The list can be scrolled all the same.
        contentContainerStyle={[props.contentContainerStyle, { pointerEvents: takesPresses ? 'auto' : 'none' }]}
        {...pull}
        data={list.items}
        renderItem={({ item, index }) => row(item, index)}
        keyExtractor={list.keyOf}
        onEndReached={list.more}
        ListEmptyComponent={
          list.loading ? <Waiting /> : list.failed ? <LoadFailure ground="light" onRetry={list.retry} /> : empty
        }
        ListFooterComponent={
          <View aria-busy={!!list.loading}>
            {hasItems &&
              list.loading &&
              !isRefreshing &&
              (list.hasNews ? (
                <Button title={t('newPost')} look="quiet" onPress={showNews} style={styles.footer} />
              ) : (
                <Spinner size="large" color={themeColor} style={styles.footer} />
              ))}
            {hasItems && list.failed && <LoadFailure ground="light" onRetry={list.retry} />}
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  footer: { margin: space.l },
  news: { position: 'absolute', top: space.m, alignSelf: 'center', zIndex: 1 },
});
