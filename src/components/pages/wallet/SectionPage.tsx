import { type ComponentRef, createContext, type ReactNode, useContext, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SectionGround } from '@/components/organism/wallet/SectionSheet';
import { color, space } from '@/config/theme';
import { FieldScroll } from '@/platform/keyboard';
import { useWindowInsets } from '@/platform/systemBars';
import { FORM_TABS } from './FormTabs';

const ShowForm = createContext(() => {});

/** The height that tabs, form and keypad need, with everything around them. */
const ROOM = 640;

/** On low phones, scrolls the form over its tabs when the keypad opens, so that all of it is in sight. */
export function useFormInSight(hasKeypad: boolean) {
  const showForm = useContext(ShowForm);
  const { top, bottom } = useWindowInsets();
  const isLow = useWindowDimensions().height - top - bottom < ROOM;
  useEffect(() => {
    if (hasKeypad && isLow) showForm();
  }, [hasKeypad, isLow, showForm]);
}

/** The scrolling page of the wallet's sections. */
export function SectionPage({ children }: { children: ReactNode }) {
  const scroll = useRef<ComponentRef<typeof ScrollView> | null>(null);
  const showForm = () => scroll.current?.scrollTo({ y: FORM_TABS, animated: true });
  return (
    <View style={styles.page}>
      <SectionGround />
      <FieldScroll
        ref={view => {
          scroll.current = view;
        }}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <ShowForm value={showForm}>{children}</ShowForm>
      </FieldScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.l, paddingBottom: space.xl },
});
