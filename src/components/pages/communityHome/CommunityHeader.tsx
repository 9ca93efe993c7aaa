import { useNavigation } from '@react-navigation/native';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { DrawerToggle } from '@/components/organism/DrawerToggle';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { ScanHeaderButton } from '@/components/organism/ScanHeaderButton';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { navigate } from '@/navigation/go';

/** The height of the bar over the page, and of the tabs that stop under it. */
export const BAR = 60;
/** The distance that the page scrolls until the tabs meet the bar. */
const WAY = 140;

/** The distance that the page has scrolled. */
type Scroll = { scroll: Animated.Value };

/** Moves from one value at the top of the page to the other, where the tabs stop. */
const between = (scroll: Animated.Value, from: number, to: number) =>
  scroll.interpolate({ inputRange: [0, WAY], outputRange: [from, to], extrapolate: 'clamp' });

type BannerProps = Scroll & {
  height: number;
  /** The height of the empty space above the tabs, which lies over the picture. */
  overlap: number;
};

/** The picture at the top. It scrolls away at a third of the page's speed, and fades. */
export function CommunityBanner({ scroll, height, overlap }: BannerProps) {
  const leaving = {
    opacity: between(scroll, 1, 0),
    transform: [{ translateY: Animated.multiply(scroll, 0.65) }],
  };
  return (
    <View style={[styles.banner, { height, marginBottom: -overlap }]}>
      <Animated.Image
        source={require('@/resource/rasmol/banner.webp')}
        style={[styles.picture, leaving]}
        resizeMode="cover"
        aria-hidden
      />
    </View>
  );
}

type Tab = { title: string; icon: IconName; open?: () => void };

/** "Home" is the page itself. The others open pages, or nothing yet. */
const tabs: readonly Tab[] = [
  { title: 'Home', icon: 'home-outline' },
  { title: 'Groups', icon: 'account-group-outline', open: () => navigate('ChatListPage') },
  { title: 'Shops', icon: 'storefront-outline', open: () => navigate('MarketPlace') },
  { title: 'More', icon: 'dots-horizontal' },
];

/**
 * The tabs, which stay under the bar once they have reached it. On the way, their ground and icons exchange colours.
 */
export function CommunityTabs({ scroll, top }: Scroll & { top: number }) {
  const { themeColor } = useEdition();
  // Halfway the ground has a colour between both, so the icons change there at once.
  const turned = scroll.interpolate({ inputRange: [69, 71], outputRange: [0, 1], extrapolate: 'clamp' });
  const faces = (ink: string) =>
    tabs.map(({ title, icon }) => (
      <View key={title} style={styles.tab}>
        <Icon name={icon} size={26} color={ink} />
        <View style={[styles.mark, title === 'Home' && { backgroundColor: ink }]} />
      </View>
    ));
  return (
    <View style={{ paddingTop: top }} pointerEvents="box-none">
      <View style={styles.tabs}>
        <Animated.View
          style={[StyleSheet.absoluteFill, { backgroundColor: themeColor, opacity: between(scroll, 0, 1) }]}
        />
        <Animated.View style={[styles.faces, { opacity: Animated.subtract(1, turned) }]}>
          {faces(themeColor)}
        </Animated.View>
        <Animated.View style={[styles.faces, { opacity: turned }]}>{faces(color.white)}</Animated.View>
        {tabs.map(({ title, open }) => (
          <Pressable key={title} role="button" aria-label={title} onPress={open} style={styles.tab} />
        ))}
      </View>
    </View>
  );
}

/** The bar with menu, logo and scanner. It is transparent until the tabs stand under it. */
export function HeaderBar({ scroll, top }: Scroll & { top: number }) {
  const navigation = useNavigation();
  const { themeColor, logoImage, appName } = useEdition();
  const opacity = scroll.interpolate({ inputRange: [WAY, WAY + 1], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <View style={styles.header} pointerEvents="box-none">
      <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, { backgroundColor: themeColor, opacity }]} />
      <View style={[styles.bar, { marginTop: top, backgroundColor: themeColor }]}>
        <DrawerToggle navigation={navigation} elevation />
        {logoImage ? <Image source={logoImage} style={styles.logo} resizeMode="contain" alt={appName} /> : null}
        <ScanHeaderButton />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  tabs: { height: BAR, flexDirection: 'row', backgroundColor: color.white },
  faces: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 5 },
  mark: { width: 40, height: 4 },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
  bar: {
    height: BAR,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: 6,
    opacity: 0.8,
  },
  logo: { width: 100, height: 40 },
});
