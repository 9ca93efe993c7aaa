import { StyleSheet } from 'react-native';
import { glyphs } from '@/config/glyphs';
import { color as colors } from '@/config/theme';
import { Text } from './Text';

export type IconName = keyof typeof glyphs;

/** A glyph. Screen readers skip it: the control around it has the name. */
export const Icon = ({ name, size = 24, color = colors.text }: { name: IconName; size?: number; color?: string }) => (
  <Text aria-hidden selectable={false} style={[styles.glyph, { fontSize: size, color }]}>
    {String.fromCodePoint(glyphs[name])}
  </Text>
);

const styles = StyleSheet.create({ glyph: { fontFamily: 'icons', fontWeight: 'normal', fontStyle: 'normal' } });
