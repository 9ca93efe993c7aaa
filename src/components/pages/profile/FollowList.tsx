/*
 * Lists the followers of the user in the store, or the people whom that user follows, with a
 * button on each row to follow or unfollow. Both tabs are one component, whose `of` names the part
 * of the reply that is read. A confirmed press goes to `useFollow`, whose callback writes the
 * change into the loaded list through `edit`. The list also loads again when its tab comes to the
 * front.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { usePull } from '@/components/Layout/usePull';
import { Waiting } from '@/components/Layout/Waiting';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { openProfile, PersonRow } from '@/components/organism/people/PersonRow';
import { type Person, readPeople, withFollowed } from '@/components/organism/people/person';
import { useFollow } from '@/components/organism/people/useFollow';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';

export const FollowersTab = () => <FollowList of="followers" />;
export const FollowingTab = () => <FollowList of="following" />;

function FollowList({ of }: { of: 'followers' | 'following' }) {
  const username = useAppSelector(state => text(state.userData.user.username));
  const { data, isLoading, hasFailed, reload, edit } = useReply(async signal => {
    const reply = await call('social.getFollowersAndFollowing', { query: { username }, signal });
    // Only a plain `false` in `success` refuses a reply; one without that field is still read.
    return isRecord(reply) && at(reply, 'success') !== false ? readPeople(at(reply, of)) : undefined;
  });
  const { follow, busyWith } = useFollow((who, isFollowing) => edit(people => withFollowed(people, who, isFollowing)));
  // During the first load there is no list to pull and `Waiting` stands in its place, so only a
  // reload over existing data counts here.
  const { pull } = usePull(isLoading && data !== undefined, reload);
  const page = usePage();

  const isFocused = useIsFocused();
  // An effect event reads the latest `isLoading` without making the effect depend on it. As a
  // dependency, it would run the effect at the end of each load and so start the next one, over
  // and over.
  const loadAgain = useEffectEvent(() => {
    if (!isLoading) reload();
  });
  useEffect(() => {
    if (isFocused) loadAgain();
  }, [isFocused]);

  // The question and the new state come from the same `followed`: if it is true, the text says
  // 'Unfollow' and `false` is passed on. Nothing is sent unless the user agrees.
  const change = async ({ username: who, followed, data: { name } }: Person) => {
    const text = `Do you want to ${followed ? 'Unfollow' : 'Follow'} the user ${inSentence(name)}?`;
    if (await page.ask({ title: 'Alert', text, yes: 'OK', no: 'Cancel' })) await follow(who, !followed);
  };

  // A failure shows only while there is no data; a list that is at hand is drawn even if
  // `hasFailed` is set.
  if (!data) return hasFailed ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;
  return (
    <FlatList
      {...pull}
      data={data}
      keyExtractor={person => person.username}
      ListEmptyComponent={<Text style={styles.empty}>No results found</Text>}
      renderItem={({ item: person }) => (
        <PersonRow
          person={person}
          onPress={() => openProfile(person)}
          button={{
            title: person.followed ? 'Following' : 'Follow',
            isQuiet: person.followed === true,
            isBusy: busyWith.includes(person.username),
            onPress: () => void change(person),
          }}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  empty: { ...type.body, color: color.muted, textAlign: 'center', padding: space.xl },
});
