/*
 * Shows the cash desk guide: a header with the logo of each entry in `shops`, then the steps of
 * `atShop`, numbered from 1. It takes no props, so the shop that was pressed changes nothing in
 * it. The text of a step is also its React key, which means that two steps must not read the same.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { shops } from '@/components/organism/wallet/shops';
import { color, space } from '@/config/theme';
import { GuideStep } from './GuideStep';
import { atShop } from './guides';

/** The guide for paying into the wallet at a cash desk. It is the same in all chains. */
export const OuteLetsDetails = () => (
  <View style={styles.page}>
    <View style={styles.header}>
      <Image source={require('@/resource/icons/minimarket.png')} style={styles.picture} resizeMode="contain" alt="" />
      <View style={styles.texts}>
        <Text role="heading" style={styles.title}>
          Cara Isi Saldo via MiniMarket
        </Text>
        <View style={styles.logos}>
          {Object.entries(shops).map(([name, logo]) => (
            <Image key={name} source={logo} style={styles.logo} resizeMode="contain" alt={name} />
          ))}
        </View>
      </View>
    </View>
    {atShop.map((content, place) => (
      <GuideStep key={content} number={String(place + 1)} content={content} />
    ))}
  </View>
);

/**
 * A logo takes 46 points of width, 40 plus a margin of 3 on both sides. `flexWrap` moves those
 * that no longer fit to a new line.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 10, backgroundColor: color.surface },
  header: { flexDirection: 'row', alignItems: 'center', gap: space.m, marginBottom: space.m },
  picture: { width: 80, height: 80 },
  texts: { flex: 1, gap: space.xs },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: '#2c7a46' },
  logos: { flexDirection: 'row', flexWrap: 'wrap' },
  logo: { width: 40, height: 30, margin: 3 },
});
