import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PeopleSearch } from '@/components/organism/people/PeopleSearch';
import { withFollowed } from '@/components/organism/people/person';
import { useFollow } from '@/components/organism/people/useFollow';
import { usePeopleSearch } from '@/components/organism/people/usePeopleSearch';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** Finds people by their name, to follow them. */
export function Search() {
  const t = useText('kavelaSearch');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const search = usePeopleSearch();
  const { follow, busyWith } = useFollow((username, isFollowing) =>
    search.edit(found => withFollowed(found, username, isFollowing)),
  );
  useEffect(() => reportEvent('open_kavela_search'), []);

  return (
    <View style={styles.page}>
      <PeopleSearch
        search={search}
        searchText={t('search')}
        begin={t('msg1')}
        nobody="No users found."
        button={({ username, followed }) =>
          followed === null
            ? undefined
            : {
                title: followed ? 'UnFollow' : 'Follow',
                isQuiet: followed,
                isBusy: busyWith.includes(username),
                onPress: () => void follow(username, !followed),
              }
        }
      />
      {!isLoggedIn && <LoginRequiredPrompt />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
