/*
 * Draws a post's film, video or photos according to the media kind in its look, and lays the
 * headline, the repost badge and the button for tagged people over it. Later children lie above
 * earlier ones, so the overlays have to follow the media. Whether the card is in view decides if a
 * player is mounted at all; until then a video or film is only a still picture. The headline and
 * the badge let touches through to the media below.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { Embed } from '@/platform/webPage/Embed';
import { useWords } from '@/translations/words';
import { Avatar } from '../chat/Avatar';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { ListPicture } from '../ListPicture';
import { Text } from '../Text';
import { WIDEST } from './CardFrame';
import { FeedVideo } from './FeedVideo';
import { embedPage, getThumbnailUrl } from './media';
import { PhotoPager } from './PhotoPager';
import { heightOf, isPortrait } from './post';
import { useShownPost } from './shownPost';
import type { OwnActions } from './useCardActions';
import { words } from './words';

/**
 * The fixed height of a film; a video's height is worked out from its own measures and the card's
 * width.
 */
const FILM = 300;

/**
 * Photos don't depend on isInView; a video or film is unmounted when it turns false, which ends
 * its playing.
 */
type Props = { actions: OwnActions; isInView: boolean };

/** A post's photos or video, with what is laid over them. */
export function CardMedia({ actions, isInView }: Props) {
  const { post, look } = useShownPost();
  const { width: screen } = useWindowDimensions();
  // The same limit as the card's own, so heights fit the width really used: a screen of 800 gives
  // 560, one of 390 stays 390.
  const width = Math.min(screen, WIDEST);
  const { postId, post_data } = post;
  const { media, repost, headline } = look;
  // Can be undefined, as a post may have no media entries; the video branch therefore checks it
  // too. The player below has the post's id as its key, so a reused card gets a new player for its
  // next post.
  const [first] = post_data;
  if (media === 'none') return null;
  return (
    <View>
      {media === 'film' && <Film isInView={isInView} />}
      {media === 'video' && first && (
        <View style={[styles.dark, { height: heightOf(first, width) }]}>
          <ListPicture uri={getThumbnailUrl(first.name)} fit={isPortrait(first) ? 'cover' : 'contain'} />
          {isInView && <FeedVideo key={postId} media={first} onDoubleTap={actions.likeOnly} />}
        </View>
      )}
      {media === 'photos' && <PhotoPager photos={post_data} postId={postId} width={width} isCropped={look.isCropped} />}
      {headline !== '' && media !== 'film' && (
        <View style={styles.headline} pointerEvents="none">
          <Text style={styles.headlineText}>{headline}</Text>
        </View>
      )}
      {repost && (
        <View style={[styles.badge, repost.isNews ? styles.topRight : styles.bottomLeft]} pointerEvents="none">
          <Avatar uri={repost.picture} size={22} />
          <Text numberOfLines={1} style={styles.badgeText}>
            {repost.name}
          </Text>
          <Icon name="repeat" size={16} color={color.white} />
        </View>
      )}
      {media !== 'film' && <TaggedButton actions={actions} />}
    </View>
  );
}

/** Another site's film. It begins when its card is in view. */
export function Film({ isInView }: { isInView: boolean }) {
  // The word is only a stand-by for the page's title; a headline is used first, as a film doesn't
  // show it as an overlay.
  const w = useWords(words);
  const { post, look } = useShownPost();
  // Its address serves as the still picture behind the play icon. Without one, the icon stands on
  // black until the embedded page covers it.
  const [first] = post.post_data;
  return (
    <View style={[styles.dark, { height: FILM }]}>
      {first?.url && <ListPicture uri={first.url} />}
      <Icon name="play" size={56} color={color.white} />
      {isInView && <Embed url={embedPage(look.film)} title={look.headline || w('film')} />}
    </View>
  );
}

/** A button on a photo in which people are tagged. */
export function TaggedButton({ actions }: { actions: OwnActions }) {
  const w = useWords(words);
  // The hook runs at each render, before the return, so the order of hooks stays the same whether
  // or not people are tagged.
  if (useShownPost().post.taggedUser.length === 0) return null;
  return (
    <IconButton
      icon="account"
      label={w('tagged')}
      size={18}
      color={color.white}
      onPress={actions.showTagged}
      style={styles.tagged}
    />
  );
}

const DARK = 'rgba(0, 0, 0, 0.55)';

/**
 * The badge has no place of its own and needs one of the two corner styles beside it: news goes to
 * the upper right, other reposts to the lower left. The tagged button is a circle because its
 * radius of 15 is half its side of 30.
 */
const styles = StyleSheet.create({
  dark: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'black' },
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
