/*
 * Supplies the common look of the pages that lead into contact tracing: a form page topped by the
 * logo and an optional banner, points of text beside an icon, and a button in the edition's
 * colour. The pieces keep no state; texts, icons and actions come from the page that uses them.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

/** The parts that the pages leading into contact tracing share. */

export const Logo = ({ isSmall = false }) => (
  <Image
    source={require('@/resource/images/sentrovaLogo.png')}
    style={isSmall ? styles.smallLogo : styles.logo}
    resizeMode="contain"
    alt="Sentrova"
  />
);

/**
 * The banner is decoration, so its alternative text is left blank, while the logo carries a name
 * for screen readers.
 */
export const TracingPage = ({ hasBanner = false, children }: { hasBanner?: boolean; children: ReactNode }) => (
  <FormPage>
    <Logo />
    {hasBanner && <Image source={require('@/resource/banner/tracing.webp')} style={styles.banner} alt="" />}
    {children}
  </FormPage>
);

/** A button that leads to the next page. */
export function ForwardButton({ title, onPress }: { title: string; onPress: () => void }) {
  // The colour depends on the running edition, so it can't stand in the static styles and is
  // merged in on drawing, before the pressed style.
  const { themeColor } = useEdition();
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor: themeColor }, pressed && styles.pressed]}
    >
      <Text style={styles.title}>{title}</Text>
      <Icon name="arrow-right" size={20} color={color.white} />
    </Pressable>
  );
}

/**
 * Without a tint the icon takes the muted colour. The text's box fills the rest of the row, so
 * long texts wrap beside the icon and not below it.
 */
export const TextPoint = ({ icon, tint, children }: { icon: IconName; tint?: string; children: ReactNode }) => (
  <View style={styles.point}>
    <Icon name={icon} size={24} color={tint ?? color.muted} />
    <View style={styles.pointText}>{children}</View>
  </View>
);

/**
 * The banner's height follows from its width through the picture's own proportions: 555 wide gives
 * 143 high. The button has only a minimum height, so a long title can wrap and make it grow.
 */
const styles = StyleSheet.create({
  logo: { width: 200, height: 48, alignSelf: 'center' },
  smallLogo: { width: 132, height: 32 },
  banner: { width: '100%', height: 'auto', aspectRatio: 1110 / 286, borderRadius: radius.m },
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderRadius: radius.m,
  },
  pressed: { opacity: 0.8 },
  title: { ...type.body, fontWeight: '600', color: color.white, flexShrink: 1 },
  point: { flexDirection: 'row', gap: space.m },
  pointText: { flex: 1 },
});
