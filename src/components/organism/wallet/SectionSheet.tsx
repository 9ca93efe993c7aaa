import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space } from '@/config/theme';

/** The pattern that the wallet's sections stand on. */
export const SectionGround = () => (
  <Image source={require('@/resource/images/chat_backg.png')} resizeMode="repeat" style={styles.ground} alt="" />
);

/** A section of the wallet: a sheet with round corners on the edition's colour. */
export function SectionSheet({ children }: { children: ReactNode }) {
  const { inkColor } = useEdition();
  return (
    <View style={[styles.page, { backgroundColor: inkColor }]}>
      <View style={styles.sheet}>
        <SectionGround />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.6 },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: color.surface,
  },
  content: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    padding: space.m,
    gap: space.m,
    paddingBottom: space.xl,
  },
});
