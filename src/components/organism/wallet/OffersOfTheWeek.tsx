/*
 * Shows a heading over a strip of square pictures, which have no press handler. Both the pictures
 * and their descriptions come from one fixed list, so nothing is loaded from a service here. `ink`
 * colours the heading alone, for pages whose ground doesn't suit the usual text colour.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, space, type } from '@/config/theme';
import { Image } from '../Image';
import { SnapStrip } from '../SnapStrip';
import { Text } from '../Text';

/**
 * `name` is never drawn: it is the picture's alternative text and its React key, so no two may be
 * the same.
 */
const products = [
  { name: 'Gifts and points', picture: require('@/resource/images/testB2.webp') },
  { name: 'Discounts', picture: require('@/resource/images/testB3.webp') },
  { name: 'A doctor by phone', picture: require('@/resource/images/teleheath.webp') },
];

/** This week's offers, as pictures only. */
export const OffersOfTheWeek = ({ ink = color.text }: { ink?: string }) => (
  <View style={styles.section}>
    <Text role="heading" style={[styles.title, { color: ink }]}>
      What's New This Week
    </Text>
    <SnapStrip tabIndex={0} contentContainerStyle={styles.tiles}>
      {products.map(({ name, picture }) => (
        <Image key={name} source={picture} style={styles.tile} resizeMode="cover" alt={name} />
      ))}
    </SnapStrip>
  </View>
);

const styles = StyleSheet.create({
  section: { gap: space.s },
  title: { ...type.heading, paddingHorizontal: space.m },
  tiles: { gap: 10, paddingHorizontal: 10 },
  tile: { width: 130, height: 130, borderRadius: radius.m },
});
