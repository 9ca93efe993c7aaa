import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

export function HadithBox({ thought }: { thought: string }) {
  if (!thought) return null;
  return (
    <View style={styles.box}>
      <Text role="heading" style={styles.title}>
        Hadist of the Day
      </Text>
      <Text style={styles.thought}>"{thought}"</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: space.m,
    paddingVertical: space.m,
    gap: space.xs,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  title: { ...type.heading, fontSize: 18, fontWeight: '700', color: color.muted },
  thought: { ...type.body, fontSize: 16, fontStyle: 'italic', color: color.text },
});
