import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  /** Without it, there is nothing to press. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** All that a list shows of a product is one button. Its texts are its name: what is seen is said, in one go. */
export const ProductButton = ({ onPress, style, children }: Props) =>
  onPress ? (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
      {children}
    </Pressable>
  ) : (
    <View style={style}>{children}</View>
  );

const styles = StyleSheet.create({ pressed: { opacity: 0.65 } });
