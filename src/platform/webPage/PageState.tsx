import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/platform/locale/words';

/** Stands over a page or document until it can be seen. */
export function PageLoading() {
  const { themeColor } = useEdition();
  const { loading } = useWords();
  return (
    <View style={[styles.cover, styles.passive]} role="progressbar" aria-label={loading}>
      <ActivityIndicator size="large" color={themeColor} />
    </View>
  );
}

/** Stands in place of a page or document that can't be had. */
export function PageFailed({ onRetry }: { onRetry?: () => void }) {
  const { inkColor } = useEdition();
  const { failed, connection, tryAgain } = useWords();
  return (
    <View style={styles.cover} role="alert">
      <Text style={styles.title}>{failed}</Text>
      {onRetry && (
        <>
          <Text style={styles.text}>{connection}</Text>
          <Pressable role="button" onPress={onRetry} style={[styles.button, { backgroundColor: inkColor }]}>
            <Text style={styles.label}>{tryAgain}</Text>
          </Pressable>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.xxl,
    backgroundColor: color.surface,
  },
  passive: { pointerEvents: 'none' },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
  button: {
    minHeight: 48,
    marginTop: space.m,
    paddingHorizontal: space.xl,
    borderRadius: radius.m,
    justifyContent: 'center',
  },
  label: { ...type.body, fontWeight: '600', color: color.white },
});
