/*
 * Stacks, from back to front, a gradient, the caller's `ground`, the form and a back arrow. The
 * arrow stands outside FormPage's scroll view, so it stays in place while the form scrolls.
 * `underStatusBar` makes FormPage add the top inset to its padding, since no header takes up that
 * space here.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/organism/IconButton';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import { useText } from '@/translations/useText';
import { FormPage } from './FormPage';

type Props = {
  onBack: () => void;
  /** Drawn on the ground, under the form. */
  ground?: ReactNode;
  /**
   * FormPage applies it last to its content container, so it can override the padding and gap set
   * there.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A form on the edition's colours, with a way back in place of a header. */
export function ColouredFormPage({ onBack, ground, style, children }: Props) {
  const t = useText('app');
  const { lightGradientColor, statusBarColor } = useEdition();
  const { top } = useSafeAreaInsets();
  return (
    <LinearGradient colors={[lightGradientColor, statusBarColor]} style={styles.ground}>
      <StatusBar style="light" />
      {ground}
      <IconButton
        icon="arrow-left"
        label={t('back')}
        color={color.white}
        onPress={onBack}
        style={[styles.back, { top: top + space.xs }]}
      />
      <FormPage underStatusBar style={style}>
        {children}
      </FormPage>
    </LinearGradient>
  );
}

/**
 * The arrow precedes the form in the tree, so without `zIndex` the form would lie over it and take
 * its presses.
 */
const styles = StyleSheet.create({
  ground: { flex: 1, overflow: 'hidden' },
  back: { position: 'absolute', left: space.s, zIndex: 1 },
});
