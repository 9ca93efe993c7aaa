import { useFocusEffect } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { onHardwareBack } from '@/platform/hardwareBack';

/** Lets a screen answer the back key while it is in front. `onBack` returning true keeps the key from the navigator. */
export function BackPressHandler({ onBack, children }: { onBack: () => boolean | undefined; children: ReactNode }) {
  useFocusEffect(() => onHardwareBack(() => onBack() === true));
  return children;
}
