/*
 * Shows a search field and, below it, the products that were asked for by the typed name. The
 * component keeps no text of its own: each change goes to a `TypedSearch`, which calls
 * `findProducts`, and the component draws the state which that object reports. A failure takes the
 * place of the list and offers a retry. An empty list tells whether the search is still running,
 * has found nothing or has no text yet.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { InputSearchRounded } from '@/components/organism/InputSearchRounded';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { askProducts, readProducts } from '@/components/organism/market/catalogue';
import type { Half } from '@/components/organism/market/halves';
import { openProduct } from '@/components/organism/market/openProduct';
import { ProductRow } from '@/components/organism/market/ProductRow';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { TypedSearch } from './TypedSearch';

export type SearchPlace = {
  from: Half;
  /** One of the partner malls. */
  mallName?: string;
  searchText?: string;
};

async function findProducts({ from, mallName = '' }: SearchPlace, typed: string, signal: AbortSignal) {
  const found = readProducts(await askProducts({ productsFrom: from, mallName, name: typed.trim() }, signal));
  // `TypedSearch` knows a failure only as a rejected promise, so a reply that can't be read has to
  // throw here. An empty list is truthy and passes, as a search without matches.
  if (!found) throw new Error('The search was refused');
  return found;
}

/** Finds products while a part of their name is typed. */
export function ProductSearch({ route: { params } }: { route: { params: SearchPlace } }) {
  const { from, searchText = '' } = params;
  const t = useText('MarketPlaceHome');
  // Made once for the life of the component: a new search at each render would lose the typed text
  // and the running requests.
  const [search] = useState(() => new TypedSearch((typed, signal) => findProducts(params, typed, signal)));
  const { text, found, isSearching, hasFailed } = useSyncExternalStore(search.listen, search.state, search.state);
  // Starts with the text that the page was opened with; an empty one sends no request. The cleanup
  // aborts what is still running when the page goes away or another `searchText` arrives.
  useEffect(() => {
    search.seek(searchText);
    return search.end;
  }, [search, searchText]);

  return (
    <AboveKeyboard style={styles.page}>
      <InputSearchRounded
        value={text}
        onChangeText={search.seek}
        autoFocus={!searchText}
        placeholder={t('productSearchText')}
      />
      {hasFailed ? (
        <LoadFailure ground="light" onRetry={search.retry} />
      ) : (
        <FlatList
          data={found}
          keyExtractor={({ _id }) => _id}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => (
            <ProductRow product={item} look="found" onPress={() => openProduct('search', item, from)} />
          )}
          ListEmptyComponent={
            isSearching ? (
              <Waiting />
            ) : (
              <Text aria-live="polite" style={styles.message}>
                {t(text ? 'noProducts' : 'emptyText')}
              </Text>
            )
          }
        />
      )}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  message: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
});
