import { Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { color, radius } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { BannerLink, BannerRow } from './homeSpec';

type Props = { row: BannerRow; pictures: readonly string[]; onPress: (link: BannerLink) => void };

/** A wide picture between the sections. Most lead to a page. Without a picture, nothing is drawn. */
export function Banner({ row, pictures, onPress }: Props) {
  const t = useText('app');
  const { banner, height, link, fit, square } = row;
  const address = banner === 'lower' ? pictures[0] : banner === 'secondLower' ? pictures[1] : undefined;
  const isSent = banner === 'lower' || banner === 'secondLower';
  if (isSent && !address) return null;
  const picture = isSent ? (
    <Picture
      source={address}
      style={styles.picture}
      contentFit={fit === 'stretch' ? 'fill' : 'cover'}
      alt={link ? '' : t('announcement')}
    />
  ) : (
    <Image source={banner} style={styles.picture} resizeMode="cover" />
  );
  const frame = [styles.frame, { height, borderRadius: square ? 0 : radius.l }];
  if (!link) return <View style={frame}>{picture}</View>;
  return (
    <Pressable
      role="link"
      aria-label={t(link)}
      onPress={() => onPress(link)}
      style={({ pressed }) => [frame, pressed && styles.pressed]}
    >
      {picture}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  frame: {
    marginHorizontal: 10,
    overflow: 'hidden',
    backgroundColor: color.white,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.15)',
  },
  picture: { width: '100%', height: '100%' },
  pressed: { opacity: 0.9 },
});
