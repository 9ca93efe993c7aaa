import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { ListPicture } from '../ListPicture';
import { Text } from '../Text';
import type { CardLook } from './cardLook';
import { getThumbnailUrl } from './media';
import { PostImage } from './PostImage';
import { type FeedPost, isPortrait, type Media } from './post';
import type { OwnActions } from './useCardActions';
import { words } from './words';

type Props = { post: FeedPost; look: CardLook; actions: OwnActions; isInView: boolean };

/** Upright pictures are cut to a square, others keep their shape. */
const heightOf = (item: Media, width: number) => (isPortrait(item) ? width : (width * item.height) / item.width);

/** What a post shows, with what is laid over it. */
export function CardMedia({ post, look, actions }: Props) {
  const w = useWords(words);
  const { width } = useWindowDimensions();
  const [first] = post.post_data;
  if (!first) return null;
  const height = heightOf(first, width);
  const { repost, headline } = look;
  return (
    <View>
      {look.media === 'photos' ? (
        <PostImage item={first} width={width} height={height} isCropped={look.isCropped} />
      ) : (
        <View style={{ width, height, backgroundColor: 'black' }}>
          <ListPicture uri={getThumbnailUrl(first.name)} fit={isPortrait(first) ? 'cover' : 'contain'} />
        </View>
      )}
      {headline !== '' && (
        <View style={styles.headline}>
          <Text style={styles.headlineText}>{headline}</Text>
        </View>
      )}
      {repost && (
        <View style={[styles.badge, repost.isNews ? styles.topRight : styles.bottomLeft]}>
          <Avatar uri={repost.picture} size={22} />
          <Text numberOfLines={1} style={styles.badgeText}>
            {repost.name}
          </Text>
          <Icon name="repeat" size={16} color={color.white} />
        </View>
      )}
      {post.taggedUser.length > 0 && (
        <IconButton
          icon="account"
          label={w('tagged')}
          size={18}
          color={color.white}
          onPress={actions.showTagged}
          style={styles.tagged}
        />
      )}
    </View>
  );
}

const DARK = 'rgba(0, 0, 0, 0.55)';

const styles = StyleSheet.create({
  headline: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: space.m, backgroundColor: DARK },
  headlineText: { ...type.body, fontWeight: 'bold', color: color.white },
  badge: {
    position: 'absolute',
    maxWidth: '70%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs + 2,
    padding: space.xs,
    paddingRight: space.s,
    borderRadius: radius.round,
    backgroundColor: DARK,
  },
  topRight: { top: space.m, right: space.m },
  bottomLeft: { bottom: space.m, left: space.m },
  badgeText: { ...type.label, color: color.white, flexShrink: 1 },
  tagged: {
    position: 'absolute',
    left: '5%',
    bottom: '6%',
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: DARK,
  },
});
