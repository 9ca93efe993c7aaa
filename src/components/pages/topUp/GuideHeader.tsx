/*
 * Draws the top of a guide page: a picture for the channel, a heading, and the caller's logo under
 * that heading. `by` picks the picture, the default title and the text size from one table, and
 * `title` replaces only the words.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { space } from '@/config/theme';
import type { TabName } from './guides';

/**
 * `satisfies` makes the compiler ask for an entry per tab, so a new key in `tabNames` doesn't
 * compile until it has a look here.
 */
const looks = {
  atm: { picture: require('@/resource/icons/atm.png'), title: 'Cara Isi Saldo via ATM', size: 18 },
  internet: {
    picture: require('@/resource/icons/internetBanking.png'),
    title: 'Cara Isi Saldo via Internet Banking',
    size: 18,
  },
  mobile: { picture: require('@/resource/icons/mobileBanking.png'), title: 'Cara Isi Saldo via Mobile', size: 16 },
} satisfies Record<TabName, { picture: ImageSourcePropType; title: string; size: number }>;

type Props = { by: TabName; title?: string; logo: ImageSourcePropType };

export function GuideHeader({ by, title, logo }: Props) {
  // The size follows the tab even when `title` is given: any mobile heading is drawn at 16, the
  // other two at 18.
  const look = looks[by];
  return (
    <View style={styles.header}>
      <Image source={look.picture} style={styles.picture} resizeMode="contain" alt="" />
      <View style={styles.texts}>
        <Text role="heading" style={[styles.title, { fontSize: look.size }]}>
          {title ?? look.title}
        </Text>
        <Image source={logo} style={styles.logo} resizeMode="contain" alt="" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: space.l, marginBottom: space.m },
  picture: { width: 70, height: 70 },
  texts: { flex: 1, gap: space.s },
  title: { lineHeight: 24, fontWeight: '600', color: '#1b5279' },
  logo: { width: 44, height: 44 },
});
