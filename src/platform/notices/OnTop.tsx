import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { isIOS } from '@/platform/os';

type Props = {
  /** Touches beside its children don't reach what lies below, and neither does a screen reader. */
  takesAll?: boolean;
  children: ReactNode;
};

/** A layer over everything; on Android, over everything but open dialogs. */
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
