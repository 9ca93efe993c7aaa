import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { isIOS } from '@/platform/os';

/** A layer over everything, open dialogs too. Touches beside its children reach what lies below. */
export const OnTop = ({ children }: { children: ReactNode }) =>
  isIOS ? (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
        {children}
      </View>
    </FullWindowOverlay>
  ) : (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      {children}
    </View>
  );
