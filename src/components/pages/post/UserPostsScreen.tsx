import { StyleSheet, View } from 'react-native';
import { PostCard } from '@/components/organism/posts/PostCard';
import { readPost } from '@/components/organism/posts/post';
import { SinglePost } from '@/components/organism/posts/SinglePost';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { color } from '@/config/theme';
import { type ScreenProps, signInFirst, usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { words } from './words';

/** A single post, opened from a link, a notification, a chat or a grid. */
export function UserPostsScreen({ route }: ScreenProps<'UserPostsScreen'>) {
  const w = useWords(words);
  const page = usePage();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { postId, fromChat } = route.params;
  return (
    <View style={styles.page}>
      {isLoggedIn ? (
        <SinglePost
          key={postId}
          postId={postId}
          from={['social.postDetail', 'post']}
          read={readPost}
          card={(post, actions) => <PostCard post={post} actions={actions} isInView isFromChat={fromChat} />}
          gone={w('deleted')}
          onLeave={() => page.close()}
        />
      ) : (
        <LoginRequiredPrompt isAlert pressHandler={answer => (answer === 'Iya' ? signInFirst() : page.close())} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
