/*
 * Counts marks instead of holding a flag, so a field marked twice in a row, from 1 to 2, is shown
 * twice.
 */
import { type ComponentRef, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { useShowPart } from '@/components/Layout/FormPage';

/** Scrolls a field into view each time it is marked. */
export function Marked({ mark, children }: { mark: number; children: ReactNode }) {
  const place = useRef<ComponentRef<typeof View>>(null);
  const showPart = useShowPart();
  const show = useEffectEvent(() => showPart(place.current));
  useEffect(() => {
    // Zero means unmarked, so a cleared mark moves nothing.
    if (mark) show();
  }, [mark]);
  return <View ref={place}>{children}</View>;
}
