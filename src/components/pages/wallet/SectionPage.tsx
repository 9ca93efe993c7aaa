import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, space } from '@/config/theme';
import { FieldScroll } from '@/platform/keyboard';

/** The ground of the wallet's sections, which scrolls what stands on it. */
export const SectionPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <SectionGround />
    <FieldScroll
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      {children}
    </FieldScroll>
  </View>
);

export const SectionGround = () => (
  <Image source={require('@/resource/images/chat_backg.png')} resizeMode="repeat" style={styles.ground} alt="" />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.6 },
  content: { gap: space.l, paddingBottom: space.xl },
});
