/*
 * Shows a post's caption after the author's signature, shortened at first if it is long. Whether
 * it is long is decided by captionStart: if that gives a beginning, the beginning shows with a
 * link to the rest, otherwise the caption shows whole and without links. Opening it swaps that
 * link for one that closes it again and, if the post has an article, a link to the article. The
 * open state is tied to the post's id, so a card that a list reuses starts closed.
 */
import { useRecyclingState } from '@shopify/flash-list';
import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, pressedLine, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { captionStart } from './cardLook';
import { useShownPost } from './shownPost';
import type { OwnActions } from './useCardActions';

/** The author's text. Of a long one, only the beginning shows at first. */
export function Caption({ actions }: { actions: OwnActions }) {
  const t = useText('kavelaFeed');
  const { themeColor } = useEdition();
  const { post, look } = useShownPost();
  // Lists use the cards of earlier posts again for their next ones.
  const [isWhole, setWhole] = useRecyclingState(false, [post.postId]);
  const { caption } = post;
  // Comes after the hooks, which have to run in the same order at each render. Without a caption
  // the signature is left out too.
  if (!caption) return null;
  // Nothing here means that the caption is short enough; both the links below and the fallback to
  // the full text depend on it.
  const beginning = captionStart(caption);
  const link = { color: themeColor };
  return (
    <View style={styles.space}>
      <Text style={styles.text}>
        {look.signature !== '' && (
          <Text style={styles.name} {...(look.from.profile && { role: 'link', onPress: actions.visitAuthor })}>
            {`${look.signature} `}
          </Text>
        )}
        {isWhole ? caption : (beginning ?? caption)}
        {beginning && !isWhole && (
          <Text role="link" style={link} onPress={() => setWhole(true)}>
            {t('seeMore')}
          </Text>
        )}
      </Text>
      {beginning && isWhole && (
        <>
          {look.article !== undefined && (
            <Pressable role="link" onPress={actions.openArticle} style={styles.article}>
              <Text style={styles.name}>{`Read More at ${look.article}`}</Text>
              <Icon name="chevron-right" size={18} />
            </Pressable>
          )}
          <Text role="button" style={[styles.text, styles.less, link]} onPress={() => setWhole(false)}>
            {t('seeLess')}
          </Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  space: { paddingHorizontal: space.m },
  text: { ...type.body, color: color.text },
  name: { ...type.body, fontWeight: '600', color: color.text },
  less: pressedLine,
  article: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
});
