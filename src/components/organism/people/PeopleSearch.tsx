import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { color, space, type } from '@/config/theme';
import { LoadFailure } from '../LoadFailure';
import { SearchBox } from '../SearchBox';
import { Text } from '../Text';
import { ImagePreviewModal } from './ImagePreviewModal';
import { openProfile, PersonRow, type RowButton } from './PersonRow';
import type { Person } from './person';
import type { usePeopleSearch } from './usePeopleSearch';

type Props = {
  search: ReturnType<typeof usePeopleSearch>;
  searchText?: string;
  /** The texts before a search, and when nobody has that name. */
  begin: string;
  nobody: string;
  button: (person: Person) => RowButton | undefined;
};

/** A search box, and the people that it finds. */
export function PeopleSearch({ search, searchText, begin, nobody, button }: Props) {
  const { people, hasFailed, retry, seek } = search;
  const [previewed, setPreviewed] = useState<Person>();
  return (
    <>
      <SearchBox searchText={searchText} onTextChanged={seek} />
      {hasFailed ? (
        <LoadFailure ground="light" onRetry={retry} />
      ) : (
        <FlatList
          data={people}
          keyExtractor={({ _id }) => `item-${_id}`}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          ListEmptyComponent={
            <Text aria-live="polite" style={styles.message}>
              {people ? nobody : begin}
            </Text>
          }
          renderItem={({ item: person }) => (
            <PersonRow
              person={person}
              onPress={() => openProfile(person)}
              onPicture={() => setPreviewed(person)}
              button={button(person)}
            />
          )}
        />
      )}
      <ImagePreviewModal person={previewed?.data} onDismiss={() => setPreviewed(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  message: { ...type.body, color: color.muted, textAlign: 'center', padding: space.xl },
});
