import createIconSet from '@expo/vector-icons/createIconSet';
import { glyphs } from '@/config/glyphs';
import { color as colors } from '@/config/theme';

export type IconName = keyof typeof glyphs;

const Glyph = createIconSet(glyphs, 'icons', require('@/resource/fonts/icons.ttf'));

/** A glyph; it says nothing to a screen reader, the control around it does. */
export const Icon = ({ name, size = 24, color = colors.text }: { name: IconName; size?: number; color?: string }) => (
  <Glyph name={name} size={size} color={color} aria-hidden />
);
