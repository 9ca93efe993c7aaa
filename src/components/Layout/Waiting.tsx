import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';

type Props = {
  /** Stands over the page, which still takes presses. */
  isOver?: boolean;
};

/** What stands in for a page while its code or its first data come. */
export function Waiting({ isOver }: Props) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.space, isOver && styles.over]} aria-busy>
      <ActivityIndicator size="large" color={themeColor} />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
