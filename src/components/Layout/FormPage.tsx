import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { space } from '@/config/theme';
import { FieldScroll } from '@/platform/keyboard';

type Props = {
  /** For pages without a header, whose content would lie under the status bar. */
  underStatusBar?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A page to fill in: it scrolls, and the field that is being written in stays above the keyboard. */
export function FormPage({ underStatusBar = false, style, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <FieldScroll
      style={styles.page}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[
        styles.content,
        { paddingTop: space.xl + (underStatusBar ? top : 0), paddingBottom: space.xl + bottom },
        style,
      ]}
    >
      {children}
    </FieldScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    paddingHorizontal: space.xl,
    gap: space.l,
  },
});
