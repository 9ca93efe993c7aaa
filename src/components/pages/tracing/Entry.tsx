/*
 * Draws one pressable row: an icon, a title with an optional line of text below it, and a chevron
 * at the end. It keeps no state and leaves what a press does to the caller's onPress. While a
 * finger is on it, the row fades to an opacity of 0.7.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

/**
 * If text is missing or empty, its line is left out and the title stands alone, centred beside the
 * icon.
 */
type Props = { icon: IconName; title: string; text?: string; onPress: () => void };

/** A card that opens a page. */
export function EntryCard({ icon, title, text, onPress }: Props) {
  // Colours the leading icon by edition, while the chevron stays faint in all of them.
  const { themeColor } = useEdition();
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      <Icon name={icon} size={26} color={themeColor} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {text ? <Text style={styles.text}>{text}</Text> : null}
      </View>
      <Icon name="chevron-right" size={22} color={color.faint} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  text: { ...type.label, color: color.muted },
});
