import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';

/** What stands in for a page while its code or its first data come. */
export function Waiting() {
  const { themeColor } = useEdition();
  return (
    <View style={styles.space} aria-busy>
      <ActivityIndicator size="large" color={themeColor} />
    </View>
  );
}

const styles = StyleSheet.create({ space: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
