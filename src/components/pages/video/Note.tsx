/*
 * Centres a muted text in the space it gets. The flex of 1 fills the height only where the parent
 * has height to give.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

/** What stands in an empty list. */
export const EmptyNote = ({ text }: { text: string }) => (
  <View style={styles.space}>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
