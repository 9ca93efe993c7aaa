import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  /** Left out, the product can't be pressed. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A product in a list is one button. Its texts are its name, so a screen reader says all that is seen at once. */
export const ProductButton = ({ onPress, style, children }: Props) =>
  onPress ? (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
      {children}
    </Pressable>
  ) : (
    <View style={style}>{children}</View>
  );

const styles = StyleSheet.create({ pressed: { opacity: 0.65 } });
