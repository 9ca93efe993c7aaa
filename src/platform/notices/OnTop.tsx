import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { isIOS } from '@/platform/os';

/**
 * A layer over everything; on Android, over everything but open dialogs. Touches beside its children reach what lies
 * below, and so does a screen reader.
 */
export const OnTop = ({ children }: { children: ReactNode }) =>
  isIOS ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>
      <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
        {children}
      </View>
    </FullWindowOverlay>
  ) : (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      {children}
    </View>
  );
