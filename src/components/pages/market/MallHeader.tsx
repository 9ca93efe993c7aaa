import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BannerCarousel } from '@/components/organism/BannerCarousel';
import { useEdition } from '@/config/edition';
import { space } from '@/config/theme';

const HEIGHT = 250;

type Props = {
  /** `undefined` until the service has sent them. */
  banners: readonly string[] | undefined;
  /** Drawn over the upper part of the banners. */
  children: ReactNode;
};

/** The mall's banners, on a band of the edition's colour. Without banners, only the band with its children remains. */
export function MallHeader({ banners, children }: Props) {
  const { themeColor } = useEdition();
  const hasPlace = banners?.length !== 0;
  return (
    <View style={hasPlace && { height: HEIGHT }}>
      <View style={[styles.band, { backgroundColor: themeColor }]} />
      {banners && banners.length > 0 && <BannerCarousel items={banners} height={HEIGHT} />}
      <View style={hasPlace ? styles.over : styles.alone}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 150, maxHeight: '100%' },
  over: { position: 'absolute', top: space.m, left: space.s, right: space.s },
  alone: { paddingVertical: space.m },
});
