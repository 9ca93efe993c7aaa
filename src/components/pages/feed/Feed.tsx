import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { PostCard } from '@/components/organism/posts/PostCard';
import { usePostActions } from '@/components/organism/posts/usePostActions';
import { color } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { feedSource } from './feedSource';
import { useUserName } from './UserNameModal';

/** The posts of everybody whom the user can see. */
export function Feed({ route }: ScreenProps<'Feed'>) {
  const postType = route.params?.from === 'dua' ? 'dua' : 'normal';
  const isFocused = useIsFocused();
  const { checkUserName, userNameModal } = useUserName();
  const list = usePagedList(feedSource(postType, checkUserName), postType);
  const { actions, sheets } = usePostActions(list, { postType });
  return (
    <View style={styles.page}>
      <PagedList list={list} row={post => <PostCard post={post} actions={actions} isInView={isFocused} />} />
      {sheets}
      {userNameModal}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
