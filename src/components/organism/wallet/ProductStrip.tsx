/*
 * Shows a heading over a row of square pictures that scrolls sideways without a scroll bar. The
 * pictures have an empty alternative text and no press handler, so the heading is all that a
 * screen reader can tell of them. `ink` colours only that heading.
 */
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { Text } from '../Text';

/**
 * The bundler finds pictures by literal paths, so each needs its own `require`. The order here is
 * the order on the page.
 */
const productArray: readonly ImageSourcePropType[] = [
  require('@/resource/images/testB2.webp'),
  require('@/resource/images/testB3.webp'),
  require('@/resource/images/teleheath.webp'),
];

/** This week's offers, as pictures only. */
export const ProductStrip = ({ ink = color.text }: { ink?: string }) => (
  <View style={styles.section}>
    <Text role="heading" style={[styles.title, { color: ink }]}>
      What's New This Week
    </Text>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      snapToInterval={100}
      snapToAlignment="end"
      decelerationRate="fast"
      contentContainerStyle={styles.tiles}
    >
      {productArray.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <Image key={index} source={item} style={styles.tile} resizeMode="cover" alt="" />
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  section: { gap: space.s },
  title: { ...type.heading, paddingHorizontal: space.m },
  tiles: { gap: 10, paddingHorizontal: 10 },
  tile: { width: 130, height: 130, borderRadius: radius.m },
});
