/*
 * Lists the people who like a post, page by page, and opens a person's profile on a tap. `likesOf`
 * makes a source of pages from the talk's endpoint, `usePagedList` works on that source and
 * `PagedList` shows the rows, so the same page serves posts and news.
 */
import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { useWords } from '@/translations/words';
import { EmptyNote } from '../EmptyNote';
import { PagedList } from '../loading/PagedList';
import { usePagedList } from '../loading/usePagedList';
import { openProfile, PersonRow } from '../people/PersonRow';
import type { FeedPost } from '../posts/post';
import { likesOf } from './responses';
import type { Talk } from './talks';
import { words } from './words';

/** The people who like a post. */
export function LikesPage({ talk, post: { postId } }: { talk: Talk; post: FeedPost }) {
  const w = useWords(words);
  const list = usePagedList(likesOf(talk, postId), postId);
  return (
    <View style={styles.page}>
      <PagedList
        list={list}
        empty={<EmptyNote text={w('noLikes')} />}
        row={({ from_user }) => <PersonRow person={from_user} onPress={() => openProfile(from_user)} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
