/*
 * Draws one row with a picture and a description that is either shortened or whole. The row keeps
 * no state of its own: isWhole tells it which form to show, and the link reports the wish for the
 * other form through onWhole, so nothing changes until the parent passes a new isWhole. One
 * pressable lies under the whole row, and the picture and the description let touches through to
 * it. The link is the one part above it that takes a press itself.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Picture } from '@/components/organism/Picture';
import { captionStart } from '@/components/organism/posts/cardLook';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, pressedLine, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';

type Props = {
  picture: string;
  description: string;
  /** The name for screen readers, which they say before the description. */
  name?: string;
  isWhole: boolean;
  /** False if the text is shown whole because of another row: then only that row can shorten it. */
  canShorten?: boolean;
  /**
   * Gets the form that is wanted, not the present one: true after a press on the link of a
   * shortened row.
   */
  onWhole: (isWhole: boolean) => void;
  onPress: () => void;
};

/** A channel or video, with its picture and description. */
export function ClipRow({ picture, description, name, isWhole, canShorten = true, onWhole, onPress }: Props) {
  const t = useText('newsFeed');
  const { themeColor } = useEdition();
  const isStretched = useTrait('stretchedPictures');
  const beginning = captionStart(description);
  // Without a shortened form there is nothing to switch to, so no link. canShorten counts only
  // while the row is whole: a shortened row keeps its link to open it.
  const hasLink = beginning !== undefined && (!isWhole || canShorten);
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={[name, description].filter(Boolean).join('. ')}
        onPress={onPress}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
      <View style={styles.still} pointerEvents="none">
        <Picture source={picture} contentFit={isStretched ? 'fill' : 'cover'} alt="" style={styles.picture} />
      </View>
      <View style={styles.texts} pointerEvents="box-none">
        <View pointerEvents="none" aria-hidden>
          <Text style={styles.text}>{isWhole ? description : (beginning ?? description)}</Text>
        </View>
        {hasLink && (
          <Text role="button" onPress={() => onWhole(!isWhole)} style={[styles.link, { color: themeColor }]}>
            {t(isWhole ? 'seeLess' : 'seeMore')}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, padding: space.m },
  pressed: { backgroundColor: color.ground },
  still: { width: 110, height: 80, overflow: 'hidden', borderRadius: 8, backgroundColor: color.ground },
  picture: { width: '100%', height: '100%' },
  texts: { flex: 1, alignItems: 'flex-start' },
  text: { ...type.label, color: color.text },
  link: { ...type.label, fontWeight: '600', ...pressedLine },
});
