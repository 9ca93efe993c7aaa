/*
 * Offers the kinds of bills as a row of tiles, with two banners below. The tiles are drawn from
 * one table, which pairs each title and icon with the page it opens and the event it reports. The
 * first banner is a mere picture, while the second opens a promotion in the web view. Nothing is
 * loaded or remembered here.
 */
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { SectionSheet } from '@/components/organism/wallet/SectionSheet';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { openPage, type RouteName } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';

/**
 * `satisfies` checks each entry but keeps the exact page names, so a misspelt page fails to
 * compile and `openPage` still gets a known route. Titles serve as React keys too and must differ.
 * Each `require` needs its path written out, because the bundler collects pictures before the app
 * runs.
 */
const tiles = [
  { title: 'Pulsa', icon: require('@/resource/icons/pulsa.png'), page: 'BuyPrepaid', event: 'open_pulsa' },
  { title: 'PLN', icon: require('@/resource/icons/pln.png'), page: 'PLN', event: 'open_pln' },
  { title: 'BPJS', icon: require('@/resource/icons/bpjs.png'), page: 'BpjsHome', event: 'open_bpjs' },
] satisfies { title: string; icon: ImageSourcePropType; page: RouteName; event: string }[];

/**
 * The path brings its own leading slash, so a base address that ends in one would give two.
 */
const openPromotion = () =>
  openPage('WebViewScreen', {
    url: `${settings.links.walletPromotions ?? ''}/autodebit-bpjs-kesehatan`,
    title: '',
  });

/** The bills and goods that can be paid from the wallet. */
export const BillsTab = () => (
  <SectionSheet>
    <View style={styles.tiles}>
      {tiles.map(({ title, icon, page, event }) => (
        <Pressable
          key={title}
          role="button"
          aria-label={title}
          onPress={() => {
            // The page opens first, so reporting can't hold up the user.
            openPage(page);
            reportEvent(event);
          }}
          style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
        >
          <Image source={icon} style={styles.icon} resizeMode="contain" alt="" />
          <Text style={styles.title}>{title}</Text>
        </Pressable>
      ))}
    </View>
    <Image source={require('@/resource/banner/bill.webp')} style={styles.banner} alt="" />
    <Pressable
      role="button"
      aria-label="Autodebit BPJS Kesehatan"
      onPress={openPromotion}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Image source={require('@/resource/banner/mainBill.webp')} style={styles.mainBanner} alt="" />
    </Pressable>
  </SectionSheet>
);

/**
 * The banners get their height from their width: 333 wide, the first is about 86 high and the main
 * one 195. The ratios have to follow the pictures if these are replaced.
 */
const styles = StyleSheet.create({
  tiles: {
    flexDirection: 'row',
    paddingVertical: space.m,
    borderRadius: radius.m,
    backgroundColor: color.surface,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.12)',
  },
  tile: { flex: 1, alignItems: 'center', gap: space.s, padding: space.s },
  pressed: { opacity: 0.7 },
  icon: { width: 44, height: 44 },
  title: { ...type.label, fontWeight: '600', color: color.text },
  banner: { width: '100%', height: 'auto', borderRadius: radius.m, aspectRatio: 1110 / 286 },
  mainBanner: { width: '100%', height: 'auto', borderRadius: radius.m, aspectRatio: 1110 / 650 },
});
