/*
 * Draws what stands in for a page: a spinner while it loads, or a message once it has failed. Both
 * fill the box around them and take their words from the system's language and their accent colour
 * from the edition. They keep no state: the caller decides which one is there, and `onRetry` leads
 * back to it.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useSystemWords } from '@/platform/locale/words';
import { Text } from '../Text';

/** Covers a page or document until it can be seen. */
export function PageLoading({ isDark }: { isDark?: boolean }) {
  const { themeColor } = useEdition();
  const { loading } = useSystemWords();
  // The cover is passive, so touches go through it to the page that is already loading beneath.
  return (
    <View style={[styles.cover, styles.passive, isDark && styles.dark]} role="progressbar" aria-label={loading}>
      <ActivityIndicator size="large" color={themeColor} />
    </View>
  );
}

type Failure = {
  /**
   * Without it there is neither a button nor the line about the connection, as for an address that
   * isn't on the web.
   */
  onRetry?: () => void;
  /** The site has answered, so the line isn't the problem. */
  isRefused?: boolean;
  /**
   * Used only together with `isRefused`; if it is missing or empty, the general words for a
   * refusal are shown.
   */
  refusal?: string;
  /**
   * Black with white text, as around a film.
   */
  isDark?: boolean;
};

/** Shown in place of a page or document that couldn't be loaded. */
export function PageFailed({ onRetry, isRefused, refusal, isDark }: Failure) {
  const { themeColor } = useEdition();
  const { failed, refused, connection, tryAgain } = useSystemWords();
  return (
    <View style={[styles.cover, isDark && styles.dark]} role="alert">
      <Text style={[styles.title, isDark && styles.light]}>{isRefused ? refusal || refused : failed}</Text>
      {onRetry && (
        <>
          {!isRefused && <Text style={[styles.text, isDark && styles.light]}>{connection}</Text>}
          <Pressable role="button" onPress={onRetry} style={[styles.button, { backgroundColor: themeColor }]}>
            <Text style={styles.label}>{tryAgain}</Text>
          </Pressable>
        </>
      )}
    </View>
  );
}

/**
 * In a list of styles the later one wins: `dark` has to follow `cover`, and `light` has to follow
 * `title` or `text`, to replace their colours.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.xxl,
    backgroundColor: color.surface,
  },
  dark: { backgroundColor: 'black' },
  light: { color: color.white },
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
