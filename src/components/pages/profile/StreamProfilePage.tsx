import { useEffect } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, text } from '@/api/read';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { keptProfile } from '@/components/organism/people/keptProfile';
import { PostGrid } from '@/components/organism/people/PostGrid';
import { sharePost } from '@/components/organism/posts/sharePost';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { setProfile } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { OwnText } from './OwnText';
import { ProfileHead } from './ProfileHead';
import { useProfile } from './useProfile';
import { words } from './words';

/** The user's own profile and posts. */
export function StreamProfilePage() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  useEffect(() => reportEvent('open_kavela_profile'), []);
  return isLoggedIn ? <OwnProfile /> : <LoginRequiredPrompt />;
}

function OwnProfile() {
  const t = useText('kavelaProfile');
  const w = useWords(words);
  const dispatch = useAppDispatch();
  const username = useAppSelector(state => text(state.userData.user.username));
  const reply = useAppSelector(state => state.stream.streamProfile);
  const { posts, profile, edit } = useProfile(username, {
    reply,
    keep: newest => dispatch(setProfile(keptProfile(newest))),
  });
  const { check } = posts;
  // The user may have deleted posts or followed people on the pages that open from here.
  useOnVisit(() => void posts.visit(check));
  useArrivedLate(sharePost, () => void check());

  const head = profile && (
    <ProfileHead
      profile={profile}
      figures={[
        { label: t('posts'), value: profile.number_of_posts },
        {
          label: t('followers'),
          value: profile.followers,
          onPress: () => openPage('FollowersFollowing', { screen: 'Followers' }),
        },
        {
          label: t('following'),
          value: profile.following,
          onPress: () => openPage('FollowersFollowing', { screen: 'Following' }),
        },
        { label: t('saved'), value: { icon: 'bookmark-outline' }, onPress: () => openPage('Bookmark') },
      ]}
    >
      <OwnText
        label={w('username')}
        sign="@"
        value={profile.kavela_username}
        maxLength={30}
        autoCapitalize="none"
        clean={typed => typed.toLocaleLowerCase().replaceAll(' ', '')}
        field="kavela_username"
        onSaved={kavela_username => edit({ kavela_username })}
      />
      <OwnText
        label={t('bio')}
        multiline
        value={profile.bio}
        hint={t('editBio')}
        placeholder={t('writeBio')}
        field="bio"
        onSaved={(bio, answer) => edit({ bio: text(at(answer, 'user', 'bio')) || bio })}
      />
    </ProfileHead>
  );
  return (
    <PostGrid
      list={posts}
      ListHeaderComponent={head}
      empty={<EmptyNote text={w('noPosts')} />}
      onEndReachedThreshold={0.8}
      onOpen={({ postId }) => openPage('UserPostsScreen', { postId })}
    />
  );
}
