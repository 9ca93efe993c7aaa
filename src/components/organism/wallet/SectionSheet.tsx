/*
 * Lays a scrolling column over a repeated pattern inside a curved sheet. The pattern comes before
 * the scroll view, so it is painted beneath, and outside it, so it stays still while the content
 * moves.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CurvedSheet } from '@/components/Layout/CurvedSheet';
import { Image } from '@/components/organism/Image';
import { space } from '@/config/theme';

/** The pattern behind the wallet's sections. */
export const SectionGround = () => (
  <Image source={require('@/resource/images/chat_backg.png')} resizeMode="repeat" style={styles.ground} alt="" />
);

/** A section of the wallet. */
export const SectionSheet = ({ children }: { children: ReactNode }) => (
  <CurvedSheet>
    <SectionGround />
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  </CurvedSheet>
);

/**
 * `ground` is taken out of the layout; otherwise it would push the content down.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.6 },
  content: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    padding: space.m,
    gap: space.m,
    paddingBottom: space.xl,
  },
});
