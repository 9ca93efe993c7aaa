import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { initChat } from '@/components/organism/chat/initChat';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { Gone } from '@/components/organism/Gone';
import { Icon } from '@/components/organism/Icon';
import { PostGrid } from '@/components/organism/people/PostGrid';
import { useFollow } from '@/components/organism/people/useFollow';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { ProfileHead } from './ProfileHead';
import { useProfile } from './useProfile';
import { words } from './words';

/** The most lines of a description, so that the person's posts stay in sight. */
const LONGEST = 12;

/** Another person's profile, with their posts. */
export function PeopleProfilePage({ route }: ScreenProps<'PeopleProfilePage'>) {
  const t = useText('kavelaProfile');
  const w = useWords(words);
  const { username, sharedImage } = route.params;
  const { posts, profile, isGone, edit } = useProfile(username);
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const { follow, busyWith } = useFollow((who, isFollowing) => {
    if (who === username) edit({ isFollowing });
  });

  const change = async (wanted: boolean) => {
    if (await follow(username, wanted)) page.close();
  };
  const write = () =>
    busy(() => initChat(username, { sharedImage, whenUnknown: () => toast(w('notInChats'), 'long') }));

  if (isGone) return <Gone onLeave={() => page.close()}>{w('gone')}</Gone>;
  const head = profile && (
    <ProfileHead
      profile={profile}
      figures={[
        { label: t('posts'), value: profile.number_of_posts },
        { label: t('followers'), value: profile.followers },
        { label: t('following'), value: profile.following },
      ]}
      buttons={
        <View style={styles.buttons}>
          <Button
            isSmall
            title={t(profile.isFollowing ? 'unFollow' : 'follow')}
            look={profile.isFollowing ? 'quiet' : 'filled'}
            busy={busyWith.length > 0}
            onPress={() => void change(!profile.isFollowing)}
            style={styles.button}
          />
          <Button isSmall title={t('message')} look="quiet" busy={isBusy} onPress={write} style={styles.button} />
        </View>
      }
    >
      {profile.kavela_username !== '' && <Text style={styles.username}>@{profile.kavela_username}</Text>}
      {profile.bio !== '' && (
        <Text numberOfLines={LONGEST} style={styles.bio}>
          {profile.bio}
        </Text>
      )}
    </ProfileHead>
  );
  return (
    <PostGrid
      list={posts}
      ListHeaderComponent={head}
      empty={
        profile?.isPrivate ? (
          <View style={styles.private}>
            <Icon name="lock-outline" size={40} color={color.faint} />
            <Text style={styles.notice}>{t('privateAccountMsg')}</Text>
          </View>
        ) : (
          <EmptyNote text={w('noPosts')} />
        )
      }
      onOpen={({ postId }) => openPage('UserPostsScreen', { postId })}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1 },
  username: { ...type.body, color: color.muted },
  bio: { ...type.body, color: color.text, marginTop: space.xs },
  private: { alignItems: 'center', gap: space.m, padding: space.xxl },
  notice: { ...type.body, fontWeight: 'bold', color: color.text, textAlign: 'center' },
});
