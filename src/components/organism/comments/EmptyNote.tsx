import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Text } from '../Text';

/** What a list of posts, comments or likes says when there are none. */
export const EmptyNote = ({ children }: { children: ReactNode }) => (
  <View style={styles.space}>
    <Text style={styles.text}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  space: { padding: space.xxl, alignItems: 'center' },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
