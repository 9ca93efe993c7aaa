/*
 * Centres a title, an optional second line and a picture in the space that the parent leaves. It
 * takes finished texts and does no translating.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Image } from './Image';
import { Text } from './Text';

/** The picture and text of an empty list. */
export function EmptyState({
  title,
  subTitle,
  image,
}: {
  title: string;
  /**
   * An empty string counts as left out, so it leaves no extra gap.
   */
  subTitle?: string;
  /**
   * Gets no `alt`, so the title has to carry the message.
   */
  image: ImageSourcePropType;
}) {
  return (
    <View style={styles.space}>
      <Text style={styles.title}>{title}</Text>
      {subTitle ? <Text style={styles.subTitle}>{subTitle}</Text> : null}
      <Image source={image} style={styles.image} resizeMode="contain" />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl, gap: space.s },
  title: { ...type.heading, fontWeight: 'bold', color: color.text, textAlign: 'center' },
  subTitle: { ...type.body, color: color.muted, textAlign: 'center' },
  image: { width: 150, height: 150 },
});
