import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { onHardwareBack } from '@/platform/hardwareBack';

/** Lets a screen answer the back key while it is in front. `onBack` returning true keeps the key from the navigator. */
export function BackPressHandler({ onBack, children }: { onBack: () => boolean | undefined; children: ReactNode }) {
  const isFocused = useIsFocused();
  const answer = useEffectEvent(() => onBack() === true);
  useEffect(() => (isFocused ? onHardwareBack(() => answer()) : undefined), [isFocused]);
  return children;
}
