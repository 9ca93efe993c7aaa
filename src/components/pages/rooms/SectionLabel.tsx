/*
 * Draws a title as a bold heading with the side padding of the theme, for use above a group of
 * rows.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

export const SectionLabel = ({ title }: { title: string }) => (
  <Text role="heading" style={styles.label}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  label: { ...type.body, fontWeight: '700', color: color.text, paddingHorizontal: space.l, paddingVertical: space.xs },
});
