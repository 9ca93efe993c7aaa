import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, radius } from '@/config/theme';
import { useWords } from '@/translations/words';
import { Icon } from '../Icon';
import { PagedList } from '../loading/PagedList';
import { Picture } from '../Picture';
import { getThumbnailUrl, smallPhoto } from '../posts/media';
import { type FeedPost, isVideo } from '../posts/post';
import { usePostEvents } from '../posts/postEvents';
import { words } from '../posts/words';

type Props = Omit<Parameters<typeof PagedList<FeedPost>>[0], 'row' | 'numColumns'> & {
  onOpen: (post: FeedPost) => void;
};

const COLUMNS = 3;
const GAP = 1;

/** Posts as small pictures, three in a row. */
export function PostGrid({ onOpen, ...props }: Props) {
  usePostEvents(props.list);
  return (
    <PagedList {...props} numColumns={COLUMNS} row={post => <PostTile post={post} onPress={() => onOpen(post)} />} />
  );
}

/** A post's first picture or video, with a mark when there are more. */
function PostTile({ post: { post_data, caption }, onPress }: { post: FeedPost; onPress: () => void }) {
  const w = useWords(words);
  const side = useWindowDimensions().width / COLUMNS;
  const [first, ...others] = post_data;
  const isFilm = first !== undefined && isVideo(first);
  const mark = others.length > 0 ? 'checkbox-multiple-blank' : isFilm && 'play';
  return (
    <Pressable
      role="button"
      aria-label={caption || w(isFilm ? 'video' : 'photo')}
      onPress={onPress}
      style={{ width: side, height: side, padding: GAP }}
    >
      <View style={styles.picture}>
        {first && (
          <Picture
            source={first.url || getThumbnailUrl(first.name)}
            placeholder={smallPhoto(first.url)}
            placeholderContentFit="cover"
            contentFit="cover"
            recyclingKey={first.name}
            alt=""
            style={styles.whole}
          />
        )}
        {mark && (
          <View style={styles.mark}>
            <Icon name={mark} size={16} color={color.white} />
          </View>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1, backgroundColor: color.line },
  whole: { flex: 1 },
  mark: {
    position: 'absolute',
    top: 5,
    right: 5,
    padding: 3,
    borderRadius: radius.s,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
