/*
 * Centres a muted line of text in the free space, growing with the text where that needs more
 * room.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Text } from './Text';

export const EmptyNote = ({ text }: { text: string }) => (
  <View style={styles.space}>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  space: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space.xxl },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
