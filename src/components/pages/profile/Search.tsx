import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { ImagePreviewModal } from '@/components/organism/people/ImagePreviewModal';
import { openProfile, PersonRow } from '@/components/organism/people/PersonRow';
import { type Person, withFollowed } from '@/components/organism/people/person';
import { useFollow } from '@/components/organism/people/useFollow';
import { usePeopleSearch } from '@/components/organism/people/usePeopleSearch';
import { SearchBox } from '@/components/organism/SearchBox';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** Finds people by their name. */
export function Search() {
  const t = useText('kavelaSearch');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { people, hasFailed, retry, edit, seek } = usePeopleSearch();
  const { follow, busyWith } = useFollow((username, isFollowing) =>
    edit(found => withFollowed(found, username, isFollowing)),
  );
  const [previewed, setPreviewed] = useState<Person>();
  useEffect(() => reportEvent('open_kavela_search'), []);

  return (
    <View style={styles.page}>
      <SearchBox searchText={t('search')} onTextChanged={seek} />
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
              {people ? 'No users found.' : t('msg1')}
            </Text>
          }
          renderItem={({ item: person }) => {
            const { username, followed } = person;
            const button = {
              title: followed ? 'UnFollow' : 'Follow',
              isQuiet: followed === true,
              isBusy: busyWith.includes(username),
              onPress: () => void follow(username, !followed),
            };
            return (
              <PersonRow
                person={person}
                onPress={() => openProfile(person)}
                onPicture={() => setPreviewed(person)}
                button={followed === null ? undefined : button}
              />
            );
          }}
        />
      )}
      <ImagePreviewModal person={previewed?.data} onDismiss={() => setPreviewed(undefined)} />
      {!isLoggedIn && <LoginRequiredPrompt />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  message: { ...type.body, color: color.muted, textAlign: 'center', padding: space.xl },
});
