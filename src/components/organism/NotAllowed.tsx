import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

type Props = { icon: IconName; text: string; children?: ReactNode };

/** Shown where the app lacks a permission: says why the place is empty, with a way on. */
export const NotAllowed = ({ icon, text, children }: Props) => (
  <View style={styles.panel}>
    <Icon name={icon} size={40} color={color.faint} />
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.xl,
    backgroundColor: color.surface,
  },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
