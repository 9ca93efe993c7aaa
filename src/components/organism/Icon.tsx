import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { color as colors } from '@/config/theme';

export type IconName = ComponentProps<typeof MaterialCommunityIcons>['name'];

/** A glyph; it says nothing to a screen reader, the control around it does. */
export const Icon = ({ name, size = 24, color = colors.text }: { name: IconName; size?: number; color?: string }) => (
  <MaterialCommunityIcons name={name} size={size} color={color} aria-hidden />
);
