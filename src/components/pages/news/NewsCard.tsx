/*
 * Draws a news item as a card in the frame that other posts use. The item and its look are put in
 * ShownPost around the card, and one set of actions made for this item goes to the parts that
 * react to the reader. The look decides between a film and a column of pictures. The text, likes
 * and comments below can be held back, which makes the first drawing of a list cheaper.
 */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { openNews } from '@/components/organism/news';
import { Caption } from '@/components/organism/posts/Caption';
import { CardFrame, WIDEST } from '@/components/organism/posts/CardFrame';
import { Film, TaggedButton } from '@/components/organism/posts/CardMedia';
import { Age, Head, Likes, ReactionBar } from '@/components/organism/posts/CardParts';
import { Comments } from '@/components/organism/posts/Comments';
import { newsLook } from '@/components/organism/posts/cardLook';
import type { NewsPost } from '@/components/organism/posts/newsPost';
import { PhotoNumber } from '@/components/organism/posts/PhotoPager';
import { PostImage } from '@/components/organism/posts/PostImage';
import { ShownPost } from '@/components/organism/posts/shownPost';
import { type OwnActions, useCardActions } from '@/components/organism/posts/useCardActions';
import type { CardActions } from '@/components/organism/posts/usePostActions';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { isWebAddress } from '@/platform/webPage/page';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/**
 * The height of each picture. The width follows the window, so pictures are cropped to fit instead
 * of setting their own height.
 */
const PHOTO = 210;

type Props = {
  news: NewsPost;
  actions: CardActions;
  /**
   * Gets the whole item, because the sharing needs its title, logo and first picture.
   */
  shareToFeed: (news: NewsPost) => void;
  /** The item's film may play. */
  isInView: boolean;
  /** Draws only the head and the first picture for now. */
  showsTopOnly?: boolean;
};

/** A news item: its source, its pictures, and its comments and likes. */
export function NewsCard({ news, actions, shareToFeed, isInView, showsTopOnly = false }: Props) {
  const w = useWords(words);
  // Film or pictures is settled here once. A film also gets no link to the article, even if
  // newsDetails is a web address.
  const look = newsLook(news);
  // Ties the list's actions to this one item. The parts below share this result, so none of them
  // needs to be told which item it belongs to.
  const own = useCardActions(news, actions);
  return (
    <ShownPost value={{ post: news, look }}>
      <CardFrame label={news.newsTitle}>
        <Head actions={own}>
          <IconButton icon="share-variant" label={w('shareToFeed')} onPress={() => shareToFeed(news)} />
        </Head>
        {look.media === 'film' ? (
          <Film isInView={isInView} />
        ) : (
          <Photos news={news} shown={showsTopOnly ? 1 : news.post_data.length} actions={own} />
        )}
        {!showsTopOnly && (
          <>
            <Text role="heading" style={styles.title}>
              {news.newsTitle}
            </Text>
            {look.media !== 'film' && isWebAddress(news.newsDetails) && (
              <ReadMore news={news} source={look.from.name} />
            )}
            <Caption actions={own} />
            <ReactionBar actions={own} />
            <Likes actions={own} />
            {news.showComments && <Comments actions={own} />}
            <Age />
          </>
        )}
      </CardFrame>
    </ShownPost>
  );
}

/**
 * Draws the first pictures up to the number in shown. With 4 pictures and shown at 1 only the
 * first appears, and the other 3 follow when shown becomes 4. An item without pictures draws
 * nothing here.
 */
function Photos({ news: { post_data }, shown, actions }: { news: NewsPost; shown: number; actions: OwnActions }) {
  // On a window wider than WIDEST the pictures stop growing, so they stay within the card's width.
  const width = Math.min(useWindowDimensions().width, WIDEST);
  // The number on a picture gets the full post_data, not the cut list, so its total is right even
  // while one picture is drawn.
  return post_data.slice(0, shown).map((photo, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: lists use them again for other items
    <View key={place} style={place > 0 && styles.next}>
      <PostImage item={photo} width={width} height={PHOTO} isCropped />
      <PhotoNumber place={place} of={post_data} />
      <TaggedButton actions={actions} />
    </View>
  ));
}

/**
 * The caller draws this only for an address that isWebAddress accepts. The whole item goes to
 * openNews, not just the address.
 */
function ReadMore({ news, source }: { news: NewsPost; source: string }) {
  const t = useText('newsFeed');
  return (
    <Pressable role="link" onPress={() => openNews({ item: news })} style={styles.link}>
      <Text numberOfLines={3} style={styles.linkText}>{`${t('readMore')} ${source}`}</Text>
      <Icon name="chevron-right" size={20} />
    </Pressable>
  );
}

/**
 * The gap of 2 belongs to the pictures after the first, so the first one sits directly under the
 * head.
 */
const styles = StyleSheet.create({
  next: { marginTop: 2 },
  title: { ...type.heading, color: color.text, paddingHorizontal: space.m, paddingTop: space.m, paddingBottom: 2 },
  link: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingHorizontal: space.m },
  linkText: { ...type.body, color: color.text, flexShrink: 1 },
});
