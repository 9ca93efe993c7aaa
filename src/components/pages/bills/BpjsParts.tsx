/*
 * Draws the BPJS banner for the form and the receipt at full width, its height following from the
 * 1110 to 650 ratio.
 */
import { StyleSheet } from 'react-native';
import { Image } from '@/components/organism/Image';
import { radius } from '@/config/theme';

export const BpjsBanner = () => (
  <Image source={require('@/resource/banner/bpjs.webp')} style={styles.banner} alt="BPJS Kesehatan" />
);

const styles = StyleSheet.create({
  banner: { width: '100%', height: 'auto', aspectRatio: 1110 / 650, borderRadius: radius.m },
});
