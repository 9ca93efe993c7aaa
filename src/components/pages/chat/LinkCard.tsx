/*
 * Draws a link's picture, address, title and description, leaving out what the page didn't give;
 * only the address is there each time. The card handles no presses, so the bubble wraps it in a
 * pressable. Texts are cut after one or two lines, which limits the card's height however long the
 * description is.
 */
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import type { SaidMessage } from './message';

/** A card for a linked page, with the page's own description. */
export const LinkCard = ({
  link: { url, title, description, picture },
}: {
  /**
   * A message may have no link, so the caller checks for one before drawing the card.
   */
  link: NonNullable<SaidMessage['link']>;
}) => (
  <View style={styles.card}>
    {picture && (
      <Picture
        source={{ uri: picture }}
        recyclingKey={picture}
        placeholder={require('@/resource/images/no-images.jpeg')}
        placeholderContentFit="cover"
        alt=""
        contentFit="cover"
        style={styles.picture}
      />
    )}
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.url}>
        {url}
      </Text>
      {title ? (
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      ) : null}
      {description ? (
        <Text numberOfLines={2} style={styles.description}>
          {description}
        </Text>
      ) : null}
    </View>
  </View>
);

/**
 * The width of 250 equals that of a picture's card. The picture gets 150 of height and is cropped
 * to fill it, with its corners clipped by the card.
 */
const styles = StyleSheet.create({
  card: {
    width: 250,
    marginTop: 3,
    overflow: 'hidden',
    borderRadius: radius.m,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#C0C0C0',
    backgroundColor: '#F3F4F5',
  },
  picture: { width: '100%', height: 150 },
  texts: { padding: space.s, gap: 2 },
  url: { ...type.small, color: color.muted },
  title: { ...type.label, fontWeight: '600', color: '#1561C9' },
  description: { ...type.label, color: color.muted },
});
