import { type ComponentRef, createContext, type ReactNode, use, useRef } from 'react';
import { type ScrollView, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { space } from '@/config/theme';
import { FieldScroll, showIn } from '@/platform/keyboard';

type Props = {
  /** For pages without a header, whose content would lie under the status bar. */
  underStatusBar?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const ShowPart = createContext<(part: ComponentRef<typeof View> | null) => void>(() => undefined);

/** For what has to be seen at once, such as a field that isn't right. */
export const useShowPart = () => use(ShowPart);

/** A page to fill in: it scrolls, and the field that is being written in stays above the keyboard. */
export function FormPage({ underStatusBar = false, style, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  return (
    <ShowPart value={part => showIn(scroll.current, part)}>
      <FieldScroll
        ref={view => {
          scroll.current = view;
        }}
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
    </ShowPart>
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
