import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { radius, space } from '@/config/theme';

type Props = {
  label: string;
  /** Covers a little more than its holder, for pages that scroll. */
  height?: boolean;
  children: ReactNode;
};

/** Covers the view around it and takes its touches, with a card in the edition's colours. The user can't close it. */
export function Veil({ label, height, children }: Props) {
  const { lightGradientColor, themeColor } = useEdition();
  return (
    <View role="dialog" aria-modal aria-label={label} style={[styles.shade, { height: height ? '110%' : '100%' }]}>
      <LinearGradient colors={[lightGradientColor, themeColor]} style={styles.card}>
        {children}
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  shade: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10,
    elevation: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  card: { width: '80%', maxWidth: 360, padding: space.xl, gap: space.l, borderRadius: radius.l },
});
