import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { isIOS } from '@/platform/os';

type Props = {
  /** Touches and screen readers reach nothing below the layer. */
  takesAll?: boolean;
  children: ReactNode;
};

/** A layer over everything; on Android, over everything except open dialogs. */
export const OnTop = ({ takesAll = false, children }: Props) =>
  isIOS ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={takesAll}>
      <View style={StyleSheet.absoluteFill} pointerEvents={takesAll ? 'auto' : 'box-none'}>
        {children}
      </View>
    </FullWindowOverlay>
  ) : (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      {children}
    </View>
  );
