import type { ReactNode } from 'react';
import { ImageBackground, ScrollView, StyleSheet } from 'react-native';
import { color, space } from '@/config/theme';

/** A scrolling page on the app's patterned ground. */
export function PatternedPage({ children }: { children: ReactNode }) {
  return (
    <ImageBackground source={require('@/resource/images/chat_backg.png')} resizeMode="repeat" style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { flexGrow: 1, width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.m, gap: space.m },
});
